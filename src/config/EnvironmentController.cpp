/*
 * Stores settings as text in a stack of scopes and converts them when they are read. A lookup
 * walks from the innermost scope to the global one and takes the first hit. Booleans and numbers
 * are cached after parsing, so a change to a scope has to be followed by `clearCache`, as the
 * functions here do. Lists have caches of their own that are not cleared. Colours, the store and
 * expressions are worked out from these settings on each call.
 */
#include "config/EnvironmentController.h"

#include <algorithm>
#include <charconv>

#include "config/LogicEvaluator.h"
#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "engine/data/PlatformFacts.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {
namespace {

// Caches under the key as written, so a hit skips lowering it; "Cost" and "cost" get an entry
// each. Unset keys are cached too, which is why adding a value must clear the caches.
template <class T, class Parse>
T cachedSetting(std::map<std::string, T, std::less<>>& cache, std::string_view key, Parse parse) {
    const auto found = cache.find(key);
    if (found != cache.end()) return found->second;
    return cache.emplace(key, parse(EnvironmentController::stringForKey(key))).first->second;
}

template <class T, class Parse>
const std::vector<T>& cachedList(std::map<std::string, std::vector<T>, std::less<>>& cache, std::string_view key,
                                 Parse parse) {
    const std::string lowerKey = engine::lowered(key);
    const auto found = cache.find(lowerKey);
    if (found != cache.end()) return found->second;

    static const std::vector<T> unset;
    const std::string text = EnvironmentController::objectForLowercaseKey(lowerKey);
    // An unset list is not cached, so it can still be set later. Once filled, an entry is not
    // altered, and the reference stays good because map nodes do not move.
    if (text.empty()) return unset;
    std::vector<T>& list = cache[lowerKey];
    for (const std::string& piece : engine::split(text, '|')) list.push_back(parse(piece));
    return list;
}

// "iPhone OS 12.4.1" is cut to "12.4.1", so index 0 gives 12 and index 1 gives 4. "iOS 13" has no
// second part and gives -1 for index 1.
float systemVersionPart(size_t index) {
    std::string system = engine::platformFacts().operatingSystem;
    for (const std::string_view name : {"iPhone OS ", "iOS "})
        if (const size_t at = system.find(name); at != system.npos) system.erase(at, name.size());
    const auto parts = engine::split(system, '.');
    return system.empty() || index >= parts.size() ? -1 : MathfExtensions::parseFloat(parts[index]);
}

}  // namespace

EnvironmentController& EnvironmentController::sharedInstance() {
    static engine::PerRun<EnvironmentController> instance;
    return *instance;
}

// The global scope is the last, the innermost the first; without a `push` they are the same. A
// global value stays hidden while an inner scope holds the key, even if the inner value is empty.
void EnvironmentController::addEnvironmentValueForKey(std::string_view value, std::string_view key, bool global) {
    auto& scopes = sharedInstance().envStack;
    (global ? scopes.back() : scopes.front())[engine::lowered(key)] = value;
    clearCache();
}

void EnvironmentController::addEnvironmentVariables(const Scope& values, bool global) {
    for (const auto& [key, value] : values) addEnvironmentValueForKey(value, key, global);
}

void EnvironmentController::push() {
    auto& scopes = sharedInstance().envStack;
    scopes.emplace(scopes.begin());
    clearCache();
}

void EnvironmentController::pop() {
    auto& scopes = sharedInstance().envStack;
    if (scopes.size() > 1) scopes.erase(scopes.begin());
    clearCache();
}

// Lists are left out: their getters return references into the caches, which clearing would leave
// dangling.
void EnvironmentController::clearCache() {
    EnvironmentController& settings = sharedInstance();
    settings.cachedBools.clear();
    settings.cachedInts.clear();
    settings.cachedFloats.clear();
}

std::string EnvironmentController::objectForLowercaseKey(std::string_view key) {
    for (const Scope& scope : sharedInstance().envStack)
        if (const auto found = scope.find(key); found != scope.end()) return found->second;
    return {};
}

std::string EnvironmentController::stringForKey(std::string_view key) {
    return objectForLowercaseKey(engine::lowered(key));
}

bool EnvironmentController::boolForKey(std::string_view key) {
    return cachedSetting(sharedInstance().cachedBools, key, MathfExtensions::parseBool);
}

int EnvironmentController::intForKey(std::string_view key) {
    return cachedSetting(sharedInstance().cachedInts, key, MathfExtensions::parseInt);
}

float EnvironmentController::floatForKey(std::string_view key) {
    return cachedSetting(sharedInstance().cachedFloats, key, MathfExtensions::parseFloat);
}

const std::vector<std::string>& EnvironmentController::stringListForKey(std::string_view key) {
    return cachedList(sharedInstance().cachedStringList, key, engine::trimmed);
}

const std::vector<int>& EnvironmentController::intListForKey(std::string_view key) {
    return cachedList(sharedInstance().cachedIntList, key, MathfExtensions::parseInt);
}

const std::vector<float>& EnvironmentController::floatListForKey(std::string_view key) {
    return cachedList(sharedInstance().cachedFloatList, key, MathfExtensions::parseFloat);
}

// The names stand in the order of the enum. No match gives index 5, which is `unknown`.
EnvironmentMarketplace EnvironmentController::marketplace() {
    static constexpr std::string_view names[] = {"ios", "google", "amazon", "steam", "itchio"};
    const auto found = std::ranges::find(names, engine::lowered(stringForKey("marketplaceForLinking")));
    return EnvironmentMarketplace(found - std::begin(names));
}

bool EnvironmentController::isPCversion() {
    const EnvironmentMarketplace store = marketplace();
    return store == EnvironmentMarketplace::steam || store == EnvironmentMarketplace::itchio;
}

bool EnvironmentController::FreeSpaceAvailable() {
    return engine::platformFacts().memory >= intForKey("freeSpaceRequired");
}

float EnvironmentController::iOSMajorVersion() { return systemVersionPart(0); }
float EnvironmentController::iOSMinorVersion() { return systemVersionPart(1); }

// The floor at 0 applies to names only; a number written in the expression, such as -3, keeps its
// sign.
int EnvironmentController::evaluateString(std::string_view expression) {
    return LogicEvaluator().evaluateString(expression,
                                           [](const std::string& name) { return std::max(0, intForKey(name)); });
}

engine::Color EnvironmentController::colorWithString(std::string_view text) {
    static const std::map<std::string_view, engine::Color> names{
        {"clear", {0, 0, 0, 0}},         {"black", {0, 0, 0, 1}},         {"white", {1, 1, 1, 1}},
        {"purple", {1, 0, 1, 1}},        {"orange", {1, 0.5f, 0, 1}},     {"green", {0, 1, 0, 1}},
        {"blue", {0, 0, 1, 1}},          {"red", {1, 0, 0, 1}},           {"yellow", {1, 235 / 255.0f, 4 / 255.0f, 1}},
        {"grey", {0.5f, 0.5f, 0.5f, 1}}, {"gray", {0.5f, 0.5f, 0.5f, 1}},
    };
    if (text.starts_with('#')) return hexColor(text);
    if (const auto named = names.find(text); named != names.end()) return named->second;

    // Built-in names win over settings, and letter case counts for them. A setting has to give the
    // parts as numbers: with "color name sky" set to "0.5,0.5,1", "sky" is that colour with alpha
    // 1. Another colour's name as the value has fewer than three parts and gives white.
    const std::string explained = stringForKey("color name " + std::string(text));
    const auto parts = engine::split(explained.empty() ? text : explained, ',');
    if (parts.size() < 3) return engine::Color::white;
    const auto part = [&](size_t index) { return MathfExtensions::parseFloat(parts[index]); };
    return {part(0), part(1), part(2), parts.size() > 3 ? part(3) : 1};
}

engine::Color EnvironmentController::hexColor(std::string_view text) {
    // The two functions pass on opposite cases, with and without "#", so they cannot call each
    // other endlessly.
    if (!text.starts_with('#')) return colorWithString(text);
    unsigned code = 0;
    const char* end = text.data() + text.size();
    // Exactly six hex digits are accepted; stopping before the end means that a character is none.
    // "#ff8000" gives 255, 128 and 0, which become 1, about 0.5 and 0.
    if (text.size() != 7 || std::from_chars(text.data() + 1, end, code, 16).ptr != end) return engine::Color::white;
    return {float(code >> 16) / 255, float(code >> 8 & 255) / 255, float(code & 255) / 255, 1};
}

std::string EnvironmentController::stringWithColor(const engine::Color& color) {
    return engine::toText(color.r) + "," + engine::toText(color.g) + "," + engine::toText(color.b) + "," +
           engine::toText(color.a);
}

}  // namespace game
