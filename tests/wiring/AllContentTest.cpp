#include "engine/draw/Texture.h"
#include "gameflow/MainScene.h"
#include "gameflow/UnknownNames.h"

namespace game {
namespace {

using AllContent = MainScene;

TEST_F(AllContent, LoadsWithoutAnError) {
    bootIntoTheHangar();
    Assets& assets = Assets::current();
    for (const std::string& name : assets.blueprintNames()) EXPECT_TRUE(assets.blueprint(name)) << name;
    for (const TypeInfo* type : TypeInfo::all()) {
        if (type->family != TypeInfo::Family::asset) continue;
        for (const std::string& name : assets.names(*type)) EXPECT_TRUE(assets.find(name, *type)) << name;
    }
    for (const std::string& name : assets.fileNames(TypeOf<Texture>::info)) assets.get<Texture>(name)->picture();
    reportUnknownNames();
}

TEST_F(AllContent, AMisspeltNameIsReportedWithTheLineThatAsked) {
    bootIntoTheHangar();
    const struct {
        const char *type, *lines, *error;
    } rows[] = {
        {"WaveDefinition", "    spawnCount 2\n    enemies enemy_nobody", ":3: there is no enemy \"enemy_nobody\""},
        {"WaveDefinition", "    spawns point_top, point_tpo", ":2: there is no spawn point \"point_tpo\""},
        {"WaveDefinition", "    enemyLootTable nobodies", ":2: there is no table of enemies \"nobodies\""},
        {"MissionDefinition", "    waveGroups\n        -\n            waves wavy", ":4: there is no wave \"wavy\""},
        {"QuestDefinition", "    missionLists\n        -\n            questName qest",
         ":4: there is no quest \"qest\""},
        {"MissionDefinition", "    waveGroups\n        -\n            lootTable carriers", "configuration.txt:"},
    };
    int count = 0;
    for (const auto& row : rows) {
        const std::string name = "misspelt" + std::to_string(++count);
        scene.content(row.type + (" " + name + "\n") + row.lines);
        Assets::current().find(name, *TypeInfo::named(row.type));
        reportUnknownNames();
        scene.expectError(row.error);
    }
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
        {"    object Gun2\n    object Guns\n    object Rightmost", nullptr},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.lines);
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
