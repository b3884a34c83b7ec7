// Davadezu's eight passives. The first four only change her stats: see CalculateUnitData.
#include "game/battle/BattleManager.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/hud/UIInputController.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/base/HeroPassive.hpp"

struct COMPONENT(DavadezuSkillPassive0, ISkillPassive) {};
struct COMPONENT(DavadezuSkillPassive1, ISkillPassive) {};
struct COMPONENT(DavadezuSkillPassive2, ISkillPassive) {};
struct COMPONENT(DavadezuSkillPassive3, ISkillPassive) {};

// Marks the victims of passive 4, which has lowered their resistance.
struct COMPONENT(OpenBookEffect, DynamicEffect) {
    bool IsBuff() const override { return false; }
};

// Some normal attacks lower their victim's resistance for the rest of the battle, once for each victim.
struct COMPONENT(DavadezuSkillPassive4, ISkillPassive) {
    FIELD(Ref<const IEffect>, passiveReduceEffect);  // the mark that victims get
    // The result of the latest roll. It stays valid until the next attack begins, so all hits of
    // one attack share it.
    bool canApply = false;

    void OnInit(Hook) override { canApply = false; }
    void OnReady() override {
        unit->OnBeginSingleAttack += {this, &DavadezuSkillPassive4::HandleOnBeginAttack};
        unit->OnDealDamage += {this, &DavadezuSkillPassive4::HandleOnDealDamage};
    }
    // Rolled once when the attack begins, not for each hit; otherwise attacks with many hits would
    // succeed more often.
    void HandleOnBeginAttack() { canApply = MathUtility::GetBool(GetValue(CustomStatKeyType::rate)); }
    void HandleOnDealDamage(const Hit& hit) {
        DynamicUnit* victim = hit.victim.Get();
        // Hits without damage and hits on the hero herself do not count.
        if (!canApply || !CanAct() || hit.damage <= 0 || !victim || victim == unit.Get()) return;
        // The roll may still be true when a skill hits, so the attack type is checked as well.
        if (!GamePlayUtility::IsNormalAttack(hit.attackType) || !passiveReduceEffect) return;
        // The mark is the only record of who has been affected. Without this test, further hits
        // would lower the resistance again.
        if (victim->HasEffect(passiveReduceEffect->effectType)) return;
        float lost = victim->ResistanceLosePercent() + GetValue(CustomStatKeyType::resistance_percent);
        // A sum outside 0 to 1 is dropped, not clamped: 0.9 plus 0.2 leaves the victim at 0.9. The
        // mark is given in either case.
        if (lost >= 0 && lost <= 1) victim->SetResistanceLosePercent(lost);
        GamePlayUtility::GetAndInitEffect(*passiveReduceEffect, {.victim = victim, .duration = 9999});
        // Reported for the victim, not for the hero, with a stack of 1.
        if (auto battle = BattleManager::Instance()) battle->OnPassiveSkillChange({*victim, id, 1});
    }
};

// Some normal attacks shorten the current cooldowns of Davadezu's skills.
struct COMPONENT(DavadezuSkillPassive5, ISkillPassive) {
    void OnReady() override { unit->OnBeginSingleAttack += {this, &DavadezuSkillPassive5::HandleOnBeginAttack}; }
    void HandleOnBeginAttack() {
        // CanAct is tested first, so nothing is rolled while the passive cannot act.
        if (!CanAct() || !MathUtility::GetBool(GetValue(CustomStatKeyType::rate))) return;
        for (ISkillActive& skill : unit->SkillsActive()) skill.ReduceCooldown(cooldown);
        auto screen = BattleSceneManager::Instance();
        // The screen effect is for the player's own unit; any other unit gets shorter cooldowns
        // without it.
        if (screen && BattleManager::IsPlayer(unit.Get())) screen->Get<UIInputController>()->ShowFXReduceCooldowns();
    }
};

// Raises Davadezu's cooldown reduction.
struct COMPONENT(DavadezuSkillPassive6, HeroPassive) {
    void OnReady() override {
        AddReduction();
        // The bonus is added now and again after each reset. This relies on the reset having
        // restored the plain value: 0.1 plus 0.05 must start from 0.1 again, or it would grow to
        // 0.2 the next time.
        Hero().OnResetUnitData += {this, &DavadezuSkillPassive6::AddReduction};
    }
    void AddReduction() {
        unit->SetCooldownReduction(unit->CooldownReduction() + GetValue(CustomStatKeyType::cooldown_reduction));
    }
};

// Increases the damage of Davadezu's skills.
struct COMPONENT(DavadezuSkillPassive7, ISkillPassive) {
    void OnReady() override { unit->OnCalculateDealDamage += {this, &DavadezuSkillPassive7::HandleOnCalculateDealDamage}; }
    // Changes the damage in place through the reference: 200 with a damage_percent of 0.25 becomes
    // 250. Zero and negative amounts stay as they are.
    void HandleOnCalculateDealDamage(float& damage, const Hit& hit) {
        if (CanAct() && damage > 0 && GamePlayUtility::IsSkillAttack(hit.attackType))
            damage *= 1 + GetValue(CustomStatKeyType::damage_percent);
    }
};
