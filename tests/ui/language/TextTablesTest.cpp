/*
 * Compares the real table of each supported language with the English one: the same keys, no text
 * left out, the same marks between < and >, and only letters that the interface font can draw. The
 * English table is read first, and then each language is set in turn and its current dictionary
 * gone through.
 */
#include <algorithm>
#include <string>
#include <vector>

#include "TestScene.h"
#include "engine/core/Text.h"
#include "engine/draw/text/TextLayout.h"
#include "ui/language/LocalizationController.h"

namespace game {
namespace {

/// What stands between < and > in a text, in any order. Where lines break is up to each language.
std::vector<std::string> marksIn(const std::string& text) {
    std::vector<std::string> marks;
    // "Win <1><br>in <goldopen>" loses its <br> and falls into "Win ", "1>in " and "goldopen>",
    // which gives the marks 1 and goldopen. A piece without > holds no mark.
    for (const std::string& piece : split(replaced(text, "<br>", ""), '<'))
        if (const auto end = piece.find('>'); end != piece.npos) marks.push_back(piece.substr(0, end));
    std::ranges::sort(marks);
    return marks;
}

bool canBeWrittenIn(const Font& font, const std::string& text) {
    TextLayout layout;
    layout.lay(text, {.font = &font, .wraps = false}, {});
    // Glyph 0 is what a font gives for a letter it does not have.
    return std::ranges::none_of(layout.glyphs(), [](const TextLayout::Glyph& glyph) { return glyph.id == 0; });
}

TEST(TextTables, EachHasEveryKeyWithItsPlaceholdersAndOnlyLettersOfTheFont) {
    TestScene scene;
    Assets::current().readFolder("content");
    const Ref<LocalizationController> texts = instantiate("Texts")->component<LocalizationController>();
    texts->setLanguage(SystemLanguage::English);
    // A copy, because setLanguage below changes the dictionary it comes from.
    const LocalizationController::Dictionary english = texts->currentLanguageDictionary;
    ASSERT_FALSE(english.empty());
    // Proves that the check can fail at all, with a hieroglyph that the font is not meant to have.
    ASSERT_FALSE(canBeWrittenIn(*texts->interfaceFont, "\U00013000")) << "a missing letter would go unnoticed";
    // English has a file of its own outside jsonFiles, hence the one more.
    EXPECT_EQ(texts->jsonFiles.size() + 1, texts->supportedLanguages.size()) << "a language has no table";

    for (const SystemLanguage language : texts->supportedLanguages) {
        SCOPED_TRACE(nameOf(language));
        texts->setLanguage(language);
        const LocalizationController::Dictionary& table = texts->currentLanguageDictionary;
        for (const auto& [key, text] : english) EXPECT_TRUE(table.contains(key)) << key << " is missing";
        for (const auto& [key, value] : table) {
            const std::string text = value.value_or("");
            EXPECT_NE(text, "") << key;
            EXPECT_TRUE(canBeWrittenIn(*texts->interfaceFont, text)) << key << " has a letter that the font lacks";
            if (english.contains(key))
                EXPECT_EQ(marksIn(text), marksIn(english.at(key).value_or(""))) << key;
            else
                ADD_FAILURE() << key << " is not in the English table";
        }
    }
}

}  // namespace
}  // namespace game
