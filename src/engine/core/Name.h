#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

/// A text that is compared often: kept once, compared as a number. Letter case counts.
/// Where a call happens every frame, make the name once: `static const Name cull("cull");`
class Name {
public:
    Name() = default;
    Name(std::string_view text);
    Name(const char* text) : Name(std::string_view(text)) {}
    Name(const std::string& text) : Name(std::string_view(text)) {}

    const std::string& text() const;
    std::uint32_t id() const { return id_; }
    bool empty() const { return id_ == 0; }
    friend bool operator==(Name, Name) = default;

private:
    std::uint32_t id_ = 0;
};

}  // namespace engine
