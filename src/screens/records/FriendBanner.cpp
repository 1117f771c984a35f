/*
 * Flies a rival's name and score past the player and then asks for the next one. resetWithFriend
 * starts accompany, which waits for the score to come near, moves the banner in, lets it drift
 * until the rival is reached and moves it out. makeWayForNext then parks it and posts the request
 * that can bring the next resetWithFriend. canMove holds back a new entry and the drift between
 * flights.
 */
#include "screens/records/FriendBanner.h"

#include "engine/draw/Camera.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "store/EconomyController.h"
#include "store/SaturatedSum.h"

namespace game {

COMPONENT(FriendBanner) {
    FIELD(bannerLabel);
    FIELD(bannerLabelDrop);
    FIELD(targetToMove);
    FIELD(appearanceOffset);
    FIELD(moveInTime);
    FIELD(moveOutTime);
    FIELD(hoverSpeed);
    MESSAGE(resetFriendBanner);
}

namespace {

// Heights of the screen from its middle: 0.75 and -0.75 lie beyond the edges at 0.5 and -0.5.
constexpr float kBannerAbove = 0.75f, kBannerArrived = 0.15f, kBannerLowest = -0.25f, kBannerBelow = -0.75f;

}  // namespace

void FriendBanner::start() {
    // Read before the first move, because moveToY overwrites the x position.
    fromEdge_ = targetToMove->component<WidgetRect>()->anchoredPosition().x;
    moveToStartPosition();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(&object(), "GameOverNotification", [self = Ref(*this)] { self->takePart(false); });
    server.addObserver(&object(), "ContinueWillStartNotification", [self = Ref(*this)] { self->takePart(true); });
}

/// Between flights the banner would lie over every screen.
void FriendBanner::takePart(bool flies) {
    canMove = flies;
    // A banner parked at the top stays hidden; one caught on its way comes back when the flight
    // continues.
    targetToMove->setActive(flies && y_ < kBannerAbove);
}

void FriendBanner::resetFriendBanner() {
    canMove = true;
    makeWayForNext();
}

void FriendBanner::makeWayForNext() {
    moveToStartPosition();
    // Has to come before the post: an observer may answer with resetWithFriend, and its new
    // routine must not be stopped.
    stopAll();
    post("FriendBannerNeedsNewFriendNotification", *this);
}

void FriendBanner::resetWithFriend(const std::string& name, int score) {
    friendScore = score;
    for (const Ref<Label>& label : {bannerLabel, bannerLabelDrop}) {
        if (!label) continue;
        // A name is to appear as written, not be read as markup.
        label->hasTags = false;
        label->text = name + " " + std::to_string(score);
    }
    run(accompany());
}

Routine FriendBanner::accompany() {
    // Looks ten times a second. For a rival at 500 and an offset of -10, the banner comes at 490.
    do co_await seconds(0.1);  // first the score of the last flight must be gone
    while (!canMove || EconomyController::playerScore() < saturatedSum(friendScore, appearanceOffset));
    targetToMove->setActive(true);
    co_await moveTo(kBannerArrived, moveInTime, AnimationHelper::curveWithType(AnimationCurveType::easeOut));
    const RoutineHandle drifting = run(drift());
    co_await seconds(1);
    while (EconomyController::playerScore() < friendScore) co_await nextFrame();
    stop(drifting);
    co_await moveTo(kBannerBelow, moveOutTime, AnimationHelper::curveWithType(AnimationCurveType::easeIn));
    makeWayForNext();
}

Routine FriendBanner::moveTo(float y, float time, const Curve& curve) {
    const float from = y_;
    for (float passed = 0; passed < time; passed += Time::delta) {
        moveToY(lerp(from, y, clamp01(curve.at(passed / time))));
        co_await nextFrame();
    }
    // The last step of the loop falls short of the target, and a time of zero skips the loop, so
    // the end is set exactly.
    moveToY(y);
}

Routine FriendBanner::drift() {
    // The default speed makes -0.0005 * 60 = -0.03 heights a second, so the way from 0.15 down to
    // -0.25 takes about 13 seconds.
    for (; y_ > kBannerLowest; co_await nextFrame())
        if (canMove) moveToY(y_ + hoverSpeed * 60 * Time::delta);
}

void FriendBanner::moveToStartPosition() {
    moveToY(kBannerAbove);
    targetToMove->setActive(false);  // a window that grows would show it
}

void FriendBanner::moveToY(float y) {
    constexpr float kUnseenAbove = 0.3f, kSeenBelow = 0.2f;  // between the two it comes out from under the wallet
    y_ = y;
    WidgetRect& rect = *targetToMove->component<WidgetRect>();
    const Ref<Camera> camera = Camera::main();  // in the cockpit it sees only the middle of the screen
    const float edge = camera ? camera->viewport.x : 0;
    rect.setAnchoredPosition({fromEdge_ + edge * rect.above()->width(), y * rect.above()->height()});
    // Halfway, at y = 0.25, the alpha is 0.05 / 0.1 = 0.5.
    if (const Ref<CanvasGroup> group = object().component<CanvasGroup>())
        group->alpha = clamp01((kUnseenAbove - y) / (kUnseenAbove - kSeenBelow));
}

}  // namespace game
