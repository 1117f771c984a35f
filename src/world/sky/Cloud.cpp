/*
 * Two things move a cloud: update() drifts it along its own up axis frame by frame, while show()
 * and hide() start a timed slide that changes only x. startX, stored in start() before the
 * observers are added, is where a showing ends and a hiding begins. Both slides share slide_, so a
 * new one replaces the one under way.
 */
#include "world/sky/Cloud.h"

#include "engine/core/Random.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(Cloud) {
    FIELD(speed);
    FIELD(minY);
    FIELD(maxY);
}

void Cloud::start() {
    Vector3 scale = object().localScale();
    if (Random::value() > 0.5f) scale.x = -scale.x;
    object().setLocalScale(scale * Random::range(0.9f, 1.1f));
    speed += Random::range(-0.05f, 0.05f);
    startX = object().localPosition().x;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "CloudsShouldShowNotification", &Cloud::show);
    server.addObserver(*this, "CloudsShouldHideNotification", &Cloud::hide);
}

void Cloud::update() {
    if (playStandsStill()) return;
    Vector3 place = object().localPosition() + object().localRotation() * Vector3::up * (speed * Time::delta);
    // Only the upper end is tested, so a cloud comes round when it moves up in y; with a negative
    // speed that takes an object whose up axis points down.
    if (place.y > maxY) place.y = minY;
    object().setLocalPosition(place);
}

void Cloud::show() {
    object().setActive(true);
    slide(anySide(), startX, 0.5f, [] {});
}

void Cloud::hide() {
    // A cloud that is already inactive starts no slide. One in view stays active until its slide
    // has ended, or it would vanish at once.
    if (object().isActive()) slide(startX, anySide(), 1, [this] { object().setActive(false); });
}

float Cloud::anySide() const { return Random::value() > 0.5f ? minY : maxY; }

void Cloud::slide(float from, float to, float time, std::function<void()> completion) {
    stop(slide_);  // or the end of a hiding would take away a cloud that has come back
    const auto move = [this, from, to](float part) {
        const Vector3 place = object().localPosition();
        object().setLocalPosition({lerp(from, to, part), place.y, place.z});
    };
    slide_ = AnimationHelper::lerpMe(this, time, move, std::move(completion));
}

}  // namespace game
