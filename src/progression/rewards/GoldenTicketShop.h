#pragma once
#include "engine/interface/RawImage.h"
#include "foundation/SingletonNode.h"

namespace game {

class GoldenTicketShop : public SingletonNode<GoldenTicketShop> {
public:
    Ref<RawImage> coinExplodeOverlay;  // over the whole screen, shown while tickets fly

    void Show();
};

}  // namespace game
