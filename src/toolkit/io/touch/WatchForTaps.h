#pragma once
#include "toolkit/io/touch/QZUserInput.h"

namespace Tessera {

/// Base of things that can be tapped: a touch begins over their collider, and ends over it while nobody else has a
/// better claim. How long it took and where it went in between does not matter.
class WatchForTaps : public Component, public QZGUITouchReceiver {
public:
    float guiDepth = 10000;       // the lower one wins
    Ref<Collider> touchCollider;  // none is the one on its object
    Ref<Camera> touchCamera;      // none is the main one
    bool inputEnabled = true;     // while it runs, change it by `setInputEnabled`

    void update() override;
    void destroyed() override { ResetTouches(); }

    QZGUIInputLayer GetInputLayer() const override { return QZGUIInputLayer::Default; }
    QZGUIPriority GetPriorityForTouch(const QZUserInput&) const override { return QZGUIPriority::Active; }
    float GetHeight() const override { return guiDepth; }

    virtual Ref<Collider> TouchCollider();
    virtual Ref<Camera> TouchCamera();
    virtual bool InputEnabled() const { return inputEnabled; }
    virtual void setInputEnabled(bool value);
    bool IsHovering() const { return isHovering_; }
    /// Lets go of all touches that it follows.
    void ResetTouches();

protected:
    virtual void Clicked() = 0;
    virtual void BeganHovering() {}
    virtual void StoppedHovering() {}

private:
    struct Watched {
        std::shared_ptr<QZTouch> touch;
        int subscription;
    };

    void watch(const std::shared_ptr<QZTouch>& touch);
    void forget(QZTouch& touch);
    void TouchUpdated(QZTouch& touch);
    bool isUnder(QZTouch& touch) { return touch.IsOverCollider(TouchCollider(), TouchCamera(), GetInputLayer()); }
    bool holds(QZTouch& touch) { return isUnder(touch) && touch.GUITouch().IsTopReceiver(*this); }

    std::vector<Watched> watchingTouches;
    bool isHovering_ = false;
};

}  // namespace Tessera
