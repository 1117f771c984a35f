#pragma once
#include <string>

#include "engine/interface/Image.h"

namespace game {

class LocalizedUIText;

/// The news of this version: for 3.1 the text "whats_new_31" and the picture "whatsnew/v31_WhatsNew", if there is one.
class WhatsNewPanel : public Component {
public:
    Ref<Image> image;
    Ref<LocalizedUIText> text;

    static bool hasNews();
    void panelWillMoveIn();

private:
    static std::string digits();
};

}  // namespace game
