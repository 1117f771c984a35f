#pragma once
#include <array>
#include <cstdint>
#include <vector>

namespace engine {
class Picture;
}

namespace game {

/// Counts how often the screen flashes, in the way in which pictures are tested for people with photosensitive
/// epilepsy. A flash is a change and its opposite: of the brightness by a tenth of white, unless both are nearly white,
/// or to and from a pure red. It counts where it fills a quarter of what one sees sharply, which is a third of a
/// screen's height. What moves is none: it changes one place after the other, and few of them back.
class FlashCounter {
public:
    static constexpr int kBearable = 3;  // within a second

    struct Reading {
        int flashes = 0;  // within the last second, where there were most
        bool areRed = false;
    };
    /// Takes in the next picture of the screen. There are 60 a second.
    Reading look(const engine::Picture& picture);

private:
    static constexpr int kRate = 60;     // pictures a second
    static constexpr int kTogether = 6;  // what changes within so many pictures is seen as one change
    /// In cells: the rule was made for a screen of 1024 x 768, of which one sees 341 x 256 sharply.
    static constexpr int kRows = 27, kFieldWidth = 12, kFieldHeight = 9;

    struct Sample {
        float value = 0;
        bool counts = false;  // a change counts if this is so before or after it
    };
    struct Spot {
        Sample least{1e9f}, most{-1e9f};       // since its last change
        int direction = 0;                     // of that
        std::array<int, 2> age{kRate, kRate};  // of its last change to less and to more, in pictures; not above that
    };
    /// How many of its spots have changed to less and to more, by age.
    using Cell = std::array<std::array<int, kTogether>, 2>;
    /// A part of the screen as large as what one sees sharply.
    struct Field {
        int left, bottom;            // in cells
        int direction = 0, age = 0;  // of its last change
        // A bit for each of the last pictures: it became more and less in turn, and that took an earlier change back.
        std::uint64_t changes = 0, returns = 0;
    };
    /// Brightness or redness.
    struct Signal {
        float step;  // what is a change
        Sample (*sample)(float red, float green, float blue);
        std::vector<Spot> spots;
        std::vector<Cell> cells;
        std::vector<Field> fields;
    };
    static Sample brightness(float red, float green, float blue);
    static Sample redness(float red, float green, float blue);
    /// Gives the direction of a change, if this is one.
    static int change(Spot& spot, const Sample& now, float step);

    void begin(int width, int height);
    void noteChanges(Signal& signal, const engine::Picture& picture) const;
    void noteChanges(const Signal& signal, Field& field) const;
    /// How many of its spots have changed in this direction since its last change, and the other way shortly before.
    int spotsThatReturned(const Signal& signal, const Field& field, int direction) const;
    /// Within the last second.
    static int flashes(const Field& field);

    int width_ = 0, height_ = 0;  // in pixels
    int columns_ = 0;             // of cells; a wide screen has more
    float cellSize_ = 1;          // in pixels
    std::array<Signal, 2> signals_{{{0.1f, brightness, {}, {}, {}}, {20, redness, {}, {}, {}}}};
};

}  // namespace game
