#pragma once
#include <memory>

#include "engine/core/Component.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Picture.h"

namespace Tessera {
class TcpServer;
}

namespace game {

/// Streams what a camera draws into its texture to every `StreamCameraClient` that connects: some rows at a time.
class SendsPictures : public Component {
public:
    int port = 7001;
    Ref<Camera> filmedBy;

    void enabled() override;
    void update() override;
    void disabled() override { server_ = nullptr; }

private:
    std::shared_ptr<Tessera::TcpServer> server_;
    Picture picture_;  // what is being sent
    int nextRow_ = 0;
    float lastSending_ = 0;  // real seconds
};

}  // namespace game
