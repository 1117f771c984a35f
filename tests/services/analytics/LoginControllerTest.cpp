/*
 * Taps the sign-in question at two places, with and without an error from the games service, and
 * checks whether it still covers the screen afterwards. A second test checks that an object with
 * GameOnlineParamRequirement cannot be switched on.
 */
#include "services/analytics/LoginController.h"

#include "TestScene.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/interface/Overlay.h"
#include "engine/services/RecordedServices.h"
#include "services/GameOnlineParamRequirement.h"

namespace game {

TEST(LoginController, AsksUntilThePlayerIsSignedInOrWouldRatherNot) {
    const struct {
        const char* name;
        float below;  // the middle
        const char* error;
        bool isSignedIn, asksAgain;
    } rows[] = {
        {"signs in", -5, "", true, false}, {"cannot", -5, "no network", false, true}, {"skips", 35, "", false, false}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        TestScene scene;
        auto& service = record<RecordedGamesService>(Outside::current().gamesService);
        service.error = row.error;
        Screen::open(Screen::Kind::none, 600, 600);
        const auto* login = scene.add<LoginController>();
        // Counted from the middle of a screen of 600 by 600: -5 gives y = 305, the choice to sign
        // in, and 35 gives y = 265, the choice to skip.
        const Vector2 place{300, 300 - row.below};
        scene.frames(2);
        EXPECT_TRUE(Overlay::covers(place));
        for (const TouchPhase phase : {TouchPhase::began, TouchPhase::ended}) {
            Input::feed(Touched{1, phase, place});
            scene.frames(2);
        }
        scene.frames(3);
        EXPECT_EQ(login->loggedIn, row.isSignedIn);
        EXPECT_EQ(Overlay::covers(place), row.asksAgain);
    }
}

TEST(GameOnlineParamRequirement, WhatWaitsForThePublisherStaysHidden) {
    TestScene scene;
    SceneObject& object = scene.add<GameOnlineParamRequirement>()->object();
    // The second round finds it inactive again with no frame in between, so setActive(true) is
    // undone at once.
    for (int time = 0; time < 2; ++time) {
        EXPECT_FALSE(object.isActive());
        object.setActive(true);
    }
}

}  // namespace game
