#pragma once
#include <memory>

namespace Tessera {

class TcpServer;

/// Whether other machines may use the tools that ask nobody who he is: with `--set openToNetwork=yes`.
bool isOpenToNetwork();

/// For such tools.
std::shared_ptr<TcpServer> developersServer(int port);

}  // namespace Tessera
