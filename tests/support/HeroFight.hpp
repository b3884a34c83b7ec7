// A Fight whose victim is the player's hero, for skills that aim at the hero. Its cases are written like those of Fight.
#pragma once
#include <sstream>

#include "game/battle/BattleManager.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BaseEnemy.hpp"
#include "tests/support/Fight.hpp"

class HeroFight : public Fight {
public:
    // `values` are added to the skills' rows, such as "time=2; rate=0.3".
    explicit HeroFight(const std::string& unit, const std::string& values = "") : Fight(unit) {
        Do(values);
        BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
        battle.SetEnabled(false);
        battle.player = Victim();
        Do("wait 1");                 // until the entrance is over
        Attacker().CancelAllSkill();  // the AI may have started a skill
        Attacker().SetCanAI(false);
        Attacker().SetPosition({0, 0});
        Attacker().SetVelocity({});
        Attacker().SetFlipCharacter(false);
        Victim().SetPosition({1, 0});
        Do("play idle; wait 0.1");
        Take("");
    }
    // Performs the actions in `doing`, and returns only their outcome. An animation that a hit or an event starts is listed as
    // "play NAME".
    std::string Take(const std::string& doing) {
        std::istringstream commands(doing);
        for (std::string command; std::getline(commands >> std::ws, command, ';');) {
            AnimationType before = Attacker().AnimationTypeCurrent();
            Do(command);
            if ((command.starts_with("hit") || command.starts_with("event")) && !Attacker().IsAnimation(before))
                Tell("play " + NameOf(Attacker().AnimationTypeCurrent()));
        }
        std::string all = Outcome(), news = all.substr(taken);
        taken = all.size();
        return news.starts_with(", ") ? news.substr(2) : news;
    }
    bool CanUse(int skill) { return Attacker().GetSkillActiveID(skill)->GetCanSkill(); }
    void SetHealthShare(float share) { Attacker().SetHealth(share * Attacker().MaxHealth()); }
    // Hits the unit, and returns the health that it has lost.
    float Strike(float damage, AttackType type = AttackType::Melee) {
        float before = Attacker().Health();
        Attacker().TakeDamage({damage, DamageType::Physic, type, Victim()});
        return before - Attacker().Health();
    }

    // Like Fight::Check, but normal attacks never stagger the hero at random.
    static void Check(const std::string& unit, const std::vector<Case>& cases, const std::string& values = "");

private:
    size_t taken = 0;
};

inline void HeroFight::Check(const std::string& unit, const std::vector<Case>& cases, const std::string& values) {
    for (const Case& each : cases) {
        HeroFight fight(unit, values);
        fight.Attacker().Get<BaseEnemy>()->rate_do_get_hurt = 0;
        INFO(unit << ": " << each.doing);
        CHECK(fight.Take(each.doing) == each.outcome);
    }
}
