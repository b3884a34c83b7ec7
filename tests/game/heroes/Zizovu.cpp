/*
 * Plays Zizovu in simulated fights and checks the damage, knocks, pushes, moves and bonuses that
 * come out. Strokes and skills are compared with a table of scripts and expected records. The
 * later tests set up a bench or a battlefield with chosen values, act on it and let time pass with
 * World::Run before they measure. In the health checks a plain strike costs 10, and what exceeds
 * that comes from the passive under test. Stacks, waits and marks carry over from one strike to
 * the next, so the order of the steps inside a test matters.
 */
#include "engine/physics/BoxCollider.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "tests/support/Fight.hpp"
#include "tests/support/HeroBench.hpp"

TEST_CASE("Zizovu's strokes and skills") {
    // A row pairs a script, with steps split by semicolons, with the record it must produce. A
    // leading setting feeds the skill: stun_time=2 comes back as the 2 in "FreezeEffect 2" and
    // "StunEffect 2". A push is written as x and y, so "141.4 -141.4" is a push of length 200,
    // forward and down at 45 degrees.
    Fight::Check(
        "Hero/0003_Zizovu",
        {
            {"play attack; hit 0", "knock KnockBack_Normal 1, 95 Physic ComboNormal may crit, knock Hit"},
            {"play attack_2; hit 0", "knock KnockBack_Normal 1, 47.5 Physic ComboNormal may crit, knock Hit"},
            {"play attack_3; hit 0", "knock KnockBack_Normal 1, 85 Physic ComboNormal may crit, knock Hit"},
            {"play attack_3; hit 1", "knock KnockBack_Normal 1, 85 Physic ComboNormal may crit, knock KnockUp_Normal 56"},
            {"play attack_2; event move_combo", "push 3 0"},
            {"air; play air_attack; hit 0", "95 Physic ComboAir may crit, knock KnockUp_Normal 30"},
            {"air; play air_attack_2; hit 0", "47.5 Physic ComboAir may crit, knock KnockUp_Normal 30"},
            {"air; play air_attack_3; hit 0; hit 1",
             "knock KnockUp_Normal 30, 170 Physic ComboAir may crit, knock KnockDown 10, pushed 141.4 -141.4"},
            {"play dash_attack; hit 0", "120 Physic ComboNormal may crit, knock KnockBack_Normal 30"},
            {"play attack_charge; hit 0; hit 3",
             "65 Physic ComboNormal may crit, knock Hit, 65 Physic ComboNormal may crit, knock Hit, pushed -36 0"},
            {"air; play air_attack_charge; hit 0; hit 1",
             "100 Physic ComboNormal may crit, knock KnockDown 10, 100 Physic ComboNormal may crit, knock KnockUp_Normal 45"},
            {"skill 0; hit 2; hit 3; hit 4; event slide_back",
             "25 Magic Skill_1, knock KnockBack_Normal 34, pushed -42 0, 25 Magic Skill_1, knock Knock_Curve_Normal 22 48, move "
             "-1.4 0 at 11"},
            {"stun_time=2; skill 1; hit 0; hit 1", "50 Magic Skill_1, knock Hit, 50 Magic Skill_1, effect FreezeEffect 2"},
            {"skill 2; event bounce; hit 2", "move 0 1 at 1.43, 20 Magic Skill_1, knock KnockDown 10, pushed 0 -160"},
            {"skill 3; hit 0; hit 2",
             "20 Magic Skill_3, knock Hit, effect ZizovuImpact 2, 200 Magic Skill_3, knock KnockUp_Normal 62, effect "
             "ZizovuImpact 2"},
            {"skill 4; hit 2; hit 0; hit 1",
             "knock Hit, effect ZizovuHook 2, pushed -46 0, 12.5 Magic Skill_1, knock Hit, effect ZizovuImpact 2, pushed -12 0, "
             "200 Magic Skill_1, knock Knock_Curve_Normal 28 48, effect ZizovuBurst 2"},
            {"stun_time=2; skill 5; event move; hit 0; hit 1",
             "move 4 0 at 30, 100 Magic Skill_1, effect StunEffect 2, 200 Physic Skill_1, knock Hit"},
            {"skill 6; hit 0; hit 2", "5.56 Magic Skill_1, knock Hit, 5.56 Magic Skill_1, pushed -22 0"},
            {"skill 7; hit 0; hit 1; event skill_7; hit 3",
             "knock Hit, pushed -48 0, 16.67 Magic Skill_1, knock Hit, effect ZizovuFirstBlood 2, 66.67 Magic Skill_1, knock "
             "Knock_Curve_Normal 24 56"},
        });
}

TEST_CASE("Zizovu appears at an enemy ahead within range, and dashes otherwise") {
    // The first pair is spelled out because it gives the list its element type; the braces after
    // it then convert to that type. An enemy at 6 is in range, so she ends on it. One at 9 is too
    // far and one at -3 is behind her, so both lead to the plain dash of 4.
    for (auto [enemy, end] : {std::pair(6.f, 6.f), {9.f, 4.f}, {-3.f, 4.f}}) {
        HeroBench bench(UnitType::Zizovu, -1, {{"stun_time", 1}});
        bench.foe.SetPosition({enemy, 0.05f});
        bench.hero.PlaySkill(*bench.hero.GetSkillActiveID(5), {});
        World::Run(0.5);
        // The tolerance of doctest is relative, epsilon * (1 + value): about 0.25 around 4 and
        // 0.35 around 6, so the two outcomes cannot be confused.
        CHECK(bench.hero.Position().x == doctest::Approx(end).epsilon(0.05));
    }
}

TEST_CASE("Zizovu touches the zones on her way to an enemy, and stops at a closed gate") {
    HeroBench bench(UnitType::Zizovu, -1, {{"stun_time", 1}});
    auto place = [](float x, int layer) -> BoxCollider& {
        SceneObject& object = SceneObject::Make("Box");
        object.layer = layer;
        object.SetPosition({x, 5});
        auto& box = object.Add<BoxCollider>();
        box.size = {1, 10};
        return box;
    };
    struct Witness : Living {
        bool isTouched = false;
        void HandleOnEnter(Collider&) { isTouched = true; }
    } witness;
    // The zone lies at 2, between her start and the enemy, so an appearance that skipped the way
    // would leave the witness untouched.
    BoxCollider& zone = place(2, LayerConstants::TriggerMap);
    zone.isTrigger = true;
    zone.OnTriggerEnter += {witness, &Witness::HandleOnEnter};
    // The gate at 5 stands in front of the enemy at 6.5. The enemy's distance alone would let her
    // appear beside it, so ending near 4 shows that the gate held her.
    place(5, LayerConstants::Obstacle);
    bench.foe.SetPosition({6.5f, 0.05f});
    bench.hero.PlaySkill(*bench.hero.GetSkillActiveID(5), {});
    // Goes tick by tick until she has just set off, so that the pause below falls in the middle of
    // the move. The bound of 30 ticks ends the loop if she never moves.
    for (int tick = 0; tick < 30 && bench.hero.Position().x < 0.1f; tick++) World::Run(Clock::tickLength);
    Clock::scale = 0;  // physics stops in a pause, and so must Zizovu
    World::Run(0.5);
    // Without this the last run would stay paused and she could not finish the move. Had she moved
    // on during the pause, she could have passed zone and gate unnoticed, which the two checks at
    // the end would show.
    Clock::scale = 1;
    World::Run(0.5);
    CHECK(bench.hero.Position().x == doctest::Approx(4).epsilon(0.05));
    CHECK(witness.isTouched);
}

TEST_CASE("Zizovu gains one stack of speed for each swing that lands") {
    HeroBench bench(UnitType::Zizovu, 4, {{"stack", 2}, {"time", 1}, {"attack_animation_speed", 0.25f}});
    // Both strikes belong to one OnBeginSingleAttack, so together they add one stack: the first
    // swing gives 0.25, not 0.5.
    auto swing = [&] {
        bench.hero.OnBeginSingleAttack(bench.hero, nullptr);
        bench.Strike();
        bench.Strike(AttackType::ComboNormal, 0.7);
        return bench.hero.AttackAnimationSpeedPercent();
    };
    // The third swing stays at 0.5 because stack = 2 caps the bonus at 2 * 0.25. Exact comparison
    // works, as a float holds these values without rounding.
    for (float speed : {0.25f, 0.5f, 0.5f}) CHECK(swing() == speed);
    bench.hero.RefreshStat();  // a refresh of the stats must not prolong the bonus
    bench.hero.OnResetUnitData();
    // The stacks outlive the refresh and the reset: starting again from nothing would give 0.25
    // here.
    CHECK(swing() == 0.5f);
    bench.hero.SetStatus(StatusType::Silent, true);
    CHECK(swing() == 0);
}

TEST_CASE("Zizovu hits harder below half health") {
    HeroBench bench(UnitType::Zizovu, 5);
    // Exactly half is not yet below half, so the first strike still costs 10. It brings the foe
    // under the line, and the second costs 20. Burn gets no bonus even there.
    bench.foe.SetHealth(bench.foe.MaxHealth() / 2);
    CHECK(bench.Strike() == 10);
    CHECK(bench.Strike() == 20);
    CHECK(bench.Strike(AttackType::Burn) == 10);
}

TEST_CASE("Zizovu's shards grow with time and hits, and a skill fires them") {
    HeroBench::Values values = {{"time", 5}, {"stack", 2}, {"cooldown_reduction", 2}};
    HeroBench bench(UnitType::Zizovu, 6, values);
    CHECK(bench.Strike(AttackType::Skill_1, 1) == 10);
    World::Run(20);
    // In 20 seconds a wait of 5 could yield four shards, but stack = 2 keeps two, each worth 100.
    CHECK(bench.Strike(AttackType::Skill_1, 1) == 10 + 2 * 100);
    World::Run(0.1);
    bench.Strike();
    // Each stroke takes cooldown_reduction = 2 off the wait of 5, so two leave one second, which
    // must come from the time that passes around them.
    bench.Strike();  // these two strokes end the cooldown, so a shard appears
    CHECK(bench.Strike(AttackType::Skill_1, 1) == 10 + 100);

    // Zizovu is switched out a second before the next shard, and returns much later.
    World::Run(3);
    BattleEventManager::OnPlayerChangeHero(bench.foe);
    bench.hero.SetActive(false);
    World::Run(10);
    BaseHero& returned = bench.SpawnHero(UnitType::Zizovu, 6, values);
    BattleEventManager::OnPlayerChangeHero(returned);
    // About 4 seconds of the wait had passed before the switch, and 1.2 more complete the 5. Had
    // the wait begun anew there would be no shard; had the 10 seconds away counted, there would be
    // two.
    World::Run(1.2);
    bench.foe.TakeDamage({10, DamageType::Physic, AttackType::Skill_1, returned});
    // Counting starts after the direct hit of 10 has landed, so this is the shard alone.
    CHECK(bench.LossWithin(1) == 100);
}

TEST_CASE("A rival Zizovu keeps her shards while nobody relieves her, and her wait while she is away") {
    Battlefield field;
    for (auto [key, value] : {std::pair("time", 2.f), {"stack", 3.f}, {"damage_percent", 1.f}})
        field.SetValue(UnitType::Zizovu, key, value);
    // Unlocks passive 6, the one that the bench above was given by number, and puts the others out
    // of reach at level 99, so that they cannot add damage.
    for (auto& row : field.NumbersOf(UnitType::Zizovu).passiveSkillsData.skills) row->levelUnlock = row->id == 6 ? 0 : 99;
    DynamicUnit& player = field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f});
    auto fight = [&](double seconds) {
        Ref<DynamicUnit> rival = field.Spawn(UnitType::Zizovu, TeamType::Enemy, {3, 0.1f});
        for (double end = Clock::now + seconds; Clock::now < end;) {
            // Announces the same rival again at every step. She relieves nobody, so this must
            // neither take her shards nor restart her wait.
            BattleEventManager::OnAIChangeHero(*rival);
            World::Run(0.1);
        }
        float before = player.Health();
        player.TakeDamage({10, DamageType::Physic, AttackType::Skill_1, rival});
        World::Run(1);
        BattleEventManager::OnAIChangeHero(*rival);
        rival->SetActive(false);
        return before - player.Health();
    };
    // Shards come at 2 and 4 seconds and the third is due at 6, so 5.5 seconds give two, below the
    // cap of 3.
    CHECK(fight(5.5) == 10 + 2 * 100);
    CHECK(fight(1.5) == 10 + 100);  // one shard: it needs 2 seconds, 1 of which passed in the first fight
}

TEST_CASE("Zizovu's mark explodes once, for at most its stacks") {
    HeroBench bench(UnitType::Zizovu, 7, {{"time", 1}, {"stack", 3}});
    for (int hit = 0; hit < 5; hit++) bench.Strike();
    bench.hero.SetDamage(500);  // the mark's damage was fixed at the first hit
    // Five hits count as three stacks of 100. The window of 3 seconds is longer than the mark's
    // time of 1, so a second explosion would show up in the sum.
    CHECK(bench.LossWithin(3) == 300);
    // A Bonus hit leaves no mark. The next hit, with Skill_1, sets a fresh one at the new damage:
    // 10 + 1 * 500.
    CHECK(bench.Strike(AttackType::Bonus, 2) == 10);
    CHECK(bench.Strike(AttackType::Skill_1, 2) == 510);
}
