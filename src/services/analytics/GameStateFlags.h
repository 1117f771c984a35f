#pragma once
#include <cstdint>
#include <string>

namespace game {

/// Thirty-two flags in one number. With a key, the player store has every change at once.
class GameStateFlags {
public:
    explicit GameStateFlags(std::int32_t value = 0) : flagInt(value) {}
    explicit GameStateFlags(std::string key);

    /// False for an index that is none of the 32.
    bool flagIsSet(int index) const { return std::uint32_t(flagInt) & mask(index); }
    bool operator[](int index) const { return flagIsSet(index); }
    void setFlag(int index, bool value);
    void clear(std::int32_t value);
    std::int32_t intValue() const { return flagInt; }

    void save() const;
    void removeFromState() const;

private:
    static std::uint32_t mask(int index) { return index >= 0 && index < 32 ? 1u << index : 0; }

    std::string stateKey;
    std::int32_t flagInt;
};

}  // namespace game
