/*
 * Checks which text LocalizationController gives for a key, which language it starts in, how a
 * sheet of corrections changes the tables and how dates are written. The fixture hands it small
 * tables for English and French; German and Arabic are supported without one, so that falling back
 * can be seen. Language and surroundings are set first and then read through the static functions,
 * which answer for the language in force.
 */
#include "TestScene.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "ui/language/LocalizationController.h"

namespace game {

class LocalizationControllerTest : public testing::Test {
protected:
    LocalizationControllerTest() {
        ZDebug::SetLogLevel(LogLevel::All);
        texts = scene.add<LocalizationController>();
        // Keys differ in case between the tables and the lookups on purpose, since case must not
        // matter. A key ending in __desktop holds the text that a desktop shows in place of the
        // plain one.
        texts->englishJSON = file("english", R"({"Hello": "Hello<br>you", "Only": "only here", "Fire": "touch",
                                                 "fire__desktop": "click", "plain": "plain", "plain__desktop": ""})");
        // French lacks "Only" and has no desktop text, which makes English step in or not. The
        // number is there as a value that is no text.
        texts->jsonFiles = {
            {SystemLanguage::French, file("french", R"({"HELLO": "Salut", "fire": "touche", "number": 3})")}};
        texts->supportedLanguages = {SystemLanguage::English, SystemLanguage::French, SystemLanguage::German,
                                     SystemLanguage::Arabic};
    }
    Ref<TextAsset> file(const std::string& name, const std::string& text) {
        TextAsset& asset = Assets::current().make<TextAsset>(name);
        asset.text = text;
        return asset;
    }
    /// A configuration with this sheet of corrections.
    void patch(const std::string& sheet) {
        auto* configuration = scene.add<ConfigurationController>();
        // The sheet follows the line that names it; its cells are parted by tabs and its first row
        // names the columns.
        configuration->localConfigFile = file("configuration", "::languagePatch\n" + sheet);
        configuration->getLatestConfigFromCloud([] {});
    }
    static std::string text(std::string_view key) { return LocalizationController::stringForKey(key); }

    TestScene scene;
    LocalizationController* texts;
};

TEST_F(LocalizationControllerTest, GivesTheTextInTheChosenLanguageOrInEnglish) {
    texts->setLanguage(SystemLanguage::English);
    EXPECT_EQ(text("HELLO"), "Hello\nyou");
    EXPECT_EQ(text("nothing"), "");
    texts->setLanguage(SystemLanguage::French);
    EXPECT_EQ(text("hello"), "Salut");
    EXPECT_EQ(text("Only"), "only here");
    EXPECT_EQ(text("number"), "");
    // Asked for a named language, the text comes as the table has it, with <br> still in it, while
    // stringForKey turned that into a line break above.
    EXPECT_EQ(LocalizationController::stringForKeyInLanguage("hello", SystemLanguage::English), "Hello<br>you");

    // In a development build English no longer stands in, so the same key that gave "only here" in
    // French now gives nothing and the gap shows.
    EnvironmentController::addEnvironmentValueForKey("yes", "developmentBuild");
    EXPECT_EQ(text("only"), "");
}

TEST_F(LocalizationControllerTest, DesktopsHaveTextsOfTheirOwn) {
    EnvironmentController::addEnvironmentValueForKey("steam", "marketplaceForLinking");
    texts->setLanguage(SystemLanguage::English);
    EXPECT_EQ(text("FIRE"), "click");
    EXPECT_EQ(text("plain"), "plain");
    // French has only the plain "fire", English also one for desktops. The French one wins, as the
    // player's own language is searched before English is asked.
    texts->setLanguage(SystemLanguage::French);
    EXPECT_EQ(text("fire"), "touche") << "the player's language goes before the device";
}

TEST_F(LocalizationControllerTest, LookingIntoAnotherLanguageChangesNothing) {
    texts->setLanguage(SystemLanguage::French);
    int changes = 0;
    NotificationServer::instance().addObserver(nullptr, "LanguageDidChange", [&] { ++changes; });
    // The text is found in the English table while French stays in force; had the lookup switched
    // languages to get there, observers would have been told.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(text("only"), "only here");
    EXPECT_EQ(changes, 0);
    texts->setLanguage(SystemLanguage::English);
    EXPECT_EQ(changes, 1);
}

TEST_F(LocalizationControllerTest, StartsInTheLanguageOfThePlayerOrTheDevice) {
    // A language chosen before goes ahead of the device's, so French beats German. Thai is not
    // supported and leads to English, and plain "Chinese" is taken as the simplified one. Klingon
    // is no language the game knows, so the device's French is used and an error is logged.
    const struct {
        const char *chosen, *device;
        SystemLanguage language;
    } rows[] = {
        {"French", "German", SystemLanguage::French},  {"", "German", SystemLanguage::German},
        {"", "Thai", SystemLanguage::English},         {"", "Chinese", SystemLanguage::ChineseSimplified},
        {"Klingon", "French", SystemLanguage::French},
    };
    texts->supportedLanguages.push_back(SystemLanguage::ChineseSimplified);
    for (const auto& row : rows) {
        SCOPED_TRACE(row.chosen + std::string("/") + row.device);
        preferences().setText("VORLAN_PLAYER_LANGUAGE", row.chosen);
        platformFacts().language = row.device;
        texts->loadConfiguration();
        EXPECT_EQ(texts->currentLanguage, row.language);
        // Claims the error that this row has to log.
        if (std::string(row.chosen) == "Klingon") scene.expectError("no longer supported");
    }
    texts->setLanguage(SystemLanguage::Arabic);
    EXPECT_EQ(LocalizationController::layoutDirection(), LocalizedLanguageDirection::RightToLeft);
    // Setting a language also stores it by name, in the same preference that the rows above fill
    // to stand for an earlier choice.
    EXPECT_EQ(preferences().getText("VORLAN_PLAYER_LANGUAGE"), "Arabic");
    scene.seconds(1);  // while the letters are drawn ahead
}

TEST_F(LocalizationControllerTest, CorrectionsReplaceAndAddTexts) {
    // "Hello" is corrected in both languages, "new" is added in English alone, and "fire" has a
    // French cell with nothing in it. The sheet has to be in place before a language is asked for.
    patch("key\tenglish\tfrench\nHello\tHi\tCoucou\nnew\tNew\nfire\tTap\t\n");
    texts->userRequestLanguageChange(SystemLanguage::French);
    EXPECT_EQ(text("hello"), "Coucou");
    EXPECT_EQ(text("new"), "New") << "from English, as there is no French one";
    EXPECT_EQ(text("fire"), "touche") << "an empty cell corrects nothing";
    // German has neither a table nor a column, so the corrected English is shown and the lack is
    // logged.
    texts->userRequestLanguageChange(SystemLanguage::German);
    EXPECT_EQ(text("hello"), "Hi");
    EXPECT_TRUE(scene.logged("CANNOT FIND LANGUAGE! German"));
}

TEST_F(LocalizationControllerTest, WritesDates) {
    // Half an hour before midnight, so a shift into a time zone further east would give the 6th
    // and a Saturday.
    const LocalTime day = parseLocalTime("2026-06-05 23:30:00").value();
    texts->setLanguage(SystemLanguage::English);
    EXPECT_EQ(LocalizationController::LocalizedShortDateString(day), "6/5/2026");
    EXPECT_EQ(LocalizationController::LocalizedLongDateString(day, true), "Friday,\nJune 5, 2026");
    // The language given last decides, though English is still in force; the line break after the
    // weekday belongs to the English form.
    EXPECT_EQ(LocalizationController::LocalizedLongDateString(day, true, SystemLanguage::French),
              "vendredi 5 juin 2026");
    // With the digits that all other numbers of the game have.
    EXPECT_NE(LocalizationController::LocalizedLongDateString(day, true, SystemLanguage::Arabic).find("2026"),
              std::string::npos);
}

}  // namespace game
