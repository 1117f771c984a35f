#include "toolkit/io/touch/QZGUITouch.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/PerRun.h"

namespace Tessera {

namespace {
engine::PerRun<QZGUIInputLayer> restrictInputToLayer(QZGUIInputLayer::All);
engine::PerRun<std::vector<QZGUIInputLayer>> inputLayerStack;
}  // namespace

void QZGUITouch::RestrictInputToLayer(QZGUIInputLayer layer) { restrictInputToLayer = layer; }

bool QZGUITouch::IsInputLayerActive(QZGUIInputLayer layer) {
    const QZGUIInputLayer only = *restrictInputToLayer;
    return only == QZGUIInputLayer::All || layer == only || layer == QZGUIInputLayer::AlwaysOn;
}

void QZGUITouch::PushInputLayer(QZGUIInputLayer layer) {
    inputLayerStack->push_back(*restrictInputToLayer);
    RestrictInputToLayer(layer);
}

void QZGUITouch::PopInputLayer() {
    if (inputLayerStack->empty()) throw std::logic_error("no input layer was pushed");
    RestrictInputToLayer(inputLayerStack->back());
    inputLayerStack->pop_back();
}

void QZGUITouch::Remove(const QZGUITouchReceiver& receiver) {
    if (const auto found = std::ranges::find(receivers, &receiver); found != receivers.end()) receivers.erase(found);
}

bool QZGUITouch::IsTopReceiver(const QZGUITouchReceiver& receiver) const {
    if (!IsInputLayerActive(receiver.GetInputLayer())) return false;
    const auto rankOf = [&](const QZGUITouchReceiver& each) {
        return std::pair(each.GetPriorityForTouch(*Touch), -each.GetHeight());
    };
    const auto own = std::ranges::find(receivers, &receiver);
    for (auto other = receivers.begin(); other != receivers.end(); ++other) {
        const bool askedEarlier = own != receivers.end() && other < own;
        if (askedEarlier ? rankOf(**other) >= rankOf(receiver) : rankOf(**other) > rankOf(receiver)) return false;
    }
    return true;
}

}  // namespace Tessera
