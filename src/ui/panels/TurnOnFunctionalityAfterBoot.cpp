/*
 * Passes the bootstrap message on as "turnOn" to the listed objects, in list order, skipping empty
 * entries.
 */
#include "ui/panels/TurnOnFunctionalityAfterBoot.h"

namespace game {

COMPONENT(TurnOnFunctionalityAfterBoot) {
    FIELD(objectsToSendMessageTo);
    MESSAGE(bootstrap);
}

void TurnOnFunctionalityAfterBoot::bootstrap() {
    for (const Ref<SceneObject>& each : objectsToSendMessageTo)
        if (each) each->send("turnOn");
}

}  // namespace game
