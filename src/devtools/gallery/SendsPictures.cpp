#include "devtools/gallery/SendsPictures.h"

#include "engine/draw/RenderTexture.h"
#include "foundation/device/QZTime.h"
#include "toolkit/io/net/DevelopersServer.h"
#include "toolkit/io/net/StreamCameraServer.h"
#include "toolkit/io/net/TcpServer.h"

namespace game {

COMPONENT(SendsPictures) {
    FIELD(port);
    FIELD(filmedBy);
}

namespace {

constexpr int kWidth = 160, kHeight = 90;
// The viewer takes each read for one bucket. So they are small enough to come in one, and far enough apart not to share
// it.
constexpr int kRowsAtOnce = 30;
constexpr float kPause = 0.015f;

Picture smallCopy(const Picture& picture) {
    Picture copy(kWidth, kHeight);
    for (int y = 0; y < kHeight; ++y)
        for (int x = 0; x < kWidth; ++x)
            copy.at(x, y) = picture.at(x * picture.width() / kWidth, y * picture.height() / kHeight);
    return copy;
}

}  // namespace

void SendsPictures::enabled() {
    server_ = Tessera::developersServer(port);
    server_->Start();
}

void SendsPictures::update() {
    if (server_->NumClients() == 0 || !filmedBy->target) return;
    const float now = Tessera::QZTime::SecondsSinceStart();
    if (now - lastSending_ < kPause) return;
    lastSending_ = now;
    if (nextRow_ == 0) picture_ = smallCopy(filmedBy->target->read());
    const auto rows = picture_.pixels().subspan(std::size_t(nextRow_) * kWidth, std::size_t(kRowsAtOnce) * kWidth);
    const Tessera::StreamCameraServer::Bucket bucket{nextRow_ * kWidth, kWidth, kHeight, {rows.begin(), rows.end()}};
    server_->Send(bucket.ToBytes());
    nextRow_ = (nextRow_ + kRowsAtOnce) % kHeight;
}

}  // namespace game
