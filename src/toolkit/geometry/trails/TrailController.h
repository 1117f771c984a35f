#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

class Curve3D;

/// Remembers the way that something has come, and finds places on it by their distance behind the head.
class TrailController : public Component {
public:
    struct Record {
        Vector3 position;
        Quaternion rotation;
        float distanceFromNext = 0;  // to the next newer record
    };

    /// A search goes on where the last one stopped, so a whole chain costs one walk.
    struct History {
        std::vector<Record> records;  // the oldest first

        int Count() const { return int(records.size()); }
        void Add(const Record& record);
        /// The newest that is farther back than `distance`, else the oldest. Throws when there is none.
        const Record& GetAtDistance(float distance, int& lastSearchIndex, float& lastSearchDistance) const;
        void KillAfterDistance(float maxDistance, int lastSearchIndex, float lastSearchDistance);
        void Draw() const;
    };

    float maxTrailLength = 2;
    Ref<Curve3D> adjustmentCurve;  // pushes the places aside; its time is their distance
    bool addCurve = true;

    History history;

    /// Does nothing unless the head has moved.
    void Add(const Vector3& position, const Vector3& direction, const Quaternion& rotation);

    void BeginSearch();
    /// Ask for the nearest first. The curve is taken in the space of `t`.
    void GetPositionAndRotation(const SceneObject& t, float distance, Vector3& position, Quaternion& rotation);
    /// Forgets what lies too far back.
    void EndSearch() { history.KillAfterDistance(maxTrailLength, lastSearchIndex, lastSearchDist); }

private:
    int lastSearchIndex = -1;
    float lastSearchDist = 0;  // from the head to the record after that one
};

}  // namespace Tessera
