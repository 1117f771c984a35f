#include "toolkit/io/net/DevelopersServer.h"

#include <algorithm>

#include "engine/services/Outside.h"
#include "toolkit/io/net/TcpServer.h"

namespace Tessera {

bool isOpenToNetwork() {
    const std::pair<std::string, std::string> permission{"openToNetwork", "yes"};
    return std::ranges::count(engine::Outside::current().gameSettings(), permission) > 0;
}

std::shared_ptr<TcpServer> developersServer(int port) {
    return std::make_shared<TcpServer>(port, isOpenToNetwork() ? 0 : INADDR_LOOPBACK);
}

}  // namespace Tessera
