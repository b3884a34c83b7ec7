// Base class of skills that leave a poison field on the ground. The subclass chooses when and where; cancelling the skill makes
// the field harmless.
#pragma once
#include "game/combat/skills/DamageField.hpp"
#include "game/combat/skills/ISkillActive.hpp"

struct COMPONENT_BASE(SkillActivePoisionBox, ISkillActive) {
    FIELD(Ref<const IEffect>, effect);
    FIELD(Ref<const IBullet>, boxBullet);
    FIELD(Vector2, BoxBulletSize, 3, 1);
    FIELD(float, timeDelayLaser, 0.25f);  // seconds between two hits
    float timePoision = 0;                // seconds that the field lasts

    bool IsUsable() const override;
    void OnTriggerEvent(AnimationEventType event) override;  // the event "move_back" pushes the unit

    void OnCreate(Hook) override { poison = Object().Add<DamageField>(); }
    void OnSetData(Hook) override { timePoision = GetValue(CustomStatKeyType::time); }
    void OnCancel(Hook) override { poison->End(); }

protected:
    void TriggerPoisionSkill(Vector2 position);
    virtual void DealDamageSkill();  // deals one hit to the player's hero

private:
    Ref<DamageField> poison;
};
