// All kinds of items. Tables and saves store the numbers.
#pragma once
#include "engine/core/Enum.hpp"

// Values without a number count on from the one before: EquipmentKey is 11, 12 is left out, and
// RemoveAds is followed by 1000. A value inserted in the middle would shift the later ones and
// change what stored numbers mean, so new kinds belong at the end of a run.
ENUM(ItemType, None = -1, Gem, Coin, RandomRune, Hero, Pet, Rune, Stat, Equipment, Skin, EquipSlot, WeaponKey, EquipmentKey,
     Stamina = 13, EquipmentPiece, Exp, SubStat, EnhancementStones, ReforgingStone, MagicDust, AwakeningStone, EnhancementCrystal,
     Ticket, RandomEquipment, QuestPoint, DemonSeed, TowerKey, RuneSelection, GloryBadge, SurvivalStamina, QuestBattlePassPoint,
     ArenaCoin, ArenaStamina, RandomEquipmentType, ExpHero, EquipmentsSelectionNotWeapon, WeaponSelection, ExpHeroSelect,
     WeaponUltimateProSelection, EquipmentUltimateProSelection, NewComerPoint, BossRaidKey, RemoveAds, UnlockTest = 1000,
     UnlockLog, UnlockOperator, UnlockAll, UnlockHideUI, AddSyncTime)

// "Choose one" items: the player picks what they become.
constexpr bool IsUltimateProSelect(ItemType itemType) {
    return itemType == ItemType::WeaponUltimateProSelection || itemType == ItemType::EquipmentUltimateProSelection;
}
constexpr bool IsWeaponSelect(ItemType itemType) {
    return itemType == ItemType::WeaponSelection || itemType == ItemType::WeaponUltimateProSelection;
}
constexpr bool IsItemSelect(ItemType itemType) {
    // A new "choose one" type must be added here, or DataUtility would hand it on as an ordinary
    // reward and never look up a choice.
    return IsWeaponSelect(itemType) || IsUltimateProSelect(itemType) || itemType == ItemType::RuneSelection ||
        itemType == ItemType::EquipmentsSelectionNotWeapon || itemType == ItemType::ExpHeroSelect;
}
