#pragma once
#include "engine/core/Component.h"
#include "toolkit/io/data/QZDataSet.h"

namespace Tessera {

/// Base of those that let the `TwiddleController` tune something on their object.
class NetworkTwiddle : public Component {
public:
    std::string identifier;  // its key in the document

    const std::string& Name() const { return identifier; }
    /// Throws when a value is missing or of another kind.
    virtual void Decode(const QZDataSet& values) = 0;
    virtual std::shared_ptr<QZDataSet> Encode() = 0;

protected:
    static std::shared_ptr<QZDataSet> setOf(std::initializer_list<std::pair<const char*, QZDataRecord::Data>> values);
};

class TwiddleCamera : public NetworkTwiddle {
public:
    void Decode(const QZDataSet& values) override;
    std::shared_ptr<QZDataSet> Encode() override;

private:
    bool hdr = false;  // our cameras have no such thing: it is kept and passed on
};

class TwiddleLight : public NetworkTwiddle {
public:
    void Decode(const QZDataSet& values) override;
    std::shared_ptr<QZDataSet> Encode() override;

private:
    // Our lights are far away and throw no shadows: these are kept and passed on.
    float range = 10, shadowBias = 0, shadowStrength = 1, spotAngle = 30;
};

/// A colour of the material that its renderer shares with others.
class TwiddleMaterial : public NetworkTwiddle {
public:
    std::string colorName = "_Color";

    void Decode(const QZDataSet& values) override;
    std::shared_ptr<QZDataSet> Encode() override;
};

class TwiddleQZBounds : public NetworkTwiddle {
public:
    void Decode(const QZDataSet& values) override;
    std::shared_ptr<QZDataSet> Encode() override;
};

class TwiddleTransform : public NetworkTwiddle {
public:
    void Decode(const QZDataSet& values) override;
    std::shared_ptr<QZDataSet> Encode() override;
};

}  // namespace Tessera
