#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Gl.h"
#include "engine/draw/Picture.h"

namespace engine {

/// A picture to be laid on shapes and widgets: from a file, or made and changed while the game runs.
class Texture : public Asset {
public:
    static Texture& make(Picture picture);

    virtual int width() const { return size_.width; }
    virtual int height() const { return size_.height; }

    /// Kept from the first time that somebody asks: until then a file's pixels are with the driver only.
    const Picture& picture() const;
    void set(Picture picture);
    /// To change single pixels; say which rows with `changed` when done.
    Picture& edit();
    void changed() { changed(0, height()); }
    void changed(int firstRow, int rows);

    bool opaque = false;  // the alpha of its pixels does not count; to be set before it is first drawn
    /// Whether nothing shows through it. Known once it has been drawn; no until then.
    bool isSolid() const { return isSolid_; }

    void load(const std::string& path) override;
    void standIn() override;
    /// Makes it the one that shapes are drawn with. Beyond its edges it starts again, or the edge goes on. `shrinks`:
    /// it may show much smaller than it is.
    void bind(bool repeats, bool shrinks = true) const;

protected:
    virtual void bindPixels() const;

private:
    struct Rows {
        int first, end;
    };
    void upload() const;
    void send(const Picture& picture, Rows rows) const;
    Picture readFile() const;

    std::string file_;  // empty for a picture that was made; one from a file needs smaller copies of itself
    Picture::Size size_;
    mutable Picture picture_;
    mutable GlTexture texture_;
    mutable std::vector<Rows> changed_;  // what the driver has not got yet
    mutable int sentWidth_ = 0, sentHeight_ = 0;
    mutable bool isSolid_ = false;
};

}  // namespace engine
