/*
 * Records the path of a moving head and answers where something at a given distance behind it
 * belongs. A round is BeginSearch, then GetPositionAndRotation with growing distances, then
 * EndSearch. The search state is shared between these calls and only moves towards older records,
 * so a smaller distance asked later gets the record already reached.
 */
#include "toolkit/geometry/trails/TrailController.h"

#include <algorithm>

#include "foundation/debug/Gizmos.h"
#include "toolkit/geometry/curves/Curve3D.h"

namespace Tessera {

COMPONENT(TrailController) {
    FIELD(maxTrailLength);
    FIELD(adjustmentCurve);
    FIELD(addCurve);
}

void TrailController::History::Add(const Record& record) {
    // The gap is known only once the newer record arrives; the newest keeps 0.
    if (!records.empty()) records.back().distanceFromNext = distance(records.back().position, record.position);
    records.push_back(record);
}

const TrailController::Record& TrailController::History::GetAtDistance(float distance, int& lastSearchIndex,
                                                                       float& lastSearchDistance) const {
    // lastSearchDistance belongs to the record at lastSearchIndex + 1. With four records 1 apart,
    // asking for 1.5 walks back to index 1, which lies 2 behind the newest.
    while (lastSearchIndex >= 0 && distance >= lastSearchDistance)
        lastSearchDistance += records.at(size_t(lastSearchIndex--)).distanceFromNext;
    return records.at(size_t(std::max(lastSearchIndex + 1, 0)));
}

void TrailController::History::KillAfterDistance(float maxDistance, int lastSearchIndex, float lastSearchDistance) {
    // Starts where the search stopped, so no record newer than that is dropped. In an empty
    // history this is negative and nothing is erased.
    int oldestKept = std::min(lastSearchIndex + 1, Count() - 1);
    for (float passed = lastSearchDistance; oldestKept > 0 && passed < maxDistance; --oldestKept)
        passed += records[size_t(oldestKept)].distanceFromNext;
    // Erasing at the front shifts the indices, so the next search must begin with BeginSearch.
    if (oldestKept > 0) records.erase(records.begin(), records.begin() + oldestKept);
}

void TrailController::History::Draw() const {
    for (size_t i = 1; i < records.size(); ++i) game::Gizmos::DrawLine(records[i - 1].position, records[i].position);
}

void TrailController::Add(const Vector3& position, const Vector3&, const Quaternion& rotation) {
    if (history.records.empty() || (position - history.records.back().position).squaredLength() > 0)
        history.Add({position, rotation});
}

void TrailController::BeginSearch() {
    lastSearchDist = 0;
    // One before the newest; a single record gives -1, which GetAtDistance turns into index 0.
    lastSearchIndex = history.Count() - 2;
}

void TrailController::GetPositionAndRotation(const SceneObject& t, float distance, Vector3& position,
                                             Quaternion& rotation) {
    const Record& record = history.GetAtDistance(distance, lastSearchIndex, lastSearchDist);
    position = record.position;
    rotation = record.rotation * object().rotation();
    if (!addCurve || !adjustmentCurve) return;
    const Vector3 aside = t.rotation().inverse() * adjustmentCurve->GetVector3AtTime(distance);
    // The curve gives only the direction, since its vector is normalized; curveScale sets the
    // amount per axis.
    position += scaled(aside.normalized(), adjustmentCurve->curveScale);
}

}  // namespace Tessera
