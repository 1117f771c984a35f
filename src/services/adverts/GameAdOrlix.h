#pragma once
#include "services/adverts/GameAdBase.h"

namespace engine {
struct AdvertEvent;
}

namespace game {

/// The publisher's advert service. It must last as long as the game runs.
class GameAdOrlix : public GameAdBase {
public:
    void Initialize(InitializationDelegate done) override;
    void LoadAd(GameAdFormat format, LoadDelegate done) override;
    bool AdReady(GameAdFormat format) const override;
    /// With no advert ready nothing happens, and nobody hears of it.
    void ShowAd(GameAdFormat format, const std::string& placement, DisplayDelegate listener) override;

private:
    static std::string GetCustomData();
    void route(const engine::AdvertEvent& event);
};

}  // namespace game
