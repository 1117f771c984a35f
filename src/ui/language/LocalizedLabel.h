#pragma once
#include "engine/interface/Label.h"

namespace game {

/// Base of what fills a label, or gives it the font of the player's language. Texts are handed over in the order in
/// which they are read: the label itself lays right-to-left lines out, so nothing here may turn them round.
class LocalizedLabel : public Component {
public:
    Ref<Label> myText;  // none is the one on this object

protected:
    Label& label();
    void useCurrentFont();
};

/// For a label that others fill.
class LocalizedUIFont : public LocalizedLabel {
public:
    void enabled() override { useCurrentFont(); }
    void start() override { useCurrentFont(); }
};

}  // namespace game
