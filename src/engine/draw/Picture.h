#pragma once
#include <cstdint>
#include <filesystem>
#include <span>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

/// A colour in four bytes.
struct Pixel {
    std::uint8_t r = 255, g = 255, b = 255, a = 255;

    Pixel() = default;
    Pixel(std::uint8_t red, std::uint8_t green, std::uint8_t blue, std::uint8_t alpha = 255)
        : r(red), g(green), b(blue), a(alpha) {}
    /// Each channel clamped and rounded, halves to the even number.
    explicit Pixel(const Color& color);
    Color color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
    friend bool operator==(const Pixel&, const Pixel&) = default;
};

/// Pixels in memory. Rows go from the bottom to the top, like texture coordinates and places on the screen.
class Picture {
public:
    struct Size {
        int width = 0, height = 0;
    };

    Picture() = default;
    Picture(int width, int height, Pixel fill = {0, 0, 0, 0});

    int width() const { return width_; }
    int height() const { return height_; }
    bool empty() const { return pixels_.empty(); }
    Pixel& at(int x, int y) { return pixels_[std::size_t(y) * width_ + x]; }
    const Pixel& at(int x, int y) const { return pixels_[std::size_t(y) * width_ + x]; }
    std::span<Pixel> pixels() { return pixels_; }
    std::span<const Pixel> pixels() const { return pixels_; }

    /// PNG or JPEG, told apart by what is in it. Throws with the file's name and the reason.
    static Picture load(const std::filesystem::path& file);
    static Picture decode(std::span<const std::uint8_t> bytes);
    /// Reads no more than the head of the file. Throws like `load`.
    static Size sizeOf(const std::filesystem::path& file);
    std::vector<std::uint8_t> png() const;
    /// Quality from 1 to 100; leaves the alpha channel out.
    std::vector<std::uint8_t> jpeg(int quality = 90) const;
    /// By the file's ending: .jpg and .jpeg are JPEG, all else is PNG. Makes the folder. Throws when it cannot write.
    void save(const std::filesystem::path& file, int quality = 90) const;

private:
    int width_ = 0, height_ = 0;
    std::vector<Pixel> pixels_;
};

}  // namespace engine
