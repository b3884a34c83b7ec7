/*
 * Enemies get their entrances, moves, knock reactions and deaths here, along with the commands
 * that the AI components give them. OnInit begins a life and asks for the Appear state, and
 * SetAnimation replaces the request for appear with an actual entrance. An AI must call FindTarget
 * before DoReadyAttack or RunToTarget, because these use the target unchecked. The flag isWeighty
 * runs through the knock methods and turns throws into pushes. Death ends in PlayUnitDisable,
 * which is delayed until the death animation is over.
 */
#include "game/enemies/base/BaseEnemy.hpp"

#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/battle/map/EnviromentMapManager.hpp"
#include "game/battle/map/SpawnUnitData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/ChangeColorUnit.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/IUnitAI.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/GameMode.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/enemies/base/LeapEntrance.hpp"
#include "game/enemies/base/SmokeEntrance.hpp"

REGISTER(BaseEnemy);

DynamicUnit* BaseEnemy::Player() const {
    auto battle = BattleManager::Instance();
    return battle ? battle->player.Get() : nullptr;
}

static void ZoomSurvival(float size, float time) {
    auto camera = CameraController::Instance();
    if (camera && BattleStartData::Instance().gameMode == GameMode::Survival) camera->ZoomCamera(size, time);
}

// ---- entrance

void BaseEnemy::OnInit(Hook) {
    attackType = GetDefaultAttackType();
    UpdateFlip();
    // This point stays the center of the patrol, however far the enemy runs later.
    positionInit = Position();
    // The speed is remembered here because RunToTarget overwrites the current one, and Patrol goes
    // back to the remembered value.
    SetOriginalMoveSpeed(MoveSpeed());
    if (IsValidTarget()) Vary();
    OnHitBoxTrigger += {this, &BaseEnemy::HandleOnHitBoxTrigger};
    unitAnimation->animator->OnSeenChange +=
        {this, [](BaseEnemy& self, bool isSeen) { BattleEventManager::OnChangeUnitVisiable(self, isSeen); }};
    if (!isGrounded) SetActiveShadow(false);  // hides the shadow until the landing
    if (unitAI) unitAI->Init();
    if (healthBarFx)
        GamePlayUtility::GetAndInitEffect("Effect/BattleEffects", {.victim = this, .duration = ConfigConstants::MaxTimeDuration});
    SetAnimationState(StateType::Appear);
    if (zoomSurvival && !GamePlayUtility::IsUnitFace2(unitType)) ZoomSurvival(6.2f, 0.5f);
    // This comes after UpdateFlip, so the side given by the spawn data has the last word.
    if (spawnData && spawnData->appearType == AppearType::Type_4) SetFlipCharacter(spawnData->isLeft);
}

// Changes some stats slightly at random, so that enemies of the same kind do not all move alike.
void BaseEnemy::Vary() {
    for (StatType type : {StatType::DetectRange, StatType::Range, StatType::MoveFastSpeed}) {
        float value = GetStat(type);
        // Each stat moves by a tenth at most: a value of 20 ends up between 18 and 22, and a value
        // of 0 stays 0.
        SetStat(type, value + MathUtility::Random(-value / 10, value / 10));
    }
    SetSize(Size() * MathUtility::Random(0.975f, 1.025f));
}

// Collects the entrances that are both wanted and possible, and draws one of them. A wish that
// cannot be met, such as Type_3 for a flying enemy, leaves the list empty and falls back to
// Type_1, which needs no special animation.
AppearType BaseEnemy::GetAppearType() const {
    AppearType wanted = spawnData ? spawnData->appearType : AppearType::Random;
    bool isAny = wanted == AppearType::Random;
    std::vector<AppearType> possible;
    if (isAny || wanted == AppearType::Type_1) possible.push_back(AppearType::Type_1);
    bool canLeapIn = IsExistAnimation(move_fast) && !isFlyable;  // a flying enemy has no gravity, so its leap would never end
    if ((isAny || wanted == AppearType::Type_3) && canLeapIn) possible.push_back(AppearType::Type_3);
    // Never by chance: an enemy in standby is only woken by the spawn list that has put it there.
    if (wanted == AppearType::Type_2 && IsExistAnimation(appear_standby)) possible.push_back(AppearType::Type_2);
    if ((isAny || wanted == AppearType::Type_4) && IsExistAnimation(appear_type_4)) possible.push_back(AppearType::Type_4);
    return possible.empty() ? AppearType::Type_1 : possible[size_t(MathUtility::Random(0, int(possible.size())))];
}

// This is more than a query: Type_1 and Type_3 also add the component for their entrance to the
// object. It must therefore be called only when an entrance really begins.
AnimationType BaseEnemy::GetAnimationAppear() {
    switch (GetAppearType()) {
        case AppearType::Type_2: return appear_standby;
        case AppearType::Type_3: Object().Add<LeapEntrance>(); return move_fast;
        case AppearType::Type_4:
            return MathUtility::BoolValue() && IsExistAnimation(appear_type_4_1) ? appear_type_4_1 : appear_type_4;
        default: Object().Add<SmokeEntrance>(); return idle;
    }
}

// A hidden enemy stays active and is merely transparent, without a shadow and without AI. Showing
// it again does not always bring the AI back, since the battle must also allow enemies to act.
void BaseEnemy::SetShowUnit(bool isShown) {
    canShowUnit = isShown;
    if (auto* figure = Object().GetInChildren<SkeletonAnimation>()) figure->color.a = isShown ? 1.f : 0.f;
    auto battle = BattleManager::Instance();
    SetCanAI(isShown && (!battle || battle->canPlayEnemy));
    SetActiveShadow(isShown);
}

void BaseEnemy::SetAppearEnd() {
    if (IsInStandby()) SetAnimation(appear_end);
    BattleEventManager::UpdateHealthEnemy(*this);
}

void BaseEnemy::TakeDamage(const Hit& hit) {
    // The hit wakes an enemy in standby before the damage is applied, so the base class already
    // deals with one that is getting up.
    if (IsInStandby()) {
        SetAnimation(stand_up);
        SetCanAI(true);
    }
    DynamicUnit::TakeDamage(hit);
}

// ---- animation

void BaseEnemy::SetAnimation(AnimationRequest request) {
    // This is a function and not a stored value because request.type changes below. The second
    // call, after the replacement, must see the animation that will really be played.
    auto isStandby = [&] { return GamePlayUtility::IsAnimationApearStandBy(request.type); };
    if (request.type == appear) {
        request.type = GetAnimationAppear();
        request.loop |= request.type == idle || GamePlayUtility::IsAnimationMove(request.type) || isStandby();
        Object().GetOrAdd<Entrance>();
    } else if (request.type == knock_landing && isWeighty) {
        request.type = knock_landing_1;
    } else if (request.type == jump_end || request.type == jump_middle || request.type == jump_start) {
        if (Get<LeapEntrance>()) return;  // the enemy keeps its running animation while it leaps in
        request.type = idle;
    }
    if (isStandby()) request.canIdle = false;
    DynamicUnit::SetAnimation(std::move(request));
}

void BaseEnemy::SetAnimationState(StateType stateType) {
    if (stateType == StateType::Move) return SetAnimation({GetMoveType(), true, false});
    DynamicUnit::SetAnimationState(stateType);
    // The delay leaves the death animation time to finish. PlayUnitDisable then picks its marker
    // by the animation that is current at that moment.
    if (stateType == StateType::Die) Delay(GetTimeAnimDie(), {this, &BaseEnemy::PlayUnitDisable});
}

void BaseEnemy::HandleOnAnimationEvent(AnimationType type, AnimationEventType event) {
    DynamicUnit::HandleOnAnimationEvent(type, event);
    if (event == AnimationEventType::can_hurt) SetCanTakeDamage(true);
    if (event != AnimationEventType::vfx_map_1 && event != AnimationEventType::vfx_map_2) return;
    auto scenery = EnviromentMapManager::Instance();
    if (!scenery) return;
    if (event == AnimationEventType::vfx_map_1) scenery->SetActiveVFXMap1(true);
    else scenery->SetActiveVFXMap2(true);
}

// An enemy that already plays one of the two variants of the wanted gait keeps it; a new draw at
// each call could switch the variant in mid-run. One running with move_fast_1 goes on with it, and
// changes to move or move_1 once no enemy is within its DetectRange.
AnimationType BaseEnemy::GetMoveType() {
    if (CanMoveVeryFast()) return move_very_fast;
    bool isRunning = FindNearestEnemy(DetectRange()) && IsExistAnimation(move_fast);
    AnimationType usual = isRunning ? move_fast : move, other = isRunning ? move_fast_1 : move_1;
    if (IsAnimation(usual) || IsAnimation(other)) return AnimationTypeCurrent();
    return IsExistAnimation(other) && MathUtility::BoolValue() ? other : usual;
}

void BaseEnemy::UpdateRotate() {
    // A negative lookDirection means left. With -1 and an enemy facing left, both sides of the
    // comparison are true and nothing happens; if it faces right, it turns.
    if (lookDirection == 0 || !CanRotate() || IsLeft() == (lookDirection < 0)) return;
    if (!IsAnimation(turn) && !GamePlayUtility::IsAnimationParalyze(AnimationTypeCurrent())) DoTurn(true);
}

// Stops an attacking enemy at arm's length from its target. If it stepped any closer, its figure would hide its next blow.
static void KeepApart(BaseEnemy& enemy) {
    constexpr float arm = 0.35f;
    if (!enemy.IsAnimTag(AnimationTagType::attack) || !enemy.TargetIsValid()) return;
    Vector2 way = enemy.target->Position() - enemy.Position();
    float widths = enemy.GetCapsuleColliderSize().x + enemy.target->GetCapsuleColliderSize().x;
    // Distances are measured between the centers. For bodies 1 and 0.6 wide the limit is 0.8 +
    // 0.35 = 1.15, and a target more than 1 higher or lower is ignored.
    if (std::abs(way.y) > 1 || std::abs(way.x) > widths / 2 + arm) return;
    const IMovement& step = *enemy.unitMoveSkill;
    // Only speed towards the target counts, so an enemy that moves away during its attack is not
    // held back.
    float ahead = way.x < 0 ? -1.f : 1.f, speed = std::max(enemy.GetVelocity().x * ahead, 0.f);
    if (step.IsMoving() && (step.targetPosition.x - enemy.Position().x) * ahead > 0) speed += step.moveSpeed;
    if (speed == 0) return;
    enemy.StopMoveSkill();
    enemy.SetVelocity({0, enemy.GetVelocity().y});
    enemy.SetPosition(enemy.Position() - Vector2(ahead * speed * Clock::delta, 0));  // undoes the movement of this tick
}

void BaseEnemy::OnUpdate(Hook) {
    // The ground is checked on every second tick, but KeepApart has to run on each one, since it
    // takes back the movement of a single tick.
    if (Clock::tick % 2 == 0) UpdateGroundEnemy();
    KeepApart(*this);
}

// ---- moves

// Whether a wall, a gate or crates block the enemy's way.
static bool IsBarred(const BaseEnemy& enemy, float way) {
    // The ray reaches 0.2 beyond the edge of the body: an enemy 1 wide looks 0.7 ahead of its
    // center.
    float reach = enemy.GetCapsuleColliderSize().x / 2 + 0.2f;
    return bool(Physics::Cast(enemy.Position() + Vector2(0, 0.3f), {way, 0}, reach, LayerConstants::ObstacleMask));
}

void BaseEnemy::MovePatrol() {
    float halfWidth = GetStat(StatType::PatrolRange) - 0.5f;
    // A PatrolRange of 0.5 or less leaves no width to walk, so 10 is used to each side.
    if (halfWidth <= 0) halfWidth = 10;
    bool isLeft = IsLeft();
    // The margin of 0.1 counts the enemy as arrived slightly before the end. With the center at 20
    // and a half width of 4, an enemy going left turns round as soon as it is below 16.1.
    if (isLeft && positionInit.x - halfWidth > Position().x - 0.1f) isLeft = false;
    else if (!isLeft && positionInit.x + halfWidth < Position().x + 0.1f) isLeft = true;
    // The obstacle is checked last, in the direction just chosen, so it can also reverse a turn
    // made at the end of the range.
    if (IsBarred(*this, isLeft ? -1.f : 1.f)) isLeft = !isLeft;
    Vector2 goal = {positionInit.x + (isLeft ? -halfWidth : halfWidth), positionInit.y};
    DoLookDirection(goal - Position());
    DoMove(goal);
}

void BaseEnemy::DoMoveBack(float size, MoveComplete onComplete) {
    // Without a target the enemy moves to the right.
    float away = target && target->Position().x > Position().x ? -1.f : 1.f;
    Vector2 goal = GamePlayUtility::CheckCollisionObstacleAndGround(*this, Position() + Vector2(away * size, 0));
    // If the way is shorter than 0.1, the callback runs with true before this method returns.
    // Callers must have their own state ready by then.
    if (std::abs(goal.x - Position().x) >= 0.1f) DoMoveBack(goal, std::move(onComplete));
    else onComplete(Position(), true);
}

void BaseEnemy::DoMoveBack(Vector2 position, MoveComplete onComplete) {
    if (!CanMove()) return onComplete(Position(), false);
    float speed = OriginalMoveSpeed();
    AnimationType animation = move_fast_back;
    // With move_fast_back the enemy goes backwards after UpdateFlip. Without it, it turns towards
    // the goal and uses an ordinary move animation.
    if (IsExistAnimation(move_fast_back)) {
        UpdateFlip();
        if (moveBackSpeedFast) speed = MoveFastSpeed();
    } else {
        animation = GetMoveType();
        DoLookDirection(position - Position());
    }
    // The pursuit has to end first, or it could send the enemy back to its target during the
    // retreat.
    StopIEDoMoveToTarget();
    unitMovement->Move(position, speed, {this, &BaseEnemy::HandleOnMove, std::move(onComplete)});
    if ((isGrounded || isFlyable) && !IsAnimation(move_fast_back)) SetAnimation({animation, true, false});
}

// ---- commands shared by the AI components

bool BaseEnemy::FindTarget() {
    // A valid target is kept even if another enemy is nearer. If it is beyond DetectRange the
    // result is false, but target stays set, so callers can still use it after checking
    // TargetIsValid.
    if (!TargetIsValid()) target = FindNearestEnemy(DetectRange());
    return TargetIsValid() && (target->Position() - Position()).Length() <= DetectRange();
}

bool BaseEnemy::DoReadySkill() {
    ISkillActive* skill = CanSkill() ? GetSkillActiveReady() : nullptr;
    return skill && DoSkill(skill, skill->CalculateSkillPosition());
}

bool BaseEnemy::DoReadyAttack() {
    if (!CanAttack()) return false;
    SetLookDirection(target->Position() - Position());
    return DoAttack();
}

void BaseEnemy::RunToTarget(float moveSpeed) {
    SetMoveSpeed(moveSpeed);
    // The new speed is already stored at this point, but an enemy that is being hurt does not
    // start to run.
    if (GamePlayUtility::IsAnimationGetHurt(AnimationTypeCurrent())) return;
    float way = target->Position().x - Position().x;
    if (!IsBarred(*this, way)) return DoMoveToTarget(MathUtility::Random(0.f, 1.f));
    // Stops in front of the obstacle. Otherwise the enemy would start to run and stop again, as long as the obstacle exists.
    StopIEDoMoveToTarget();
    unitMovement->Stop();
    DoLookDirection({way, 0});
}

void BaseEnemy::Patrol() {
    SetMoveSpeed(OriginalMoveSpeed());
    MovePatrol();
}

// ---- hits and knocks

bool BaseEnemy::Immune() const {
    return Endurance() > 0 || immune || IsAnimTag(AnimationTagType::skill) || IsAnimTag(AnimationTagType::paralyze) || isDead;
}

void BaseEnemy::HandleOnHitBoxTrigger(DynamicUnit&, DynamicUnit& victim, Collider& collider) {
    victim.lastCollider2D = collider;
    if (!GamePlayUtility::IsAnimationComboAttack(AnimationTypeCurrent())) return;
    if (canDoHit && !victim.Immune() && !HasEffect(EffectType::Blind) && MathUtility::RandomRate(rate_do_get_hurt))
        victim.DoKnockByType(*this, KnockoutType::Hit);
    // The animation combo_attack can knock the victim but deals no damage here; the other combo
    // animations do both.
    if (!IsAnimation(combo_attack))
        victim.TakeDamage({.damage = Damage(),
                           .damageType = damageType,
                           .attackType = AttackType::ComboNormal,
                           .attacker = this,
                           .canCrit = true});
}

Vector2 BaseEnemy::CaculatorAddForceKnock(Vector2 direction, KnockoutType type) const {
    // The first entry for the type scales each axis by itself: a direction of (1, 2) with the
    // values 0.5 and 0 becomes (0.5, 0). A type without an entry keeps its direction.
    if (isWeighty)
        for (const CalculatorKnockData& data : calculatorKnockDatas)
            if (data.knockoutType == type) return direction * Vector2(data.valueX, data.valueY);
    return direction;
}

void BaseEnemy::AddForceUnitComboAttack(Vector2 direction, float strength) {
    if (!isWeighty) AddForceUnit(direction, strength);
}

// An enemy that is thrown faces the hero, so that it flies backwards.
void BaseEnemy::FaceKnock(KnockoutType type, bool isStrong) {
    bool isPush = type == KnockoutType::Hit || type == KnockoutType::KnockBack_Normal || type == KnockoutType::KnockBack_Hard;
    if (isStrong && !isPush && !isWeighty && !Immune() && CanKnockout()) UpdateFlip();
}
void BaseEnemy::DoKnockBase(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strength) {
    // The enemy turns before the base class applies the knock, so it already faces the right way
    // when it is thrown.
    FaceKnock(type, strength != 0);
    DynamicUnit::DoKnockBase(attacker, CaculatorAddForceKnock(direction, type), type, strength);
}
void BaseEnemy::DoKnockBaseXY(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) {
    FaceKnock(type, strengthX != 0 || strengthY != 0);
    DynamicUnit::DoKnockBaseXY(attacker, CaculatorAddForceKnock(direction, type), type, strengthX, strengthY);
}

KnockoutType BaseEnemy::GetKnockoutType(KnockoutType type) const {
    if (!isWeighty) return type;
    // This relies on the order of the enum: all types from Knock_Curve_Normal on become a push,
    // and those before it a simple hit.
    return type >= KnockoutType::Knock_Curve_Normal ? KnockoutType::KnockBack_Normal : KnockoutType::Hit;
}
void BaseEnemy::SetAnimationKnockBack() {
    if (isWeighty && IsExistAnimation(knock_back)) SetAnimation(knock_back);
    else DynamicUnit::SetAnimationKnockBack();
}
float BaseEnemy::SetAnimationKnockUp_KnockLanding() {
    if (!isWeighty) return DynamicUnit::SetAnimationKnockUp_KnockLanding();
    // A weighty enemy is not thrown, so its figure is set upright and goes straight to the landing
    // animation, whose length is returned.
    SetRotationCharacter(0);
    SetAnimation({knock_landing_1, false, false});
    return GetAnimationTime(knock_landing_1);
}
float BaseEnemy::GetTimeSleep(KnockoutType type) const {
    float usual = DynamicUnit::GetTimeSleep(type);
    // A usual time of 0 counts as 1, so the result is never 0. A usual time of 2 gives between 0.2
    // and 1.
    return (usual == 0 ? 1 : usual) * MathUtility::Random(0.1f, 0.5f);
}

void BaseEnemy::ShowFXTakeDamage() {
    DynamicUnit::ShowFXTakeDamage();
    // The base effect is shown for each hit, but the flash at most once in 0.7 seconds: after one
    // at 10.0, a hit at 10.5 gives none.
    if (IsAnimTag(AnimationTagType::appear) || Clock::now < timeNextFlash) return;
    timeNextFlash = Clock::now + 0.7;
    Get<ChangeColorUnit>()->ShowHitFlash(GetDistortionFxTakeDamage());
}

void BaseEnemy::DoHeal(float hp) {
    DynamicUnit::DoHeal(hp);
    // The display is updated after the base class has changed the health, so that it shows the new
    // value.
    BattleEventManager::UpdateHealthEnemy(*this);
}
void BaseEnemy::DoLifeSteal(float lifeSteal) {
    DynamicUnit::DoLifeSteal(lifeSteal);
    BattleEventManager::UpdateHealthEnemy(*this);
}

// ---- death

void BaseEnemy::Die() {
    DynamicUnit::Die();
    if (zoomSurvival && !GamePlayUtility::IsUnitFace1(unitType)) ZoomSurvival(5, 1);
}

void BaseEnemy::PlayDieEffect() {
    auto battle = BattleManager::Instance();
    bool isHeroRight = Player() && Player()->Position().x > Position().x;
    // Beyond the limit only the blood effect is left out; the shake and the removal still follow.
    if (!battle || battle->bloodExplodeCount < ConfigConstants::Instance().MaxBloodExplode)
        GamePlayUtility::GetAndInitEffect(PathConstants::FXDieType1, {.position = MiddlePosition(), .isLeft = isHeroRight});
    // The flag is cleared in the same step that tests it, so while it stays off, further deaths do
    // not shake the camera. The cooldown starts even if there is no camera.
    if (std::exchange(canShakeDieType1, false)) {
        if (CameraController::Instance()) CameraController::Instance()->Shake(typeShakeDieType1);
        Invoke(&BaseEnemy::CooldownShakeDieType1, timeCooldownShakeDieType1);
    }
    SetActive(false);
}

void BaseEnemy::PlayUnitDisable() {
    const SceneObject* marker = nullptr;
    if (IsAnimation(die_idle_bottom)) marker = Object().Find("Die_Position_Bot_Idle");
    if (IsAnimation(die_run_bottom)) marker = Object().Find("Die_Position_Bot_Run");
    // The common marker serves for all other death animations, and also if the special one is
    // missing. It may be missing too, and then null is passed on.
    if (!marker) marker = Object().Find("Die_Position_Idle");
    Get<ChangeColorUnit>()->PlayUnitDisable(SetSizeDieEffect(1), {this, &BaseEnemy::Leave}, marker);
}

void BaseEnemy::PlaySoundDie(DieType dieType) {
    // Type_2 and any type not named here share the second sound.
    const char* name = dieType == DieType::Type_1 ? "1" : dieType == DieType::Type_3 ? "3" : "2";
    GameSound::PlaySoundByPath(std::string("Audio/Common/SFX_Die_Type_") + name, Position());
}
