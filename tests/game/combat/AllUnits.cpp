/*
 * Takes the hero and enemy templates found in the content through two lives of entrance, attack,
 * knock, skills and death, and compares the state at the second entrance with the first. What a
 * unit leaves behind in shared data shows as a difference between the lives, or as a unit still
 * counted at the end.
 */
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Fight.hpp"

static std::string StateOf(const DynamicUnit& unit) {
    std::string state = fmt::format("{} {} {} {} {} {}:", unit.isDead, unit.canTakeDamage, unit.readyToAttack, unit.isKnocking,
                                    unit.effects.Count(), NameOf(unit.AnimationTypeCurrent()));
    for (StatType type : ValuesOf<StatType>())
        if (type > StatType::None && type < StatType::Last && type != StatType::DetectRange && type != StatType::Range &&
            type != StatType::MoveFastSpeed)  // leaves out stats that are slightly random
            state += fmt::format(" {:g}", unit.GetStat(type));
    return state;
}

// Covers all units in the content. None may depend on anything but its template, or keep any state after its death.
TEST_CASE("every unit can fight, die and live again") {
    std::vector<std::string> paths = Content::List("Hero/", ".txt"), enemies = Content::List("Enemy/", ".txt");
    paths.insert(paths.end(), enemies.begin(), enemies.end());
    for (const std::string& path : paths) {
        INFO(path);
        Fight fight(path);
        UnitType type = fight.Attacker().unitType;
        // The fight's own attacker serves to tell the type. It is switched off so that the victim
        // alone is counted at the end of a life.
        fight.Attacker().SetActive(false);
        std::string before;
        for (int life = 0; life < 2; life++) {
            Random::Seed(1);  // the same seed for both lives, since the unit's entrance is random
            DynamicUnit& unit = fight.field.Spawn(type, TeamType::Enemy, {0, 0});
            if (life == 0) before = StateOf(unit);
            CHECK(StateOf(unit) == before);
            unit.target = fight.Victim();
            unit.Attack();
            World::Run(0.5);
            unit.DoKnockByType(fight.Victim(), KnockoutType::KnockUp_Normal);
            World::Run(1);
            for (ISkillActive& skill : unit.SkillsActive()) {
                unit.PlaySkill(skill, fight.Victim().Position());
                World::Run(0.3);
            }
            Ref<DynamicUnit> gone = unit;
            // The skills may have left the unit protected, so both guards are lifted before it is
            // killed.
            unit.SetCanTakeDamage(true);
            unit.SetImmortal(false);
            unit.DoDead({});
            World::Run(8);
            // A death may last longer than these 8 seconds. The unit is then switched off by hand,
            // and must be gone 0.1 seconds later.
            if (gone) gone->SetActive(false);
            World::Run(0.1);
            CHECK(!gone);
            CHECK(UnitManager::Instance()->units.Count() == 1);
        }
    }
}
