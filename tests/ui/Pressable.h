/*
 * Lists what a finger could press at this moment. The search collects buttons and tap panels and
 * keeps one only if no shut panel holds it and a hit test at one of its places meets it. Places
 * are in pixels of the current screen, so a list goes stale as soon as a panel moves or the size
 * changes.
 */
#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "engine/draw/Screen.h"
#include "engine/interface/Button.h"
#include "engine/interface/WidgetRect.h"
#include "engine/interface/Widgets.h"
#include "ui/buttons/TapPanel.h"
#include "ui/panels/PanelMover.h"

namespace game {

/// Something that answers a finger now: it shows, and nothing lies over it.
struct Pressable {
    std::string name, panel;
    Vector2 place;

    static std::vector<Pressable> all();

private:
    static void add(const SceneObject& thing, const std::vector<Vector2>& places, std::vector<Pressable>& all);
    static Vector2 part(float x, float y) { return {x * Screen::size().x, y * Screen::size().y}; }
};

inline std::vector<Pressable> Pressable::all() {
    std::vector<Pressable> all;
    for (const Button* each : World::current().findAll<Button>()) {
        const Ref<WidgetRect> rect = each->object().component<WidgetRect>();
        if (!rect || !each->isUsable()) continue;
        const auto corners = rect->worldCorners();
        add(each->object(), {{(corners[0].x + corners[2].x) / 2, (corners[0].y + corners[2].y) / 2}}, all);
    }
    for (const TapPanelEventTrigger* each : World::current().findAll<TapPanelEventTrigger>())
        add(each->object(), {part(0.5f, 0.5f), part(0.1f, 0.6f), part(0.9f, 0.4f), part(0.5f, 0.05f)}, all);
    const auto isOfACarousel = [](const Pressable& each) {
        return each.panel == "CharacterSelectButtons" || each.panel == "ItemSelectPanelButtons";
    };
    // The spots of a carousel are added without a hit test, at fixed shares of the screen and with
    // no panel name. On 1280x720 the left one is at about (422, 389).
    if (std::ranges::any_of(all, isOfACarousel))
        for (const auto& [name, x] : {std::pair("(left)", 0.33f), {"(right)", 0.67f}, {"(middle)", 0.5f}})
            all.push_back({name, "", part(x, 0.54f)});
    return all;
}

/// At the first of the places where it can be met.
inline void Pressable::add(const SceneObject& thing, const std::vector<Vector2>& places, std::vector<Pressable>& all) {
    const Ref<PanelMover> panel = thing.componentAbove<PanelMover>();
    if (panel && panel->isShut()) return;
    // A button comes with one place, its middle, and a tap panel with four, so the latter still
    // counts when something covers the centre.
    for (const Vector2 place : places) {
        const SceneObject* met = Widgets::current().at(place);
        // The whole sky of the hangar answers like the button that it shows.
        const bool isSky = thing.name == "Fly" && met && met->path().find("GameTouchControlPanel") != std::string::npos;
        if (!met || !(isSky || met->isBelow(thing))) continue;
        // Cuts off the root: "/Interface/FitoutTopButtons/options" becomes
        // "FitoutTopButtons/options". The search starts at 1 to skip a leading slash.
        const std::string path = thing.path();
        return all.push_back({path.substr(path.find('/', 1) + 1), panel ? panel->object().name : "", place});
    }
}

}  // namespace game
