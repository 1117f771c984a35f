#pragma once
#include <memory>
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"
#include "services/feed/GameEntity.h"

namespace game {

/// Fetches the studio's other games after the start, and hands them to the menu. Its button shows only when there is
/// something behind it.
class MoreGamesController : public SingletonNode<MoreGamesController> {
public:
    void bootstrap();

    std::vector<GameEntity> gameData;  // the one that changed last stands last

private:
    void begin();
    static bool isInternalBuild();
    static std::string feedName();
    void remoteSettingsDidUpdate();
    static bool isEnabledRemotely();
    void updateButton() const;
    void finishLoading(bool success);
    bool hasNews() const;

    std::shared_ptr<void> listening_;
};

}  // namespace game
