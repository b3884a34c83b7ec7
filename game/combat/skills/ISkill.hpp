// What all skills share: their numbers and their cooldown, which may hold several charges. A skill is a component on its own
// object below its unit; its row stands in the unit's table under the same id.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/items/CustomStatKeyType.hpp"

struct DynamicUnit;
class SkillItemData;

COMPONENT_BASE(ISkill, Component) {
    FIELD(int, id);
    OWNER(DynamicUnit, unit);

    // ---- its life. A class writes its part as hooks, which run after those of its base:
    //   OnSetData   when the numbers are there: damage = GetValue(CustomStatKeyType::damage);
    //   OnInit      when the unit begins a life: the place to listen to its events
    virtual void SetData(SkillItemData & skillData, int level) final;  // by UnitSkill
    virtual void Init() final;                                         // by UnitSkill
    virtual bool IsPassive() const = 0;

    SkillItemData* skillItemData = nullptr;  // of the table
    int level = 0;
    float GetValue(CustomStatKeyType key) const;  // at its level; a fraction where the row has a percentage

    bool isReady = true;  // unlocked and chosen; for passives also: not cooling down

    // ---- cooldown, on game time
    virtual void SetCooldown(float time);  // begins one
    void ReduceCooldown(float time);
    void ReduceCooldownPercent(float percent) { ReduceCooldown(cooldown * percent); }  // .5 is half of it
    void CalculateCooldown();  // takes over what reduces the unit's cooldowns
    void SetCurrentStack(int stack);
    void CalculateStack(double timeEndLastStack);                            // adds the charges earned since then
    void CancelIECooldownAvaiable() { CancelInvoke(&ISkill::EndCooldown); }  // no charge comes back by itself any more
    float TimeRemain() const { return std::max(GetCooldownRemain(), 0.f); }
    float GetCooldownRemain() const { return float(timeEndCooldown - Clock::now); }
    double timeEndCooldown = 0;
    float cooldown = 0, cooldownInit = 0;  // of one charge: as it is and as the row has it
    int currentCoolDownStack = 1, coolDownMaxStack = 1;

    struct Cooldown {
        int id;
        float timeRemain, cooldown;
        double timeEnd;
        int currentStack;
    };
    Action<const Cooldown&> OnCooldownChange;  // or of the charges

    void OnSetData(Hook) override;

protected:
    virtual void IECooldownAvaiable() = 0;  // a cooldown has ended
    void Notify();

private:
    void EndCooldown() { IECooldownAvaiable(); }
    void Schedule();
};
