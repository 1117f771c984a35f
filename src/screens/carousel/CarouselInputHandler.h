#pragma once
#include <string>
#include <vector>

#include "engine/core/Layers.h"
#include "engine/core/PerRun.h"
#include "engine/interface/WidgetHandlers.h"
#include "foundation/AnimationHelper.h"

namespace engine {
class Camera;
}

namespace game {

class CarouselItemSlot;
class CarouselSelector;
class TerrainNubbin;

/// Moves the two rows of a carousel, the slots and above them the worlds ("nubbins"), after fingers, sticks and keys.
/// Which slot that selects is the selector's business. CarouselInputHandler.cpp reads the hands,
/// CarouselInputHandlerRows.cpp moves the rows.
class CarouselInputHandler : public Component {
public:
    float dragThresholdScreenPercentage = 0.01f;       // of the visible width: a shorter drag is a tap
    float stopDriftVelocityScreenPercentage = 0.004f;  // of the visible width in a frame: a slower row snaps
    float stickSensitivity = 10;                       // units a second
    float stickPowerCurve = 2;
    float arcadeStickSpeed = 3, arcadeStickAcceleration = 8;  // while a key is held
    float maxDirectionTapTime = 0.27f;                        // seconds: a shorter press is one step
    float screenSpaceDragSpeed = 8;                           // units for a screen's height
    Ref<CarouselSelector> selector;
    Ref<SceneObject> carouselSlotParent;
    bool hasTerrainNubbins = true;
    Ref<SceneObject> terrainParent;
    Ref<Camera> carouselCamera;
    LayerMask inputMask = LayerMask::all();
    Curve easeOutCurve = Curve::linear(0, 0.97f, 1, 0.8f);  // what a frame leaves of a drift, by its age in seconds

    /// The slot to which a group has just been turned. For a moment no other counts as selected.
    static Ref<CarouselItemSlot> selectLock();
    static void releaseSelectLock() { lock_ = Lock{}; }

    void start() override;
    void update() override;
    void disabled() override;
    /// Must be called when the carousel opens.
    void reset();

    // --- Pointers
    void touchDownCharacters(const Pointer& pointer) { touchDown(pointer); }
    void touchDownNubbins(const Pointer& pointer);
    void handleDragCharacters(const Pointer& pointer);
    void handleDragNubbins(const Pointer& pointer);
    void touchUpCharacters(const Pointer& pointer);
    void touchUpNubbins(const Pointer& pointer);
    /// A pilot further for each step. A touchpad sends parts of one.
    void turnWheel(float steps);

    // --- Moves. Without a row, `slewToKid` moves the slots, and the others the row that the player moves.
    void slewToKid(SceneObject& kid, SceneObject* row = nullptr);
    void snapToKid(SceneObject& kid);
    /// Moves nothing and gives false at the end of the row.
    bool slewByItemCount(int count, SceneObject& row);
    void shiftKids(float distance, SceneObject* row = nullptr);
    void shiftKidsToNearestNib(SceneObject* row = nullptr);
    SceneObject& motionParent() const;
    Ref<SceneObject> closestToCenter(const SceneObject& row) const;

    // --- Worlds
    void snapNubbins();
    void selectNewTerrain();
    void moveTerrainToSelection(const std::string& terrainID, bool force);
    /// All markers shrink but this one.
    void squishNubbins(const TerrainNubbin* toPop);
    const std::vector<Ref<TerrainNubbin>>& allNubbins();

private:
    /// A move shifts the row as a whole; afterwards the row goes home and its children stay where they are.
    struct Move {
        RoutineHandle routine;
        Vector3 home;
        Ref<SceneObject> slewTarget;

        bool isSlew() const { return routine && slewTarget; }
    };
    struct Lock {
        Ref<CarouselItemSlot> slot;
        double until;
    };

    Move& moveOf(const SceneObject& row) { return &row == terrainParent ? terrainMove_ : slotMove_; }
    void glide(SceneObject& row, const SceneObject& kid, float time, AnimationCurveType curve);
    void resetCarouselToHome(SceneObject& row);
    void stopMoves();
    bool wouldLeaveRow(const SceneObject& row, float distance) const;
    float visibleWidth() const;

    bool checkEventData(const Pointer& pointer);
    bool touchDown(const Pointer& pointer);
    void handleDrag(const Pointer& pointer);
    enum class Release { none, tap, slow, fling };
    Release release(const Pointer& pointer);
    void handleTapCharacter();
    void handleTapNubbin();

    bool stepWithKey(float x);
    void followStick(float x);
    bool drift();
    void settle();
    void selectionChanged(const Value& slot);
    void awaitTerrain(const std::string& terrainID);
    void followSelection();
    void updateTapHint();
    void hideTapHint();

    static inline PerRun<Lock> lock_;
    Move slotMove_, terrainMove_;

    bool touchIsDown = false, dragTerrain = false, lastDragWasNubbins = false;
    Ref<SceneObject> theHit;
    Ref<TerrainNubbin> terrainHit;  // under the pointer when it went down
    float totalDrag = 0;
    double lastDragTime_ = 0;
    float dragInertia = 0;  // how far the last frame has moved the row
    float wheel_ = 0;       // what is left of less than a step
    bool drifting = false;
    float timeDrifting = 0;

    float lastNavX = 0;
    double lastStickNeutralTime = 0, lastStickFullOutTime = 0;

    std::vector<Ref<TerrainNubbin>> nubbinList;
    Ref<TerrainNubbin> lastSelectedNubbin;
    std::string lastTerrain, thisTerrain, lastSelection;
    float changeTerrainCountdown = 0.1f;  // seconds
    bool needsChange = false;

    float timeNotInteracting = 0;
    bool showedFingerFirstTime = false, isTapping = false;
};

}  // namespace game
