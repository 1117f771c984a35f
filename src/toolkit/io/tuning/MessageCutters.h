#pragma once
#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace Tessera {

// One read is not one message: it may hold half of one, or several. A cutter takes the reads of one peer and gives the
// messages that they complete.

constexpr std::size_t kLongestTuningMessage = 4 << 20;

/// For messages that have their length before them, in 32 bits.
class LengthCutter {
public:
    static std::string withLength(const std::string& message);
    /// A length that cannot be gives an empty message. Where the next one begins is unknown then: nothing more comes.
    std::vector<std::string> cut(std::string_view bytes);

private:
    std::string gathered_;
    bool isLost_ = false;
};

/// For JSON objects, and one word that may stand between them.
class JsonCutter {
public:
    static constexpr std::string_view kRequest = "ClientSend";

    /// The beginning of anything else, or of an object that is too long, comes out as it is: no parser takes it.
    /// Nothing more comes then, or a web page could put an object into the body of its request.
    std::vector<std::string> cut(std::string_view bytes);

private:
    /// Whether this sign closes the object.
    bool follow(char sign);

    std::string gathered_;
    int depth_ = 0;
    bool inText_ = false, isEscaped_ = false, isLost_ = false;
};

}  // namespace Tessera
