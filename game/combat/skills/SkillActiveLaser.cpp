/*
 * Animation events drive the laser: the skill event starts a DamageField, which calls
 * ActiveDamageLaser for its hits, while a routine keeps the hit box and the picture at
 * startPosition. Cancelling ends the field and disposes of the picture.
 */
#include "game/combat/skills/SkillActiveLaser.hpp"

#include "game/combat/effects/LaserEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(SkillActiveLaser);

bool SkillActiveLaser::IsUsable() const { return unit->IsValidTarget() && unit->IsFaceTarget(); }

void SkillActiveLaser::OnTriggerEvent(AnimationEventType eventType) {
    if (eventType == AnimationEventType::move_back) DoMove(0, false);
    if (eventType == AnimationEventType::skill && IsPlayAnimation()) Fire();
}

void SkillActiveLaser::Fire() {
    laser->Trigger(*this, startPosition->Position(),
                   {effect, boxBullet, BoxBulletSize, timeLaser, timeDelayLaser, {this, &SkillActiveLaser::ActiveDamageLaser}});
    if (auto* beam = laser->picture.As<LaserEffect>()) beam->SetSize(BoxBulletSize);
    follow = IEFollow();
}
Routine SkillActiveLaser::IEFollow() {
    // Runs as long as the field has its box. The picture may be missing, so it is tested again in
    // each frame.
    for (; laser->box; co_await NextFrame())
        for (SceneObject* object : {&laser->box->Object(), laser->picture ? &laser->picture->Object() : nullptr}) {
            if (!object) continue;
            object->SetPosition(startPosition->Position());
            object->SetLocalScale({unit->IsLeft() ? -1.f : 1.f, 1});
            // Mirroring x also reverses the sense of rotation: 30 degrees becomes -30 for a unit
            // that faces left.
            object->SetRotation(startPosition->LocalRotation() * (unit->IsLeft() ? -1.f : 1.f));
        }
}

void SkillActiveLaser::OnCancel(Hook) {
    laser->End();
    if (laser->picture) laser->picture->Dispose();
}

void SkillActiveLaser::ActiveDamageLaser() {
    Player()->TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_2, unit});
}
