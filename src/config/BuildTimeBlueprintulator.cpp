/*
 * Fills EnvironmentController with settings at bootstrap: first the platform's store, then the
 * flags of the build configuration, then the game settings from outside. The last two pass through
 * store, which also switches the logging level and logs each pair with secret values masked.
 */
#include "config/BuildTimeBlueprintulator.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/services/Outside.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {

COMPONENT(BuildTimeBlueprintulator) {
    FIELD(buildTimeConfigBlueprint);
    MESSAGE(bootstrap);
}

namespace {

// Looks for the signs anywhere in the key, so "monkey" is masked as well as "apikey". The key must
// already be in lower case.
bool isSecret(const std::string& lowerKey) {
    static constexpr std::string_view signs[] = {"key",   "credential", "cert",    "password",   "secret",
                                                 "token", "app_region", "apihost", "clientemail"};
    return std::ranges::any_of(signs, [&](std::string_view sign) { return lowerKey.find(sign) != lowerKey.npos; });
}

}  // namespace

void BuildTimeBlueprintulator::bootstrap() {
    const BuildTimeConfig& config = *buildTimeConfigBlueprint;
    EnvironmentController::addEnvironmentValueForKey(platformFacts().store, "marketplaceForLinking");
    // The first character of a flag is dropped to form its key, and flags without a value are
    // skipped.
    for (const std::string& flag : config.allFlags())
        if (const std::string value = config.argStringForFlag(flag); !value.empty()) store(flag.substr(1), value);
    for (const auto& [key, value] : Outside::current().gameSettings()) store(key, value);
    ZDebug::Log("bundleVersion ", EnvironmentController::stringForKey("bundleVersion"));
}

void BuildTimeBlueprintulator::store(const std::string& key, const std::string& value) {
    const std::string lowerKey = lowered(key);
    // The level changes before the line below is logged, so this setting already governs its own
    // log entry. The key matches in any case but is stored as it was spelled.
    if (lowerKey == "verboselogging")
        ZDebug::SetLogLevel(MathfExtensions::parseBool(value) ? LogLevel::All : LogLevel::None);
    EnvironmentController::addEnvironmentValueForKey(value, key);
    ZDebug::Log("Arg: ", (isSecret(lowerKey) ? "***" : value), " key: ", key);
}

}  // namespace game
