#include "toolkit/io/net/DevelopersServer.h"

#include <algorithm>

#include "engine/services/Outside.h"
#include "toolkit/io/net/TcpServer.h"

namespace Tessera {

std::shared_ptr<TcpServer> developersServer(int port) {
    const std::pair<std::string, std::string> permission{"openToNetwork", "yes"};
    const bool isOpen = std::ranges::count(engine::Outside::current().gameSettings(), permission) > 0;
    return std::make_shared<TcpServer>(port, isOpen ? 0 : INADDR_LOOPBACK);
}

}  // namespace Tessera
