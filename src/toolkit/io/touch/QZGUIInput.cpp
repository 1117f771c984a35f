#include "toolkit/io/touch/QZGUIInput.h"

#include <map>

#include "engine/core/PerRun.h"
#include "toolkit/io/touch/QZInput.h"

namespace Tessera {

COMPONENT(QZGUIInput) {}

namespace {
PerRun<std::map<int, QZGUITouch>> entriesOfTouches;
}

QZGUITouch& QZGUIInput::GetGUITouch(QZUserInput& input) {
    QZGUITouch& entry = (*entriesOfTouches)[input.UniqueId];
    entry.Touch = input.shared_from_this();
    return entry;
}

void QZGUIInput::lateUpdate() {
    const Ref<QZInput> input = QZInput::Instance();
    if (!input || !input->isEnabled()) return;
    std::erase_if(*entriesOfTouches, [](const auto& each) { return !each.second.Touch->IsAlive(); });
}

}  // namespace Tessera
