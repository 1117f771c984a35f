#pragma once
#include "engine/data/Enum.h"

namespace game {

/// The fixed sounds of the game. Content and stored settings hold their numbers: never change the order.
ENUM(SoundEventType, none, explosionSmall, explosionMedium, explosionBig, explosionPlayer, bulletHit, missileLaunch,
     coinPickup, buttonClickPositive, buttonClickNegative, gunLoopTier1, gunLoopTier2, gunLoopTier3, gunLoopTier4,
     defaultEngineLoop, chargeUpLoop, weaponsPickup, wingcatPickup, panelSlideIn, panelSlideOut, engineStart,
     chargeUpStart, playerMissileHit, enemyCustomShootSound, mysteryBoxMove, mysteryBoxClawClick, mysteryBoxDown,
     mysteryBoxActivate, mysteryBoxGrab, mysteryBoxRattle, mysteryBoxExpand, mysteryBoxExplode, cameraSnap,
     freeGiftActivateEvent, freeGiftExpandEvent, freeGiftShakeEvent, freeGiftExplodeEvent, freeGiftBannerSound,
     newCharacterUnlockSound, sameCharacterUnlockSound, questBoxComplete, unlockSecretCharacterEvent,
     individualCoinSound, countdownNumberChange, countdownComplete, playerRevive, highScoreBanner, carouselScrollTick,
     reviveCountDownNumberChange, reviveCountdownComplete, questBoxAnimation, chainsaw, chainsawHit, badgerLaunch,
     rareCoinDrop, characterPackUnlockSound, missileTowTruckLaunch, missileTowTruckHook, collectablePickup,
     missileFireworksLaunch, missileFireworksHit, bite, pirateCannonBlast, hyperRayFire, ufoBossBeam, zappulation,
     bunnyblaster, rainbowVomit, cnyBossIceBullet, explosionFireworks, critterMorph, necroSkeletonGun, heavyMetalBurst,
     heavyMetalSkull, heavyMetalSkullHoming, explosionHeavyMetal, ticketReward, missionComplete, missionFail,
     goldenCharacterUnlockSound, bigMissiles, beefyMainGun, cuteSlideIn);

}  // namespace game
