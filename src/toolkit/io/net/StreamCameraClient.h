#pragma once
#include <memory>
#include <mutex>
#include <string>
#include <string_view>

#include "engine/core/Component.h"
#include "engine/draw/Texture.h"
#include "engine/draw/models/Renderer.h"

namespace Tessera {

class TcpClientConnection;

/// Puts the buckets of a picture stream together and shows the frame on a renderer. Each read is taken for one bucket.
class StreamCameraClient : public Component {
public:
    std::string serverIp = "127.0.0.1";
    int port = 7000;
    Ref<Renderer> outputRenderer;

    void enabled() override;
    void update() override;
    void disabled() override { Stop(); }
    void destroyed() override;

    void Stop() { client = nullptr; }

    /// What the panel shows.
    struct Status {
        int receiveCount = 0;
        bool hasError = false;  // the last read did not get into the frame
        std::string err;
    };
    Status status() const;

private:
    void BytesReceived(std::string_view bytes);
    void copyIntoFrame(std::string_view bytes);
    void showFrame();
    void showPanel() const;

    Ref<Texture> target;
    mutable std::mutex bytesLock;  // guards all members down to the client
    Picture buff;
    int targetWidth = 0, targetHeight = 0;  // of the last bucket
    bool hasUpdated = false;
    Status status_;
    std::shared_ptr<TcpClientConnection> client;
};

}  // namespace Tessera
