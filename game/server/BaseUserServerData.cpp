/*
 * Holds the logic of a player's profile: packing heroes for the server, unpacking and checking
 * received ones, and correcting other values. SetUnitData encodes heroes into payloads. In the
 * other direction HeroPrimary and HeroSecondary decode a payload on first use and keep the hero
 * only if IsPossibleHero accepts it. GetUnits builds on both and fills gaps from this device's
 * save. CheckReply does not look at the heroes, so their checks run when a hero is first asked
 * for.
 */
#include "game/server/BaseUserServerData.hpp"

#include <set>

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/units/UnitData.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/server/GameClient.hpp"
#include "game/server/PlayerName.hpp"

// ---- checks of received heroes, whose data may contain anything

static const SkillItemData* FindSkillRow(const SkillData& table, int id) {
    auto row = std::ranges::find(table.skills, id, &SkillItemData::id);
    return row == table.skills.end() ? nullptr : row->get();
}

// The size limit comes first, so an overlong list is refused without searching the table for each
// entry. With a levelMax of 5, level 5 passes, while 6 and -1 are refused.
static bool ArePossibleSkills(const std::vector<std::shared_ptr<UnitSkillItemData>>& skills, const SkillData& table) {
    return skills.size() <= 64 && std::ranges::all_of(skills, [&](const auto& skill) {
               const SkillItemData* row = FindSkillRow(table, skill->id);
               // A skill at level 0 may be unknown to the table: GetActiveSkill and GetPassiveSkill add one for any id.
               return skill->level == 0 || (row && skill->level > 0 && skill->level <= row->levelMax);
           });
}

static bool IsPossibleGear(const AccessoryItems& pieces) {
    std::set<EquipmentType> slots;
    // insert reports false for a slot that is already in the set, so a second piece of the same
    // EquipmentType refuses the whole hero.
    return std::ranges::all_of(pieces, [&](const auto& piece) {
        return slots.insert(piece->EquipmentType()).second && piece->subStats.size() <= 16 && piece->runes.size() <= 16;
    });
}

static bool IsPossibleHero(const UnitUserData& hero) {
    // The table stays null for a type that is no hero or has no local data. The next line must
    // therefore return before anything below uses the table.
    const UnitData* table = GamePlayUtility::IsHero(hero.unitType) ? hero.GetLocalData() : nullptr;
    if (!table || hero.level < 0 || hero.level > table->GetMaxLevel()) return false;
    // A selected id must be in the table of active skills, or be -1, which needs no row. The size
    // is cast to int so that it compares with the configured maximum as a signed number.
    bool areSlotsKnown = int(hero.skillSelects.size()) <= ConfigConstants::Instance().MaxSkillActiveSelected &&
        std::ranges::all_of(hero.skillSelects, [&](int id) { return id == -1 || FindSkillRow(table->skillsData, id); });
    return areSlotsKnown && ArePossibleSkills(hero.skills, table->skillsData) &&
        ArePossibleSkills(hero.passiveSkills, table->passiveSkillsData) && IsPossibleGear(hero.equipments);
}

static const BaseUserServerData::Hero& DecodeHeroOnce(BaseUserServerData::Hero& cached, const ByteArray* payload) {
    // A decoded hero is reused, so callers share one object and changes to it persist. A missing
    // or refused payload leaves the cache null, and a refused one is decoded again at the next
    // call.
    if (cached || !payload) return cached;
    auto hero = DataUtility::ByteArrayToObject<UnitUserData>(payload->bytes);
    if (hero && IsPossibleHero(*hero)) cached = hero;
    return cached;
}

const BaseUserServerData::Hero& BaseUserServerData::HeroPrimary() const {
    return DecodeHeroOnce(heroPrimary, heroPrimaryData.get());
}
const BaseUserServerData::Hero& BaseUserServerData::HeroSecondary() const {
    return DecodeHeroOnce(heroSecondary, heroSecondaryData.get());
}

void BaseUserServerData::SetUnitData(const UnitUserData* unitPrimary, const UnitUserData* unitSecondary) {
    auto encode = [](const UnitUserData& hero) { return std::make_shared<ByteArray>(DataUtility::ObjectToByteArray(hero)); };
    if (unitPrimary) heroPrimaryData = encode(*unitPrimary);
    if (unitSecondary) heroSecondaryData = encode(*unitSecondary);
}

std::vector<BaseUserServerData::Hero> BaseUserServerData::GetUnits() const {
    std::vector<Hero> units;
    auto add = [&](const Hero& hero) {
        if (hero) units.push_back(hero);
    };
    add(HeroPrimary());
    add(HeroSecondary());
    // Only two received heroes are paired here, since the heroes from the save are added later.
    if (units.size() == 2) UnitUserData::Pair(units[0], units[1]);
    auto addOwn = [&](const Hero& hero) {
        // Only heroes from the save need this step, as a received hero brings its gear in
        // `equipments`.
        if (hero) hero->RefreshEquipments();
        add(hero);
    };
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    // The order of these two lines matters. With no received hero, the first adds the save's
    // primary hero, which raises the size to 1, so the second adds the secondary one. With one
    // received hero, only the second line applies.
    if (units.empty()) addOwn(campaign.UnitPrimary());
    if (units.size() == 1) addOwn(campaign.UnitSecondary());
    return units;
}

// ---- name, level and other information

bool BaseUserServerData::HasSameInfo(const BaseUserServerData& other) const {
    return name == other.name && countryCode == other.countryCode && iconIndex == other.iconIndex && level == other.level &&
        power == other.power;
}

void BaseUserServerData::CopyInfo(const BaseUserServerData& from) {
    name = from.name;
    countryCode = from.countryCode;
    iconIndex = from.iconIndex;
    level = from.level;
    power = from.power;
}

bool BaseUserServerData::CheckReply() {
    // Only the token that this client sends itself is kept, so a profile of another player ends up
    // with an empty one.
    if (!GameClient::Instance().IsOwnToken(authToken)) authToken.clear();
    // Corrects impossible values, since returning false for one player would make a whole ranking unreadable.
    name = PlayerName::Tidy(name);
    // A level of -5 becomes 0, and one of 2,000,000 becomes 1,000,000.
    level = std::clamp(level, 0, 1'000'000);
    power = std::clamp(power, 0, 1'000'000'000);
    return true;
}
