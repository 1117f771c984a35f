#pragma once
#include <string>
#include <vector>

#include "engine/core/Value.h"
#include "store/TimeText.h"

namespace game {

/// Values in a row, kept in the player store as one text with commas. They are read back in the same order.
class GameStateList {
public:
    /// Loads at once.
    explicit GameStateList(std::string key) : stateKey(std::move(key)) { load(); }

    void load();
    void save() const;
    void reset();
    void removeFromState() const;
    int stateCount() const { return int(gameState.size()); }

    void pushState(const engine::Value& value) { gameState.push_back(value.empty() ? "" : value.toText()); }

    // Past the end each gives `standard`.
    int nextInt(int standard = 0);
    float nextFloat(float standard = 0);
    double nextDouble(double standard = 0);
    bool nextBool(bool standard = false);
    std::string nextString(const std::string& standard = {});
    LocalTime nextDate(LocalTime standard = {});

private:
    template <class T, class Parse>
    T next(T standard, Parse parse);

    std::string stateKey;
    std::vector<std::string> gameState;
    std::size_t readIndex = 0;
};

}  // namespace game
