#pragma once
#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "enemies/EnemyController.h"
#include "engine/core/World.h"
#include "engine/sound/AudioSource.h"
#include "gameflow/GameController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "player/bullets/Bullet.h"
#include "player/bullets/BulletController.h"
#include "player/pickups/PowerupController.h"
#include "store/EconomyController.h"

namespace game {

/// What happens in a flight, ten times a second: what it costs and brings, and where everything is that flies. It also
/// shows what no component lists in its table.
class FlightJournal : public System {
public:
    /// By what it is about; each has one entry for each time.
    using Pages = std::map<std::string, std::vector<std::string>>;

    void begin() { pages_.clear(), heard_.clear(), isOpen_ = hasSky_ = true; }
    /// Some guns and wingmen fire by chance, and so does what they hit.
    void leaveOutTheSky() { hasSky_ = false; }
    Pages end() { return isOpen_ = false, std::move(pages_); }

    void frameEnds() override {
        if (isOpen_ && hasSky_) listen();
        if (!isOpen_ || Time::frame % 6 != 0) return;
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
        if (!*GameController::delayStartingPlaylist) {
            note("clock of the waves", game.playlist->timer);
            note("enemies that count", game.playlist->difficultyForCountType(DifficultyCountType::enemyCount));
        }
        if (!hasSky_) return;
        note("kills", float(EconomyController::playerKills()));
        note("score", float(EconomyController::playerScore()));
        note("coins", float(EconomyController::playerRoundWallet()));
        note("shots", all<Bullet>([](const Bullet& shot) { return !shot.isExploded; }));
        note("enemies", all<EnemyController>([](const EnemyController& enemy) { return !enemy.killed; }));
        note("sounds up to then", joined({heard_.begin(), heard_.end()}));
    }

    /// Where they part, or nothing.
    static std::string difference(const Pages& first, const Pages& later) {
        std::string text;
        for (const auto& [subject, entries] : first) {
            const auto& others = later.at(subject);
            const auto [one, other] = std::ranges::mismatch(entries, others);
            if (one == entries.end() && other == others.end()) continue;
            text += subject + " after " + std::to_string(one - entries.begin()) + " tenths of a second:\n- " +
                    (one == entries.end() ? "it is over" : *one) + "\n+ " +
                    (other == others.end() ? "it is over" : *other) + "\n";
        }
        return text;
    }

private:
    void note(const char* subject, std::string value) { pages_[subject].push_back(std::move(value)); }
    void note(const char* subject, float value) { note(subject, rounded(value)); }
    /// The steps lie beside the round values, where most things stand and a hair would make a difference.
    static std::string rounded(float value, float step = 0.1f) {
        return engine::printField(std::floor(value / step + 0.137f) * step);
    }

    template <class T>
    static std::string all(bool (*counts)(const T&)) {
        std::vector<std::string> places;
        for (const T* each : World::current().findAll<T>()) {
            if (!counts(*each)) continue;
            const Vector3 place = each->object().position();
            places.push_back(each->object().name + " " + rounded(place.x, 0.5f) + " " + rounded(place.z, 0.5f) +
                             strength(*each));
        }
        return joined(places);
    }
    static std::string strength(const Bullet& shot) { return " does " + rounded(shot.damage); }
    static std::string strength(const EnemyController& enemy) { return " bears " + rounded(enemy.health); }
    /// Notes what has begun, for how long a sound lasts is chance.
    void listen() {
        for (const engine::AudioSource* source : World::current().findAll<engine::AudioSource>())
            if (source->isPlaying() && source->group && !kChance.contains(source->group->name) &&
                !kChance.contains(source->clip->name))
                heard_.insert(source->clip->name);
    }
    static std::string joined(std::vector<std::string> names) {
        std::ranges::sort(names);
        std::string text = std::to_string(names.size());
        for (const std::string& name : names) text += ", " + name;
        return text;
    }

    /// Groups and clips of which chance plays one of several.
    static inline const std::set<std::string> kChance{"characters", "music",   "popBubble", "popDry",
                                                      "popRound",   "hitFelt", "hitTin",    "hitWood"};
    Pages pages_;
    std::set<std::string> heard_;
    bool isOpen_ = false, hasSky_ = false;
};

}  // namespace game
