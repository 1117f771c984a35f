/*
 * Describes a wave as text, starts and resumes its runs, and checks its content for mistakes.
 * Playing puts a run into the playlist's single slot, and continuing takes that run up again if it
 * belongs to this wave. The check builds a trial run that stays out of the slot, asks it for
 * enemies and a spawn point, and reports to the playlist what does not fit. The text built here
 * also goes into those reports.
 */
#include "enemies/waves/WaveDefinition.h"

#include <cmath>
#include <cstdio>

#include "enemies/EnemyInfoController.h"
#include "enemies/waves/SpawnController.h"
#include "enemies/waves/WaveRun.h"
#include "engine/core/Text.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"

namespace game {

// Where a field has a second text, that text tells what kind of thing its strings name, such as a
// command, a table or an enemy.
ASSET(WaveDefinition) {
    FIELD(tags);
    FIELD_NAMING(commandScript, "command");
    FIELD(shape);
    FIELD(addRandomTags);
    FIELD_NAMING(randomTagChunkedTable, "table of enemy tags");
    FIELD(randomTagChunkType);
    FIELD(useTerrainTags);
    FIELD_NAMING(terrainTag, "enemy tag");
    FIELD(waveSpawnType);
    FIELD_NAMING(randomSpawnTable, "table of spawn points");
    FIELD(newSpawnForEachEnemy);
    FIELD(spawnChunkCountType);
    FIELD_NAMING(spawns, "spawn point");
    FIELD(formationType);
    FIELD(assignMovementToFleet);
    FIELD(formationMovement);
    FIELD(enemyOrientation);
    FIELD(frustrumMovementViewportPosition);
    FIELD(zoneJumperZones);
    FIELD(zoneLoiterTime);
    FIELD(zoneExitSpeed);
    FIELD(hoversInZone);
    FIELD(zoneHoverSpeed);
    FIELD(shootsWhileMoving);
    FIELD(shootsWhileInZone);
    FIELD(showsShootsExtras);
    FIELD(shootsWhileInZoneToggleCountType);
    FIELD(shootsWhileMovingToggleCountType);
    FIELD(shootsWhileMovingTrueAfterCount);
    FIELD(shootsWhileInZoneTrueAfterCount);
    FIELD(movementSpeed);
    FIELD(exitSpeedFactor);
    FIELD(speedDifficultyFactor);
    FIELD(speedDifficultyCountType);
    FIELD(movementSpeedMin);
    FIELD(movementSpeedMax);
    FIELD(showMovementAdjust);
    FIELD(gunsActive);
    FIELD(bulletSpeed);
    FIELD(bulletSpeedDifficultyFactor);
    FIELD(bulletSpeedDifficultyCountType);
    FIELD(bulletSpeedMin);
    FIELD(bulletSpeedMax);
    FIELD(showBulletAdjust);
    FIELD(adjustShotDelay);
    FIELD(countVsDelay);
    FIELD(shotDelayDifficultyCountType);
    WAVE_END_TRIGGER_FIELDS();
    FIELD(enemyFilter);
    FIELD_NAMING(enemyLootTable, "table of enemies");
    FIELD_NAMING(enemyTags, "enemy tag");
    FIELD_NAMING(enemies, "enemy");
    FIELD(pickType);
    FIELD(onlyPickFromStartOfList);
    FIELD(countType);
    FIELD(spawnCountMaxHealth);
    FIELD(spawnCountMaxHealthDifficultyFactor);
    FIELD(spawnCountMaxHealthDifficultyCountType);
    FIELD(spawnCount);
    FIELD(spawnCountDifficultyFactor);
    FIELD(spawnCountDifficultyCountType);
    FIELD(spawnCountMax);
    FIELD(initialSpawnDelay);
    FIELD(spawnInterval);
    FIELD(redirectDuration);
    FIELD(turnSpeed);
}

// --- What it is

bool WaveDefinition::matchesTags(const std::vector<std::string>& wanted) const {
    // An empty wish list matches any wave. The comparison minds case, and updateName stores its
    // tags in lower case, so wanted tags have to be lower case to match those.
    return std::ranges::all_of(wanted,
                               [this](const std::string& tag) { return std::ranges::find(tags, tag) != tags.end(); });
}

void WaveDefinition::updateName(const std::string& newName) {
    name = newName;
    // "Boss_Fast_01" gives the tags boss, fast and 01. They replace the tags the wave had before,
    // while the name keeps its capitals.
    tags = split(lowered(newName), '_');
}

std::string WaveDefinition::description() const {
    std::string text = name + ":shape=" + nameOf(shape) + ":type=" + nameOf(enemyFilter);
    if (enemyFilter == MultiListType::tags) {
        text += SystemHelper::listToString(enemyTags);
        if (addRandomTags) text += ":randomTagChunkedTable=" + randomTagChunkedTable;
        if (useTerrainTags) text += ":terrainTag=" + terrainTag;
    } else {
        // Filters other than tags and list draw on a table, so the name of the table stands in for
        // the enemies.
        text += enemyFilter == MultiListType::list ? SystemHelper::listToString(enemies) : enemyLootTable;
    }
    text += ":endTrigger=" + nameOf(waveEndTriggerType);
    // A trigger without a case here adds nothing beyond its name.
    switch (waveEndTriggerType) {
        case WaveEndTriggerType::timedWave:
            return text + ":waveTime=" + toText(waveTime);
        case WaveEndTriggerType::lessThanUnits:
            return text + ":lessThanUnits=" + std::to_string(minimumUnits);
        case WaveEndTriggerType::lessThanHealth:
            return text + ":lessThanHealth=" + toText(minimumHealth);
    }
    return text;
}

std::string WaveDefinition::dumpToString() const {
    std::string text;
    // Each item is followed by a tab, the last one too. The column of enemies or tags appears only
    // for those two filters, so a wave that uses a table gives one column less.
    for (const std::string& item :
         {name, nameOf(shape), nameOf(waveSpawnType), nameOf(waveEndTriggerType), nameOf(enemyFilter)})
        text += item + "\t";
    if (enemyFilter == MultiListType::list) text += SystemHelper::listToString(enemies) + "\t";
    if (enemyFilter == MultiListType::tags) text += SystemHelper::listToString(enemyTags) + "\t";
    return text + flags() + "\t";
}

std::string WaveDefinition::flags() const {
    // Each switch keeps its place and shows "-" when off, so the text is eleven characters long
    // whatever is set. With only the fleet movement, firing in the zone and the forced exit on, it
    // reads "---A--Z---X". Reordering the rows changes the meaning of each position.
    const std::pair<bool, char> switches[] = {{addRandomTags, 'R'},
                                              {useTerrainTags, 'T'},
                                              {newSpawnForEachEnemy, 'S'},
                                              {assignMovementToFleet, 'A'},
                                              {hoversInZone, 'H'},
                                              {shootsWhileMoving, 'M'},
                                              {shootsWhileInZone, 'Z'},
                                              {gunsActive, 'G'},
                                              {adjustShotDelay, 'D'},
                                              {shortcutWaveTimeForZeroEnemies, '0'},
                                              {forceExit, 'X'}};
    std::string text;
    for (const auto& [isOn, letter] : switches) text += boolFlag(isOn, letter);
    return text;
}

static std::string withThreeDecimals(float number) {
    // The largest float has 39 digits before the point, so sign, decimals and the closing zero
    // still fit.
    char digits[64];
    std::snprintf(digits, sizeof digits, "%.3f", double(number));
    std::string text = digits;
    const int firstDigit = text[0] == '-';
    // The last four characters are the point and decimals, so the first comma belongs seven from
    // the end. "1250.000" has eight characters and gets it at 1, as "1,250.000". For "-500.000"
    // that place is right behind the sign, and the loop does not start. Working from right to left
    // keeps the places still to come valid.
    for (int at = int(text.size()) - 7; at > firstDigit; at -= 3) text.insert(std::size_t(at), ",");
    return text;
}

std::string WaveDefinition::vec2ToString(const Vector2& vector) {
    return "[" + withThreeDecimals(vector.x) + "," + withThreeDecimals(vector.y) + "]";
}

std::string WaveDefinition::vec3ToString(const Vector3& vector) {
    return "[" + withThreeDecimals(vector.x) + "," + withThreeDecimals(vector.y) + "," + withThreeDecimals(vector.z) +
           "]";
}

// --- Its runs

void WaveDefinition::play(PlaylistController& playlist, std::function<void()> completion) {
    // The local pointer shares the run, which therefore outlives this call even if something it
    // sets off puts another run into the slot.
    const auto run = playlist.waveRun = std::make_shared<WaveRun>(*this, playlist);
    run->play(std::move(completion));
}

void WaveDefinition::continueWave(PlaylistController& playlist, std::function<void()> completion) {
    // A run of another wave cannot be resumed for this one, so a new run takes its place in the
    // slot.
    if (!playlist.waveRun || playlist.waveRun->wave != this)
        playlist.waveRun = std::make_shared<WaveRun>(*this, playlist);
    const auto run = playlist.waveRun;
    run->continueWave(std::move(completion));
}

// --- Checking the content

void WaveDefinition::validationPass(PlaylistController& playlist, QuestDefinition* quest, MissionDefinition* mission) {
    const WaveRun trial(*this, playlist);
    const auto report = [&](const std::string& error) { playlist.addValidationError(quest, mission, this, error); };
    const std::vector<std::string> list = trial.chooseEnemyList();
    if (list.empty()) report("No Enemies Found: " + description());
    // The default key at the front is read as a sign that the choice found nothing. Case is
    // ignored, and a wave that lists the default enemy first is reported as well.
    if (!list.empty() && lowered(list[0]) == lowered(playlist.defaultEnemyKey))
        report("No Enemies! falling back to default" + list[0]);
    for (const std::string& id : list) {
        if (!EnemyInfoController::instance()->infoForEnemy(id)) report("No Meta For Enemy: " + id);
        if (!playlist.blueprintNameIsValid(id)) report("No Blueprint For Enemy: " + id);
    }

    const std::string key = trial.chooseSpawnPoint();
    // "none" stands for no result and ends the pass here, since the checks of the point need a
    // key.
    if (key == "none") return report("Cannot find a spawn point (bad spawn table?): " + description());
    const Ref<SpawnController> points = findComponent<SpawnController>();
    const Ref<SceneObject> point = points ? points->spawnPointWithName(key) : nullptr;
    // The point is also null when there is no SpawnController, so the branches after this one can
    // rely on having one. They demand that spline waves and spline points go together, in both
    // directions.
    if (!point)
        report("Spawn point does not exist: " + key);
    else if (points->spawnPointIsSpline(*point) && shape != WaveShape::spline)
        report("Using a spline spawn for a non spline shape: " + key);
    else if (!points->spawnPointIsSpline(*point) && shape == WaveShape::spline)
        report("Using non spline spawn for spline shape: " + key);
    // Looks only at the setting that the count type uses, and at its base value, without the
    // growth by difficulty.
    if ((countType == WaveCountType::count ? spawnCount : spawnCountMaxHealth) <= 0)
        report("Wave has zero spawn count: " + description());
}

std::string themeToTag(QuestTheme theme) {
    switch (theme) {
        case QuestTheme::animals:
            return "animal";
        case QuestTheme::bots:
            return "bot";
        case QuestTheme::food:
            return "food";
    }
    // A theme without a case gives an empty tag, which combinedEnemyTags leaves out.
    return {};
}

}  // namespace game
