#pragma once
#include <string>
#include <string_view>

#include "engine/core/Component.h"

namespace game {

/// Guns, wingmen and missions that a player meets one after the other. The setting "<id> comes after" names a deed and
/// how often it takes, as "bosses 3"; what presents hold also has a text that calls it by name, as
/// "bosses 3 ITEM_LASER", and is announced. What has come stays. Daily missions and exhibitions have everything, and so
/// has who played before there were such steps.
class Newcomers : public Component {
public:
    static bool hasCome(const std::string& id);
    /// What a present holds, from the table that the setting names.
    static std::string drawFromPresent(std::string_view tableSetting);

    void created() override;

private:
    void learnWhoPlays();
    void countBoss() { count("bosses"); }
    void countQuest() { count("quests"); }
    void count(const char* deed);
    void announceSoon();
    /// One at a time; the next one follows when that was read.
    void announceNext();

    bool willAnnounce_ = false;
};

}  // namespace game
