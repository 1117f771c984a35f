/*
 * Builds an ordered chain of bones at the start and moves it along the trail of a head. The start
 * settles the order, lets the bones measure their distances, and then hangs them directly under
 * this object. An update records where the head is, has the trail give every bone its target, and
 * only then moves the bones. Null entries are dropped before each walk over the chain.
 */
#include "toolkit/geometry/trails/VertebraeController.h"

#include <algorithm>

#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"
#include "toolkit/geometry/trails/TrailController.h"
#include "toolkit/geometry/trails/Vertebrae.h"

namespace Tessera {

COMPONENT(VertebraeController) {
    FIELD(trailController);
    FIELD(moverTransform);
    FIELD(originPointOfSpline);
    FIELD(vertebrae);
    FIELD(sortVertebraeAlphabetically);
    FIELD(sortVertebraeHierarchically);
    FIELD(firstVertebrae);
    FIELD(useFlatlookat);
    FIELD(drawGizmos);
    ANSWER(drawGizmos, self.drawGuides());
}

void VertebraeController::start() {
    // Sorting by name wins when both flags are set; with neither, the list stays as it was filled
    // in.
    if (sortVertebraeAlphabetically)
        RegisterVertebraeAlphabetically();
    else if (sortVertebraeHierarchically)
        RegisterVertebraeHierarchically();
    std::erase(vertebrae, nullptr);
    for (size_t i = 0; i < vertebrae.size(); ++i) {
        vertebrae[i]->SetParentAndChild(*this, int(i), vertebrae);
        vertebrae[i]->SetLengths(*this);
    }
    // This waits until all lengths are taken, since it replaces the hierarchy in which the bones
    // stood. A bone on this very object is skipped, for an object cannot be its own parent.
    for (Vertebrae* bone : vertebrae)
        if (&bone->object() != &object()) bone->object().setParent(object());
}

void VertebraeController::RegisterVertebraeAlphabetically() {
    std::vector<Vertebrae*> found = object().componentsBelow<Vertebrae>();
    std::ranges::stable_sort(found,
                             [](const Vertebrae* a, const Vertebrae* b) { return Vertebrae::CompareByName(a, b) < 0; });
    vertebrae.assign(found.begin(), found.end());
}

void VertebraeController::RegisterVertebraeHierarchically() {
    // Cleared before the check, so without a first bone the chain is empty and update does
    // nothing.
    vertebrae.clear();
    if (!firstVertebrae) return;
    vertebrae.push_back(firstVertebrae);
    TraverseTransform(firstVertebrae->object(), vertebrae);
}

void VertebraeController::TraverseTransform(const SceneObject& transform, std::vector<Ref<Vertebrae>>& list) {
    for (const SceneObject* child : transform.children())
        if (const Ref<Vertebrae> bone = child->component<Vertebrae>()) {
            list.push_back(bone);
            TraverseTransform(*child, list);
        }
}

void VertebraeController::update() {
    std::erase(vertebrae, nullptr);
    // recordHead reads the first bone, so an empty chain has to stop here.
    if (vertebrae.empty()) return;
    recordHead();
    trailController->BeginSearch();
    for (Vertebrae* bone : vertebrae) bone->UpdatePositionFromTrail(*trailController);
    for (Vertebrae* bone : vertebrae) bone->UpdateTransform();
    trailController->EndSearch();
}

void VertebraeController::recordHead() {
    const Vector3 toHead = head().position() - vertebrae[0]->object().position();
    const Vector3 look = useFlatlookat ? Vector3{-toHead.x, 0, -toHead.z}.normalized() : toHead;
    trailController->Add(head().position(), look, Quaternion::look(look) * Quaternion::aroundAxis(90, Vector3::up));
}

void VertebraeController::drawGuides() {
    if (!drawGizmos) return;
    game::Gizmos::current().color = game::GizmoExtensions::yellow;
    game::GizmoExtensions::DrawCross(origin(), 0.1f);
}

}  // namespace Tessera
