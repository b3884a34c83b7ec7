// The base of all skills: their values from the skill table, and a cooldown that may hold several charges. A skill is a
// component on a child object of its unit; `id` selects its row in the unit's table.
#pragma once
#include <algorithm>

#include "engine/core/SceneObject.hpp"
#include "game/items/CustomStatKeyType.hpp"

struct DynamicUnit;
class SkillItemData;

struct COMPONENT_BASE(ISkill, Component) {
    FIELD(int, id);
    FIELD(int, maxLevel);
    OWNER(DynamicUnit, unit);

    // ---- life cycle. Subclasses write hooks, which run after those of their base:
    //   OnSetData   the skill's row and level are set: read values here, such as GetValue(CustomStatKeyType::damage)
    //   OnInit      the unit has spawned: subscribe to its events here
    virtual void SetData(SkillItemData& skillData, int level) final;  // called by UnitSkill
    virtual void Init() final;                                        // called by UnitSkill
    virtual bool IsPassive() const = 0;
    virtual bool GetCanSkill() const = 0;  // whether an active skill can be used now, or a passive one can act

    SkillItemData* skillItemData = nullptr;  // the skill's row in the table
    int level = 0;
    bool IsMaxLevel() const { return level >= maxLevel; }
    float GetValue(CustomStatKeyType key) const;  // the value at the skill's level; percentages are fractions

    bool isReady = true;  // unlocked and chosen for battle; for passives also: not cooling down

    // ---- cooldown, on game time
    virtual void SetCooldown(float time);
    void ReduceCooldown(float time);
    void ReduceCooldownPercent(float percent) { ReduceCooldown(cooldown * percent); }  // 0.5: by half a cooldown
    void CalculateCooldown();                                                          // applies the unit's cooldown reduction
    void SetCurrentStack(int stack);
    // Adds a charge if the time timeEndLastStack has passed, and another one for each full cooldown since then.
    void CalculateStack(double timeEndLastStack);
    void CancelIECooldownAvaiable() { CancelInvoke(&ISkill::EndCooldown); }  // stops the refill of charges
    float TimeRemain() const { return std::max(GetCooldownRemain(), 0.f); }
    float GetCooldownRemain() const { return float(timeEndCooldown - Clock::now); }
    double timeEndCooldown = 0;
    float cooldown = 0, cooldownInit = 0;  // seconds for one charge: with cooldown reduction, and without it
    int currentCoolDownStack = 1, coolDownMaxStack = 1;

    struct Cooldown {
        int id;
        float timeRemain, cooldown;
        double timeEnd;
        int currentStack;
    };
    Action<const Cooldown&> OnCooldownChange;  // also raised when the number of charges changes

    void OnSetData(Hook) override;

protected:
    virtual void IECooldownAvaiable() = 0;  // called when the cooldown has ended
    void Notify();

private:
    void EndCooldown() { IECooldownAvaiable(); }
    void Schedule();
};
