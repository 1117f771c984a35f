/*
 * Records a flight as text so that two flights can be compared entry by entry. Between begin() and
 * end(), frameEnds() listens for sounds in every frame and in every sixth writes down the state of
 * the game, one page for each subject. Numbers are rounded and lists sorted, so that tiny
 * deviations and the order of objects do not show. noteSave() adds the saved values, and
 * difference() tells where two recordings part.
 */
#pragma once
#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "enemies/EnemyController.h"
#include "enemies/shotmovers/MovementTreadmill.h"
#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/interface/Label.h"
#include "engine/sound/AudioSource.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/ObjectiveGoal.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "player/bullets/Bullet.h"
#include "player/bullets/BulletController.h"
#include "player/pickups/Powerup.h"
#include "player/pickups/PowerupController.h"
#include "store/EconomyController.h"
#include "ui/panels/PanelMover.h"

namespace game {

/// What happens in a flight, ten times a second: what it costs and brings, and where everything is that flies. It also
/// shows what no component lists in its table.
class FlightJournal : public System {
public:
    /// By what it is about; each has one entry for each time.
    using Pages = std::map<std::string, std::vector<std::string>>;

    // Forgets the sounds as well as the pages, so that nothing from an earlier flight shows in the
    // next one.
    void begin() { pages_.clear(), heard_.clear(), isOpen_ = true; }
    // Closes the journal and hands over the pages. What has to be noted must be noted before this;
    // the next begin() starts with empty pages.
    Pages end() { return isOpen_ = false, std::move(pages_); }

    void frameEnds() override {
        // Runs in every frame, since a short sound could begin and end between two notes.
        if (isOpen_) listen();
        if (!isOpen_ || Time::frame % 6 != 0) return;
        // From here on a game with a player is taken for granted, so the journal may be open only
        // while both exist.
        GameController& game = *GameController::instance();
        PlayerController& plane = *game.player;
        note("health", plane.playerHealth->health);
        note("shield", plane.playerHealth->shield);
        note("protected", plane.unbreakable);
        note("dead", plane.isDead);
        note("continues", float(game.continuesAvailable));
        note("presents", float(PowerupController::powerupsCollected()));
        note("killer", plane.killedByEnemyID);
        note("speed", game.GetGamePlaySpeed());
        note("clock", float(game.elapsedGameTime));
        // Without a running playlist these pages get no entry, so they can be shorter than the
        // others.
        if (game.playerIsActive && !*GameController::delayStartingPlaylist) {
            note("clock of the waves", game.playlist->timer);
            for (const auto count : {DifficultyCountType::questCount, DifficultyCountType::missionCount,
                                     DifficultyCountType::waveCount, DifficultyCountType::enemyCount})
                note(nameOf(count), game.playlist->difficultyForCountType(count));
        }
        note("kills", float(EconomyController::playerKills()));
        note("score", float(EconomyController::playerScore()));
        note("coins", float(EconomyController::playerRoundWallet()));
        // The template argument is named because a lambda does not tell it; the lambda must
        // capture nothing to become the function pointer that all() takes.
        note("shots", all<Bullet>([](const Bullet& shot) {
                 return !shot.isExploded && GameController::isOnScreen(shot.object().position());
             }));
        note("enemies", all<EnemyController>([](const EnemyController& enemy) { return !enemy.killed; }));
        note("presents in the air", all<Powerup>([](const Powerup&) { return true; }));
        note("goals", all<ObjectiveGoal>([](const ObjectiveGoal&) { return true; }));
        // A list of all sounds since begin(), not just of the current ones. A sound that is
        // missing in one flight therefore shows from its first note to the end.
        note("sounds up to then", joined({heard_.begin(), heard_.end()}));
        note("loops", loops());
        note("plane", partsOf(plane.object()));
        note("texts", all<engine::Label>([](const engine::Label& label) {
                 const bool isClock = label.text.find(':') != std::string::npos;  // its seconds begin with the game
                 return !label.text.empty() && !isClock;
             }));
        note("cameras", all<engine::Camera>([](const engine::Camera&) { return true; }));
        note("panels", all<PanelMover>([](const PanelMover&) { return true; }));
        note("landscape",
             game.currentTerrainTag() + ", " + all<MovementTreadmill>([](const MovementTreadmill&) { return true; }));
    }
    /// What the player has and what was counted.
    void noteSave() {
        // Each key gets a page of its own, normally with a single entry. The prefix keeps it apart
        // from a page of the flight with the same subject and lets difference() put it last.
        for (const std::string& key : EconomyController::instance()->allStateKeys())
            if (!kOfTheSession.contains(key) && !key.ends_with("start time") && !key.ends_with(" utc"))
                note(kSaved + key, EconomyController::playerStringForKey(key));
    }

    /// Where they part, what did so first in front and what was saved last, or nothing.
    static std::string difference(const Pages& first, const Pages& later) {
        // Sorted by time. Entries with the same time stay in the order they were added, which is
        // alphabetical by subject because they come from a map.
        std::multimap<std::ptrdiff_t, std::string> found;
        Pages all = later;
        // Adds the subjects that only the first recording has. Only the keys of this map are used
        // below, so it does not matter whose entries it holds.
        all.insert(first.begin(), first.end());
        for (const auto& [subject, either] : all) {
            const auto entriesIn = [&subject = subject](const Pages& pages) {
                const auto page = pages.find(subject);
                // A missing page counts as an empty one, so a subject that only one side knows
                // parts at 0.
                return page == pages.end() ? std::vector<std::string>() : page->second;
            };
            const std::vector<std::string> entries = entriesIn(first), others = entriesIn(later);
            // The comparison stops at the end of the shorter page. With 5, 5, 4 against 5, 5 it
            // stops at index 2, and the report sets "4" against "it is over". Just the first
            // difference of a subject is told, since later ones mostly follow from it.
            const auto [one, other] = std::ranges::mismatch(entries, others);
            if (one == entries.end() && other == others.end()) continue;
            found.emplace(subject.starts_with(kSaved) ? kAtTheEnd : one - entries.begin(),
                          subject + "\n- " + (one == entries.end() ? "it is over" : *one) + "\n+ " +
                              (other == others.end() ? "it is over" : *other) + "\n");
        }
        std::string text;
        for (const auto& [time, difference] : found)
            text += (time == kAtTheEnd ? "At the end: " : "After " + std::to_string(time) + " tenths of a second: ") +
                    difference;
        return text;
    }

private:
    void note(const std::string& subject, std::string value) { pages_[subject].push_back(std::move(value)); }
    void note(const std::string& subject, float value) { note(subject, rounded(value)); }
    /// The steps lie beside the round values, where most things stand and a hair would make a difference.
    static std::string rounded(float value, float step = 0.1f) {
        // With a step of 0.1, 0.48 becomes 4.937 and falls to 0.4, while 0.49 becomes 5.037 and
        // gives 0.5. A value of 0.4999 thus reads the same as 0.5, which a plain floor would
        // separate.
        return engine::printField(std::floor(value / step + 0.137f) * step);
    }

    template <class T>
    static std::string all(bool (*counts)(const T&)) {
        // Each object that counts gives its name and its state. The type picks the stateOf()
        // below, so a new kind of object needs an overload there. Sorting in joined() makes the
        // order in which the world finds them irrelevant.
        std::vector<std::string> found;
        for (const T* each : World::current().findAll<T>())
            if (counts(*each)) found.push_back(each->object().name + " " + stateOf(*each));
        return joined(found);
    }
    // Height is left out. The step is coarser than for other values, and callers choose their own
    // where half a unit is too coarse or too fine: cameras use 0.1, panels 10.
    static std::string placeOf(const SceneObject& object, float step = 0.5f) {
        const Vector3 place = object.position();
        return rounded(place.x, step) + " " + rounded(place.z, step);
    }
    static std::string shown(const SceneObject& object) {
        return " shows " + std::to_string(object.componentsBelow<engine::MeshRenderer>().size()) + " parts";
    }
    static std::string stateOf(const Bullet& shot) { return placeOf(shot.object()) + " does " + rounded(shot.damage); }
    static std::string stateOf(const EnemyController& enemy) {
        return placeOf(enemy.object()) + " bears " + rounded(enemy.health) + shown(enemy.object());
    }
    static std::string stateOf(const Powerup& present) { return placeOf(present.object()) + shown(present.object()); }
    static std::string stateOf(const ObjectiveGoal& goal) {
        return placeOf(goal.object()) + " is number " + std::to_string(goal.number);
    }
    static std::string stateOf(const engine::Label& label) { return label.text; }
    static std::string stateOf(const engine::Camera& camera) {
        return placeOf(camera.object(), 0.1f) + " sees " + rounded(camera.fieldOfView);
    }
    static std::string stateOf(const PanelMover& panel) { return placeOf(panel.object(), 10); }
    static std::string stateOf(const MovementTreadmill& mover) { return rounded(mover.speed); }
    /// What of it can be seen stands where on it?
    static std::string partsOf(const SceneObject& plane) {
        // A set, because several renderers share the same ancestors and each would list them
        // again.
        std::set<std::string> parts;
        for (const engine::MeshRenderer* each : plane.componentsBelow<engine::MeshRenderer>())
            for (const SceneObject* part = each->object().parent(); part && part != &plane; part = part->parent()) {
                const Vector3 place = part->localPosition(), size = part->localScale();
                // Leaves out this one part, but the climb goes on to what is above it.
                if (part->name != "Sway")
                    parts.insert(part->name + " " + rounded(place.x) + " " + rounded(place.y) + " " + rounded(place.z) +
                                 ", size " + rounded(size.x));
            }
        return joined({parts.begin(), parts.end()});
    }
    /// Notes what has begun, for how long a sound lasts is chance.
    void listen() {
        // The group is tested before its name is read, since a source may have none; such a source
        // is not noted at all. A source that plays is expected to have a clip.
        for (const engine::AudioSource* source : World::current().findAll<engine::AudioSource>())
            if (source->isPlaying() && source->group && !kChance.contains(source->group->name) &&
                !kChance.contains(source->clip->name))
                heard_.insert(source->clip->name);
    }
    static std::string loops() {
        // A list and not a set, so the same loop playing from two sources counts twice.
        std::vector<std::string> heard;
        for (const engine::AudioSource* source : World::current().findAll<engine::AudioSource>())
            if (source->isPlaying() && source->loop && source->group && !kChance.contains(source->group->name))
                heard.push_back(source->clip->name);
        return joined(heard);
    }
    // Takes a copy in order to sort it. The count comes first: b and a give "2, a, b", and an
    // empty list gives "0".
    static std::string joined(std::vector<std::string> names) {
        std::ranges::sort(names);
        std::string text = std::to_string(names.size());
        for (const std::string& name : names) text += ", " + name;
        return text;
    }

    static inline const std::string kSaved = "saved ";
    // Larger than any index into a page, so saved values sort behind everything that happened in
    // flight.
    static constexpr std::ptrdiff_t kAtTheEnd = std::numeric_limits<std::ptrdiff_t>::max();
    /// Groups and clips of which chance plays one of several.
    static inline const std::set<std::string> kChance{"characters", "music",   "popBubble", "popDry",
                                                      "popRound",   "hitFelt", "hitTin",    "hitWood"};
    /// They are saved, but tell how often and when the game was started.
    static inline const std::set<std::string> kOfTheSession{"playergameloadcount", "segc", "time_game_first_started",
                                                            "totalplaytime"};
    Pages pages_;
    std::set<std::string> heard_;
    // The world calls frameEnds() whether or not a flight is being recorded.
    bool isOpen_ = false;
};

}  // namespace game
