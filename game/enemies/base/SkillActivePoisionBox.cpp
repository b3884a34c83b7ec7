/*
 * Hands the skill's effect, box and times to the poison component, with DealDamageSkill as the
 * callback for a hit. A subclass starts the field through TriggerPoisionSkill and can override the
 * damage.
 */
#include "game/enemies/base/SkillActivePoisionBox.hpp"

#include "game/combat/units/DynamicUnit.hpp"

REGISTER(SkillActivePoisionBox);

bool SkillActivePoisionBox::IsUsable() const { return unit->IsValidTarget(); }

void SkillActivePoisionBox::OnTriggerEvent(AnimationEventType event) {
    if (event == AnimationEventType::move_back) DoMove(0, false);
}

void SkillActivePoisionBox::TriggerPoisionSkill(Vector2 position) {
    poison->Trigger(
        *this, position,
        {effect, boxBullet, BoxBulletSize, timePoision, timeDelayLaser, {this, &SkillActivePoisionBox::DealDamageSkill}});
}

void SkillActivePoisionBox::DealDamageSkill() {
    Player()->TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_2, unit});
}
