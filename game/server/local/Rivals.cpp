/*
 * Builds the rivals one by one from seeded random numbers and computes their season results by
 * formula. Each rival's strength follows from its position in the list; its profile, heroes,
 * skills and gear are then drawn from the ranges in ServerRules around that strength. All and Find
 * first complete the list through MakeNext, which can also be called earlier to spread the work.
 * Season results draw nothing from the game's generator: FormIn derives them from the player id
 * and the season. The order of the draws is part of the outcome, so adding or moving one changes
 * the rivals.
 */
#include "game/server/local/Rivals.hpp"

#include <random>

#include "engine/core/Content.hpp"
#include "engine/core/Random.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/LanguageTable.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/units/UnitData.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/server/local/ServerRules.hpp"

// The list must not be empty, as no index is valid then and at() throws.
template <class T> static const T& DrawOne(const std::vector<T>& all) { return all.at(size_t(Random::Below(int(all.size())))); }
// Each call draws anew, so one rival can have good gear and weaker skills. The clamp keeps the
// result usable for RivalRange::At: .98 + .04 becomes 1, and a negative base would give std::pow
// no real result for most curves.
static float VaryStrength(float strength) { return std::clamp(strength + Random::Between(-.05f, .05f), 0.f, 1.f); }

static void GiveRivalSkills(UnitUserData& hero, const UnitData& table, float strength) {
    // Reads hero.level, so the hero's level must be set before. A locked skill gets level 0, and
    // other levels stop at the skill's maximum.
    auto levelOf = [&](const SkillItemData& skill) {
        int level = ServerRules::Instance().rivalSkillLevel.At(VaryStrength(strength));
        return skill.IsUnlock(hero.level) ? std::min(level, skill.levelMax) : 0;
    };
    for (const auto& skill : table.skillsData.skills) hero.GetActiveSkill(skill->id).level = levelOf(*skill);
    for (const auto& skill : table.passiveSkillsData.skills) hero.GetPassiveSkill(skill->id).level = levelOf(*skill);
    // A locked skill leaves -1 in its place, so the skills after it keep their positions.
    for (int id : DataUtility::GetHeroSkillActiveDefault(hero.unitType))
        hero.skillSelects.push_back(hero.IsSkillActiveUnlocked(id) ? id : -1);
}

static void GiveRivalGear(UnitUserData& hero, float strength) {
    const ServerRules& rules = ServerRules::Instance();
    for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>()) {
        auto grade = GradeType(rules.rivalGrade.At(VaryStrength(strength)));
        BaseEquipments kinds = BaseData::Instance().AccessoryData().GetEquipmentGrade(grade, slot);
        std::erase_if(kinds, [&](const auto& kind) { return !DataUtility::CanEquip(kind->weaponType, hero.unitType); });
        // The slot stays empty if no piece of the drawn grade suits this hero.
        if (kinds.empty()) continue;
        // The hero gets an object of its own, so the level and stars below are not set on the
        // table's entry.
        AccessoryItem& piece = *hero.equipments.emplace_back(std::make_shared<AccessoryItem>(*DrawOne(kinds)));
        piece.heroEquipment = hero.unitType;
        piece.SetLevel(rules.rivalEnhanceLevel.At(VaryStrength(strength)));
        piece.mainStats.promote = rules.rivalStars.At(VaryStrength(strength));
    }
}

static BaseUserServerData::Hero MakeRivalHero(UnitType type, float strength) {
    auto hero = std::make_shared<UnitUserData>(type);
    const UnitData& table = *hero->GetLocalData();
    hero->level = std::min(ServerRules::Instance().rivalHeroLevel.At(VaryStrength(strength)), table.GetMaxLevel());
    hero->isUnlocked = true;
    GiveRivalSkills(*hero, table, strength);
    GiveRivalGear(*hero, strength);
    return hero;
}

static Rival MakeRival(int number, const std::vector<UnitType>& heroTypes) {
    const ServerRules& rules = ServerRules::Instance();
    const LanguageTable& table = BaseData::Instance().LanguageData();
    Rival rival;
    // Spreads the rivals evenly from 0 to 1: of 101 rivals, number 0 gets 0, number 50 gets .5 and
    // number 100 gets 1. Fewer than two rivals would leave a divisor of 0 or less.
    rival.strength = float(number) / float(rules.rivals - 1);
    BaseUserServerData& profile = rival.profile;
    // Ids start at 1 and follow the list, which is what lets Find turn an id into an index.
    profile.playerId = number + 1;
    profile.name = DrawOne(table.listRandomName);
    // Three names in four get a number from 0 to 99 appended.
    if (Random::Below(4) > 0) profile.name += std::to_string(Random::Below(100));
    profile.countryCode = DrawOne(table.listCountryCode);
    profile.iconIndex = DrawOne(table.avatar).index;
    profile.level = rules.rivalAccountLevel.At(VaryStrength(rival.strength));
    std::vector<UnitType> types = DataUtility::Shuffle(heroTypes);
    for (size_t i = 0; i < rival.heroes.size(); i++) rival.heroes[i] = MakeRivalHero(types.at(i), rival.strength);
    UnitUserData::Pair(rival.heroes[0], rival.heroes[1]);
    for (const auto& hero : rival.heroes)
        profile.power += CalculateUnitData(*hero->GetLocalData(), hero, hero->equipments).GetPower();
    return rival;
}

// Grows only until rules.rivals exist. All returns after that point, so references and pointers
// into the list that come from All or Find stay valid.
static std::vector<Rival> madeRivals;

bool Rival::MakeNext() {
    const ServerRules& rules = ServerRules::Instance();
    static const std::vector<UnitType> heroTypes = [&] {
        std::vector<UnitType> types = rules.rivalHeroes;
        // Heroes without a template cannot appear in the arena.
        std::erase_if(types, [](UnitType type) { return Content::Find(UnitManager::GetPath(type) + ".txt").empty(); });
        return types;
    }();
    if (int(madeRivals.size()) >= rules.rivals) return false;
    // Rivals are made with the game's random generator, from a fixed seed. The scope restores the generator afterwards, so
    // that the game does not continue from this seed.
    static uint64_t seed = uint64_t(rules.rivalSeed);
    Random::Scope ofRivals(seed);
    madeRivals.push_back(MakeRival(int(madeRivals.size()), heroTypes));
    return true;
}

const std::vector<Rival>& Rival::All() {
    while (MakeNext()) {}
    return madeRivals;
}

const Rival* Rival::Find(int64_t playerId) {
    // Id 1 is element 0. Ids from 1 to the number of rivals belong to rivals, and others give
    // null.
    return playerId >= 1 && playerId <= int64_t(All().size()) ? &All()[size_t(playerId - 1)] : nullptr;
}

// ---- seasons

float Rival::FormIn(int season) const {
    // The same id and season give the same form each time, on every platform, since the standard
    // fixes this generator's sequence.
    std::minstd_rand random(unsigned(profile.playerId * 7919 + int64_t(season) * 104729));
    random.discard(2);
    // The remainder runs from 0 to 2000, so luck runs from -1 to 1 in steps of .001.
    float luck = float(random() % 2001) / 1000 - 1;
    // Values below 0 are mirrored: strength .1 with luck -.8 and rivalForm .5 gives -.3, thus .3.
    // The upper limit varies with luck from .995 to 1.005, so the strongest rivals do not all tie
    // at 1.
    return std::min(std::abs(strength + luck * ServerRules::Instance().rivalForm), 1 + luck / 200);
}

SeasonResult Rival::ArenaResult(int season) const {
    float form = FormIn(season);
    SeasonResult result;
    result.score = ServerRules::Instance().rivalElo.At(form);
    // Form 0 gives 10 battles and 3 wins, form 1 gives 200 battles and 180 wins.
    result.battles = 10 + int(form * 190);
    result.wins = int(float(result.battles) * std::lerp(.3f, .9f, form));
    result.streak = int(profile.playerId % 4);
    return result;
}

SeasonResult Rival::SurvivalResult(int season) const {
    SeasonResult result;
    // Both values come from the same form, because FormIn repeats itself, so a high wave goes with
    // a high score.
    result.wave = ServerRules::Instance().rivalWave.At(FormIn(season));
    result.score = ServerRules::Instance().rivalSurvivalScore.At(FormIn(season));
    return result;
}
