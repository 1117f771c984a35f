/*
 * Loads short configuration texts and checks what is left under a script's name, along with the
 * version numbers derived from the bundleVersion setting. Texts go through load, which sets that
 * version, wraps the text in an asset and hands it to a fresh controller. Two further tests cover
 * the version texts alone and the wiping of stored files.
 */
#include "config/ConfigurationController.h"

#include <gmock/gmock.h>

#include <fstream>

#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct ConfigurationControllerTest : testing::Test {
    // The version has to be set before the loading, since lines behind a requiredversion are kept
    // or dropped by it. A test may call this several times, and the reference is then to the
    // newest controller.
    ConfigurationController& load(std::string_view text, std::string_view version = "2.25.1") {
        EnvironmentController::addEnvironmentValueForKey(version, "bundleVersion");
        auto& file = Assets::current().make<TextAsset>("configuration");
        file.text = text;
        auto& configuration = *scene.add<ConfigurationController>({{"localConfigFile", &file}});
        configuration.loadConfiguration();
        return configuration;
    }
    TestScene scene;
};

TEST_F(ConfigurationControllerTest, SplitsTheTextIntoScripts) {
    const auto& configuration = load(
        "lost\tbefore any script\n"
        ":: intro\ta comment\n"
        "setEnv\tKey\tValue\n"
        "// setEnv\toff\t1\n"
        "\tindented\n"
        "x\n"
        "\n"
        "echo\n"
        "::Boot\nfirst\n"
        "::boot\nsecond\n"
        "::BOOT\n"
        "::empty\n");
    // Dropped are the line before the first header, the comment, the indented line, the single x
    // and the blank one.
    EXPECT_THAT(configuration.scriptWithName("Intro"), ElementsAre("setEnv\tKey\tValue", "echo"));
    // Names ignore case, so the second boot replaces the first, while the third has no lines and
    // leaves the second in place.
    EXPECT_THAT(configuration.scriptWithName("boot"), ElementsAre("second"));
    EXPECT_THAT(configuration.scriptWithName("empty"), IsEmpty());
}

TEST_F(ConfigurationControllerTest, LinesMayEndAsOnWindows) {
    const TemporaryFolder content;
    std::filesystem::create_directory(content.path / "texts");
    // A carriage return left on a line would become part of the script's name or of the last word,
    // and the comparisons below would fail.
    files::write(content.path / "texts/configuration.txt", "::boot\r\nsetEnv\tcake\tyes\r\n::next\r\necho\r\n");
    Assets::current().readFolder(content.path);
    const auto& configuration = load(Assets::current().get<TextAsset>("configuration")->text);
    EXPECT_THAT(configuration.scriptWithName("boot"), ElementsAre("setEnv\tcake\tyes"));
    EXPECT_THAT(configuration.scriptWithName("next"), ElementsAre("echo"));
}

TEST_F(ConfigurationControllerTest, KeepsLinesFromOlderVersions) {
    const std::string text =
        "::script\nall\nrequiredversion:2.2\t for now\n2.2\nrequiredversion: 2.3 :x\n2.3\nrequiredversion:0\nend\n"
        "::next\nopen\n";
    // A requirement holds for the lines after it until the next one. Version 2.25.1 counts as 2.2,
    // so it passes 2.2 but not 2.3; 10.1.0 passes both; an empty version counts as 0 and passes
    // just the last.
    EXPECT_THAT(load(text, "2.25.1").scriptWithName("script"), ElementsAre("all", "2.2", "end"));
    EXPECT_THAT(load(text, "10.1.0").scriptWithName("script"), ElementsAre("all", "2.2", "2.3", "end"));
    EXPECT_THAT(load(text, "").scriptWithName("script"), ElementsAre("all", "end"));
    EXPECT_THAT(load(text, "").scriptWithName("next"), ElementsAre("open"));
}

TEST_F(ConfigurationControllerTest, NamesAVersionLineThatItCannotRead) {
    ZDebug::SetLogLevel(LogLevel::ErrorOnly);
    // The 9 is out of reach for 2.25.1, and the unreadable line after it does not lift that
    // requirement, so later is dropped too.
    const auto& configuration = load("::script\nrequiredversion:9\nrequiredversion soon\nlater\n");
    ZDebug::SetLogLevel(LogLevel::None);
    scene.expectError("requiredversion soon");
    EXPECT_THAT(configuration.scriptWithName("script"), IsEmpty());
}

TEST_F(ConfigurationControllerTest, ListsThePilotsOfAllVersions) {
    const auto& configuration = load(
        "::pilots\nrequiredversion:9\nenablecharacter\tgoodguy_ann\nenablecharacter\tgoodguy_piggy_3\n"
        "enablecharacter\tgoodguy_random\nenablecharacter\nenablecharacter\tgoodguy_bob\tx\n");
    // The list ignores the requirement of 9, but leaves out the piggy and random names and the
    // line without a name.
    EXPECT_THAT(configuration.allPilotsAllVersions, ElementsAre("goodguy_ann", "goodguy_bob"));
}

TEST_F(ConfigurationControllerTest, ReadsVersions) {
    const struct {
        const char *version, *major, *release;
        float decimal;
    } rows[] = {
        {"2.25.1", "2.25", "2.2", 2.2f},
        {"10.31.0", "10.31", "10.3", 10.3f},
        {"3", "0.000", "0.000", 3},
        {"", "0.000", "0.000", 0},
    };
    // The release keeps one digit after the point, so 10.31.0 gives 10.3. Without a point both
    // texts fall back to 0.000, though the decimal of 3 is still 3.
    for (const auto& row : rows) {
        EnvironmentController::addEnvironmentValueForKey(row.version, "bundleVersion");
        EXPECT_EQ(ConfigurationController::majorVersion(), row.major);
        EXPECT_EQ(ConfigurationController::majorReleaseVersion(), row.release);
        EXPECT_EQ(ConfigurationController::decimalVersion(), row.decimal);
    }
}

TEST_F(ConfigurationControllerTest, LoadsOnce) {
    auto& configuration = load("::script\nline\n");
    int calls = 0;
    for (int i = 0; i < 2; ++i) configuration.getLatestConfigFromCloud([&] { ++calls; });
    // A repeated request to the same controller ends without a callback, so a caller must not wait
    // for one.
    EXPECT_EQ(calls, 1);
}

TEST_F(ConfigurationControllerTest, TheDevelopersResetSparesHiddenFilesAndOtherFolders) {
    namespace fs = std::filesystem;
    for (const char* folder : {"moregames", "photos"}) fs::create_directories(dataFolder() / folder);
    for (const char* file : {"save", ".preferences", "moregames/list", "photos/one"})
        std::ofstream(dataFolder() / file);
    ConfigurationController::sandblastCachedConfig();
    EXPECT_FALSE(fs::exists(dataFolder() / "save"));
    EXPECT_FALSE(fs::exists(dataFolder() / "moregames"));
    EXPECT_TRUE(fs::exists(dataFolder() / ".preferences"));
    EXPECT_TRUE(fs::exists(dataFolder() / "photos/one"));
}

}  // namespace
}  // namespace game
