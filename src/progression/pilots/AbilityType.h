#pragma once
#include "engine/data/Enum.h"

namespace game {

/// What a pilot's ability does. Content holds the numbers; there is no 7.
ENUM(AbilityType, None, BFF_Sidekick, TargetingComputer, VorlanSmall, FastChargingMissiles, IncreasedMissileDamage,
     MoarMissiles, ExtendedSidekicks = 8, ChibiSidekick, IncreasedBulletDamage, BossHunter, FastReflexes, ExtraPowerups,
     BonusCoinDrops, IncreasedSpecialWeaponDamage, IncreasedParticularWeaponDamage, BonusVault, MediaSavvy);

}  // namespace game
