#pragma once
#include <memory>
#include <string>

#include "engine/services/Analytics.h"

namespace game {

/// One of the places that events go to.
class AnalyticsProvider {
public:
    using Data = engine::Analytics::Data;

    virtual ~AnalyticsProvider() = default;

    /// For the log.
    virtual std::string name() const = 0;
    virtual void bootstrap() {}
    virtual void setUserID(const std::string& /*userID*/) {}
    virtual void logEvent(const std::string& /*eventType*/, const Data& /*eventData*/) {}
    virtual void setUserProperty(const std::string& /*propertyName*/, const std::string& /*propertyValue*/) {}
};

/// The engine's own service. It keeps the names that begin with "engine" for itself.
class EngineAnalyticsProvider : public AnalyticsProvider {
public:
    std::string name() const override { return "EngineAnalyticsProvider"; }
    void logEvent(const std::string& eventType, const Data& eventData) override;
};

/// The publisher takes no events this way.
class PambaAnalyticsProvider : public AnalyticsProvider {
public:
    std::string name() const override { return "PambaAnalyticsProvider"; }
};

/// Hears only of adverts and of the start, and only once its service has answered.
class FirebaseAnalyticsProvider : public AnalyticsProvider {
public:
    std::string name() const override { return "FirebaseAnalyticsProvider"; }
    void bootstrap() override;
    void logEvent(const std::string& eventType, const Data& eventData) override;

private:
    const std::shared_ptr<bool> isUsable_ = std::make_shared<bool>(false);  // shared with the answer
};

/// The studio's own server.
class VorlanAnalyticsProvider : public AnalyticsProvider {
public:
    std::string name() const override { return "VorlanAnalyticsProvider"; }
    void bootstrap() override;
    void logEvent(const std::string& eventType, const Data& eventData) override;
};

}  // namespace game
