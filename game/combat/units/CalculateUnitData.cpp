/*
 * Computes a unit's stats on demand: the getters go through Calculate, which rebuilds them only
 * after RefreshStats or when the hero bond has changed. Two arrays grow side by side: baseStats
 * takes the table values and the passives, and stats takes these plus all other bonuses. Passives
 * have to come before the rest, since later percentages are shares of baseStats. Units that are
 * not heroes stop at the table values.
 */
#include "game/combat/units/CalculateUnitData.hpp"

#include <algorithm>

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/core/MathUtility.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

CalculateUnitData::CalculateUnitData(UnitData& localData, std::shared_ptr<UnitUserData> userData, Equipments equipments)
    : unitType(localData.unitType), localData(&localData), userData(std::move(userData)), equipments(std::move(equipments)) {
    localData.RefreshData();
}
static AccessoryItems WornBy(UnitType unitType) {
    // Other units get an empty list without a look into the player's save.
    if (!GamePlayUtility::IsHero(unitType)) return {};
    return PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(unitType);
}
CalculateUnitData::CalculateUnitData(UnitData& localData, std::shared_ptr<UnitUserData> userData)
    : CalculateUnitData(localData, std::move(userData), WornBy(localData.unitType)) {}
// Passes an empty equipment list on purpose: the two-argument constructor would give a hero the
// pieces from the player's save.
CalculateUnitData::CalculateUnitData(UnitData& localData, int level)
    : CalculateUnitData(localData, std::make_shared<UnitUserData>(localData.unitType, level), Equipments()) {}

// ---- stats

CalculateUnitData::Values CalculateUnitData::InitBaseStats(int level) const {
    Values values;
    for (size_t type = 0; type < values.size(); type++) values[type] = localData->GetStat(StatType(type), level).Value();
    return values;
}

void CalculateUnitData::Calculate() {
    // The bonds are fetched on each call, because the pair or a level can change without a call to
    // RefreshStats on this object. A rebuild starts again from the table, so it drops whatever
    // AddStat has added.
    std::vector<LinkingStateData> linking = LinkingStats();
    if (isCalculated && linking == linkingStats) return;
    isCalculated = true;
    linkingStats = std::move(linking);
    stats = baseStats = InitBaseStats(Level());
    if (!GamePlayUtility::IsHero(unitType)) return;
    ApplyPassiveSkill();
    for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>()) {
        // Takes the first piece found for a slot. A second piece in the same slot adds no stats
        // here, though AddSets still receives the whole list.
        auto worn = std::ranges::find(equipments, slot, [](auto& piece) { return piece->EquipmentType(); });
        if (worn != equipments.end()) AddEquipment(**worn);
    }
    AddSets();
    for (const CustomStatItemData& row : soulStones) Add(row);
    AddSkins();
    AddLinkingStat();
}

// The stats that the passive skill at this position (0 to 3) can raise.
static std::vector<CustomStatKeyType> PassiveStatKeys(UnitType hero, size_t position) {
    using enum CustomStatKeyType;
    // The first two heroes raise one stat per position: 0 damage, 1 health, 2 armor, 3 resistance.
    // The default heroes look up all six keys at each position. An empty list makes
    // ApplyPassiveSkill log an error and add nothing.
    switch (hero) {
        case UnitType::Zizovu:
        case UnitType::Aasmund: return {std::array{damage, health, armor, resistance}[position]};
        case UnitType::Eleanor:
        case UnitType::Goro: return {};  // not playable yet
        default: return {damage, armor, health, resistance, crit_percent, crit_damage_percent};
    }
}

// The first four passives raise a hero's base stats; the others act in battle.
void CalculateUnitData::ApplyPassiveSkill() {
    if (PassiveStatKeys(unitType, 0).empty()) return Log::Error("Need create override hero data: {}", NameOf(unitType));
    const auto& skills = localData->passiveSkillsData.skills;
    // The limit of four also keeps the index inside the four-element array in PassiveStatKeys.
    for (size_t i = 0; i < std::min<size_t>(skills.size(), 4); i++) {
        const SkillItemData& skill = *skills[i];
        if (!skill.IsUnlock(Level())) continue;
        for (CustomStatKeyType key : PassiveStatKeys(unitType, i)) {
            float value = skill.GetValue(key, GetPassiveSkillLevel(skill.id));
            size_t type = size_t(GamePlayUtility::GetStatType(key));
            // The value goes into both arrays. stats was copied from baseStats earlier and would
            // miss it, and baseStats needs it for later shares: with 100 from the table and 20
            // from a passive, a 10 percent bonus adds 12, not 10.
            baseStats[type] += value;
            stats[type] += value;
        }
    }
}

// Percentages refer to the base stats, so that bonuses do not multiply each other.
void CalculateUnitData::Add(const CustomStatItemData& row, bool is100) {
    StatType type = GamePlayUtility::GetStatType(row.key);
    // With a base of 200, two rows of 10 percent add 20 each and give 240, not 242. Keys that
    // belong to no stat are skipped.
    if (type != StatType::None) stats[size_t(type)] += row.GetCalculatorValue(baseStats[size_t(type)], is100);
}

void CalculateUnitData::AddEquipment(const AccessoryItem& piece) {
    const MainStatUserData& main = piece.mainStats;
    if (StatType type = GamePlayUtility::GetStatType(main.Key()); type != StatType::None) {
        // Percentages of critical chance and critical damage are added as they are; others are shares of the base stat.
        bool isRate = type == StatType::CritPercent || type == StatType::CritDamagePercent;
        // With a base of 2000, a percentage whose ValuePromote is 0.1 adds 200. Flat values and
        // rates have a share of 1 and are added unchanged.
        float share = main.IsPercent() && !isRate ? baseStats[size_t(type)] : 1;
        stats[size_t(type)] += share * main.ValuePromote();
    }
    for (int i = 0; i < int(piece.subStats.size()); i++) {
        const SubStatUserData& stat = piece.subStats[size_t(i)];
        // The second test also protects the dereference below from a substat without a table row.
        if (!piece.IsActiveSubStat(i) || !stat.Localdata()) continue;
        // A copy, because the row belongs to the table and its value is replaced by the one of
        // this piece. TotalValue gives percentages as fractions, hence the false for is100.
        CustomStatItemData row = *stat.Localdata();
        row.value = stat.TotalValue();
        Add(row, false);
    }
    for (const auto& rune : piece.runes)
        if (auto data = BaseData::Instance().AccessoryData().GetRuneData(*rune)) Add(data->stat);
}

void CalculateUnitData::AddSets() {
    for (int setId : DataUtility::GetSetEquiped(equipments)) {
        const AccessorySetData* set = BaseData::Instance().AccessoryData().GetSet(setId);
        int count = DataUtility::GetNumberEquipedSet(equipments, setId);
        // The tiers need 2, 4 and 6 pieces: five pieces give tiers 0 and 1. A set that the table
        // does not know adds nothing.
        for (int tier = 0; set && tier < 3 && count >= 2 * tier + 2; tier++) Add(set->GetStat(tier));
    }
}

void CalculateUnitData::AddSkins() {
    for (SkinType type : DataUtility::EnumToList<SkinType>())
        if (const SkinData* skin = BaseData::Instance().SkinData().GetSkin(userData->GetOrCreateSkin(type).idEquiped))
            for (const CustomStatItemData& row : skin->stat) Add(row);
}

// The bonuses from the bond between a player's two heroes in battle. They change with the pair and with both levels.
std::vector<LinkingStateData> CalculateUnitData::LinkingStats() const {
    if (!GamePlayUtility::IsHero(unitType)) return {};
    // A pair stored in the user data has priority, but counts only while both heroes still exist.
    // Otherwise the bonds come from the campaign, and only for its primary or secondary hero. That
    // test compares pointers, so a copy of a hero's record gets no bond.
    auto primary = userData->pair[0].lock(), secondary = userData->pair[1].lock();
    if (primary && secondary) return BaseData::Instance().LinkingData().GetReached(*primary, *secondary);
    if (!BaseRoamingData::IsValidInstance()) return {};
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    if (userData != campaign.UnitPrimary() && userData != campaign.UnitSecondary()) return {};
    return GameData::Instance().GetOrCreateLinkingStat();
}
void CalculateUnitData::AddLinkingStat() {
    for (const LinkingStateData& step : linkingStats)
        stats[size_t(step.statType)] += step.GetCalculatorValue(baseStats[size_t(step.statType)]);
}

void CalculateUnitData::AddStat(StatType type, float value) {
    // Brings the stats up to date first; otherwise a pending rebuild would wipe out the addition
    // at the next read.
    Calculate();
    stats[size_t(type)] += value;
}

void CalculateUnitData::SetSoulStones(std::vector<CustomStatItemData> soulStones) {
    // Without this exit, removing stones that are not there would force a rebuild and lose the
    // changes made by AddStat.
    if (soulStones.empty() && this->soulStones.empty()) return;
    this->soulStones = std::move(soulStones);
    RefreshStats();
}

float CalculateUnitData::DamageRandom() { return MathUtility::Random(.9f * Damage(), 1.1f * Damage()); }

float CalculateUnitData::GetCalculatorValue(CustomStatKeyType key, float value, bool isPercent, bool is100) {
    CustomStatItemData row;
    row.key = key;
    row.value = value;
    row.isPercent = isPercent;
    StatType type = GamePlayUtility::GetStatType(key);
    // A key that belongs to no stat has no base to look up, so 0 is used in its place.
    return row.GetCalculatorValue(type == StatType::None ? 0 : GetBaseStat(type), is100);
}

int CalculateUnitData::GetPower() {
    // Critical damage is a multiplier, so 1 means no gain. Armor 50, damage 100, critical rate
    // 0.5, critical damage 1.5 and attack speed 1 give 400 + 375. Health 1000 and move speed 2 add
    // 500 and 60, for a power of 1335.
    float fighting = 8 * Armor() + 3 * Damage() * (1 + CritRate() * (CritDamage() - 1)) * AttackSpeed();
    float moving = 30 * MoveSpeed();
    return int(fighting + .5 * Health() + moving);
}

// ---- the saved data. If it is damaged or from another player, it may contain levels that do not exist

int CalculateUnitData::Level() const {
    // A hero saved at level 500 with a maximum of 99 counts as 99. The inner max keeps the upper
    // bound from falling below 0, which std::clamp does not allow. Other units keep their level
    // unchecked.
    return GamePlayUtility::IsHero(unitType) ? std::clamp(userData->level, 0, std::max(0, localData->GetMaxLevel()))
                                             : userData->level;
}
void CalculateUnitData::SetLevel(int level) {
    userData->SetLevel(level);
    RefreshStats();
}

UnitSkillItemData& CalculateUnitData::GetSkill(int id) const { return userData->GetActiveSkill(id); }
UnitSkillItemData& CalculateUnitData::GetPassiveSkill(int id) const { return userData->GetPassiveSkill(id); }
static int LevelOf(const UnitSkillItemData& record, const SkillItemData& skill) {
    // Limits only the level that is returned; the saved record keeps its own.
    return std::clamp(record.level, 0, std::max(0, skill.levelMax));
}
int CalculateUnitData::GetSkillLevel(int id) const { return LevelOf(GetSkill(id), SkillsData().GetSkillData(id)); }
int CalculateUnitData::GetPassiveSkillLevel(int id) const {
    return LevelOf(GetPassiveSkill(id), PassiveSkillsData().GetSkillData(id));
}

bool CalculateUnitData::CanSkillActive(int id) const {
    // A hero's active skill must be both selected and unlocked, while a passive needs only the
    // unlock. Other units can use all their skills.
    return !GamePlayUtility::IsHero(unitType) ||
        (userData->IsSkillActiveSelected(id) && SkillsData().GetSkillData(id).IsUnlock(Level()));
}
bool CalculateUnitData::CanSkillPassive(int id) const {
    return !GamePlayUtility::IsHero(unitType) || PassiveSkillsData().GetSkillData(id).IsUnlock(Level());
}
