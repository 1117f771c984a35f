#pragma once
#include "engine/data/Enum.h"

namespace game {

ENUM(WaveShape, spline, fleet, boss, command, single);
ENUM(WaveSpawnType, lootTable, randomList, lootBag, chunkedLootTable, chunkedLootBag);
ENUM(WaveEndTriggerType, timedWave, lessThanUnits, lessThanHealth);
ENUM(WaveEnemyPickType, sequential, random, shuffle, pickOne);
ENUM(WaveCountType, count, maxHealth);
ENUM(WaveFormationType, random, cloud, vee, square, diamond, row);
ENUM(WaveFormationMovementType, random, straight, waitThenTurn, outThenBack, wiggle, zoneJumper, frustrum, zoneHoming);
ENUM(WaveEnemyOrientation, random, forward, towardsPlayer, downScreen);
/// Groups of the nine zones of the screen and those around it.
ENUM(GameZoneType, any, back, midHorizontal, front, left, midVertical, right, plus, corners, diagLeftToRight,
     diagRightToLeft, backSix, frontSix, leftSix, rightSix, backCenter, backOuter, midCenter, midOuter, frontCenter,
     frontOuter, backWall, surrounded, bossCenterZone);
/// Where a list of names comes from.
ENUM(MultiListType, list, lootTable, tags, chunkedLootTable, lootBag, chunkedLootBag);

}  // namespace game
