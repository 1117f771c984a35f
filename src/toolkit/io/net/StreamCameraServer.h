#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Picture.h"

namespace Tessera {

class TcpServer;

/// The side of a picture stream that is looked at. It accepts viewers and writes the screen to "tmp.png" in the data
/// folder, but sends them nothing: that is left to whoever cuts the picture into buckets.
class StreamCameraServer : public Component {
public:
    /// A run of the pixels of a frame, counted row by row. The alpha is not sent, and read as 0.
    struct Bucket {
        int startIndex = 0, width = 0, height = 0;
        std::vector<Pixel> pixels;

        std::string ToBytes() const;
        /// Throws when there are fewer bytes than the three numbers take.
        void FromBytes(std::string_view bytes);
    };

    int port = 7000;
    float secondsPerSend = 0.5f;

    void enabled() override;
    void update() override;
    void disabled() override { Stop(); }

    void Stop() { server = nullptr; }

private:
    std::shared_ptr<TcpServer> server;
    float timer = 0;
};

}  // namespace Tessera
