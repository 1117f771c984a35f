#pragma once
#include "foundation/SingletonNode.h"

namespace engine {
class Label;
}

namespace game {

/// Shows the number under which support finds what the player has sent.
class SupportDataSentPanel : public SingletonNode<SupportDataSentPanel> {
public:
    Ref<Label> guidText;

    void copyToClipboard();
};

}  // namespace game
