#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/ai/HeroNormalAI.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/items/CalculateUnitData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Battlefield.hpp"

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
            BaseHero& foe = SpawnFoe(field, type, 8);
            foe.unitAI.As<HeroNormalAI>()->rank = rank;
            float before = player.Health();
            int turns = 0;
            std::set<AnimationType> strokes;
            for (int tick = 0; tick < 1800; tick++) {
                bool wasLeft = foe.IsLeft();
                World::Tick();
                turns += foe.IsLeft() != wasLeft;
                if (foe.IsAttacking() || foe.IsSkilling()) strokes.insert(foe.AnimationTypeCurrent());
            }
            CHECK(before - player.Health() > 1000);
            CHECK(strokes.size() > 3);
            CHECK(turns < 30);
        }
}

TEST_CASE("What he does ends with a knock, with his death, and when he is stopped") {
    struct {
        bool goesOn;
        void (*happens)(BaseHero& foe, DynamicUnit& player);
    } cases[]{
        {true, [](BaseHero&, DynamicUnit&) {}},
        {false, [](BaseHero& foe, DynamicUnit& player) { foe.DoKnockByType(player, KnockoutType::KnockUp_Normal); }},
        {false,
         [](BaseHero& foe, DynamicUnit& player) {
             foe.TakeDamage({1e9f, DamageType::Pure, {}, player});
         }},
        {false, [](BaseHero& foe, DynamicUnit&) { foe.unitAI.As<HeroNormalAI>()->StopAll(); }},
    };
    for (auto& each : cases) {
        Battlefield field;
        DynamicUnit& player = field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f});
        BaseHero& foe = SpawnFoe(field, UnitType::Zedivi, 1);
        foe.unitAI.As<HeroNormalAI>()->rank = ArenaServerRankType::Silver;
        for (int tick = 0; tick < 600 && !foe.IsAnimation(AnimationType::attack); tick++) World::Tick();
        foe.SetCanAI(false);
        each.happens(foe, player);
        bool goesOn = false;
        for (int tick = 0; tick < 120; tick++) {
            World::Tick();
            goesOn |= foe.IsAnimation(AnimationType::attack_1) || foe.IsAnimation(AnimationType::attack_charge);
        }
        CHECK(goesOn == each.goesOn);
    }
}

TEST_CASE("Davadezu helps on her stage until she has joined, and nothing can hurt her") {
    for (auto [mode, hasJoined, comes] :
         {std::tuple(ChapterMode::Normal, false, true), {ChapterMode::Hard, false, false}, {ChapterMode::Normal, true, false}}) {
        Battle battle({.stage = 3});
        if (hasJoined) BaseRoamingData::Instance()->UnitRoamingData().UnlockUnit(UnitType::Davadezu);
        BattleStartData::Instance().SetChapterMode(mode);
        PanelLoading::Instance()->LoadScene("BattleScene");
        World::Run(5);
        battle->player->SetPosition({30, 0.1f});
        World::Run(1);
        DynamicUnit* ally = UnitManager::Instance()->GetEnemy(UnitType::Davadezu);
        CHECK((ally != nullptr) == comes);
        if (!ally) continue;
        CHECK(ally->IsImmortal());
        CHECK(battle->player->unitType == UnitType::Zedivi);
        Ref<DynamicUnit> goblin = UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Goblin, {45, 0.1f});
        goblin->SetCanAI(false);
        World::Run(15);
        CHECK(ally->totalDamageHealth > 0);
    }
}
