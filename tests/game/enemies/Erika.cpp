/*
 * Tests a boss who flies, blinks and rains thorns. Most cases use ErikaFight, which switches her
 * AI off so that skills start by script alone, and count phrases in the outcome, since one skill
 * launches many like shots over time. The two cases about climbing need other set-ups: a Duel for
 * coming down and rising again, and a bare Battlefield for the game mode. That mode is global
 * state, so the last case puts it back.
 */
#include "engine/core/Templates.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/units/IUnitAI.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

namespace {
// A fight with her AI off and, unless hasArena is false, a copy of her arena in the scene. Blinks
// and thorns depend on that arena, so a case about them that leaves it out will see neither.
struct ErikaFight : HeroFight {
    explicit ErikaFight(bool hasArena = true) : HeroFight("Enemy/2005_Erika") {
        Attacker().Get<BaseEnemy>()->rate_do_get_hurt = 0;
        Attacker().unitAI->SetEnabled(false);
        if (hasArena) Templates::Copy(*Templates::Load("MapGD/Bosses/Erika"));
        Victim().SetLayer(LayerConstants::Die);  // bullets touch him only when a case says so
    }
    // Returns how often `text` occurs in the outcome of `doing`.
    int Count(const std::string& doing, const std::string& text) {
        std::string outcome = Take(doing);
        int count = 0;
        // Each search starts one character after the last match, so the loop moves on and ends
        // when nothing is left. Zero means that the text did not occur.
        for (size_t at = outcome.find(text); at != outcome.npos; at = outcome.find(text, at + 1)) count++;
        return count;
    }
};
}  // namespace

TEST_CASE("Erika shoots three orbs, and none after she has lost her target") {
    ErikaFight fight;
    CHECK(fight.Count("attack; event attack; wait 0.7", "shot ErikaOrb") == 3);
    CHECK(fight.Take("shot").starts_with("100 Magic ComboNormal may crit"));
    fight.Take("event attack");
    // The attack event has begun another volley by now. Its remaining orbs would come during the
    // wait, but each needs a target, so none may follow.
    fight.Attacker().target = nullptr;
    CHECK(fight.Count("wait 0.7", "shot ErikaOrb") == 0);
}

TEST_CASE("Erika's blood drain") {
    ErikaFight fight;
    fight.SetHealthShare(0.5f);
    fight.Take("skill 0; event fall; event skill_0");
    // She must stand 9 units from x 1 on either side, that is at -8 or at 10.
    CHECK(std::abs(fight.Attacker().Position().x - 1) == doctest::Approx(9));
    SUBCASE("a caught hero is drained three times and thrown") {
        CHECK(fight.Count("hit 0", "effect StunEffect 3") == 1);
        CHECK(fight.Count("wait 3.5", "100 Pure Skill_0") == 3);
        CHECK(fight.Outcome().find("knock Knock_Curve_Normal") != std::string::npos);
        // She began at half health, 500000, and three drains of 100 each heal her by 300.
        CHECK(fight.Attacker().Health() == 500300);
    }
    SUBCASE("a miss knocks nobody") {
        CHECK(fight.Count("wait 1.2", "knock") == 0);
        CHECK(fight.Attacker().IsAnimation(AnimationType::skill_0_2));
    }
    SUBCASE("her death ends it") {
        fight.Take("hit 0");
        // The hero has been caught by now, so the three drains would follow if her death did not
        // stop them.
        fight.Attacker().DoDead({});
        CHECK(fight.Count("wait 3.5", "Pure") == 0);
    }
}

TEST_CASE("Erika's thorns") {
    ErikaFight fight;
    fight.Take("skill 1; event skill_1");
    fight.Victim().SetPosition({8, 0});  // out of the way of the pillars, which would end when they hit him
    CHECK(fight.Count("wait 0.75; wait 0.2; wait 0.2", "shot ErikaPillar") == 3);
    CHECK(fight.Take("shot").starts_with("100 Physic Skill_1"));
    CHECK(fight.Count("skill 2; arrive; wait 1.3", "effect ErikaThornWarning") == 17);
    fight.Attacker().CancelAllSkill();  // thorns that have been announced by a warning still fall
    // All 17 thorns still come after the cancel, one for each warning counted above. What the
    // cancel does stop is new warnings, which the last check of this case looks for.
    CHECK(fight.Count("wait 0.9", "shot ErikaThorn 0 -40") == 17);
    CHECK(fight.Take("shot").starts_with("100 Magic Skill_1"));
    CHECK(fight.Count("wait 1", "ErikaThornWarning") == 0);
}

TEST_CASE("Erika's bolt, barrage and close strike") {
    ErikaFight fight;
    CHECK(fight.Count("skill 3; event skill_3; shot", "100 Magic Skill_3") == 1);
    CHECK(fight.Take("event move_back") == "push -14 0");
    CHECK(fight.Take("skill 5; hit 1") == "100 Physic Skill_5, knock Knock_Curve_Normal 36 44");
    CHECK(fight.Take("skill 5; event back_to_idle") == "play idle");
    fight.SetHealthShare(0.6f);
    // The limit itself does not count: at 0.6 the barrage is still closed, and just below it
    // opens.
    CHECK(!fight.CanUse(4));
    fight.SetHealthShare(0.59f);
    CHECK(fight.CanUse(4));
    // The event carries a number that picks the step of the barrage. Step 0 blinks her to x 7.5,
    // and step 4 is the final blow with twice the damage.
    CHECK(fight.Take("skill 4; event skill_4 0; hit 0") == "effect ErikaBlink 0.5, 100 Magic Skill_4");
    CHECK(fight.Attacker().Position().x == doctest::Approx(7.5));
    CHECK(fight.Take("event skill_4 4; hit 1") == "effect ErikaFinal 0.8, 200 Magic Skill_4, knock Knock_Curve_Normal -40 56");
}

TEST_CASE("without her arena Erika neither blinks nor calls thorns") {
    ErikaFight fight(false);
    CHECK(fight.Count("skill 4; event skill_4 1", "ErikaBlink") == 0);
    // "Thorn" is part of both ErikaThornWarning and ErikaThorn, so a count of 0 rules out the
    // warnings as well as the thorns.
    CHECK(fight.Count("skill 2; arrive; wait 2.2", "Thorn") == 0);
}

TEST_CASE("Erika's thorns that hit the ground hurt nobody") {
    ErikaFight fight;
    fight.Take("skill 2; arrive; wait 1.3");
    fight.Attacker().CancelAllSkill();
    // The thorns announced before the cancel have 4 s to come down, against the 0.9 s in which
    // they were all launched above. The hero is on the Die layer, so damage could come from their
    // hitting the ground alone.
    CHECK(fight.Count("wait 4", "Magic Skill_1") == 0);
}

TEST_CASE("Erika comes down for her thorn rain and flies up again") {
    Duel duel(UnitType::Erika);
    DynamicUnit& erika = duel.Spawn();
    auto isHigh = [&] { return erika.Position().y > 1.1f; };
    // Her first climb has to be over before the skill starts, or being low would prove nothing
    // about coming down.
    REQUIRE(duel.RunUntil(isHigh, 5));
    erika.unitAI->SetEnabled(false);
    erika.StartSkill(*erika.GetSkillActiveID(2), {});
    REQUIRE(duel.RunUntil([&] { return erika.Position().y < 0.1f; }, 3));
    CHECK(duel.RunUntil(isHigh, 8));
}

TEST_CASE("Erika climbs by herself 1.5 s after she is spawned, in survival only") {
    // The mode is shared with every other test in the program, so it is kept here and restored at
    // the end.
    GameMode before = BattleStartData::Instance().gameMode;
    for (GameMode mode : {GameMode::Survival, GameMode::Campaign}) {
        INFO(NameOf(mode));
        Battlefield field;
        BattleStartData::Instance().gameMode = mode;
        DynamicUnit& erika = field.Spawn(UnitType::Erika, TeamType::Enemy, {0, 0});
        erika.unitAI->SetEnabled(false);
        erika.unitAnimation->animator->speed = 0;  // otherwise the end of her entrance would also start a climb
        auto isClimbing = [&] { return erika.IsAnimation(AnimationType::move_up) || erika.IsAnimation(AnimationType::move); };
        // 1.45 s and then 0.1 s more put one check on each side of the 1.5 s.
        World::Run(1.45);
        CHECK(!isClimbing());
        World::Run(0.1);
        CHECK(isClimbing() == (mode == GameMode::Survival));
    }
    BattleStartData::Instance().gameMode = before;
}
