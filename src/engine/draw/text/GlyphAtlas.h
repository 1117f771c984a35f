#pragma once
#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/core/World.h"
#include "engine/draw/Texture.h"
#include "engine/draw/text/Font.h"

namespace engine {

/// The letters that show on the screen, each drawn for the very size it has there, all in one texture.
class GlyphAtlas : public System {
public:
    struct Letter {
        const FontFace* face;
        std::uint32_t glyph;
        std::uint16_t size;   // in quarters of a pixel per em
        std::uint8_t shift;   // to the right, in quarters of a pixel
        std::uint8_t bolder;  // in hundredths of an em
        bool slanted;
        friend bool operator==(const Letter&, const Letter&) = default;
    };
    struct Place {
        Rect pixels;  // from where the letter stands on the line
        Rect uv;
    };

    GlyphAtlas();
    static GlyphAtlas& current() { return World::current().get<GlyphAtlas>(); }

    /// When there is no room left this begins another texture, and all places that were given before are void.
    const Place& place(const Letter& letter);
    const Texture& texture() const { return *texture_; }
    /// A place in the texture that is fully covered, so that plain shapes can be drawn along with letters.
    Vector2 solid() const { return {1.5f / float(texture_->width()), 1.5f / float(texture_->height())}; }
    /// Another number whenever all places have become void.
    int edition() const { return edition_; }

    void frameBegins() override;

private:
    struct Hash {
        std::size_t operator()(const Letter& letter) const;
    };
    struct Shelf {
        int bottom, height, used;
    };
    void begin(int size);
    /// No when this frame has had the greatest texture already.
    bool beginGreater();
    bool findRoom(int width, int height, int& x, int& y);

    std::unique_ptr<Texture> texture_;
    std::vector<std::unique_ptr<Texture>> former_;  // what this frame has painted so far shows letters from them
    std::unordered_map<Letter, Place, Hash> places_;
    std::vector<Shelf> shelves_;
    LetterShape shape_;
    int edition_ = 0;
    bool full_ = false;
};

}  // namespace engine
