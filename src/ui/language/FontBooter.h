#pragma once
#include <string>
#include <vector>

#include "engine/data/TextAsset.h"
#include "engine/draw/Texture.h"
#include "engine/draw/text/Font.h"

namespace game {

/// Draws letters ahead of time, so that no frame of a flight waits for one.
class FontBooter : public Component {
public:
    struct CacheFont {
        Ref<Font> TheFont;
        std::string FontGlyphsToCache = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
        int MinSizeToCache = 100, MaxSizeToCache = 100;  // pixels to the em
        bool AlsoCacheBoldStyle = false;
    };
    std::vector<CacheFont> FontsToCache;

    void bootstrap();
    void CacheFonts();

private:
    void applicationLostFocus();
    void appDidReturnFromPause();
};

/// Keeps a sheet of letters and its description with a scene.
class FontHack : public Component {
public:
    Ref<Texture> texture;
    Ref<TextAsset> texturepackerFontFile;
};

}  // namespace game
