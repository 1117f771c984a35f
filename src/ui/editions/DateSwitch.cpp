#include "ui/editions/DateSwitch.h"

#include <chrono>

#include "engine/draw/effects/ParticleSystem.h"
#include "store/CloudTime.h"
#include "store/TimeText.h"

namespace game {

COMPONENT(DateSwitch) {
    FIELD(day);
    FIELD(month);
    FIELD(year);
}
COMPONENT(EnableSceneObjectAtTime) {
    BASE(DateSwitch);
    FIELD(enableBeforeDate);
    FIELD(enableAfterDate);
}
COMPONENT(SwapPooledSceneObjectAtTime) {
    BASE(DateSwitch);
    FIELD(enableBeforeDate);
    FIELD(enableAfterDate);
}

void DateSwitch::CheckTime() {
    const std::chrono::local_days date{std::chrono::year(year) / month / day};
    SetEnabled(toLocalTime(CloudTime::UtcTime()) >= date);
}

void EnableSceneObjectAtTime::SetEnabled(bool dateHasCome) {
    for (const Ref<SceneObject>& each : enableBeforeDate)
        if (each) each->setActive(!dateHasCome);
    for (const Ref<SceneObject>& each : enableAfterDate)
        if (each) each->setActive(dateHasCome);
}

void SwapPooledSceneObjectAtTime::SetEnabled(bool dateHasCome) {
    if (enableBeforeDate) enableBeforeDate->object().setActive(!dateHasCome);
    if (enableAfterDate) enableAfterDate->object().setActive(dateHasCome);
}

}  // namespace game
