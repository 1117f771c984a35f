#include "toolkit/io/net/StreamCameraServer.h"

#include "engine/data/DataFolder.h"
#include "engine/draw/Screen.h"
#include "toolkit/io/net/DevelopersServer.h"
#include "toolkit/io/net/LittleEndian.h"
#include "toolkit/io/net/TcpServer.h"

namespace Tessera {

COMPONENT(StreamCameraServer) {
    FIELD(port);
    FIELD(secondsPerSend);
}

std::string StreamCameraServer::Bucket::ToBytes() const {
    std::string bytes;
    for (const int number : {startIndex, width, height}) appendBytes(bytes, number);
    for (const Pixel& pixel : pixels) bytes += {char(pixel.r), char(pixel.g), char(pixel.b)};
    return bytes;
}

void StreamCameraServer::Bucket::FromBytes(std::string_view bytes) {
    for (int* number : {&startIndex, &width, &height}) *number = takeValue<int>(bytes);
    pixels.clear();
    for (; bytes.size() >= 3; bytes.remove_prefix(3)) pixels.emplace_back(bytes[0], bytes[1], bytes[2], 0);
}

void StreamCameraServer::enabled() {
    server = developersServer(port);
    server->Start();
}

void StreamCameraServer::update() {
    timer += Time::delta;
    if (timer <= secondsPerSend) return;
    timer = 0;
    if (Screen::kind() != Screen::Kind::none) Screen::capture(dataFolder() / "tmp.png");
}

}  // namespace Tessera
