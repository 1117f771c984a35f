#pragma once
#include <memory>

namespace Tessera {

class TcpServer;

/// For tools that ask nobody who he is: other machines reach it only with `--set openToNetwork=yes`.
std::shared_ptr<TcpServer> developersServer(int port);

}  // namespace Tessera
