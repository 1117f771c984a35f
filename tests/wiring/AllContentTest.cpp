/*
 * Loads the game's content and then feeds it deliberate mistakes, to see that the error names the
 * wrong word and where it stands. Most tests boot into the hangar, bring in a faulty piece, let
 * reportUnknownNames() check it and then ask the scene for the message. Assets and blueprints come
 * in through scene.content, and commands by changing the text of the running configuration or
 * mission file; some are also executed, so that the game knows what they set up. The last test
 * does without the hangar and builds a small scene for each row.
 */
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "engine/draw/Texture.h"
#include "gameflow/MainScene.h"
#include "gameflow/UnknownNames.h"
#include "gameflow/daily/DailyMissionController.h"

namespace game {
namespace {

using AllContent = MainScene;

TEST_F(AllContent, LoadsWithoutAnError) {
    bootIntoTheHangar();
    Assets& assets = Assets::current();
    for (const std::string& name : assets.blueprintNames()) EXPECT_TRUE(assets.blueprint(name)) << name;
    // Components are among these types too, but the lookup by name below is for the asset family.
    for (const TypeInfo* type : TypeInfo::all()) {
        if (type->family != TypeInfo::Family::asset) continue;
        for (const std::string& name : assets.names(*type)) EXPECT_TRUE(assets.find(name, *type)) << name;
    }
    // The picture is thrown away. It is asked for as well because holding a Texture does not show
    // that its picture can be had.
    for (const std::string& name : assets.fileNames(TypeOf<Texture>::info)) assets.get<Texture>(name)->picture();
    reportUnknownNames();
}

TEST_F(AllContent, AMisspeltNameIsReportedWithTheLineThatAsked) {
    bootIntoTheHangar();
    const struct {
        const char *type, *lines, *error;
    } rows[] = {
        {"WaveDefinition", "    spawnCount 2\n    enemies enemy_nobody", ":3: there is no enemy \"enemy_nobody\""},
        {"WaveDefinition", "    waveSpawnType randomList\n    spawns point_top, point_tpo",
         ":3: there is no spawn point \"point_tpo\""},
        {"WaveDefinition", "    enemyLootTable nobodies", ":2: there is no table of enemies \"nobodies\""},
        {"MissionDefinition", "    waveGroups\n        -\n            waves wavy", ":4: there is no wave \"wavy\""},
        {"QuestDefinition", "    missionLists\n        -\n            questName qest",
         ":4: there is no quest \"qest\""},
        {"MissionDefinition", "    waveGroups\n        -\n            lootTable carriers", "configuration.txt:"},
        {"MenuScreen", "    panel TeeScreen", ":2: there is no panel \"TeeScreen\""},
        {"PilotAbility", "    pilotAndUpgrades\n        -\n            characterId goodguy_nobody",
         ":4: there is no pilot \"goodguy_nobody\""},
        {"PilotAbility", "    pilotAndUpgrades\n        -\n            upgradeKey gnu", ":4: there is no gun \"gnu\""},
        {"PilotAbility", "    wingcatPowerupId wingcat_dog", ":2: there is no wingman \"wingcat_dog\""},
        {"MissionDefinition", "    missionCompleteCommand shwoStatus", ":2: there is no command \"shwostatus\""},
        {"WaveDefinition", "    spawns point_top", "ignores its spawns, as its waveSpawnType is lootTable"},
    };
    // Gives each row a name of its own, misspelt1, misspelt2 and so on, so that find() cannot come
    // back with the asset of an earlier row.
    int count = 0;
    for (const auto& row : rows) {
        const std::string name = "misspelt" + std::to_string(++count);
        // The brackets make a std::string of the name first; the type and the lines, both plain
        // char pointers, can then be joined to it.
        scene.content(row.type + (" " + name + "\n") + row.lines);
        // The result is not needed. The asset is asked for before the check, so that it is there
        // when the names are looked at.
        Assets::current().find(name, *TypeInfo::named(row.type));
        reportUnknownNames();
        scene.expectError(row.error);
    }
}

TEST_F(AllContent, AMisspeltWordOfALineIsReportedWithItsPlace) {
    bootIntoTheHangar();
    // With "plane_red", "isle_terrain_table" between them, these pieces make a correct line, and a
    // row spoils one word of it. Tabs part the words: fox ends with one, while tile and rest begin
    // with one, so a row must add a tab exactly where neither piece brings it.
    const std::string fox = "enablecharacter\tgoodguy_fox\t", tile = "\tbackdropTileRed",
                      rest = "\t1\tlocked\tno\t0\t0\t1";
    const std::string day = "dailymission\t2040-01-01\tgoodguy_fox\tcity_terrain_table\t",
                      kite = "enemyConfig\tenemy_bot_kite\t",
                      medal =
                          "defineAchievement\tachievement_notches\tachievement_notches_desc\tboosts\t"
                          "UpgradeScreenBoostsBought\t",
                      rules = "\t10\tno\tno\tno\tno\tno\t--\t--\t--\tno";
    // An empty error marks a line that has to be accepted. The pairs show where the border runs:
    // "1,000" is a number, but "0,9" and "0,125" are not. Several messages give the word in lower
    // case, so "backdropTileBlu" is looked for as "backdroptileblu".
    const struct {
        std::string line, error;
    } rows[] = {
        {fox + "plane_rde\tisle_terrain_table" + tile + rest, "there is no plane \"plane_rde\""},
        {fox + "plane_red\tisles_terrain_table" + tile + rest, "there is no landscape \"isles_terrain_table\""},
        {fox + "plane_red\tisle_terrain_table\tbackdropTileBlu" + rest, "there is no backdrop \"backdroptileblu\""},
        {fox + "plane_red\tisle_terrain_table" + tile + rest + "\t--\t--\t--\t--\tability_hot_shots,ability_hot",
         "there is no ability \"ability_hot\""},
        {fox + "plane_red\tisle_terrain_table" + tile + "\t1\tlokced\tno\t0\t0\t1",
         "\"lokced\" should be unlocked|locked|secret|info"},
        {kite + "four\t1\tbot", "\"four\" should be a number"},
        {kite + "4\t1.5\tbot", "\"1.5\" should be a whole number"},
        {kite + "0,9\t1\tbot", "\"0,9\" should be a number"},
        {kite + "0,125\t1\tbot", "\"0,125\" should be a number"},
        {kite + "4", "missing behind \"4\": a whole number"},
        {kite + "4\t1\tbot\tcreper", "there is no enemy tag \"creper\""},
        {kite + "4\t1\tbot\t-westren", "there is no enemy tag \"-westren\""},
        {kite + "1,000\t1\trare\tpaparazzi\tcarrier\tnurse\t-western", ""},
        {"enableItem\titem_wdie_gun\t90\tyes\t0\t8", "there is no boost \"item_wdie_gun\""},
        {"enableItem\titem_wide_gun\t90\tyse\t0\t8", "\"yse\" should be yes or no"},
        {"chunkedLootEntry\tweapon_upgrades\t2\titem_wdie_gun\t3", "there is no upgrade \"item_wdie_gun\""},
        {"chunkedLootEntry\tanything\tO\tsomething\t3", "\"o\" should be a whole number"},
        {"setconfig\tuiTutorialFlow\tGameOverFreeGift|GameOverWinPrice", "there is no panel \"gameoverwinprice\""},
        {"setconfig\tother choices cost\to100", "\"o100\" should be a number or yes or no"},
        {"setconfig\tmystery box cost growth\t0 0, 6", "\"0 0, 6\" should be a curve"},
        {"lootEntry\tpowerup_spawn_table\tcariers\t1", "there is no table of enemies \"cariers\""},
        {"newcomer\titem_laser\tflights_froest\t1", "there is no deed \"flights_froest\""},
        {"newcomer\titem_lsaer\tflights\t1", "there is no newcomer \"item_lsaer\""},
        {"defineAchievementLevel\tachievement_nothing_2\tyes", "there is no achievement \"achievement_nothing_2\""},
        {"loadDifficulty\teasy\tEasy\t1\t1\t0\t1\t1\thihg\t0", "\"hihg\" should be low|medium|high|off"},
        {day + "daily_strol\tKills110", "there is no quest \"daily_strol\""},
        {day + "daily_stroll\tKills110\tGunNone, CoinRian", "there is no modifier \"coinrian\""},
        {"setconfig\tanything\t1|0.5|3", ""},
        {"setconfig\tanything\tfalse", ""},
        {"enableItem\titem_wide_gun\t90\t0\t0\t8", ""},
        {medal + "item_laser" + rules, ""},
        {medal + "item_lsaer" + rules, "there is no thing to count \"item_lsaer\""},
        {"requiredversion:9\n" + fox + "plane_of_the_future", ""},
        {"run\ttitel", "there is no script \"titel\""},
        {"dalymission\t2040-01-01\tgoodguy_fox", "there is no command \"dalymission\""},
    };
    // Both files go through the same rows, whichever of them a command belongs to, and the place
    // in the message has to name the file that was changed.
    const struct {
        Ref<TextAsset> text;
        std::string file;
    } texts[] = {{ConfigurationController::instance()->localConfigFile, "configuration.txt:"},
                 {DailyMissionController::instance()->missionsText, "daily_missions.txt:"}};
    for (const auto& [text, file] : texts) {
        const std::string whole = text->text, place = file + std::to_string(std::ranges::count(whole, '\n') + 1);
        for (const auto& row : rows) {
            SCOPED_TRACE(row.line);
            // Built from the whole text again and not appended to, so that a mistake does not stay
            // for the next row.
            text->text = whole + row.line;
            reportUnknownNames();
            if (!row.error.empty()) scene.expectError(place + ": " + row.error);
        }
        // The asset is the one the game uses. Left as it is, the last mistake in the configuration
        // would still be there while the missions are checked.
        text->text = whole;
    }
}

// A pilot needs more than the line that enables him. goodguy_ann gets the line and nothing else,
// and each part that he lacks has to be named.
TEST_F(AllContent, APilotWhoIsNotWholeIsReported) {
    bootIntoTheHangar();
    const Ref<TextAsset> text = ConfigurationController::instance()->localConfigFile;
    const std::string line =
        "enablecharacter\tgoodguy_ann\tplane_red\tisle_terrain_table\tbackdropTileRed\t1\tsecret\tno\t0\t0\t1";
    // The line goes in twice: into the text, which the check reads, and through execute, which
    // makes the pilot known to the running game.
    text->text += line;
    CommandDispatch::execute(line);
    reportUnknownNames();
    for (const char* part : {"head", "portrait", "deed that earns", "text", "voice"})
        scene.expectError(": there is no " + std::string(part) + " \"goodguy_ann\"");
    // This reward names the pilot in its last word and so counts as the deed that earns him. That
    // is why the list below has four parts and not five.
    CommandDispatch::execute("dailyReward\t14\t0\tyes\tpamba.unlock.goodguy_ann");
    reportUnknownNames();
    for (const char* part : {"head", "portrait", "text", "voice"})
        scene.expectError(": there is no " + std::string(part) + " \"goodguy_ann\"");
}

TEST_F(AllContent, AMisspeltNameInABlueprintIsReportedWithItsLine) {
    bootIntoTheHangar();
    const std::string sound = "    SoundLibrary\n        ";
    const struct {
        std::string lines, error;
    } rows[] = {
        {"    UpgradeController\n        gameOverEvent\n            - . activateGunWithName gnu",
         ":4: there is no gun \"gnu\""},
        {"    Button\n        clicks ^ showScreenWithName Tee", ":3: there is no screen \"Tee\""},
        {"    UpgradeController\n        itemActions\n            -\n                statusBannerKey WIED_SHOT",
         ":5: there is no text \"WIED_SHOT\""},
        {"    EnemyBossController\n        startUpActions\n            -\n                soundKey bossSirne",
         ":5: there is no sound of a boss \"bossSirne\""},
        {"    LocalizedUIText\n        key FYL", ":3: there is no text \"FYL\""},
        {sound + "enemyKillSounds\n            -\n                key enemy_nobody",
         ":5: there is no enemy \"enemy_nobody\""},
        {sound + "playerKillSounds\n            -\n                key goodguy_nobody",
         ":5: there is no pilot \"goodguy_nobody\""},
        {sound + "bossActionSounds\n            -\n                key bossLasre",
         ":5: there is no boss action \"bossLasre\""},
        {sound + "terrainLoopSounds\n            -\n                key citty_terrain_table, cafe",
         ":5: there is no landscape of a tune \"citty_terrain_table, cafe\""},
        {sound + "compoundSoundEvents\n            -\n                eventKey citty_terrain_table",
         ":5: there is no landscape \"citty_terrain_table\""},
    };
    int count = 0;
    for (const auto& row : rows) {
        const std::string name = "Misspelt" + std::to_string(++count);
        scene.content("blueprint " + name + "\n" + row.lines);
        // The blueprint is asked for by name before the check, and again the result is of no
        // interest.
        Assets::current().blueprint(name);
        reportUnknownNames();
        scene.expectError("test.content" + row.error);
    }
}

// Spoils settings that are there already, instead of adding lines. A setting whose name is
// misspelt, or whose line begins with a tab, counts as not set, while setEnv is as good as
// setconfig.
TEST_F(AllContent, AWrongValueIsReportedBeforeItCostsThePlayerSomething) {
    bootIntoTheHangar();
    const Ref<TextAsset> text = ConfigurationController::instance()->localConfigFile;
    const std::string whole = text->text;
    // The tabs around a name keep a row to the setting it means: "\tmystery box cost\t" does not
    // match in "\tgold mystery box cost\t", where a space stands before "mystery". The row with
    // the gold box puts an "o" before the price, which turns 10 into "o10".
    const struct {
        const char *right, *wrong, *error;
    } rows[] = {
        {"\tmystery box cost\t", "\tmystery box csot\t", "configuration.txt: nothing sets \"mystery box cost\""},
        {"setconfig\tmystery box cost\t", "\tsetconfig\tmystery box cost\t", "nothing sets \"mystery box cost\""},
        {"setconfig\tmystery box cost\t", "setEnv\tmystery box cost\t", ""},
        {"\tgold mystery box cost\t", "\tgold mystery box cost\to", ": \"o10\" should be a price"},
        {"MinRatio\t(", "MinRatio\t", ": \"0.5, 0.75, 23.5)\" should be a place"},
    };
    for (const auto& row : rows) {
        // Starts from the untouched text, so a row has its own mistake and none of the earlier
        // ones.
        text->text = replaced(whole, row.right, row.wrong);
        reportUnknownNames();
        // The first character of an empty string is the closing zero, so this is false for the row
        // that expects no error.
        if (*row.error) scene.expectError(row.error);
    }
}

TEST_F(AllContent, ADayThatIsLeftOutSaysWhereItStands) {
    bootIntoTheHangar();
    const Ref<TextAsset> text = DailyMissionController::instance()->missionsText;
    // There is no month 13, so the date cannot be parsed, although the line is otherwise complete.
    const std::string line = "dailymission\t2040-13-01\tgoodguy_fox\tcity_terrain_table\tdaily_stroll\tKills110";
    text->text = line + "\n" + text->text;
    CommandDispatch::execute(line);
    scene.expectError("Could not parse daily mission date: 2040-13-01");
    EXPECT_TRUE(scene.logged("daily_missions.txt:1: this mission is left out"));
}

TEST(WrongContent, IsReportedWithItsLine) {
    const struct {
        const char *lines, *error;
    } rows[] = {
        {"    MovementWiggle", "test.content:7: Copy has a MovementSimpleForward already"},
        {"    MovementSimpleForward\n        speed 2\n        speed 3", ":9: speed is set already, in line 8"},
        {"    object Goemetry", ":7: Copy has no object \"Goemetry\", but one called \"Geometry\""},
        {"    object Geomtry", ":7: Copy has no object \"Geomtry\""},
        {"    object Geometry/Wing", ":7: nothing stands at \"Geometry/Wing\""},
        {"    MeshRenderer\n        mesh nothing", ":8: there is no Mesh \"nothing\""},
        {"    object Gun1 @Original", ":7: Copy has an object \"Gun1\" already"},
        {"    object Gun2\n    object Guns\n    object Rightmost", nullptr},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.lines);
        // A new scene for each row, as the names Original and Copy come back every time.
        TestScene scene;
        scene.content(
            std::string("blueprint Original\n    MovementSimpleForward\n    object Geometry\n    object Gun1\n"
                        "    object Right\nblueprint Copy @Original\n") +
            row.lines);
        Assets::current().blueprint("Copy");
        if (row.error) scene.expectError(row.error);
    }
}

}  // namespace
}  // namespace game
