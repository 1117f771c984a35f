/*
 * Plays a running flight through touches, one for each call of act(). Every third call look() adds
 * what is on the screen to memory_; every sixth, decide() takes an older look from there through
 * remembered() and sets aim_; moveFinger() draws the touch towards aim_ on each call. So lateness
 * comes from which look is read, and inexactness is added at the hand. The game's player and main
 * camera have to exist before the first call, as places are read from both.
 */
#pragma once
// A player of flesh and blood, for measuring how hard flights are. It sees late, minds a few things at once, moves the
// finger no faster and no more exactly than a hand does, and now and then does not look.
#include <algorithm>
#include <cmath>
#include <deque>
#include <functional>
#include <random>
#include <string>
#include <vector>

#include "enemies/EnemyCollider.h"
#include "enemies/EnemyController.h"
#include "enemies/looks/TargetRetical.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"
#include "gameflow/GameController.h"
#include "gameflow/ball/BouncingBallMover.h"
#include "gameflow/daily/ObjectiveController.h"
#include "gameflow/daily/ObjectiveEscorted.h"
#include "gameflow/daily/ObjectiveGoal.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"
#include "player/bullets/Bullet.h"
#include "player/pickups/PowerupCoin.h"

namespace game {

struct Skill {
    float reaction;    // seconds from the screen to the finger
    int attention;     // dangers minded at once
    float error;       // by which the finger is off, in units of the flight; the plane is 0.7 wide
    float dreaminess;  // chance that it looks elsewhere for a moment, each second
    float caution;     // 1: knows that mines burst, and keeps away from muzzles
};
constexpr Skill kBeginner{0.42f, 3, 0.5f, 0.6f, 0.2f}, kAverage{0.34f, 4, 0.35f, 0.35f, 0.6f},
    kExpert{0.22f, 10, 0.12f, 0, 1};

class Pilot {
public:
    Pilot(const Skill& skill, unsigned seed) : skill_(skill), chance_(seed) {}

    /// Once before each frame, which lasts a sixtieth of a second.
    void act() {
        // frame_ goes up between the two tests: looks fall on calls 1, 4, 7, decisions on calls 6,
        // 12, 18.
        if (frame_++ % kFramesToALook == 0) look();
        // remembered() compares looks that are two apart. Call 6 has two looks and is skipped; the
        // first decision comes on call 12, with four.
        if (frame_ % kFramesToADecision == 0 && memory_.size() > 3) decide();
        moveFinger();
    }

    /// The nearest danger of the last look, and for how long it had been on the screen.
    std::string nearestDanger() const {
        const Thing* nearest = nullptr;
        for (const Thing& each : memory_.back())
            if (each.kind == Kind::danger && (!nearest || gap(each, plane()) < gap(*nearest, plane()))) nearest = &each;
        if (!nearest) return "nothing";
        const auto sees = [&](const std::vector<Thing>& look) {
            return std::ranges::find(look, nearest->who, &Thing::who) != look.end();
        };
        // Counts back to the newest look without it: ten looks in a row make 10 * 3 / 60 = 0.5 s.
        // memory_ holds no more than 3 s.
        const auto unseen = std::find_if_not(memory_.rbegin(), memory_.rend(), sees);
        char text[100];
        // The cast holds because each danger is stored with its SceneObject; only the ball stores
        // another pointer.
        std::snprintf(text, sizeof text, "%s, seen for %.2f s",
                      static_cast<const SceneObject*>(nearest->who)->name.c_str(),
                      float(unseen - memory_.rbegin()) * kFramesToALook / 60);
        return text;
    }

private:
    static constexpr int kFramesToALook = 3, kFramesToADecision = 6;
    static constexpr float kPlaneSpeed = 9, kFingerSpeed = 18;  // units a second
    static constexpr float kForesight = 1.1f;                   // seconds

    enum class Kind { danger, prey, present, coin, goal, ball };
    /// Something on the plane of the flight: x to the right, y up the screen.
    struct Thing {
        const void* who;
        Kind kind;
        Vector2 place, half, along;  // along: the direction of its own length
        int number = 0;
        Vector2 way{};  // a second
    };

    static const GameController& game() { return *GameController::instance(); }
    static Vector2 flat(const Vector3& place) { return {place.x, place.z}; }
    static Vector2 plane() { return flat(game().player->object().position()); }
    float draw(float least, float most) { return std::uniform_real_distribution<float>(least, most)(chance_); }

    // Follows the ray down to height 1: from height 10 with a direction of y -0.5 the factor is -9
    // / -0.5 = 18. onScreen() uses the same height, so the two undo each other.
    static Vector2 onPlane(Vector2 pixel) {
        const Ray ray = game().mainCamera->screenRay(pixel);
        return flat(ray.origin + ray.direction * ((1 - ray.origin.y) / ray.direction.y));
    }
    static Vector2 onScreen(Vector2 place) {
        const Vector3 pixel = game().mainCamera->worldToScreen({place.x, 1, place.y});
        return {pixel.x, pixel.y};
    }

    // --- The eye

    void look() {
        std::vector<Thing> seen;
        const Layers& layers = Layers::current();
        const int enemies = layers.number("enemies"), shots = layers.number("enemyBullets");
        for (const Collider* each : World::current().findAll<Collider>()) {
            const SceneObject& object = each->object();
            if (object.layer() == enemies || object.layer() == shots) {
                noticeHostile(*each, seen);
            } else if (object.tag == "powerup") {
                add(*each, object.componentAbove<PowerupCoin>() ? Kind::coin : Kind::present, seen);
            } else if (object.tag == "ObjectiveGoal") {
                add(*each, Kind::goal, seen);
                seen.back().number = object.componentAbove<ObjectiveGoal>()->number;
            }
        }
        for (const TargetRetical* each : World::current().findAll<TargetRetical>())
            if (each->object().name.starts_with("bomb_marker"))
                seen.push_back({&each->object(), Kind::danger, flat(each->object().position()), {1.1f, 1.1f}, {0, 1}});
        if (const Ref<BouncingBallMover> ball = World::current().find<BouncingBallMover>()) {
            // This position is in pixels and has to go through onPlane() before it compares with
            // the others.
            const Vector3 pixel = ball->object().position();
            seen.push_back({ball.get(), Kind::ball, onPlane({pixel.x, pixel.y}), {}, {0, 1}});
        }
        // Long things, with a half length of 4 or more, stay even if their middle is off the
        // screen, since an end can reach in.
        std::erase_if(seen, [](const Thing& each) {
            const Vector2 pixel = onScreen(each.place);
            return each.half.y < 4 && (pixel.x < -20 || pixel.y < -20 || pixel.x > Screen::size().x + 20 ||
                                       pixel.y > Screen::size().y + 20);
        });
        memory_.push_back(std::move(seen));
        if (memory_.size() > 60) memory_.pop_front();
    }
    void noticeHostile(const Collider& collider, std::vector<Thing>& seen) {
        const SceneObject& object = collider.object();
        const Ref<Bullet> bullet = object.component<Bullet>();
        if (bullet && bullet->isExploded) return;
        const Ref<EnemyCollider> enemy = object.component<EnemyCollider>();
        if (enemy && enemy->hasExploded) return;
        if (enemy && enemy->damage <= 0) return add(collider, Kind::prey, seen);
        if (!bullet && !enemy) return;
        add(collider, Kind::danger, seen);
        // Caution widens the danger, not the plane: a mine gets 1.4 * 0.2 = 0.28 on each side for
        // a beginner and 1.4 for an expert, other shots nothing.
        const float room = skill_.caution * (enemy ? 0.7f : object.name.starts_with("enemy_mine") ? 1.4f : 0);
        seen.back().half = seen.back().half + Vector2{room, room};
        // Stored a second time as prey, and after the widening, which works on back().
        // remembered() tells the two apart by their kind.
        if (enemy && enemy->myController && enemy->myController->canBeTargeted()) add(collider, Kind::prey, seen);
    }
    static void add(const Collider& collider, Kind kind, std::vector<Thing>& seen) {
        const SceneObject& object = collider.object();
        Vector3 center, half;
        if (const auto* box = dynamic_cast<const BoxCollider*>(&collider))
            center = box->center, half = box->size * 0.5f;
        else if (const auto* ball = dynamic_cast<const SphereCollider*>(&collider))
            center = ball->center, half = Vector3::one * ball->radius;
        const Vector3 scale = object.worldScale();
        seen.push_back({&object,
                        kind,
                        flat(object.toWorld(center)),
                        {half.x * scale.x, half.z * scale.z},
                        flat(object.forward())});
    }

    /// What was on the screen a moment ago, moved on as the player expects.
    std::vector<Thing> remembered() {
        // Keeps the older look within memory_: with four looks the delay is at most 1, which gives
        // the indices 2 and 0.
        const int delay = std::min(int(std::lround(skill_.reaction * 60 / kFramesToALook)), int(memory_.size()) - 3);
        const std::vector<Thing>& then = memory_[memory_.size() - 1 - std::size_t(delay)];
        const std::vector<Thing>& before = memory_[memory_.size() - 3 - std::size_t(delay)];
        const float between = 2 * kFramesToALook / 60.0f;
        std::vector<Thing> things = then;
        for (Thing& each : things) {
            const auto old = std::ranges::find_if(
                before, [&](const Thing& other) { return other.who == each.who && other.kind == each.kind; });
            // What is new or has jumped more than 3 units in a tenth of a second keeps no way and
            // stays where it was seen.
            if (old == before.end() || (each.place - old->place).length() > 3) continue;
            each.way = (each.place - old->place) * (1 / between);
            // 0.3 units in 0.1 s are 3 a second, so a reaction of 0.34 s puts the thing about 1.02
            // ahead. The draw makes this guess up to a tenth wrong.
            each.place = each.place + each.way * (skill_.reaction * draw(0.9f, 1.1f));
        }
        return things;
    }

    // --- The decision

    /// From the middle of the plane to the thing's edge.
    static float gap(const Thing& thing, Vector2 place) {
        // side is along turned by a quarter. With halves of 1 and 2 and along upright, a place 4
        // right and 6 up is 3 and 4 off the edges, a gap of 5. Inside, the gap is negative.
        const Vector2 off = place - thing.place, side{thing.along.y, -thing.along.x};
        const float x = std::fabs(off.x * side.x + off.y * side.y) - thing.half.x;
        const float y = std::fabs(off.x * thing.along.x + off.y * thing.along.y) - thing.half.y;
        return std::max(x, y) <= 0 ? std::max(x, y) : Vector2{std::max(x, 0.0f), std::max(y, 0.0f)}.length();
    }

    float risk(const std::vector<Thing>& dangers, Vector2 from, Vector2 to) const {
        constexpr float kStep = 0.08f, kHull = 0.5f, kRespect = 0.45f;
        float sum = 0;
        const float way = (to - from).length();
        // The plane flies straight to the place and waits there, while 14 moments up to 1.04 s are
        // summed. So a long stay near a danger costs more than a short brush.
        for (float time = 0; time < kForesight; time += kStep) {
            const Vector2 here = way < 0.01f ? to : lerp(from, to, std::min(1.0f, kPlaneSpeed * time / way));
            for (const Thing& each : dangers) {
                const float room = gap(each, here - each.way * time) - kHull;
                // A touch costs 6, a near miss up to 1.5, weighted from 1.3 now down to 0.35 at
                // the end: 7.8 for a touch at once, about 2.1 for a late one.
                if (room < kRespect) sum += (room < 0 ? 6 : 1.5f * (1 - room / kRespect)) * (1.3f - time / kForesight);
            }
        }
        return sum;
    }

    void decide() {
        if (frame_ < dreamsUntil_) return;
        // Asked ten times a second, so a beginner's chance is 0.06 each time. Meanwhile aim_ stays
        // and the finger goes on towards it.
        if (draw(0, 1) < skill_.dreaminess * kFramesToADecision / 60) {
            dreamsUntil_ = frame_ + int(draw(15, 35));
            return;
        }
        const std::vector<Thing> things = remembered();
        const Vector2 here = plane();
        std::vector<Thing> dangers;
        for (const Thing& each : things)
            if (each.kind == Kind::danger) dangers.push_back(each);
        // Ordered by where they will be in 0.4 s. Dangers beyond his attention are not in the
        // costs at all.
        std::ranges::sort(dangers, {}, [&](const Thing& each) { return gap(each, here - each.way * 0.4f); });
        if (int(dangers.size()) > skill_.attention) dangers.resize(std::size_t(skill_.attention));

        // Has to come before the first consider(), since it also sets eagerness_, which the costs
        // use.
        const Vector2 wish = wishedPlace(things, here);
        Vector2 best = here;
        float least = 1e9f;
        const auto consider = [&](Vector2 place) {
            const Vector2 pixel = onScreen(place), size = Screen::size();
            if (pixel.x < 0.04f * size.x || pixel.x > 0.96f * size.x || pixel.y < 0.07f * size.y ||
                pixel.y > 0.85f * size.y)
                return;
            // At an eagerness of 0.5, two units off the wish cost 1 and so less than a touch; at
            // 2.5 they cost 5.
            const float cost = risk(dangers, here, place) + eagerness_ * (place - wish).length();
            if (cost < least) least = cost, best = place;
        };
        consider(here), consider(wish), consider(aim_);
        for (int i = 0; i < 14; ++i) {
            const float angle = float(i) * 2 * kPi / 14 + draw(0, 0.4f);
            for (const float way : {0.8f, 1.8f, 3.4f}) consider(here + Vector2{std::cos(angle), std::sin(angle)} * way);
        }
        aim_ = best;
    }

    Vector2 wishedPlace(const std::vector<Thing>& things, Vector2 here) {
        const Vector2 size = Screen::size();
        const Vector2 home = onPlane({size.x / 2, size.y * 0.2f});
        const float top = onPlane({size.x / 2, size.y * 0.58f}).y;
        const auto nearest = [&](Kind kind, const auto& distance) {
            const Thing* found = nullptr;
            for (const Thing& each : things)
                if (each.kind == kind && each.place.y < top && (!found || distance(each) < distance(*found)))
                    found = &each;
            return found;
        };
        const auto away = [&](const Thing& each) { return (each.place - here).length(); };
        // Stays for coins, prey and home. The tests below go by importance, and the first that
        // fits decides.
        eagerness_ = 0.5f;
        if (const auto ball = std::ranges::find(things, Kind::ball, &Thing::kind); ball != things.end()) {
            eagerness_ = 2.5f;
            const float below = here.y;
            // Beside where it will come down, so that the wing sends it towards the middle.
            const float landing = ball->place.x + ball->way.x * 0.15f;
            // He sinks to the height of home but does not climb. With home at 0, a landing at 2
            // sends him to 2.25.
            return {landing + (landing > home.x ? 0.25f : -0.25f), std::min(below, home.y)};
        }
        if (const Thing* goal = nearest(Kind::goal, [](const Thing& each) { return float(each.number); })) {
            eagerness_ = 1.2f;  // waits below it, out of the fray
            return {goal->place.x, std::min(goal->place.y + goal->way.y * 0.1f, onPlane({0, size.y * 0.42f}).y)};
        }
        if (const Thing* present = nearest(Kind::present, away); present && away(*present) < 7) {
            eagerness_ = 0.8f;
            return present->place + present->way * 0.2f;
        }
        if (const Thing* coin = nearest(Kind::coin, away); coin && away(*coin) < 4) return coin->place;
        const Thing* prey = nullptr;
        for (const Thing& each : things)
            if (each.kind == Kind::prey && each.place.y > here.y + 1 &&
                (!prey || std::fabs(each.place.x - here.x) < std::fabs(prey->place.x - here.x)))
                prey = &each;
        return prey ? Vector2{prey->place.x + prey->way.x * 0.3f, home.y} : home;
    }

    // --- The hand

    void moveFinger() {
        const MovementTouchControl& steering = *game().player->playerMovement;
        // Drifts rather than trembles: 3% a frame pulls it back to zero, and the spread on each
        // axis settles near the error, at 0.4 * 0.58 / sqrt(1 - 0.97 * 0.97) = 0.95 of it.
        off_ = off_ * 0.97f + Vector2{draw(-1, 1), draw(-1, 1)} * (0.4f * skill_.error);
        Vector2 target = aim_ + off_;
        const float height = Screen::size().y;
        // The offset depends on the finger's height, which depends on the offset again, so the
        // second round starts from a better guess.
        for (int i = 0; i < 2; ++i) {  // the plane flies ahead of the finger
            const float part = clamp01(onScreen(target).y / height);
            target = {aim_.x + off_.x,
                      aim_.y + off_.y - steering.fingerOffsetBase - part * steering.fingerOffsetAdjust};
        }
        const Vector2 way = target - finger_;
        const float step = kFingerSpeed / 60;
        // At most 0.3 units a frame. A nearer target is taken over as it is, so a way of length 0
        // does not divide.
        finger_ = way.length() > step ? finger_ + way * (step / way.length()) : target;
        Vector2 pixel = onScreen(finger_);
        pixel = {std::clamp(pixel.x, 2.0f, Screen::size().x - 2), std::clamp(pixel.y, 2.0f, height - 2)};
        // One touch begins and then goes on; lifting finger 1 is up to the caller, as in
        // Player::fly().
        Input::feed(Touched{1, isDown_ ? TouchPhase::moved : TouchPhase::began, pixel});
        isDown_ = true;
    }

    Skill skill_;
    std::mt19937 chance_;
    std::deque<std::vector<Thing>> memory_;  // the newest look last
    int frame_ = 0, dreamsUntil_ = 0;
    float eagerness_ = 0.5f;
    Vector2 aim_{0, -4}, finger_{0, -5}, off_;
    bool isDown_ = false;
};

}  // namespace game
