#pragma once
#include "toolkit/io/tuning/NetworkSettingsNode.h"

namespace Tessera {

/// Tunes any component on its object: the numbers, flags, enumerations, vectors, turns and rectangles of its table.
class NetworkSettingsReflectionEncoder : public NetworkSettingsNode {
public:
    std::string componentType;

    void created() override;

    std::string EncoderType() const override { return componentType; }
    NodeTable Encode() override { return lastValues = current(); }
    /// Sets the fields that the table has.
    void Decode(const NodeTable& table) override;
    bool HasUpdated() const override;

private:
    NodeTable current() const;

    NodeTable lastValues;
    Ref<Component> component;
};

}  // namespace Tessera
