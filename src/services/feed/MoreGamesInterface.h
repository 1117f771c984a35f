/*
 * Declares the static front of the feed, behind which a singleton owns the worker that Init
 * creates and the other calls use.
 */
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"
#include "services/feed/MoreGamesWorker.h"

namespace game {

/// The way to the feed of the studio's other games.
class MoreGamesInterface : public SingletonNode<MoreGamesInterface> {
public:
    // Read at each Refresh; true requests a new feed even while the kept one is fresh.
    bool ignoreCache = false;

    static void Init(const std::string& host, const std::string& platform, MoreGamesWorker::Finished finishedLoaded);
    static void Refresh(MoreGamesWorker::Finished finishedLoaded);
    static std::vector<GameEntity> GetEntityList();
    static Ref<Texture> GetMoreGamesIcon(const Ref<Texture>& defaultIcon);
    static Ref<Texture> getSprite(const std::string& name);

private:
    /// Null before `Init`.
    static MoreGamesWorker* worker();
    static void reportNoWorker();

    // Replaced by each Init.
    std::unique_ptr<MoreGamesWorker> MoreGames;
};

}  // namespace game
