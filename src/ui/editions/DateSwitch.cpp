/*
 * Compares the local time with a date and hands the result to a virtual SetEnabled. One subclass
 * switches two lists of objects by it, the other the objects of two particle systems; what belongs
 * before the date and what belongs after it get opposite states.
 */
#include "ui/editions/DateSwitch.h"

#include <chrono>

#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/extensions/ShowAll.h"
#include "store/CloudTime.h"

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
    // The date stands for its first moment, so with the defaults the change comes at 00:00 on 1
    // November 2015. A day past the end of its month runs on: 31 April counts as 1 May.
    const std::chrono::local_days date{std::chrono::year(year) / month / day};
    SetEnabled(CloudTime::LocalNow() >= date);
}

void EnableSceneObjectAtTime::SetEnabled(bool dateHasCome) {
    showAll(enableBeforeDate, !dateHasCome);
    showAll(enableAfterDate, dateHasCome);
}

void SwapPooledSceneObjectAtTime::SetEnabled(bool dateHasCome) {
    if (enableBeforeDate) enableBeforeDate->object().setActive(!dateHasCome);
    if (enableAfterDate) enableAfterDate->object().setActive(dateHasCome);
}

}  // namespace game
