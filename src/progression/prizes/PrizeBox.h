#pragma once
#include "engine/core/Component.h"

namespace game {

/// A box that steps forward when it is picked, and back when another is.
class PrizeBox : public Component {
public:
    Vector3 selectedPos, notSelectedPos;

    void moveToSelected() { moveTo(selectedPos); }
    void moveToNotSelected() { moveTo(notSelectedPos); }
    void getOutOfTheWay();

private:
    void moveTo(Vector3 place);
};

}  // namespace game
