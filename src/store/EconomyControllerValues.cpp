// Values by key: what all others keep in the player's store.
#include <algorithm>
#include <map>

#include "config/PlayerValues.h"
#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "foundation/extensions/MathfExtensions.h"
#include "store/EconomyController.h"
#include "store/SaturatedSum.h"

namespace game {
namespace {

/// A store for trying things out, which leaves the player's own alone and is gone after the run.
struct TestPrefs {
    bool useTestPrefs = false;
    std::map<std::string, std::string> strings;
    std::map<std::string, int> ints;
    std::map<std::string, float> floats;

    static std::string modifiedKeyForKey(std::string_view key) {
        return engine::lowered("QVR.ZW." + engine::replaced(key, " ", "_"));
    }
    template <class T>
    static T read(const std::map<std::string, T>& values, std::string_view key, T standard) {
        const auto found = values.find(modifiedKeyForKey(key));
        return found == values.end() ? standard : found->second;
    }
};
PerRun<TestPrefs> testPrefs;

PersistentStorage* store() {
    const Ref<EconomyController> economy = EconomyController::instance();
    return economy ? economy->stateHolder.get() : nullptr;
}

[[maybe_unused]] const PlayerValues& forThoseBelow =
    playerValues = {EconomyController::playerStringForKey, EconomyController::setPlayerStringForKey,
                    EconomyController::playerFloatForKey, EconomyController::setPlayerFloatForKey};

}  // namespace

bool EconomyController::playerHasKey(std::string_view key) {
    if (testPrefs->useTestPrefs) return testPrefs->strings.contains(TestPrefs::modifiedKeyForKey(key));
    return store() && store()->hasKey(key);
}

std::string EconomyController::playerStringForKey(std::string_view key, std::string_view standard) {
    if (testPrefs->useTestPrefs) return TestPrefs::read(testPrefs->strings, key, std::string(standard));
    return store() ? store()->stringForKey(key, standard) : std::string();
}

void EconomyController::setPlayerStringForKey(std::string_view key, std::string_view text) {
    if (testPrefs->useTestPrefs)
        testPrefs->strings[TestPrefs::modifiedKeyForKey(key)] = text;
    else if (store())
        store()->setString(key, text);
}

bool EconomyController::playerFlagForKey(std::string_view key) {
    return MathfExtensions::parseBool(playerStringForKey(key));
}

void EconomyController::setPlayerFlagForKey(std::string_view key, bool on) {
    setPlayerStringForKey(key, on ? "YES" : "NO");
}

int EconomyController::playerIntForKey(std::string_view key, int standard) {
    if (testPrefs->useTestPrefs) return TestPrefs::read(testPrefs->ints, key, standard);
    return store() ? store()->intForKey(key, standard) : standard;
}

void EconomyController::setPlayerIntForKey(std::string_view key, int value) {
    if (testPrefs->useTestPrefs)
        testPrefs->ints[TestPrefs::modifiedKeyForKey(key)] = value;
    else if (store())
        store()->setInt(key, value);
}

float EconomyController::playerFloatForKey(std::string_view key, float standard) {
    if (testPrefs->useTestPrefs) return TestPrefs::read(testPrefs->floats, key, standard);
    return store() ? store()->floatForKey(key, standard) : standard;
}

void EconomyController::setPlayerFloatForKey(std::string_view key, float value) {
    if (testPrefs->useTestPrefs)
        testPrefs->floats[TestPrefs::modifiedKeyForKey(key)] = value;
    else if (store())
        store()->setFloat(key, value);
}

int EconomyController::incrementPlayerIntForKey(std::string_view key, int amount) {
    const int sum = saturatedSum(playerIntForKey(key), amount);
    setPlayerIntForKey(key, sum);
    return sum;
}

void EconomyController::removeKey(std::string_view key) {
    if (store()) store()->removeKey(key);
}

std::vector<std::string> EconomyController::allStateKeys() const {
    return stateHolder ? stateHolder->allKeys() : std::vector<std::string>();
}

void EconomyController::dumpState(const std::string& filePath) const {
    if (stateHolder) stateHolder->saveToFile(filePath);
}

void EconomyController::useTestPrefs() { testPrefs->useTestPrefs = true; }

}  // namespace game
