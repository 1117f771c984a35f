#pragma once
#include <memory>
#include <vector>

namespace Tessera {

class QZUserInput;

enum class QZGUIInputLayer { Default, Keyboard, ConfirmDialog, AlwaysOn = 999, All = 1000, None = 1001 };
enum class QZGUIPriority { None = 0, Passive = 10, Active = 1000, Domination = 10000 };

/// Base of what wants touches. It must let go of them before it is destroyed.
class QZGUITouchReceiver {
public:
    virtual ~QZGUITouchReceiver() = default;
    virtual QZGUIInputLayer GetInputLayer() const = 0;
    virtual QZGUIPriority GetPriorityForTouch(const QZUserInput& touch) const = 0;
    virtual float GetHeight() const = 0;
};

/// Says which of those who want one touch gets it: the highest priority, then the lowest height, then the first to ask.
class QZGUITouch {
public:
    // --- A dialog can take the input from all others, but for those that are `AlwaysOn`.
    static void RestrictInputToLayer(QZGUIInputLayer layer);
    static bool IsInputLayerActive(QZGUIInputLayer layer);
    static void PushInputLayer(QZGUIInputLayer layer);
    /// Back to what held before the last push; throws when there was none.
    static void PopInputLayer();

    std::shared_ptr<QZUserInput> Touch;
    bool hasTapped = false;  // the winner leaves as it is told; that does not make the next one a winner

    void Add(const QZGUITouchReceiver& receiver) { receivers.push_back(&receiver); }
    void Remove(const QZGUITouchReceiver& receiver);
    bool IsTopReceiver(const QZGUITouchReceiver& receiver) const;

private:
    std::vector<const QZGUITouchReceiver*> receivers;
};

}  // namespace Tessera
