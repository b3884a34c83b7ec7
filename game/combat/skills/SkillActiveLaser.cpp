#include "game/combat/skills/SkillActiveLaser.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/LaserEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(SkillActiveLaser);

bool SkillActiveLaser::IsUsable() const { return unit->IsValidTarget() && unit->IsFaceTarget(); }

void SkillActiveLaser::PlaySkill(Vector2 position) {
    ISkillActive::PlaySkill(position);
    isPlayingSkill = true;
}

void SkillActiveLaser::OnTriggerEvent(AnimationEventType eventType) {
    if (eventType == AnimationEventType::move_back) DoMove(0, false);
    if (eventType == AnimationEventType::skill && IsPlayAnimation()) Fire();
}

void SkillActiveLaser::Fire() {
    Vector2 start = startPosition->Position();
    if (effect) beam = GamePlayUtility::GetAndInitEffect(*effect, {.duration = timeLaser, .position = start});
    if (auto* laser = beam.As<LaserEffect>()) laser->SetSize(BoxBulletSize);
    box = GamePlayUtility::GetAndInitBullet(*boxBullet,
                                            {.attacker = unit,
                                             .startPosition = start,
                                             .onEnter = {this, &SkillActiveLaser::HandleOnLaserEnter},
                                             .onExit = {this, &SkillActiveLaser::HandleOnLaserExit},
                                             .size = BoxBulletSize,
                                             .timeTrigger = timeLaser});
    follow = IEFollow();
    CancelInvoke(&SkillActiveLaser::End);
    Invoke(&SkillActiveLaser::End, timeLaser + 0.1);  // leaves time for the last hit
}
Routine SkillActiveLaser::IEFollow() {
    for (; box; co_await NextFrame())
        for (SceneObject* object : {&box->Object(), beam ? &beam->Object() : nullptr}) {
            if (!object) continue;
            object->SetPosition(startPosition->Position());
            object->SetLocalScale({unit->IsLeft() ? -1.f : 1.f, 1});
            object->SetRotation(startPosition->LocalRotation() * (unit->IsLeft() ? -1.f : 1.f));
        }
}

void SkillActiveLaser::OnCancel(Hook) {
    End();
    if (beam) beam->Dispose();
}
void SkillActiveLaser::End() {
    isPlayingSkill = false;
    inLaser = nullptr;
    CancelInvoke(&SkillActiveLaser::End);
    CancelInvoke(&SkillActiveLaser::SetActiveDamage);
}

void SkillActiveLaser::HandleOnLaserEnter(IBullet&, DynamicUnit* victim) {
    if (!isPlayingSkill || victim != Player()) return;
    inLaser = victim;
    CancelInvoke(&SkillActiveLaser::SetActiveDamage);
    InvokeRepeating(&SkillActiveLaser::SetActiveDamage, timeDelayLaser, timeDelayLaser);
}
void SkillActiveLaser::HandleOnLaserExit(IBullet&, DynamicUnit* victim) {
    if (inLaser == victim) inLaser = nullptr;
}
void SkillActiveLaser::SetActiveDamage() {
    if (inLaser && inLaser == Player() && !inLaser->isDead) ActiveDamageLaser();
}
void SkillActiveLaser::ActiveDamageLaser() {
    Player()->TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_2, unit});
}
