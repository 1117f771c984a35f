/*
 * A tint, now_, is blended from one entry of hours to another and laid over the light that the
 * current landscape's collection prescribes. The first input of a flight picks the hour by the
 * player's deaths, a completed quest moves it on by one, and a change of terrain lays the present
 * tint over the new light. Because shine() starts from the stored settings each time, tints do not
 * pile up.
 */
#include "world/sky/Daytime.h"

#include <utility>

#include "engine/core/Text.h"
#include "engine/draw/models/Material.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "store/EconomyController.h"
#include "world/sky/FakeLightSetter.h"
#include "world/sky/LightController.h"

namespace game {

RECORD(DaytimeHour) {
    FIELD(keyColor);
    FIELD(fillColor);
    FIELD(brightness);
}

COMPONENT(Daytime) {
    FIELD(hours);
    FIELD(secondsToChange);
    FIELD(lights);
    FIELD(plainMaterials);
}

namespace {
Color multiplied(const Color& a, const Color& b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a}; }
}  // namespace

void Daytime::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "TerrainDidChangeNotification", &Daytime::shine);
    server.addObserver(*this, "FirstPlayerInputNotification", &Daytime::beginFlight);
    server.addObserver(*this, "QuestCompleted", &Daytime::moveOn);
}

void Daytime::beginFlight() { turnTo(EconomyController::playerDeaths()); }

void Daytime::turnTo(int hour) {
    if (hours.empty()) return;
    hour_ = hour;
    // The blend starts from the tint as it is now, so a turn that interrupts another does not
    // jump.
    before_ = now_;
    stop(turning_);
    // hour_ goes on counting while the index wraps: with four hours, hour 5 uses hours[1]. The
    // entry is captured by value for the whole blend.
    turning_ = AnimationHelper::lerpMe(
        this, secondsToChange, [this, next = hours[std::size_t(hour) % hours.size()]](float part) {
            now_ = {lerp(before_.keyColor, next.keyColor, part), lerp(before_.fillColor, next.fillColor, part),
                    lerp(before_.brightness, next.brightness, part)};
            shine();
        });
}

void Daytime::shine() {
    // These materials have one colour only, so key and fill are mixed 70 to 30: a key of 1 and a
    // fill of 0 give 0.7.
    const Color both = lerp(now_.fillColor, now_.keyColor, 0.7f);
    for (const Ref<Material>& material : plainMaterials) material->setColor(both);
    for (const LightCollection& landscape : lights->lightCollections) {
        // currentLightKey is kept in lower case, so the name must be lowered before they are
        // compared.
        if (lowered(landscape.name) != lights->currentLightKey) continue;
        // This is a copy; multiplying the collection itself would darken or tint it further with
        // every step of the blend.
        LightSettings light = landscape.terrainRig;
        light.keyColor = multiplied(light.keyColor, now_.keyColor);
        light.fillColor = multiplied(light.fillColor, now_.fillColor);
        light.brightness *= now_.brightness;
        const bool allowedBefore = std::exchange(lights->allowLightSetting, true);
        light.applyTo(*lights->terrainRig);
        lights->allowLightSetting = allowedBefore;
    }
}

}  // namespace game
