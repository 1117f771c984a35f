#pragma once
#include "engine/core/Component.h"

namespace game {

/// Logs every contact that its object takes part in.
class ColliderEvent : public Component {
public:
    void contactBegan(Collider& other) override;
    void contactStays(Collider& other) override;
    void contactEnded(Collider& other) override;
    void contactBegan2D(Collider2D& other) override;

private:
    void note(const std::string& event, const Component& other) const;
};

}  // namespace game
