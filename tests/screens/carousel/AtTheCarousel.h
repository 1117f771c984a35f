/*
 * Lets a test walk the pilot carousel with whichever hand it began with. A test first calls begin,
 * then openPilotsAt to enter the screen at a known pilot, then turn or swipe to move the row. The
 * static helpers translate between places in the row and pilot IDs, so a test can work without
 * naming the configured pilots.
 */
#pragma once
#include "progression/pilots/CharacterMeta.h"
#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "ui/ByHand.h"

namespace game {

/// The real carousels, whoever the configuration puts on them.
class AtTheCarousel : public ByHand {
protected:
    static inline const std::string kButtons = "Carousels/CharacterSelectButtons/",
                                    kPlay = kButtons + "Action/PlayButton",
                                    kLines = "Carousels/CharacterSelectName/Lines/";
    static inline const Settings kPhone{{"platform", "android"}, {"store", "google"}};
    static constexpr Vector2 kMiddle{640, 390}, kLeft{420, 390}, kRight{860, 390};

    static CharacterSelectionController& pilots() { return *findComponent<CharacterSelectionController>(); }
    static std::string pilotAt(std::size_t place) { return pilots().allGroups.at(place)->baseItemID; }
    static int placeOfSelection() { return pilots().currentSelection->group()->object().childIndex(); }

    void openPilotsAt(const std::string& id) {
        // Set before the button is pressed, because the screen opens at the item that was viewed
        // last.
        pilots().lastItemViewed = pilots().slotForID(id);
        choose("FitoutMiddleButtons/PilotButton");
    }
    /// To the neighbour on that side.
    void turn(MoveDirection way) {
        // Relies on the order of Hand: from keys upward it steps, below that it clicks where the
        // neighbour stands.
        hand >= Hand::keys ? step(way) : click(way == MoveDirection::left ? kLeft : kRight);
        scene->seconds(0.6);
    }
    /// So many pixels in each of so many frames; the finger then rests for a while before it lets go.
    void swipe(Vector2 place, float pace, int frames, double rest) {
        Input::feed(Touched{1, TouchPhase::began, place});
        for (int i = 0; i < frames; ++i) {
            scene->frames();
            // The place moves on inside the call, so the finger lifts where the last move left it:
            // 21 frames of -20 from x 640 end at 220.
            Input::feed(Touched{1, TouchPhase::moved, place = place + Vector2{pace, 0}});
        }
        scene->frames();
        // With no rest the finger lets go at full speed and flings the row; a rest turns the same
        // path into a plain drag.
        scene->seconds(rest);
        Input::feed(Touched{1, TouchPhase::ended, place});
        scene->seconds(1.8);
    }
    bool sees(const std::string& path) { return find(path)->isActive(); }
};

}  // namespace game
