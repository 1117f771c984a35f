/*
 * Opens the parts of a font at first use and finds the part that draws a letter. The first call of
 * faces() does the opening, and partFor and the line measures go through it. A part that fails is
 * left out, and a font left with none takes over the faces of the standard font.
 */
#include "engine/draw/text/Font.h"

#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/text/InstalledFonts.h"
#include "engine/draw/text/PaintedText.h"

namespace engine {

RECORD(FontPart) {
    FIELD(file);
    FIELD(family);
    FIELD(weight);
    FIELD(language);
    FIELD(package);
    FIELD(scale);
    FIELD(bolder);
}
ASSET(Font) { FIELD(parts); }

namespace {
/// None where the machine lacks the font: its letters are then left to the next part.
const FontFace* openFace(const FontPart& part) {
    // A file goes before a family. If it cannot be read, open throws, and faces() catches that for
    // this part alone, so the later parts are still tried.
    if (!part.file.empty())
        return &FontFace::open({std::filesystem::path(Assets::current().folder()) / "fonts" / part.file});
    const auto installed = findInstalledFont(part.family, part.weight, part.language);
    if (installed) return &FontFace::open(*installed);
    log::warning("The font " + part.family + " is missing. It comes with the package " + part.package + ".");
    return nullptr;
}
}  // namespace

const Font& Font::standard() {
    static PerRun<Ref<Font>> standard;
    Ref<Font>& font = standard.get();
    if (!font) font = Assets::current().get<Font>("Interface");
    if (!font) font = Assets::current().make<Font>("Interface");
    return *font;
}

void Font::prepare(std::string_view letters, float size, bool bold) const {
    if (!GraphicsContext::exists()) return;  // nobody will see them
    TextStyle style;
    style.font = this;
    style.size = size;
    style.bold = bold;
    style.wraps = false;
    style.hasTags = false;
    PaintedText text;
    text.layout.lay(letters, style, {});
    text.prepare(1);
}

const std::vector<FontPart>& Font::faces() const {
    if (!opened_) {
        // Set before the work, because faces() is entered again below: by partFor, and by
        // standard().faces() when this is the standard font itself. Without it that would never
        // end.
        opened_ = true;
        for (const FontPart& part : parts) {
            try {
                const FontFace* const face = openFace(part);
                if (face) faces_.emplace_back(part).face = face;
            } catch (const std::exception& problem) { log::error(problem.what()); }
        }
        if (faces_.empty()) faces_ = standard().faces();  // nothing of its own can be read
        if (!faces_.empty()) {
            const FontPart& usual = faces_[std::size_t(partFor('x'))];
            ascent_ = usual.face->ascent() * usual.scale, descent_ = usual.face->descent() * usual.scale;
        }
    }
    return faces_;
}

int Font::partFor(char32_t letter) const {
    const auto& all = faces();
    for (std::size_t i = 0; i < all.size(); ++i)
        if (all[i].face->has(letter)) return int(i);
    // Also 0 when there are no faces at all, so the list must be checked before it is indexed with
    // this, as faces() does.
    return 0;
}

}  // namespace engine
