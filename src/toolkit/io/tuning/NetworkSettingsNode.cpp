/*
 * Builds a node's identifier at the first request, from the override or else from the object's
 * path and the encoder type, and keeps it.
 */
#include "toolkit/io/tuning/NetworkSettingsNode.h"

namespace Tessera {

COMPONENT(NetworkSettingsNode) { FIELD(overrideIdentifier); }

const std::string& NetworkSettingsNode::Identifier() {
    if (identifier.empty()) identifier = overrideIdentifier;
    if (identifier.empty()) {
        identifier = ":" + EncoderType();
        // Goes from the object up to the root, so each parent's name is put in front.
        for (const SceneObject* each = &object(); each; each = each->parent()) identifier.insert(0, each->name + "\\");
    }
    return identifier;
}

}  // namespace Tessera
