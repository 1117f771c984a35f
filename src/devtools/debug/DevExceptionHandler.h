#pragma once
#include <string>

#include "engine/core/World.h"

namespace game {

/// Once it is set up, each error that the frame catches comes up in the developers' error panel. What is only logged
/// does not.
class DevExceptionHandler : public engine::System {
public:
    ~DevExceptionHandler() override;

    static void setupExceptionHandling();

private:
    static void handleException(const std::string& condition, const std::string& place);

    bool isExceptionHandlingSetup = false;
};

}  // namespace game
