/*
 * Packs drawn letters into one texture, side by side on shelves, and remembers where they are.
 * place draws a letter when it is first asked for; findRoom picks a shelf, opens one, or has a
 * greater texture begun. Beginning a texture forgets all places and raises the edition, so whoever
 * keeps places must compare it. Replaced textures stay in former_ until the next frame begins.
 */
#include "engine/draw/text/GlyphAtlas.h"

#include <algorithm>

namespace engine {

namespace {
constexpr int kFirstSize = 1024, kGreatestSize = 4096;
constexpr int kGap = 1;  // around each letter, so that none shines into its neighbour
}  // namespace

GlyphAtlas::GlyphAtlas() { begin(kFirstSize); }

void GlyphAtlas::frameBegins() {
    former_.clear();
    if (full_) begin(kGreatestSize);
}

bool GlyphAtlas::beginGreater() {
    const int size = texture_->width();
    // Sizes go 1024, 2048, 4096. A full 4096 is replaced by an empty one only if no other texture
    // was replaced in this frame; otherwise letters go without room until frameBegins starts
    // afresh.
    full_ = size == kGreatestSize && !former_.empty();
    if (full_) return false;
    former_.push_back(std::move(texture_));
    begin(std::min(size * 2, kGreatestSize));
    return true;
}

void GlyphAtlas::begin(int size) {
    Picture letters(size, size, {255, 255, 255, 0});
    // The covered block for solid(), which points to the middle of its central pixel, so blending
    // with neighbours still gives full cover.
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x) letters.at(x, y).a = 255;
    texture_ = std::make_unique<Texture>();
    texture_->set(std::move(letters));
    places_.clear();
    shelves_.assign(1, {0, 3, 3 + kGap});
    full_ = false;
    ++edition_;
}

const GlyphAtlas::Place& GlyphAtlas::place(const Letter& letter) {
    if (const auto known = places_.find(letter); known != places_.end()) return known->second;
    // Back from whole steps to pixels and ems: size 50 is 12.5 pixels, shift 3 is 0.75.
    letter.face->draw(letter.glyph, letter.size / 4.0f, letter.shift / 4.0f, letter.bolder / 100.0f, letter.slanted,
                      shape_);
    int left = 0, bottom = 0;
    const bool shows = shape_.width && shape_.height && findRoom(shape_.width, shape_.height, left, bottom);
    // Only after findRoom, which may clear places_ and replace the texture. Blank letters and
    // those without room are remembered too, with an empty place.
    Place& place = places_[letter];
    if (!shows) return place;
    Picture& letters = texture_->edit();
    // The shape's rows run downwards and the picture's upwards, so row 0 lands at bottom + height
    // - 1.
    for (int row = 0; row < shape_.height; ++row)
        for (int x = 0; x < shape_.width; ++x)
            letters.at(left + x, bottom + shape_.height - 1 - row).a =
                shape_.cover[std::size_t(row * shape_.width + x)];
    texture_->changed(bottom, shape_.height);

    const float width = float(shape_.width), height = float(shape_.height), size = float(letters.width());
    // With top 10 and height 12 the lower edge is at -2, below the line.
    place.pixels = {float(shape_.left), float(shape_.top) - height, width, height};
    place.uv = {float(left) / size, float(bottom) / size, width / size, height / size};
    return place;
}

bool GlyphAtlas::findRoom(int width, int height, int& x, int& y) {
    const int size = texture_->width();
    for (Shelf& shelf : shelves_) {
        // A shelf takes letters from three quarters of its height up to all of it: one of 20 takes
        // 15 to 20.
        if (height > shelf.height || height * 4 < shelf.height * 3 || shelf.used + width > size) continue;
        x = shelf.used, y = shelf.bottom;
        shelf.used += width + kGap;
        return true;
    }
    const int bottom = shelves_.back().bottom + shelves_.back().height + kGap;
    // The repeated search ends even for a letter wider than any texture, since beginGreater
    // refuses in the end.
    if (bottom + height > size || width > size) return beginGreater() && findRoom(width, height, x, y);
    // An eighth of spare height lets slightly taller letters in later: 16 makes a shelf of 18.
    shelves_.push_back({bottom, std::min(height + height / 8, size - bottom), width + kGap});
    x = 0, y = bottom;
    return true;
}

std::size_t GlyphAtlas::Hash::operator()(const Letter& letter) const {
    const std::size_t look = std::size_t(letter.size) << 24 | letter.shift << 16 | letter.bolder << 8 | letter.slanted;
    return (std::hash<const void*>()(letter.face) ^ letter.glyph) * 0x9e3779b97f4a7c15u ^ look * 0xc2b2ae3d27d4eb4fu;
}

}  // namespace engine
