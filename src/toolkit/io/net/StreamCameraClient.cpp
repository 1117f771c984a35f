#include "toolkit/io/net/StreamCameraClient.h"

#include "engine/data/Assets.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Overlay.h"
#include "toolkit/io/net/StreamCameraServer.h"
#include "toolkit/io/net/TcpClientConnection.h"

namespace Tessera {

COMPONENT(StreamCameraClient) {
    FIELD(serverIp);
    FIELD(port);
    FIELD(outputRenderer);
}

void StreamCameraClient::enabled() {
    if (!target) target = Texture::make(Picture(1, 1));
    target->opaque = true;  // the pixels come without alpha
    client = std::make_shared<TcpClientConnection>(serverIp, port);
    client->BytesReceivedEvent.add([this](std::string_view bytes, const EndPoint&) { BytesReceived(bytes); });
    client->Start();
}

void StreamCameraClient::destroyed() {
    if (target) Assets::current().discard(*target);
}

void StreamCameraClient::update() {
    showFrame();
    showPanel();
}

StreamCameraClient::Status StreamCameraClient::status() const {
    const std::lock_guard hold(bytesLock);
    return status_;
}

void StreamCameraClient::BytesReceived(std::string_view bytes) {
    const std::lock_guard hold(bytesLock);
    ++status_.receiveCount;
    status_.hasError = true;
    try {
        copyIntoFrame(bytes);
    } catch (const std::exception& error) { status_.err = error.what(); }
}

void StreamCameraClient::copyIntoFrame(std::string_view bytes) {
    constexpr int kLongestSide = 4096;  // twelve bytes could ask for all the memory there is
    StreamCameraServer::Bucket bucket;
    bucket.FromBytes(bytes);
    if (std::min(bucket.width, bucket.height) < 1 || std::max(bucket.width, bucket.height) > kLongestSide)
        throw std::invalid_argument("no frame is " + std::to_string(bucket.width) + " by " +
                                    std::to_string(bucket.height));
    targetWidth = bucket.width, targetHeight = bucket.height;
    if (buff.width() != targetWidth || buff.height() != targetHeight) return;  // the next frame makes one that fits
    const std::span<Pixel> frame = buff.pixels();
    std::int64_t place = bucket.startIndex;
    for (const Pixel& pixel : bucket.pixels) {
        if (place >= 0 && place < std::ssize(frame)) frame[std::size_t(place)] = pixel;
        ++place;
    }
    hasUpdated = true;
    status_.hasError = false;
}

void StreamCameraClient::showFrame() {
    const std::lock_guard hold(bytesLock);
    if (std::exchange(hasUpdated, false)) {
        target->set(buff);
        outputRenderer->ownMaterial().texture = target;
    }
    if (buff.width() != targetWidth || buff.height() != targetHeight) buff = Picture(targetWidth, targetHeight);
}

void StreamCameraClient::showPanel() const {
    const auto flag = [](bool value) { return std::string(value ? "True" : "False"); };
    const Status now = status();
    OverlayColumn column({20, 20, Screen::size().x - 40, Screen::size().y - 40});
    Overlay::label(column.next(), "Connected: " + flag(client && client->IsConnected()));
    Overlay::label(column.next(), "Received: " + std::to_string(now.receiveCount));
    Overlay::label(column.next(), "Has Error: " + flag(now.hasError));
    Overlay::label(column.next(), "Error: " + now.err);
}

}  // namespace Tessera
