/*
 * Loads difficulty rows from script commands and checks which row supplies the numbers of a level,
 * and how far a level may change the explosion quality of the device. Rows are kept in the order
 * they come, and the first that fits the current level counts. The chosen level is saved through
 * EconomyController and read back by bootstrap().
 */
#include "gameflow/DifficultyController.h"

#include "config/Command.h"
#include "store/EconomyScene.h"
#include "world/LODController.h"

namespace game {
namespace {

struct DifficultyControllerTest : EconomyScene {
    DifficultyControllerTest() {
        difficulty = scene->add<DifficultyController>();
        device = scene->add<LODController>();
    }
    bool add(const std::string& line) {
        Command command(line);
        difficulty->loadDifficultySettings(command);
        return command.success;
    }
    DifficultyController* difficulty;
    LODController* device;
};

TEST_F(DifficultyControllerTest, TheFirstRowOfTheChosenLevelCounts) {
    EXPECT_EQ(difficulty->gameplaySpeed(), 1.3f) << "without rows";
    EXPECT_EQ(difficulty->startQuest(), 1);
    add("loadDifficulty\tMedium\tNormal\t1.1\t0.9\t2\t1.5\t0.5\tlow\t3");
    add("loadDifficulty\tMedium\tAgain\t9\t9\t9\t9\t9\tlow\t9");
    // A level name that is not known is read as Hard: its speed of 2 is what Hard gives further
    // down.
    add("loadDifficulty\tbanana\tHeavy\t2\t0.5\t4\t2\t1\toff\t5");
    // Rows with too few fields, a word or "nan" for a number, or a number far too large are
    // refused as a whole and leave no entry.
    for (const char* numbers : {"1\t1", "fast\t1\t1\t1\t1\tlow\t1", "nan\t1\t1\t1\t1\tlow\t1",
                                "1\t1\t1e30\t1\t1\tlow\t1", "1\t1\t1\t1\t1\tlow"})
        EXPECT_FALSE(add(std::string("loadDifficulty\tEasy\tBad\t") + numbers)) << numbers;
    // Normal, Again and Heavy; the second row for Medium is kept although it is not used.
    EXPECT_EQ(difficulty->difficultySettings.size(), 3u);
    EXPECT_EQ(difficulty->gameplaySpeed(), 1.1f);
    EXPECT_EQ(difficulty->shotDelayMultiplier(), 0.9f);
    EXPECT_EQ(difficulty->startQuest(), 2);
    EXPECT_EQ(difficulty->experienceMultiplier(), 1.5f);
    EXPECT_EQ(difficulty->waveIncrement(), 0.5f);
    difficulty->changeDifficulty(DifficultyLevel::Hard);
    EXPECT_EQ(difficulty->gameplaySpeed(), 2);
    // Writing the field directly saves nothing, so bootstrap() has to bring back Hard.
    difficulty->currentDifficulty = DifficultyLevel::Easy;
    difficulty->bootstrap();
    EXPECT_EQ(difficulty->currentDifficulty, DifficultyLevel::Hard) << "the choice is stored";
    EconomyController::setPlayerIntForKey("DifficultyLevel", 7);
    difficulty->bootstrap();
    EXPECT_EQ(difficulty->currentDifficulty, DifficultyLevel::Medium) << "a level that there is not";
}

TEST_F(DifficultyControllerTest, ExplosionsFollowTheLevelUnlessThePlayerOrTheDeviceDecides) {
    using enum DeviceQualityLevel;
    add("loadDifficulty\tEasy\te\t1\t1\t1\t1\t1\tmedium\t0");
    add("loadDifficulty\tHard\th\t1\t1\t1\t1\t1\tlow\t0");
    const struct {
        const char* byPlayer;
        DeviceQualityLevel device, easy, hard;
    } rows[] = {
        {"NO", High, Medium, Low}, {"YES", High, High, High}, {"NO", Medium, Medium, Medium}, {"NO", Off, Off, Off}};
    for (const auto& row : rows) {
        SCOPED_TRACE(int(&row - rows));
        EconomyController::setPlayerStringForKey("HasChangedExplosionDifficultyByPlayer", row.byPlayer);
        // Cleared so that no row inherits what the one before it did. Where a quality came from
        // matters: in the first row Easy sets Medium and Hard may then lower it to Low, while a
        // device that starts at Medium in the third row keeps it under Hard.
        EconomyController::setPlayerStringForKey("HasChangedExplosionDetailByDifficulty", "NO");
        device->explosionQuality = row.device;
        difficulty->changeDifficulty(DifficultyLevel::Easy);
        EXPECT_EQ(device->explosionQuality, row.easy);
        difficulty->changeDifficulty(DifficultyLevel::Hard);
        EXPECT_EQ(device->explosionQuality, row.hard);
    }
}

}  // namespace
}  // namespace game
