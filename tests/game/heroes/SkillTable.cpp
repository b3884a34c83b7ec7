// Range and damage of all hero skills, with their real animations and values. REPORT=1 measures more distances and prints a
// table.
#include <fmt/core.h>

#include "game/combat/skills/ISkillActive.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/units/UnitTable.hpp"
#include "tests/support/Battlefield.hpp"

namespace {
const bool isReport = std::getenv("REPORT");
constexpr UnitType light = UnitType::Goblin, heavy = UnitType::Darirav_Knight;  // a goblin can be pushed back, a knight cannot

// A hero with damage 100 and his real skills, but without passive skills.
class Caster {
public:
    explicit Caster(UnitType type) {
        UnitData& numbers = field.NumbersOf(type);
        numbers.skillsData = BaseData::Instance().UnitData(type)->unitData.skillsData;
        for (auto& row : numbers.passiveSkillsData.skills) row->levelUnlock = 99;
        hero = field.Spawn(type, TeamType::Ally, {0, 0.1f});
        hero->SetBaseStat(StatType::AttackSpeed, 3);
        hero->SetAttackSpeed(3);
        World::Run(1);
    }
    ISkillActive& Skill(int id) { return *hero->GetSkillActiveID(id); }

    // Returns the damage to each enemy. If airTime is above 0, the hero jumps, and uses the skill that many seconds later.
    std::vector<float> Hit(int id, int charge, UnitType kind, const std::vector<float>& distances, float airTime = 0) {
        Refs<DynamicUnit> foes;
        for (float distance : distances) foes.Add(field.Spawn(kind, TeamType::Enemy, {distance, 0.05f}));
        for (DynamicUnit& foe : foes)
            while (!foe.canTakeDamage || foe.IsAnimTag(AnimationTagType::appear)) World::Run(0.1);
        Place(*hero, 0);
        size_t place = 0;
        for (DynamicUnit& foe : foes) {
            Place(foe, distances[place++]);
            if (kind == heavy) foe.SetIsImmune(true, 99);
        }
        World::Run(0.05);
        if (airTime > 0) {
            hero->DoJump();
            World::Run(airTime);
        }
        Skill(id).SetCurrentStack(Skill(id).coolDownMaxStack - charge);
        hero->PlaySkill(Skill(id), {});
        World::Run(0.5);
        for (double end = Clock::now + 5; Clock::now < end && !(hero->CanSkill() && hero->isGrounded);) World::Run(0.1);
        World::Run(0.7);  // until the last bullets have landed
        std::vector<float> losses;
        for (DynamicUnit& foe : foes) {
            losses.push_back(foe.MaxHealth() - foe.Health());
            foe.SetActive(false);
        }
        return losses;
    }

private:
    static void Place(DynamicUnit& unit, float x) {
        unit.SetCanAI(false);
        unit.CancelAllSkill();
        unit.StopMoveAll();
        unit.SetVelocity({});
        unit.SetPosition({x, 0});
        unit.SetFlipCharacter(unit.teamType == TeamType::Enemy);
        unit.DoIdle(true);
    }
    Battlefield field;
    Ref<DynamicUnit> hero;
};

struct Row {
    int unlock = 0, casts = 0, hits = 0;
    float one = 0, five = 0;  // damage per second of cooldown against one and five enemies
    std::string misses;       // cases in which the skill misses an enemy at sword distance
};

Row Measure(Caster& caster, int id) {
    const ISkillActive& skill = caster.Skill(id);
    Row row{.unlock = skill.skillItemData->levelUnlock};
    std::vector<float> places{1, 2}, airTimes{0, 0.35f};
    if (isReport) places = {0.5f, 1, 1.5f, 2, 2.5f, 3}, airTimes = {0, 0.15f, 0.35f};
    bool isShot = skill.unit->unitType == UnitType::Davadezu && id < 3;
    if (isShot) airTimes = {0};  // in the air, shots pass over whoever stands on the ground
    int counted = 0;
    for (int charge = 0; charge < skill.coolDownMaxStack; charge++)
        for (UnitType kind : {light, heavy}) {
            for (float airTime : airTimes)
                for (float place : places) {
                    float loss = caster.Hit(id, charge, kind, {place}, airTime)[0];
                    bool isNear = place >= 1 && place <= 2;
                    row.casts++;
                    if (loss > 0) row.hits++;
                    else if (isNear) row.misses += fmt::format("{} at {} m, {} s after a jump; ", NameOf(kind), place, airTime);
                    if (airTime > 0 || !isNear) continue;
                    row.one += loss;
                    counted++;
                }
            for (float loss : caster.Hit(id, charge, kind, {0.9f, 1.2f, 1.6f, 2, 2.4f})) row.five += loss;
        }
    row.one /= skill.cooldownInit * float(counted);
    row.five /= skill.cooldownInit * float(2 * skill.coolDownMaxStack);
    return row;
}
}  // namespace

TEST_CASE("Hero skills hit what stands before the hero, as far as their rows say, and later ones are worth their place") {
    using enum UnitType;
    for (UnitType type : {Zedivi, Davadezu, Leonard, Zizovu, Aasmund}) {
        Caster caster(type);
        std::vector<Row> rows;
        for (int id = 0; id < 8; id++) {
            INFO(NameOf(type) << " skill " << id);
            Row& row = rows.emplace_back(Measure(caster, id));
            CHECK(row.misses == "");
            float range = caster.Skill(id).range;  // the distance from which the AI uses the skill
            for (UnitType kind : {light, heavy}) CHECK(caster.Hit(id, 0, kind, {range})[0] > 0);
            if (isReport)
                fmt::print("{:9}{}  hits {:3}/{:3}  damage/s to one {:3.0f}, to five {:3.0f}  range {}\n", NameOf(type), id,
                           row.hits, row.casts, row.one, row.five, range);
        }
        for (size_t id = 0; id < rows.size(); id++)
            for (const Row& earlier : rows) {
                INFO(NameOf(type) << " skill " << id);
                if (earlier.unlock < rows[id].unlock) CHECK((rows[id].one >= earlier.one || rows[id].five >= earlier.five));
            }
    }
}
