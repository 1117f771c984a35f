#pragma once
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <istream>
#include <map>
#include <set>
#include <string>

#include "engine/core/Component.h"
#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "progression/rewards/GiftDisplay.h"
#include "world/flipbooks/MultiModelSwapAnimation.h"

/// What can be seen, heard or met at one moment: each active object with its size, what its components hold, and the
/// loops that play. Two of them are compared, so that also differences show that no test has thought of.
class SceneSnapshot {
public:
    /// `without` are the paths of objects that this comparison leaves out, with all below them.
    explicit SceneSnapshot(const std::string& without = "") : SceneSnapshot(std::set{without}) {}
    explicit SceneSnapshot(std::set<std::string> without) : without_(std::move(without)) {
        for (const auto* book : engine::World::current().findAll<game::ModelSwapAnimation>(true))
            for (const auto& picture : book->modelsToSwap) pictures_.insert(picture);
        for (const auto* book : engine::World::current().findAll<game::MultiModelSwapAnimation>(true))
            for (const auto& holder : book->secondaryModelHolders)
                for (const auto& picture : holder.secondaryModels) pictures_.insert(picture);
        for (const engine::SceneObject* object : engine::World::current().topLevel()) add(*object, "");
    }

    /// Something else that was noticed at this moment. What varies stands after a tab.
    void add(std::string line) {
        std::ranges::replace(line, '\n', ' ');
        ++lines_[line];
    }
    std::string text() const {
        std::string all;
        for (const auto& [line, count] : lines_) all += std::to_string(count) + " " + line + "\n";
        return all;
    }
    static SceneSnapshot read(std::istream& text) {
        SceneSnapshot all{Lines{}};
        int count = 0;
        for (std::string line; text >> count && std::getline(text.ignore(), line);) all.lines_[line] = count;
        return all;
    }

    /// Empty if they are alike. "-" marks what only the first has, "+" what only the second.
    friend std::string difference(const SceneSnapshot& first, const SceneSnapshot& second) {
        return first.linesMissingIn(second, "- ") + second.linesMissingIn(first, "+ ");
    }

private:
    using Lines = std::map<std::string, int>;  // and how often each is there

    explicit SceneSnapshot(Lines lines) : lines_(std::move(lines)) {}

    void add(const engine::SceneObject& object, const std::string& above) {
        const std::string path = above + "/" + object.name;
        if (!object.isActive() || pictures_.contains(&object) || without_.contains(path) || kVaries.contains(path))
            return;
        const engine::Ref<game::GiftDisplay> gift = object.component<game::GiftDisplay>();
        if (gift && !gift->theCamera->object().isActive()) return;  // out of sight, as its last visitor has left it
        Lines own;
        for (const engine::Component* component : object.components())
            if (isAtWork(*component) && !kVaries.contains(component->type().name)) add(*component, path, own);
        if (above == kShots) {  // all in one line: the same shots are in the air, but not as many
            std::string all;
            for (const auto& [line, count] : own) all += (all.empty() ? line : line.substr(path.size())) + "; ";
            own = {{all, 1}};
        } else if (own.size() > 1 && !path.starts_with(kShots) && !object.component<engine::AudioSource>()) {
            ++own[path + " has the size\t" + rounded(engine::printField(object.worldScale()))];
        }
        for (const auto& [line, count] : own) lines_[line] = path.starts_with(kShots) ? 1 : lines_[line] + count;
        for (const engine::SceneObject* child : object.children()) add(*child, path);
    }
    static void add(const engine::Component& component, const std::string& path, Lines& lines) {
        if (const auto* sound = dynamic_cast<const engine::AudioSource*>(&component)) return add(*sound, lines);
        const std::string name = path + " " + std::string(component.type().name);
        ++lines[name];
        void* const owner = const_cast<engine::Object*>(static_cast<const engine::Object*>(&component));
        for (const engine::FieldRow& row : component.type().fields) {
            std::string value = row.kind->write(row.address(owner));
            std::ranges::replace(value, '\n', ' ');
            const bool isReference = value == "none" || value.starts_with('/');  // some are looked for when needed
            if (!isReference && !kVaries.contains(row.name))
                ++lines[name + "." + std::string(row.name) + '\t' + rounded(value)];
        }
    }
    /// Loops only, and not by source: each takes whichever is free.
    static void add(const engine::AudioSource& sound, Lines& lines) {
        if (!sound.loop) return;
        if (sound.group &&
            sound.group->name == "music")  // a landscape has several tunes, and they make room for others
            ++lines[sound.volume > 0.1f ? "Music" : "Faint music"];
        else
            ++lines["The loop " + sound.clip->name + ", volume\t" + engine::printField(sound.volume)];
    }
    static bool isAtWork(const engine::Component& component) {
        if (const auto* sound = dynamic_cast<const engine::AudioSource*>(&component)) return sound->isPlaying();
        if (const auto* effect = dynamic_cast<const engine::ParticleSystem*>(&component))
            return effect->loops && effect->isPlaying();  // when the others are over is chance
        return component.isEnabled();
    }

    std::string linesMissingIn(const SceneSnapshot& other, const std::string& mark) const {
        std::string text, component;
        for (const auto& [line, count] : lines_) {
            const auto found = other.lines_.find(line);
            if (found != other.lines_.end() && found->second >= count) continue;
            if (!component.empty() && line.starts_with(component)) continue;  // all of it is missing
            text += mark + line + "\n";
            component = line + ".";
        }
        return text;
    }

    /// Whoever slides to a place ends a hair beside it.
    static std::string rounded(const std::string& text) {
        std::string result;
        for (std::size_t at = 0; at < text.size();) {
            const std::size_t end = std::min(text.find(' ', at), text.size());
            char* rest = nullptr;
            const float number = std::strtof(text.c_str() + at, &rest);
            if (text.find('.', at) < end && rest == text.c_str() + end)
                result += engine::printField(std::round(number * 1000) / 1000);
            else
                result.append(text, at, end - at);
            if (end < text.size()) result += ' ';
            at = end + 1;
        }
        return result;
    }

    static inline const std::string kShots = "/Controllers/Bullets";
    /// Objects, components and fields that differ from time to time, as they should.
    static inline const std::set<std::string, std::less<>> kVaries{
        "/Terrain",
        "/Clouds",
        "/Sea",                    // drawn by chance
        "/Lights/Ground",          // the sun moves on from where it stood
        "/HangarSky",              // follows the camera, which hits shake
        "/PilotPage/Podium/Rays",  // fill the next page, whatever its size
        "/Interface/NavFrame",
        "/Interface/FlightCursor",                  // where the last button was
        "/Interface/TutorialBannerDrag/Card/Icon",  // goes round and round
        "/Controllers/Bullets/player_gem",
        "/Controllers/Bullets/player_gem_yellow",
        "/Controllers/Bullets/player_gem_green",   // take turns
        "/Controllers/Bullets/player_bullet_hot",  // every so many shots, over all flights
        "TutorialOffers",
        "SoundLibrary",  // plan what comes later
        "VJFloaty",
        "colorOverLifetime",
        "startColors",                               // looks by chance
        "velocity",                                  // of the ball, which is in play already
        "canShoot",                                  // also said of guns that the plane does not have
        "orientation"};                              // set by each wave
    std::set<const engine::SceneObject*> pictures_;  // of flip-books, which show one after the other
    std::set<std::string> without_;
    Lines lines_;
};
