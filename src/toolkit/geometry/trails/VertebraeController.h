#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

class TrailController;
class Vertebrae;

/// Lays a chain of `Vertebrae` along the way that a head has come, as far behind it as each stood at the start.
class VertebraeController : public Component {
public:
    Ref<TrailController> trailController;
    Ref<SceneObject> moverTransform;       // the head; none is its own object
    Ref<SceneObject> originPointOfSpline;  // what the distances are measured from; none is the head
    std::vector<Ref<Vertebrae>> vertebrae;
    bool sortVertebraeAlphabetically = true;   // takes all that are below it
    bool sortVertebraeHierarchically = false;  // takes `firstVertebrae` and those below that
    Ref<Vertebrae> firstVertebrae;
    bool useFlatlookat = true;  // the bones stay level
    bool drawGizmos = true;

    void start() override;
    void update() override;

    Vector3 OriginPosition() const { return origin().position(); }
    void RegisterVertebraeAlphabetically();
    void RegisterVertebraeHierarchically();
    /// Depth first; a child that is no bone is left out with all that is below it.
    static void TraverseTransform(const SceneObject& transform, std::vector<Ref<Vertebrae>>& list);
    void drawGuides();

private:
    const SceneObject& head() const { return moverTransform ? *moverTransform : object(); }
    const SceneObject& origin() const { return originPointOfSpline ? *originPointOfSpline : head(); }
    void recordHead();
};

}  // namespace Tessera
