/*
 * Hands each contact message to note(), which logs one line with the event, the name of its own
 * object and that of the other. For 2D colliders only the beginning is logged.
 */
#include "devtools/checks/ColliderEvent.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Collider2D.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(ColliderEvent) {}

void ColliderEvent::contactBegan(Collider& other) { note("contactBegan", other); }
void ColliderEvent::contactStays(Collider& other) { note("contactStays", other); }
void ColliderEvent::contactEnded(Collider& other) { note("contactEnded", other); }
void ColliderEvent::contactBegan2D(Collider2D& other) { note("contactBegan2D", other); }

void ColliderEvent::note(const std::string& event, const Component& other) const {
    ZDebug::Log(event, " ", object().name, " ", other.object().name);
}

}  // namespace game
