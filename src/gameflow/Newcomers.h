#pragma once
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/PerRun.h"

namespace game {

class Command;
class EnemyController;

/// Guns, wingmen, enemies, waves, missions, quests and landmarks that a player meets one after the other. A line
/// "newcomer ID DEED TIMES" of the configuration names the deed that brings one: "pilots", "flights", "bosses" or
/// "quests", the last three also over one landscape only, as "quests_forest"; another line may name another deed that
/// does, too. Two texts more announce it, the news and the name in it, and it may have a stand-in. What has come stays.
/// Daily missions and exhibitions have everything, and so has anybody who played before there were such steps.
///
/// Only what waits for "victories" is hard and not just new: it comes to nobody who has not beaten so many bosses, and
/// never at exhibitions. (A boss that flew away also counts as one of the "bosses".)
class Newcomers : public Component {
public:
    static bool hasCome(const std::string& id);
    /// What comes in place of a newcomer that is still to come; all others stand for themselves.
    static const std::string& standInFor(const std::string& id);
    /// What a present holds, from the table that the setting names.
    static std::string drawFromPresent(std::string_view tableSetting);
    /// Draws again until it gets something that is no longer to come.
    static std::string drawOne(const std::function<std::string()>& draw);
    /// Takes out of a list what is still to come, unless that is all there is.
    template <class T, class Id = std::identity>
    static void leaveOutThoseToCome(std::vector<T>& list, Id id = {}) {
        std::vector<T> there;
        for (const T& each : list)
            if (hasCome(id(each))) there.push_back(each);
        if (!there.empty()) list = std::move(there);
    }

    void created() override;
    void bootstrap();

private:
    struct Newcomer {
        std::map<std::string, int> deeds;  // each with how many times; one of them is enough
        std::string news, name, standIn;

        bool isDue() const;
        bool isHard() const { return deeds.contains("victories"); }
    };

    void define(Command& command);
    void learnWhoPlays();
    void cloudWasMerged(bool broughtBetterScore);
    void countFlight() { count("flights"); }
    void countBoss() { count("bosses"); }
    void countVictory(const Ref<EnemyController>& enemy);
    void countQuest() { count("quests"); }
    void count(const std::string& deed);
    void announceSoon();
    /// One at a time, and again until it was read; then the next one follows.
    void announceNext();
    void newsWereRead();

    static inline PerRun<Ref<Newcomers>> inScene_;

    OrderedMap<std::string, Newcomer> newcomers_;
    bool willAnnounce_ = false;
    std::string announced_;  // the last one
};

}  // namespace game
