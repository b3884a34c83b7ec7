// Bullets of enemies: their effects besides plain damage.
#include "game/combat/bullets/BulletPool.hpp"
#include "game/combat/bullets/IBullet.hpp"
#include "tests/support/HeroFight.hpp"

// Takes the pool's last child as the newest bullet. One must have been launched before, since
// there is no last child in an empty pool.
static IBullet& LatestEnemyBullet() { return *BulletPool::Instance()->Object().Children().back()->Get<IBullet>(); }

TEST_CASE("bolts ignite or poison at their rates") {
    struct Row {
        const char *unit, *shot;
        EffectType effect;
        int percent;
    };
    // The script launches one bolt, and the percentage is how often its touch should bring the
    // effect.
    for (Row row : {Row{"Enemy/1040_Fire_Monk", "attack; event attack", EffectType::Burn, 29},
                    {"Enemy/1041_Thorn_Soccerer", "attack; event attack", EffectType::Burn, 29},
                    {"Enemy/1045_Rot_Servant_Slingshot", "skill 0; event move", EffectType::Poison, 35},
                    {"Enemy/1046_Witchtree", "attack; event attack", EffectType::Poison, 35}}) {
        INFO(row.unit);
        HeroFight fight(row.unit);
        fight.Do(row.shot);
        IBullet& bolt = LatestEnemyBullet();
        int count = 0;
        for (int hit = 0; hit < 500; hit++) {
            // One bolt is made to touch the hero 500 times by calling its handler directly, which
            // is far quicker than launching 500.
            bolt.bulletData.onEnter(bolt, &fight.Victim());
            count += fight.Victim().HasEffect(row.effect);
            // An effect left over from one touch would be counted again at the next, so each try
            // starts without any.
            fight.Victim().RemoveAllEffect();
        }
        // Dividing by 5 turns a count out of 500 into percent: 145 touches make 29. The result is
        // random, so for 29 anything from 22 to 36 passes.
        CHECK(std::abs(count / 5 - row.percent) < 8);
    }
}

TEST_CASE("normal attacks aim at a hero on a ledge, skills shoot straight ahead") {
    for (auto [unit, shot, rises] : {std::tuple("Enemy/1009_Darirav_Arbalist", "attack; event attack", true),
                                     {"Enemy/1019_Beastman_Archer", "attack; event attack", true},
                                     {"Enemy/1019_Beastman_Archer", "skill 0; event skill", false},
                                     {"Enemy/1020_Blind_Acolyte", "skill 1; event skill", false},
                                     {"Enemy/1024_Soggoth", "skill 1; event skill", false},
                                     {"Enemy/1027_Vampire_Crossbowman", "skill 0; event skill", false},
                                     {"Enemy/1028_Vampire_Darkmage", "skill 0; event skill_0", false},
                                     {"Enemy/1045_Rot_Servant_Slingshot", "skill 1; event skill_1", false},
                                     {"Enemy/1047_Cannon_Covenant", "skill 1; event skill", false}}) {
        INFO(std::string(unit));
        HeroFight fight(unit, "range=10");
        fight.Attacker().target = fight.Victim();
        // Two units up and marked as grounded, the hero stands as if on a ledge. A shot aimed at
        // him has to rise, while one that goes straight ahead does not.
        fight.Victim().SetPosition({5, 2});
        fight.Victim().isGrounded = true;
        std::string outcome = fight.Take(shot);
        // The line below reads a number from the end of the text, and std::stof throws if there is
        // none, so the case stops here without a shot.
        REQUIRE(outcome.starts_with("shot"));
        // The last number of the outcome is the vertical part, as the -5 in "shot BeastmanArrow 5
        // -5". A level shot gives 0 and counts as not rising.
        CHECK((std::stof(outcome.substr(outcome.rfind(' '))) > 0) == rises);
    }
}

TEST_CASE("some bullets hurt the player's hero when they touch his ally") {
    for (auto [unit, shot, damage] : {std::tuple("Enemy/2006_Ancient_Behemoth", "skill 0; event skill", "100 Physic Skill_0"),
                                      {"Enemy/2005_Erika", "skill 3; event skill_3", "100 Magic Skill_3"}}) {
        INFO(unit);
        HeroFight fight(unit);
        // The ally stands 40 units away, so the bullet reaches him by the direct call below and
        // not by its own flight.
        DynamicUnit& ally = fight.field.Spawn(UnitType::Zedivi, TeamType::Ally, {-40, 0});
        float health = ally.Health();
        fight.Do(shot);
        // The bullet may come some time after the event, so this waits for it in steps of 0.05 s,
        // 2 s at the longest.
        for (int step = 0; step < 40 && BulletPool::Instance()->Object().Children().empty(); step++) fight.Do("wait 0.05");
        // Drops the news of the launch, so that the next Take begins with what the touch does.
        fight.Take("");
        IBullet& bullet = LatestEnemyBullet();
        bullet.bulletData.onEnter(bullet, &ally);
        CHECK(fight.Take("").starts_with(damage));
        // The outcome names the damage, yet the ally's health is exactly what it was, so the blow
        // went to the hero.
        CHECK(ally.Health() == health);
    }
}

TEST_CASE("the darkmage's bolt and the thorn soccerer's beam") {
    {
        // The inner block ends this fight before the next one begins. Its foot_step event launches
        // nothing, unlike that of the Beastman Archer.
        HeroFight fight("Enemy/1028_Vampire_Darkmage");
        CHECK(fight.Take("attack; event foot_step") == "");
        CHECK(fight.Take("event attack; shot").find("100 Magic Range may crit") != std::string::npos);
    }
    HeroFight fight("Enemy/1041_Thorn_Soccerer", "time=1");
    fight.Victim().SetPosition({3, 0});
    CHECK(fight.Take("skill 0; event skill; wait 0.35").find("100 Magic Skill_2") != std::string::npos);
}
