/*
 * Builds keyboard layouts from the characters that a country's keys type, and checks which key
 * each place counts as and which sign is shown for it. A helper turns a row of 45 characters into
 * the function that the layout asks for the character at a place. The main rule is that no two
 * places may give the same key, whatever the layout.
 */
#include "engine/input/KeyboardLayout.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include <string_view>

namespace engine {
namespace {

/// What the keys type that are 1234567890-= qwertyuiop[] asdfghjkl;' zxcvbnm,./ in the United States.
KeyboardLayout typing(std::u16string_view characters) {
    // SDL scancodes in the order of the typed characters: the first, 30, is the key 1, and 20 is
    // Q.
    static constexpr int places[] = {30, 31, 32, 33, 34, 35, 36, 37, 38, 39, 45, 46, 20, 26, 8,
                                     21, 23, 28, 24, 12, 18, 19, 47, 48, 4,  22, 7,  9,  10, 11,
                                     13, 14, 15, 51, 52, 29, 27, 6,  25, 5,  17, 16, 54, 55, 56};
    EXPECT_EQ(characters.size(), std::size(places));
    // Keeps a view, not a copy, so the characters must outlive the calls to this function. The
    // table is static and needs no capture.
    return KeyboardLayout([characters](int place) {
        const auto found = std::ranges::find(places, place);
        // Places outside the table type nothing, which is reported as 0.
        return found == std::end(places) ? 0 : int(characters[std::size_t(found - places)]);
    });
}

TEST(KeyboardLayout, NoTwoKeysCountAsOneAndEachShowsItsSign) {
    const struct {
        const char* name;
        std::u16string_view typed;
        SDL_Scancode place;
        Key key;
        const char* sign;
    } rows[] = {
        {"American", u"1234567890-=qwertyuiop[]asdfghjkl;'zxcvbnm,./", SDL_SCANCODE_SEMICOLON, Key::Semicolon, ";"},
        {"French", u"&é\"'(-è_çà)=azertyuiop^$qsdfghjklmùwxcvbn,;:!", SDL_SCANCODE_M, Key::Semicolon, ","},
        {"French digits", u"&é\"'(-è_çà)=azertyuiop^$qsdfghjklmùwxcvbn,;:!", SDL_SCANCODE_2, Key::Key2, "é"},
        {"Belgian", u"&é\"'(\u00a7è!çà)-azertyuiop^$qsdfghjklmùwxcvbn,;:=", SDL_SCANCODE_SEMICOLON, Key::M, "M"},
        {"German", u"1234567890ß´qwertzuiopü+asdfghjklöäyxcvbnm,.-", SDL_SCANCODE_SEMICOLON, Key::Semicolon, "Ö"},
        {"Turkish", u"1234567890*-qwertyuıopğüasdfghjklşizxcvbnmöç.", SDL_SCANCODE_I, Key::Quote, "ı"},
        {"Dvorak", u"1234567890[]',.pyfgcrl/=aoeuidhtns-;qjkxbmwvz", SDL_SCANCODE_Q, Key::Semicolon, "'"},
        {"Russian", u"1234567890-=йцукенгшщзхъфывапролджэячсмитьбю.", SDL_SCANCODE_A, Key::A, "Ф"},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        const KeyboardLayout layout = typing(row.typed);
        std::set<Key> keys;
        // Inserting fails if the key is already in the set, which means that two places count as
        // one key.
        for (int place = SDL_SCANCODE_A; place <= SDL_SCANCODE_APPLICATION; ++place)
            EXPECT_TRUE(keys.insert(layout.keyAt(place)).second) << "again " << nameOf(layout.keyAt(place));
        // In the Belgian row the semicolon's place types m, so it counts as Key::M. In the French
        // one the place of M types a comma and counts as Key::Semicolon, which is shown as a
        // comma.
        EXPECT_EQ(layout.keyAt(row.place), row.key) << nameOf(layout.keyAt(row.place));
        EXPECT_EQ(layout.signOf(row.key), row.sign);
    }
    // With nothing typed at any place, the sign falls back to the key's name. The temporary string
    // lives until the end of the whole expression, long enough for signOf().
    EXPECT_EQ(typing(std::u16string(45, u'\0')).signOf(Key::Semicolon), "Semicolon");
    EXPECT_EQ(KeyboardLayout().keyAt(SDL_SCANCODE_AC_BACK), Key::Escape) << "the way back on a remote";
}

}  // namespace
}  // namespace engine
