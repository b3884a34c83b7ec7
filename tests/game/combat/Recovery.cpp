// Recovery of units: stuns, slows and grabs end, and affect no other unit.
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/enemies/darirav/PounceSkill.hpp"
#include "tests/support/Duel.hpp"

TEST_CASE("A slow that is renewed keeps its strength, and leaves nothing behind") {
    Duel duel(UnitType::Hoblin);
    DynamicUnit& enemy = duel.Spawn();
    enemy.SetCanAI(false);
    for (DynamicUnit* victim : {&enemy, &duel.hero}) {
        StatType speed = victim == &enemy ? StatType::MoveFastSpeed : StatType::MoveSpeed;
        float usual = victim->GetStat(speed);
        // Each slow lasts 2 s and is renewed after 1 s, so two overlap. They must not multiply to
        // a quarter, and the end of the first must not lift the later ones: at 3 s the speed is
        // still half.
        for (int i = 0; i < 3; i++) {
            victim->DoSlowMoveSpeedEffect(0.5f, 2);
            duel.Run(1);
            CHECK(victim->GetStat(speed) == doctest::Approx(usual / 2));
        }
        // The last slow began 1 s before this, so it is over by now.
        duel.Run(2);
        CHECK(victim->GetStat(speed) == doctest::Approx(usual));
    }
}

TEST_CASE("The Imperator recovers from a stun by himself") {
    Duel duel(UnitType::Darirav_The_Vicious_Imperator);
    DynamicUnit& boss = duel.Spawn();
    // Without AI the boss chooses no action of his own, so the stun has to end by its own timer of
    // 1 s.
    boss.SetCanAI(false);
    boss.DoIdle(true);
    boss.SetEndurance(0);
    boss.DoStun(1, nullptr);
    CHECK(boss.IsAnimation(AnimationType::stun));
    duel.Run(1.2);
    CHECK_FALSE(boss.IsAnimation(AnimationType::stun));
}

TEST_CASE("Who bites a companion does not pin the player") {
    for (UnitType type : {UnitType::Crawler, UnitType::Darirav_Dread_Warg})
        for (bool isPlayer : {false, true}) {
            CAPTURE(NameOf(type));
            Duel duel(type);
            DynamicUnit& beast = duel.Spawn();
            DynamicUnit& companion = *UnitManager::Instance()->SpawnUnit(TeamType::Ally, UnitType::Leonard, {20, 0});
            ISkillActive* pounce = nullptr;
            for (ISkillActive& skill : beast.SkillsActive())
                if (!pounce && dynamic_cast<PounceSkill*>(&skill)) pounce = &skill;
            // Stops the test before a missing skill would be dereferenced.
            REQUIRE(pounce);
            beast.SetCanAI(false);
            beast.PlaySkill(*pounce, {});
            duel.Tick();
            // The hit is reported by hand, so it does not matter that the companion stands at x =
            // 20. The tick before it lets the skill begin.
            pounce->OnHitBox(isPlayer ? duel.hero : companion);
            CHECK(duel.hero.isHolding == isPlayer);
        }
}
