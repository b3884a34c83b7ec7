/*
 * Runs each enemy type of a part through duels with the hero. One check keeps changing the hero's
 * place and the enemy's health until every skill has been seen; the other starts each attack or
 * skill, kills the enemy at a chosen moment and waits until the field is empty and the hero can
 * act again. Both rely on RunUntil, which evaluates its condition before every tick, so conditions
 * here may also record or act.
 */
#include "tests/support/EnemyChecks.hpp"

#include <cstdlib>
#include <set>

#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/skills/UnitSkill.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Duel.hpp"

// A type belongs to the part one above its remainder: number 10 gives 10 % 4 = 2, so part 3. The
// list is checked before the UNIT filter, since a filter may rightly leave a part with nothing to
// do.
static std::vector<UnitType> EnemiesOfPart(int part) {
    const char* wanted = std::getenv("UNIT");
    std::vector<UnitType> types;
    for (UnitType type : ValuesOf<UnitType>())
        if (type >= UnitType::Goblin && int(type) % EnemyChecks::parts == part - 1) types.push_back(type);
    REQUIRE(!types.empty());
    if (wanted) std::erase_if(types, [&](UnitType type) { return NameOf(type).find(wanted) == std::string::npos; });
    return types;
}

// Lets the enemy try these skills first. It draws their order when it spawns, and the last one may never get its turn.
static void Prefer(const std::set<int>& ids, Refs<ISkillActive>& skills) {
    // The references are copied first because the list is cleared and refilled in place. Wanted
    // skills go to the front, the others keep their order behind them.
    std::vector<Ref<ISkillActive>> order;
    for (ISkillActive& skill : skills) order.insert(ids.contains(skill.id) ? order.begin() : order.end(), skill);
    skills.Clear();
    for (const Ref<ISkillActive>& skill : order) skills.Add(*skill);
}

void EnemyChecks::UseAllSkills(int part) {
    for (UnitType type : EnemiesOfPart(part)) {
        INFO(NameOf(type));
        Duel duel(type);
        Ref<DynamicUnit> enemy = duel.Spawn();
        std::set<int> unused;
        for (ISkillActive& skill : enemy->SkillsActive()) unused.insert(skill.id);
        // Runs before every tick, so it also notes a skill that lasts only briefly. It ends the
        // wait when the enemy is gone too; skills still unused then fail below.
        auto isDone = [&] {
            if (enemy && enemy->skillActiveLast) unused.erase(enemy->skillActiveLast->id);
            return !enemy || (unused.empty() && duel.hits > 0);
        };
        // Skills have different conditions. So the hero changes distance and side, attacks now and then, and slowly wears
        // the enemy down.
        const float distances[] = {1.2f, 4, -1.2f, 7, 2.5f, -7, 12};
        for (int round = 0; round < 150 && !isDone(); round++) {
            Prefer(unused, enemy->unitSkill->skillsActive);
            // Every fifth round lowers the health: round 4 leaves 1 - 4/35, about 89 %, and from
            // round 34 on the floor of 8 % holds. After round 100 the floor is a single point.
            float least = round < 100 ? 0.08f : 1 / enemy->MaxHealth();  // some skills wait for the last point of health
            if (round % 5 == 4 && enemy->canTakeDamage) duel.HitTo(*enemy, std::max(1 - float(round) / 35, least));
            float x = enemy->Position().x + enemy->Direction().x * distances[round % 7];
            // A place outside the walls is mirrored to the enemy's other side: from 22, a distance
            // of 7 gives 29, which becomes 15.
            if (x < 1 || x > 25) x = 2 * enemy->Position().x - x;
            if (duel.hero.CanMove() && !duel.hero.isHolding) duel.hero.SetPosition({x, 0});
            duel.RunUntil(isDone, 1.5);
            if (enemy) enemy->SetEndurance(0);  // some skills wait until a hit staggers the unit
            if (round % 2 == 0 && duel.hero.CanMove() && !duel.hero.isHolding) duel.hero.Attack();
            duel.RunUntil(isDone, 1.5);
        }
        for (int id : unused) FAIL_CHECK("it never used skill " << id);
        CHECK(duel.hits > 0);
    }
}

// Kills the enemy, and then summoned units and second forms as soon as they can be hit.
static void CheckCleanDeath(Duel& duel, DynamicUnit& enemy) {
    duel.HitTo(enemy, 0);
    // The condition kills as a side effect: at each tick it strikes whatever has become
    // vulnerable. It is evaluated again in the last wait, so late arrivals die there as well.
    auto isOver = [&] {
        for (DynamicUnit& other : UnitManager::Instance()->GetEnemies())
            if (other.canTakeDamage) duel.HitTo(other, 0);
        return UnitManager::Instance()->GetEnemies().IsEmpty() && duel.battle->numberEnemyRemain == 0;
    };
    REQUIRE(duel.RunUntil(isOver, 30));
    CHECK(duel.RunUntil([&] { return !duel.hero.isHolding; }, 0.5));  // the enemy's death frees the hero at once
    auto isFree = [&] { return duel.hero.CanMove() && !duel.hero.isHolding && duel.hero.IsLayerUnit() && Clock::scale > 0; };
    REQUIRE(duel.RunUntil([&] { return isOver() && isFree(); }, 10));
}

void EnemyChecks::DieAtAnyMoment(int part) {
    constexpr int normalAttack = -1;
    constexpr float whenHeld = -1;
    for (UnitType type : EnemiesOfPart(part)) {
        INFO(NameOf(type));
        Duel duel(type);
        std::vector<int> ids = {normalAttack};
        // The loop goes by index because the first pass appends the skill numbers to the list
        // while it is being walked.
        for (size_t i = 0; i < ids.size(); i++)
            for (float share : {0.f, 0.3f, 0.6f, 0.9f, 1.3f, whenHeld}) {
                INFO("skill " << ids[i] << " at " << share
                              << " of its time (skill -1: the attack; at -1: while the hero is held)");
                Ref<DynamicUnit> enemy = duel.Spawn(1.8f);
                if (ids.size() == 1)
                    for (ISkillActive& skill : enemy->SkillsActive()) ids.push_back(skill.id);
                // Whatever the enemy began by itself is cancelled, and the hero is put in front of
                // it, so that the chosen skill starts from a known position.
                enemy->CancelAllSkill();
                enemy->target = duel.hero;
                enemy->UpdateFlip();
                duel.hero.SetPosition({Clamp(enemy->Position().x + enemy->Direction().x * 1.8f, 1, 25), 0});
                ISkillActive* skill = enemy->GetSkillActiveID(ids[i]);
                if (skill) enemy->StartSkill(*skill, skill->CalculateSkillPosition());
                else enemy->Attack();
                float time = skill ? skill->GetTimeOut() : enemy->AnimationTimeCurrent();
                // For a skill of 2 seconds, 0.3 means death after 0.6 s, and 1.3 means after its
                // end. If the hero is never held, the enemy dies when the time is up.
                if (share == whenHeld) duel.RunUntil([&] { return duel.hero.isHolding; }, time);
                else duel.Run(share * time);
                if (enemy) CheckCleanDeath(duel, *enemy);
            }
        // The one unit left is the hero.
        CHECK(duel.RunUntil([] { return UnitManager::Instance()->units.Count() == 1; }, 15));  // the bodies have disappeared
        CHECK(duel.battle->numberEnemyRemain == 0);
    }
}
