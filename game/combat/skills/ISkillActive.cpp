/*
 * Runs a skill from its start to its end. PlaySkill takes a charge, cancels the unit's skills,
 * starts the animation and leaves endSkill waiting for it; Complete or OnCancel then stops the
 * passing on of hits and resumes the AI. In between, the unit's events reach the handlers, which
 * compare skillActiveLast with this skill. Charges refill in a chain, where each refill starts the
 * next cooldown, until a cooldown ends with all charges present.
 */
#include "game/combat/skills/ISkillActive.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// ---- life cycle

void ISkillActive::OnSetData(Hook) {
    range = GetValue(CustomStatKeyType::range);
    // A range of 0 in the row stands for 100; GetCanSkill would otherwise refuse an enemy's skill
    // at every distance.
    if (range == 0) range = 100;
    rangeMin = GetValue(CustomStatKeyType::range_min);
    damage_percent = GetValue(CustomStatKeyType::damage_percent);
    damage_percent2 = GetValue(CustomStatKeyType::damage_percent2);
    // A skill with a negative level stays unusable, as GetCanSkill tests isReady first.
    isReady = level >= 0;
}

void ISkillActive::OnInit(Hook) {
    CalculateCooldown();
    unit->OnAnimationEventData += {this, &ISkillActive::HandleOnAnimationEventData};
    unit->OnTriggerAnimation += {this, &ISkillActive::HandleOnTriggerAnimation};
    unit->OnHitBoxTrigger += {this, &ISkillActive::HandleOnHitBoxTrigger};
    SetCurrentStack(coolDownMaxStack);
}

// ---- start and end

bool ISkillActive::GetCanSkill() const {
    if (!isReady || !currentCanSkill || currentCoolDownStack < 1) return false;
    if (unit->teamType == TeamType::Enemy && GamePlayUtility::IsEnemy(unit->unitType)) {
        // Without a target the distance equals range, which is already too far, so the skill is
        // refused. With rangeMin 2 and range 5, distances from 2 to just under 5 are accepted.
        float distance = unit->target ? (unit->target->Position() - unit->Position()).Length() : range;
        if (distance < rangeMin || distance >= range) return false;
    }
    return IsUsable();
}

void ISkillActive::PlaySkill(Vector2 position) {
    // Expects that GetCanSkill was true: the charge is taken without another check.
    SetCurrentStack(currentCoolDownStack - 1);
    if (unit->teamType == TeamType::Enemy && AutoUpdateFlip()) unit->UpdateFlip();
    this->position = position;
    isHitBox = false;
    // Must come before canHitBox and endSkill are set, since cancelling this same skill would
    // clear the one and stop the other.
    unit->CancelAllSkill();
    canHitBox = true;
    unit->SetAnimation({GetAnimationType(), false, CanIdle(), 1, {this, &ISkillActive::HandleCompleteAnimation}});
    // The charge is already taken, hence the + 1. With three charges, going from 3 to 2 starts a
    // full cooldown, while going from 2 to 1 keeps the time left of the refill that is under way.
    bool wasFull = currentCoolDownStack + 1 == coolDownMaxStack;
    SetCooldown(wasFull ? cooldown : TimeRemain());

    float timeEndSkill = std::max(GetTimeOut(), unit->AttackSpeedTime());
    unit->InvokeReadyToAttack(timeEndSkill);
    endSkill = IEWaitEndSkill(timeEndSkill);
    if (!unit->isGrounded && GamePlayUtility::IsHero(unit->unitType)) airSkill = WaitStopIECanEndAnimJump();
}

// Waits up to timeEndSkill for the animation to begin, and as long again for it to end.
Routine ISkillActive::IEWaitEndSkill(float timeEndSkill) {
    co_await EndOfFrame();
    double latest = Clock::now + timeEndSkill;
    // If the animation never begins, this wait ends at the deadline, the next one passes at once,
    // and the skill still completes. With 1.5 s allowed and a beginning after 0.2 s, the second
    // deadline is 1.7 s.
    co_await Until([&] { return unit->IsAnimTag(SkillAnimationTag()) || Clock::now >= latest; });
    if (unit->IsAnimTag(SkillAnimationTag())) latest = Clock::now + timeEndSkill;
    co_await Until([&] { return !unit->IsAnimTag(SkillAnimationTag()) || Clock::now >= latest; });
    Complete();
}
void ISkillActive::Complete() {
    canHitBox = false;
    ResumeAI();
    unit->OnEndSkill(*unit, *this);
    // Idles only while the skill's own animation is current, so as not to replace one that has
    // been started since.
    if (CanIdle() && IsPlayAnimation()) unit->DoIdle(true);
    unit->readyToAttack = true;
}

// A skill used in the air must not be interrupted by the landing animation that the unit's jump has queued.
Routine ISkillActive::WaitStopIECanEndAnimJump() {
    co_await Until([&] { return unit->IsWaitingEndAnimJump(); });
    unit->StopIECanEndAnimJump();
}

void ISkillActive::CancelSkill() { RunHook(Hook::Cancel); }
void ISkillActive::OnCancel(Hook) {
    // Otherwise the routine would later call Complete and raise OnEndSkill for a cancelled skill.
    endSkill.Stop();
    canHitBox = false;
    ResumeAI();
    unit->DoIdle(false);
}

// A pause made before the base PlaySkill would be lifted again, as CancelAllSkill leads to
// OnCancel and ResumeAI.
void ISkillActive::StopAI() {
    hasStoppedAI = true;
    unit->SetCanAI(false);
}
void ISkillActive::ResumeAI() {
    // Only a pause made by this skill is lifted, and only once, so ending a skill that never
    // paused the AI leaves its state alone.
    if (std::exchange(hasStoppedAI, false)) unit->SetCanAI(true);
}

void ISkillActive::IECooldownAvaiable() {
    if (currentCoolDownStack >= coolDownMaxStack) return;
    // Changes the count directly, because SetCooldown raises the notification for both changes.
    currentCoolDownStack++;
    SetCooldown(cooldown);
}

// ---- events while this is the last skill played

void ISkillActive::HandleOnAnimationEventData(DynamicUnit& unit, AnimationEventType eventType, int value) {
    if (unit.skillActiveLast != this) return;
    if (eventType == AnimationEventType::hitbox) indexHitBox = value;
    if (eventType == AnimationEventType::move) indexMove = value;
    if (eventType == AnimationEventType::detect_flip && unit.teamType == TeamType::Enemy) unit.UpdateFlip();
}

void ISkillActive::HandleOnTriggerAnimation(DynamicUnit& unit, AnimationEventType eventType) {
    if (unit.skillActiveLast != this) return;
    // After a hit the event is ignored and the animation plays on. Otherwise the idle animation
    // takes the skill's tag away, which lets IEWaitEndSkill complete the skill early.
    if (eventType == AnimationEventType::back_to_idle && CanBackToIdle() && !isHitBox) unit.SetAnimation(AnimationType::idle);
    OnTriggerEvent(eventType);
}

void ISkillActive::HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider&) {
    if (!canHitBox || attacker.skillActiveLast != this) return;
    // Set before the call, so that OnHitBox already sees the skill as having hit.
    isHitBox = true;
    OnHitBox(victim);
}

// ---- helpers for skills

float ISkillActive::totalDamage() const { return damage_percent * unit->Damage(); }
float ISkillActive::totalDamage2() const { return damage_percent2 * unit->Damage(); }
float ISkillActive::GetTimeOut() const { return unit->GetAnimationTime(GetAnimationType()); }
Vector2 ISkillActive::CalculateSkillPosition() const { return unit->Position(); }
bool ISkillActive::IsPlayAnimation() const { return unit->IsAnimation(GetAnimationType()); }

// Null while there is no battle manager or it has no player.
DynamicUnit* ISkillActive::Player() const {
    auto battle = BattleManager::Instance();
    return battle ? battle->player.Get() : nullptr;
}

// Returns null for an index outside the list, and the callers then skip the knock. DealBlow has
// dealt its damage by that time.
static const KnockData* Find(const ISkillActive& skill, int index) {
    if (index >= 0 && index < int(skill.knockData.size())) return &skill.knockData[size_t(index)];
    Log::Error("{}: knockData is null", skill.Name());
    return nullptr;
}
void ISkillActive::DealBlow(DynamicUnit& victim, DamageType damageType, AttackType attackType, int knockDataIndex) {
    victim.TakeDamage({totalDamage(), damageType, attackType, unit});
    DoKnock(victim, knockDataIndex);
}
void ISkillActive::DoKnock(DynamicUnit& victim, int knockDataIndex) {
    if (const KnockData* data = Find(*this, knockDataIndex))
        victim.DoKnock(*unit, data->knockoutType, data->knockForce, data->knockForceY);
}
void ISkillActive::DoKnockKnockCurveReduce(DynamicUnit& victim, int knockDataIndex) {
    // A victim at x = 2 and a caster at x = 5 give 1, a throw to the right and so towards the
    // caster.
    float side = victim.Position().x < unit->Position().x ? 1.f : -1.f;
    if (const KnockData* data = Find(*this, knockDataIndex))
        victim.DoKnockBaseXY(*unit, {side, 1}, data->knockoutType, data->knockForce, data->knockForceY);
}

void ISkillActive::DoMove(int indexMoveData, bool isFaceUnit) {
    if (indexMoveData < 0 || indexMoveData >= int(moveDatas.size()))
        return Log::Error("[Skill {}][DoMove] Not found data", Name());
    unit->DoMoveAddForce(moveDatas[size_t(indexMoveData)], isFaceUnit);
}

void ISkillActive::MoveGround(Action<> complete, bool canSetAnimSkillFall) {
    // On the ground, `complete` runs inside this call, so the caller must have set up all that it
    // needs beforehand.
    if (unit->isGrounded) complete();
    else unit->MoveGround(distanceMoveGround, speedMoveGround, std::move(complete), canSetAnimSkillFall);
}
