/*
 * Runs heroes who are steered by HeroNormalAI in a simulated world and judges them by animations,
 * positions and health after a number of ticks. Some cases let the AI decide for itself on a
 * Battlefield or in a whole Battle. Others use Sparring, which parks the AI's own decisions so
 * that a test can call a single AI method and watch only its result. SpawnFoe supplies the AI hero
 * for both kinds. Rank, dash stacks, ranges and delays have to be set before the AI acts, because
 * the expected results follow from them.
 */
#include "engine/core/Content.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "game/battle/arena/ArenaManager.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/movement/UnitDash.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/ai/HeroNormalAI.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/heroes/sets/SetEquipments.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Battlefield.hpp"

// The cooldown has to be written before the numbers are read from the field, since the
// CalculateUnitData built from them is what the hero spawns with. The hero joins the Enemy team,
// so a test that needs an opponent for him puts that unit on the Ally team.
static BaseHero& SpawnFoe(Battlefield& field, UnitType type, float x) {
    field.SetValue(type, "cooldown", 5);
    auto numbers = std::make_shared<CalculateUnitData>(field.NumbersOf(type), 0);
    return *UnitManager::Instance()->SpawnHeroAI(type, {x, 0.1f}, numbers, TeamType::Enemy)->Get<BaseHero>();
}

TEST_CASE("A hero who plays by himself fights at every rank, each time a little different") {
    for (UnitType type : {UnitType::Zedivi, UnitType::Davadezu})
        for (ArenaServerRankType rank : ValuesOf<ArenaServerRankType>()) {
            CAPTURE(NameOf(type));
            CAPTURE(NameOf(rank));
            Battlefield field;
            DynamicUnit& player = field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f});
            // The foe starts 8 m away from the player, so he has to close in before he can do
            // damage.
            BaseHero& foe = SpawnFoe(field, type, 8);
            foe.unitAI.As<HeroNormalAI>()->rank = rank;
            float before = player.Health();
            int turns = 0;
            std::set<AnimationType> strokes;
            for (int tick = 0; tick < 1800; tick++) {
                // The side is sampled before the tick, so that a turn made within the tick shows
                // up as a difference afterwards.
                bool wasLeft = foe.IsLeft();
                World::Tick();
                turns += foe.IsLeft() != wasLeft;
                // The set keeps each animation once, so its size is the number of different
                // strokes and skills. More than three are wanted, which a hero who repeats one
                // short combo would not reach.
                if (foe.IsAttacking() || foe.IsSkilling()) strokes.insert(foe.AnimationTypeCurrent());
            }
            CHECK(before - player.Health() > 1000);
            CHECK(strokes.size() > 3);
            // 1800 ticks are 30 seconds, so 60 turns would be exactly two a second. The limit
            // catches a hero who flickers from side to side when he stands on top of his target.
            CHECK(turns < 60);  // less than two a second
        }
}

// Each row interrupts a combo in its own way and tells whether the later strokes may still come.
// The first row does nothing and is the control: it proves that the combo would have gone on, so
// that the other three mean something.
TEST_CASE("What he does ends with a knock, with his death, and when he is stopped") {
    struct {
        bool goesOn;
        void (*happens)(BaseHero& foe, DynamicUnit& player);
    } cases[]{
        {true, [](BaseHero&, DynamicUnit&) {}},
        {false, [](BaseHero& foe, DynamicUnit& player) { foe.DoKnockByType(player, KnockoutType::KnockUp_Normal); }},
        {false, [](BaseHero& foe, DynamicUnit& player) { foe.TakeDamage({1e9f, DamageType::Pure, {}, player}); }},
        {false, [](BaseHero& foe, DynamicUnit&) { foe.unitAI.As<HeroNormalAI>()->StopAll(); }},
    };
    for (auto& each : cases) {
        Battlefield field;
        DynamicUnit& player = field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f});
        BaseHero& foe = SpawnFoe(field, UnitType::Zedivi, 1);
        foe.unitAI.As<HeroNormalAI>()->rank = ArenaServerRankType::Silver;
        // Waits for the first stroke of a combo, for at most 600 ticks. The foe stands only 1 m
        // away, so he need not run far.
        for (int tick = 0; tick < 600 && !foe.IsAnimation(AnimationType::attack); tick++) World::Tick();
        // Keeps the AI from starting a new combo, whose strokes would look like the old one going
        // on. The control row shows that this call alone does not end a combo under way.
        foe.SetCanAI(false);
        each.happens(foe, player);
        bool goesOn = false;
        for (int tick = 0; tick < 120; tick++) {
            World::Tick();
            // One tick with a later stroke is enough, so the flag is gathered over all 120 ticks
            // and not read at the end.
            goesOn |= foe.IsAnimation(AnimationType::attack_1) || foe.IsAnimation(AnimationType::attack_charge);
        }
        CHECK(goesOn == each.goesOn);
    }
}

// The three rows change one condition at a time: Normal mode without her in the roster brings her,
// Hard mode does not, and neither does Normal mode once she is unlocked.
TEST_CASE("Davadezu helps on her stage in Normal mode unless the player brings her, and nothing can hurt her") {
    for (auto [mode, hasJoined, comes] :
         {std::tuple(ChapterMode::Normal, false, true), {ChapterMode::Hard, false, false}, {ChapterMode::Normal, true, false}}) {
        Battle battle({.stage = 3});
        if (hasJoined) PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
        // The roster and the mode are both set before the scene is loaded, because the stage
        // decides about the ally while it starts up.
        BattleStartData::Instance().SetChapterMode(mode);
        PanelLoading::Instance()->LoadScene("BattleScene");
        World::Run(5);
        battle->player->Get<UnitWalls>()->PlaceAt({30, 0.1f});
        World::Run(1);
        DynamicUnit* ally = UnitManager::Instance()->GetEnemy(UnitType::Davadezu);
        CHECK((ally != nullptr) == comes);
        if (!ally) continue;
        CHECK(ally->IsImmortal());
        CHECK(battle->player->unitType == UnitType::Zedivi);
        for (UnitType type : {UnitType::Goblin, UnitType::Spider}) {  // the ally must also reach a spider, which hangs high up
            CAPTURE(NameOf(type));
            // The enemy stands 15 m beyond the player, who gets no input here, so the ally has to
            // go there and make the kill. A Ref is used because the enemy may be gone after the 25
            // seconds, and the check below accepts an empty one as a kill.
            Ref<DynamicUnit> enemy = UnitManager::Instance()->SpawnUnit(TeamType::Enemy, type, {45, 0.1f});
            enemy->SetCanAI(false);
            World::Run(25);
            CHECK((!enemy || enemy->isDead));
        }
    }
}

TEST_CASE("The screen's edges flash when any hero is hit") {
    Battle battle({.stage = 1});
    battle->SetCanPlayEnemy(false);
    BattleSceneManager& screen = *BattleSceneManager::Instance();
    DynamicUnit& rival = *UnitManager::Instance()->SpawnHeroAI(UnitType::Leonard, {5, 0.1f}, nullptr, TeamType::Enemy);
    rival.SetCanAI(false);
    // The rival is hit first and then the player's own hero, which shows that the flash does not
    // depend on whose hero it is.
    for (DynamicUnit* hero : {&rival, battle->player.Get()}) {
        // Two seconds let the flash of the previous hit fade out. Without them the second pass
        // would not start from opacity 0.
        World::Run(2);
        CHECK(screen.getHit->widget->opacity == 0);
        hero->TakeDamage({1, DamageType::Pure, AttackType::Melee, nullptr});
        World::Tick();
        CHECK(screen.getHit->widget->opacity > 0);
    }
}

namespace {
// An AI hero at x = 0 who makes no decisions of his own, and a target to his right.
struct Sparring : Battlefield {
    // Members are initialised in the order of their declaration, so hero has to stay above ai,
    // which is fetched from it.
    BaseHero& hero = SpawnFoe(*this, UnitType::Zedivi, 0);
    HeroNormalAI& ai = *hero.Get<HeroNormalAI>();

    explicit Sparring(float distance) {
        // The delay between two decisions becomes so long that none falls within a test. What the
        // hero does then comes from the method the test calls.
        ai.frameDelayToUpdate = INT_MAX;
        hero.SetAttackSpeed(6);
        DynamicUnit& target = Spawn(UnitType::Goblin, TeamType::Ally, {distance, 0.1f});
        target.SetCanAI(false);
        World::Run(2);
        hero.target = target;
    }
    // Returns the game seconds until canAI is true again, or 0 if it already is. The limit of 10
    // seconds turns an action that never finishes into a failed check instead of an endless loop.
    double TimeBusy() {
        double start = Clock::now;
        while (!ai.canAI && Clock::now < start + 10) World::Tick();
        return Clock::now - start;
    }
};
}  // namespace

// The seconds are sums of the delays set below. Index 4 takes 0.3 + 0.4 + 0.5, then 0.3 again
// because the list has only three entries, then the closing 0.2, which makes 1.7. The charged rows
// contain one second more: index 3 takes 1.2 + 1 + 0.2 = 2.4.
TEST_CASE("The AI's combos make their attacks and wait their delays") {
    struct {
        int index;
        bool isCharged;
        int steps;
        double seconds;
    } cases[]{{4, false, 4, 0.3 + 0.4 + 0.5 + 0.3 + 0.2},
              {2, false, 2, 0.3 + 0.2},
              {1, true, 1, 0.3 + 1 + 0.2},
              {3, true, 3, 1.2 + 1 + 0.2}};
    for (auto& each : cases) {
        CAPTURE(each.index);
        Sparring sparring(8);
        // A static can be used in the handler below without a capture. It outlives the row, so it
        // has to be set back to 0 each time.
        static int steps;
        steps = 0;
        sparring.hero.OnBeginSingleAttack += [](DynamicUnit&, DynamicUnit*) { steps++; };
        sparring.ai.delayTimeComboAtk = {0.3f, 0.4f, 0.5f};
        sparring.ai.SetDifficultyDatas({.canAIAfterComboAtkDelay = 0.2f});
        sparring.ai.ComboAtk(each.index, each.isCharged);
        CHECK(std::abs(sparring.TimeBusy() - each.seconds) < 0.09);
        CHECK(steps == each.steps);
    }
}

// Each row gives a rank, two rates and a distance, and names the first action. The rates stand at
// 0 or 100 to keep chance out of the outcome. Bronze within reach shows the effect: atkFirstRate 0
// leads to a skill, 100 to an attack.
TEST_CASE("The AI's rank decides which action it tries first") {
    using enum ArenaServerRankType;
    constexpr float inReach = 1.2f, outOfReach = 20;
    struct {
        ArenaServerRankType rank;
        int atkFirstRate, nonAtkActionRate;
        float distance;
        std::string action;
    } cases[]{{Bronze, 0, 0, inReach, "skill"},    {Bronze, 100, 0, inReach, "attack"},  {Silver, 0, 0, inReach, "attack"},
              {Silver, 0, 0, outOfReach, "skill"}, {Silver, 100, 0, outOfReach, "move"}, {Gold, 0, 0, inReach, "move"},
              {Gold, 0, 0, outOfReach, "skill"},   {Gold, 100, 0, outOfReach, "skill"},  {Platinum, 100, 100, inReach, "move"},
              {Diamond, 0, 100, inReach, "skill"}, {Master, 100, 100, inReach, "attack"}};
    for (auto& each : cases) {
        INFO(NameOf(each.rank) << " " << each.atkFirstRate << " " << each.distance);
        Sparring sparring(each.distance);
        sparring.hero.unitDash->currentStack = 2;
        // With a range of 100 the skills reach the target even at 20 m. Otherwise the hero would
        // first have to walk, and the row would read as a move.
        for (ISkillActive& skill : sparring.hero.SkillsActive()) skill.range = 100;
        sparring.ai.rank = each.rank;
        sparring.ai.SetDifficultyDatas({.nonAtkActionRate = each.nonAtkActionRate, .atkFirstRate = each.atkFirstRate});
        sparring.ai.UpdateState();
        // Three ticks are enough for an action to begin and too few for a second one to hide it.
        World::Run(0.05);
        bool isStriking = sparring.hero.IsAnimTag(AnimationTagType::attack);
        // Skills are asked about first, so a skill is not mistaken for an attack. Whatever is
        // neither counts as a move.
        std::string action = sparring.hero.IsSkilling() ? "skill" : isStriking ? "attack" : "move";
        CHECK(action == each.action);
    }
}

TEST_CASE("The AI runs to a skill's range plus one or two dashes, and dashes from there") {
    for (auto [distance, dashes] : {std::pair(9.f, 1.f), {20.f, 2.f}}) {
        Sparring sparring(distance);
        sparring.hero.unitDash->currentStack = 2;
        sparring.ai.ReachToTarget(3);
        CHECK(sparring.ai.jumpDashAIType >= JumpDashAI::Dash2);
        // The run lasts while canAI is true. The loop stops at the moment it turns false, so the
        // distance checked next is the one from which the dashes start: 3 plus one dash length
        // from 9 m, 3 plus two from 20 m, less 0.1.
        for (int tick = 0; tick < 300 && sparring.ai.canAI; tick++) World::Tick();
        CHECK(sparring.hero.DistanceTarget() == doctest::Approx(3 + dashes * sparring.hero.distanceDash - 0.1f).epsilon(0.02));
        CHECK(sparring.TimeBusy() < 3);
    }
}

// Each row lists the x of the walls and the place where the run should end. A wall at -10 sends
// the hero to 6 and a wall at 10 sends him to -6. With walls on both sides he also ends at -6.
TEST_CASE("The AI's random run goes 13 m in the open, and 6 m away from a wall") {
    for (auto [walls, way] : {std::pair(std::vector<float>{}, 13), {{-10}, 6}, {{10}, -6}, {{-10, 10}, -6}}) {
        Sparring sparring(30);
        for (float x : walls) {
            SceneObject& wall = SceneObject::Make("Wall");
            wall.layer = LayerConstants::Obstacle;
            wall.SetPosition({x, 0});
            wall.Add<BoxCollider>().size = {1, 10};
        }
        World::Tick();
        sparring.ai.RunRandom();
        World::Run(4);
        float x = sparring.hero.Position().x;
        // Without walls the hero may run either way, so only the length of the run is compared.
        // With walls the sign counts too.
        CHECK((walls.empty() ? std::abs(x) : x) == doctest::Approx(way));
        CHECK(sparring.hero.IsAnimation(AnimationType::idle));
    }
}

TEST_CASE("The AI keeps its first rank, adds up range offsets, and casts once in a hundred at rate 0") {
    Sparring sparring(30);
    HeroNormalAI& ai = sparring.ai;
    CHECK(ai.Difficulty().nonAtkActionRate == 20);
    CHECK(ai.Difficulty().atkFirstRate == 10);
    CHECK(!sparring.hero.GetSkillActiveID(2000));

    SceneObject& holder = SceneObject::Make("Arena");
    SceneObject::Make("setEquipments", holder).Add<SetEquipments>();
    ArenaManager& arena = holder.Add<ArenaManager>();
    arena.difficultyDatas = {{.chargeAtkRangeOffset = 1, .canSkillRate = 0}, {.chargeAtkRangeOffset = 0.25f, .canSkillRate = 0}};
    ai.DefineRank(ArenaServerRankType::Bronze);
    // The second call must change nothing, neither the rank nor the range, as the two checks below
    // show.
    ai.DefineRank(ArenaServerRankType::Silver);
    CHECK(ai.rank == ArenaServerRankType::Bronze);
    float range = ai.chargeAtkRange;
    // The offset is either added or subtracted, so a Bronze offset of 1 gives a range of 1 or 3.
    // DefineRankCheat then moves that result by another 0.25, for example from 3 to 2.75 or 3.25,
    // and does not start again from 2.
    CHECK(std::abs(range - 2) == 1);
    ai.DefineRankCheat(ArenaServerRankType::Silver);
    CHECK(std::abs(ai.chargeAtkRange - range) == 0.25f);

    for (ISkillActive& skill : sparring.hero.SkillsActive()) skill.range = 1;  // the hero has to walk before he can use a skill
    int casts = 0;
    // One cast in a hundred makes about 50 in 5000 decisions, with a standard deviation of about
    // 7. The bounds 25 and 80 are more than three deviations away, so chance hardly ever breaks
    // them.
    for (int decision = 0; decision < 5000; decision++) casts += ai.NormalSkill();
    CHECK(casts > 25);
    CHECK(casts < 80);
}

TEST_CASE("The AI plays each hero against each to an end") {
    std::vector<UnitType> heroes;
    for (UnitType type : ValuesOf<UnitType>())
        if (GamePlayUtility::IsHero(type) && Content::Read(UnitManager::GetPath(type) + ".txt")) heroes.push_back(type);
    // Guards against an empty or short list, with which the loops below would pass without a
    // fight.
    REQUIRE(heroes.size() >= 5);
    int round = 0;
    // second starts at first, so a hero also meets his own kind and no pair is played twice. Five
    // heroes make 15 fights.
    for (size_t first = 0; first < heroes.size(); first++)
        for (size_t second = first; second < heroes.size(); second++) {
            INFO(NameOf(heroes[first]) << " against " << NameOf(heroes[second]));
            Battlefield field;
            Ref<BaseHero> one = SpawnFoe(field, heroes[first], -5), other = SpawnFoe(field, heroes[second], 5);
            // Both come from SpawnFoe as enemies, so one has to change sides or they would have
            // nobody to fight.
            one->SetTeamType(TeamType::Ally);
            for (const Ref<BaseHero>& hero : {one, other}) {
                hero->SetBaseHealth(2000);
                // round goes up twice in a fight, so the two heroes get neighbouring ranks: 0 and
                // 1 in the first fight, 2 and 3 in the second, 4 and 5 in the third, then 0 and 1
                // again.
                hero->Get<HeroNormalAI>()->rank = ArenaServerRankType(round++ % 6);
            }
            // A fight that nobody wins within 90 seconds fails the check instead of hanging the
            // run.
            for (double end = Clock::now + 90; !one->isDead && !other->isDead && Clock::now < end;) World::Tick();
            CHECK((one->isDead || other->isDead));
        }
}
