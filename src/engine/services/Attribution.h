#pragma once
#include <functional>
#include <string>

namespace engine {

/// The service that tells which advert brought a player here. This one is that of a device without it.
class Attribution {
public:
    virtual ~Attribution() = default;

    virtual void start(const std::string& /*key*/, const std::string& /*applicationId*/) {}
    /// The identifier that adverts know this player by; empty, with the reason, if there is none. It comes on the main
    /// thread, never inside this call.
    virtual void askAdvertisingId(std::function<void(const std::string& id, const std::string& error)> answer);
};

/// The running game's own.
Attribution& attribution();

}  // namespace engine
