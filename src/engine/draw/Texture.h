#pragma once
#include "engine/core/Component.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Picture.h"

namespace engine {

/// A picture to be laid on shapes and widgets: from a file, or made and changed while the game runs.
class Texture : public Asset {
public:
    Texture() = default;
    explicit Texture(Picture picture) { set(std::move(picture)); }

    virtual int width() const { return picture_.width(); }
    virtual int height() const { return picture_.height(); }

    const Picture& picture() const { return picture_; }
    void set(Picture picture);
    /// To change single pixels; say which rows with `changed` when done.
    Picture& edit() { return picture_; }
    void changed() { changed(0, height()); }
    void changed(int firstRow, int rows);

    // Set these before it is first drawn.
    bool smooth = true;    // blends neighbouring pixels when it is drawn larger or smaller
    bool repeats = false;  // beyond its edges it starts again; else the edge goes on
    bool opaque = false;   // pays no heed to the alpha of its pixels

    /// Makes it the one that shapes are drawn with.
    virtual void bind() const;

private:
    void upload() const;

    Picture picture_;
    mutable GlTexture texture_;
    mutable int firstChanged_ = 0, endOfChanged_ = 0;
    mutable int sentWidth_ = 0, sentHeight_ = 0;
};

}  // namespace engine
