#pragma once
#include "engine/core/Component.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Picture.h"

namespace engine {

/// A picture to be laid on shapes and widgets: from a file, or made and changed while the game runs.
class Texture : public Asset {
public:
    static Texture& make(Picture picture);

    virtual int width() const { return picture_.width(); }
    virtual int height() const { return picture_.height(); }

    const Picture& picture() const { return picture_; }
    void set(Picture picture);
    /// To change single pixels; say which rows with `changed` when done.
    Picture& edit() { return picture_; }
    void changed() { changed(0, height()); }
    void changed(int firstRow, int rows);

    bool opaque = false;  // pays no heed to the alpha of its pixels; to be set before it is first drawn

    void load(const std::string& path) override;
    void standIn() override;
    /// Makes it the one that shapes are drawn with. Beyond its edges it starts again, or the edge goes on.
    void bind(bool repeats) const;

protected:
    virtual void bindPixels() const;

private:
    void upload() const;

    Picture picture_;
    bool fromFile_ = false;  // then it may show much smaller than it is, and needs smaller copies of itself for that
    mutable GlTexture texture_;
    mutable int firstChanged_ = 0, endOfChanged_ = 0;
    mutable int sentWidth_ = 0, sentHeight_ = 0;
};

}  // namespace engine
