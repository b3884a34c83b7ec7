/*
 * Lets a victim step in and out of a burning trap and checks when the effect takes hold, when it
 * goes and when the trap itself ends.
 */
#include "game/battle/triggers/BurnTrap.hpp"
#include "tests/support/Battlefield.hpp"

TEST_CASE("Burning ground catches who stays, and frees who leaves") {
    Battlefield field({{"Enemy/0500_Dummy.txt", "0500_Dummy + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Any"}});
    DynamicUnit& owner = field.Spawn(UnitType::Dummy, TeamType::Enemy, {0, 0});
    DynamicUnit& victim = field.Spawn(UnitType::Dummy, TeamType::Ally, {8, 0});
    BurnTrap& trap = Templates::Spawn(*Templates::Load<BurnTrap>("Effect/BurnTrap"));
    trap.Init(owner, 6, 50);
    Ref<BurnTrap> kept = trap;
    // Tells whether the victim was caught by the end of the stay, and checks after each visit that
    // leaving has freed him.
    auto visit = [&](double seconds) {
        victim.SetPosition({0.5f, 0});
        World::Run(seconds);
        bool isCaught = victim.HasEffect(EffectType::BurnTrapEffect);
        victim.SetPosition({8, 0});
        World::Run(0.1);
        CHECK_FALSE(victim.HasEffect(EffectType::BurnTrapEffect));
        return isCaught;
    };
    CHECK_FALSE(visit(0.8));
    CHECK_FALSE(visit(0.8));  // two short stays do not add up to a long one
    CHECK(visit(1.2));
    CHECK_FALSE(owner.HasEffect(EffectType::BurnTrapEffect));
    // The visits took 0.9 + 0.9 + 1.3 = 3.1 seconds, so this passes the 6 given to Init.
    World::Run(3.5);
    CHECK_FALSE(visit(1.2));  // the fire has burnt down
    World::Run(1);
    CHECK_FALSE(kept);
}
