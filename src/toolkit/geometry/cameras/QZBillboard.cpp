#include "toolkit/geometry/cameras/QZBillboard.h"

#include "engine/draw/Camera.h"

namespace Tessera {

COMPONENT(QZBillboard) { FIELD(faceCamera); }

void QZBillboard::lateUpdate() {
    if (faceCamera) object().setRotation(Quaternion::look(-faceCamera->object().forward()));
}

}  // namespace Tessera
