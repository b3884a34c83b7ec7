#include <cstdlib>
#include <set>

#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/Fight.hpp"

static std::string StateOf(const DynamicUnit& unit) {
    std::string state = fmt::format("{} {} {} {} {} {}:", unit.isDead, unit.canTakeDamage, unit.readyToAttack, unit.isKnocking,
                                    unit.effects.Count(), NameOf(unit.AnimationTypeCurrent()));
    for (StatType type : ValuesOf<StatType>())
        if (type > StatType::None && type < StatType::Last && type != StatType::DetectRange && type != StatType::Range &&
            type != StatType::MoveFastSpeed)  // each enemy has a little of its own there
            state += fmt::format(" {:g}", unit.GetStat(type));
    return state;
}

// Whatever stands in the content: none may need anything but its template, or keep anything from one life to the next.
TEST_CASE("every unit can fight, die and live again") {
    std::vector<std::string> paths = Content::List("Hero/", ".txt"), enemies = Content::List("Enemy/", ".txt");
    paths.insert(paths.end(), enemies.begin(), enemies.end());
    for (const std::string& path : paths) {
        INFO(path);
        Fight fight(path);
        UnitType type = fight.Attacker().unitType;
        fight.Attacker().SetActive(false);
        std::string before;
        for (int life = 0; life < 2; life++) {
            Random::Seed(1);  // they choose how to come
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
            unit.SetCanTakeDamage(true);
            unit.SetImmortal(false);
            unit.DoDead({});
            World::Run(8);
            if (gone) gone->SetActive(false);
            World::Run(0.1);
            CHECK(!gone);
            CHECK(UnitManager::Instance()->units.Count() == 1);
        }
    }
}

// UNIT=Darirav in the environment narrows the following tests to the enemies with that text in their name.
static std::vector<UnitType> EnemiesWithTemplates() {
    const char* wanted = std::getenv("UNIT");
    std::vector<UnitType> types;
    for (const std::string& path : Content::List("Enemy/", ".txt")) {
        UnitType type = Parse<UnitType>(path.substr(path.find('_') + 1)).value();
        if (type >= UnitType::Goblin && (!wanted || path.find(wanted) != path.npos)) types.push_back(type);
    }
    REQUIRE(!types.empty());
    return types;
}

TEST_CASE("every enemy, left alone with a hero, uses all its skills and hurts him") {
    for (UnitType type : EnemiesWithTemplates()) {
        INFO(NameOf(type));
        Duel duel(type);
        Ref<DynamicUnit> enemy = duel.Spawn();
        std::set<int> unused;
        for (ISkillActive& skill : enemy->SkillsActive()) unused.insert(skill.id);
        auto isDone = [&] {
            if (enemy && enemy->skillActiveLast) unused.erase(enemy->skillActiveLast->id);
            return !enemy || (unused.empty() && duel.hits > 0);
        };
        // Skills have conditions, so the hero changes distance and side, swings now and then, and wears the enemy down.
        const float distances[] = {1.2f, 4, -1.2f, 7, 2.5f, -9, 12};
        for (int round = 0; round < 150 && !isDone(); round++) {
            float least = round < 100 ? 0.08f : 1 / enemy->MaxHealth();  // some skills wait for the last point of health
            if (round % 5 == 4 && enemy->canTakeDamage) duel.HitTo(*enemy, std::max(1 - float(round) / 35, least));
            float x = enemy->Position().x + enemy->Direction().x * distances[round % 7];
            if (x < 1 || x > 25) x = 2 * enemy->Position().x - x;
            if (duel.hero.CanMove() && !duel.hero.isHolding) duel.hero.SetPosition({x, 0});
            duel.RunUntil(isDone, 1.5);
            if (round % 2 == 0 && duel.hero.CanMove() && !duel.hero.isHolding) duel.hero.Attack();
            duel.RunUntil(isDone, 1.5);
        }
        for (int id : unused) FAIL_CHECK("it never used skill " << id);
        CHECK(duel.hits > 0);
    }
}

// Summons and second forms are killed too, as soon as they can be hit.
static void CheckCleanDeath(Duel& duel, DynamicUnit& enemy) {
    duel.HitTo(enemy, 0);
    auto isOver = [&] {
        for (DynamicUnit& other : UnitManager::Instance()->GetEnemies())
            if (other.canTakeDamage) duel.HitTo(other, 0);
        return UnitManager::Instance()->GetEnemies().IsEmpty() && duel.battle->numberEnemyRemain == 0;
    };
    REQUIRE(duel.RunUntil(isOver, 30));
    CHECK(duel.RunUntil([&] { return !duel.hero.isHolding; }, 0.5));  // sooner than a hold's own time limit
    auto isFree = [&] { return duel.hero.CanMove() && !duel.hero.isHolding && duel.hero.IsLayerUnit() && Clock::scale > 0; };
    REQUIRE(duel.RunUntil([&] { return isOver() && isFree(); }, 10));
}

TEST_CASE("every enemy can be killed at any moment of any skill, and leaves the hero free and the battle closed") {
    constexpr int normalAttack = -1;
    constexpr float whenHeld = -1;
    for (UnitType type : EnemiesWithTemplates()) {
        INFO(NameOf(type));
        Duel duel(type);
        std::vector<int> ids = {normalAttack};
        for (size_t i = 0; i < ids.size(); i++)
            for (float share : {0.f, 0.3f, 0.6f, 0.9f, 1.3f, whenHeld}) {
                INFO("skill " << ids[i] << " at " << share
                              << " of its time (skill -1: the attack; at -1: while the hero is held)");
                Ref<DynamicUnit> enemy = duel.Spawn(1.8f);
                if (ids.size() == 1)
                    for (ISkillActive& skill : enemy->SkillsActive()) ids.push_back(skill.id);
                enemy->CancelAllSkill();
                enemy->target = duel.hero;
                enemy->UpdateFlip();
                duel.hero.SetPosition({Clamp(enemy->Position().x + enemy->Direction().x * 1.8f, 1, 25), 0});
                ISkillActive* skill = enemy->GetSkillActiveID(ids[i]);
                if (skill) enemy->StartSkill(*skill, skill->CalculateSkillPosition());
                else enemy->Attack();
                float time = skill ? skill->GetTimeOut() : enemy->AnimationTimeCurrent();
                if (share == whenHeld) duel.RunUntil([&] { return duel.hero.isHolding; }, time);
                else duel.Run(share * time);
                if (enemy) CheckCleanDeath(duel, *enemy);
            }
        CHECK(duel.RunUntil([] { return UnitManager::Instance()->units.Count() == 1; }, 15));  // the bodies have gone
        CHECK(duel.battle->numberEnemyRemain == 0);
    }
}
