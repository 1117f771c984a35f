#pragma once
#include "engine/core/Component.h"
#include "toolkit/io/tuning/NodeData.h"

namespace Tessera {

/// Base of those that let the `NetworkSettingsController` tune something on their object.
class NetworkSettingsNode : public Component {
public:
    std::string overrideIdentifier;

    /// "World\Rig\Cam\:Camera". It stays what it was at the first asking.
    const std::string& Identifier();

    virtual std::string EncoderType() const = 0;
    /// The values as they are now, which from then on count as sent.
    virtual NodeTable Encode() = 0;
    /// Throws when a value is missing or of another kind.
    virtual void Decode(const NodeTable& table) = 0;
    virtual bool HasUpdated() const = 0;

private:
    std::string identifier;
};

}  // namespace Tessera
