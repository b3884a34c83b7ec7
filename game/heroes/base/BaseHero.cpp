#include "game/heroes/base/BaseHero.hpp"

#include "engine/core/Templates.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/combat/CombatTiming.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/ChangeColorUnit.hpp"
#include "game/combat/animation/PlayEffectByFrame.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/config/GameMode.hpp"

static constexpr float comboTime = 3;         // longest time between two counted hits, in seconds
static constexpr float heroStrength = 1.21f;  // factor for the force of knocks by other heroes

// ---- life cycle

void BaseHero::OnSetReference(Hook) {
    // Draws the hero in front of enemies, whose order is 0.
    if (auto* figure = Object().GetInChildren<SkeletonAnimation>()) figure->order = 2;
    const UnitTiming* timing = CombatTiming::Of(Name());
    if (!timing) return;
    distanceJumpDouble = timing->jumpDouble;
    jumpDoubleSpeed = timing->jumpDoubleSpeed;
}

void BaseHero::OnInit(Hook) {
    ResetCombo();
    isControlAttackDown = isStackJump = false;
    SetCanTakeDamage(true);
    OnLandChange += {this, &BaseHero::HandleOnLandChange};
    OnHitBoxTrigger += {this, &BaseHero::HandleOnHitBoxTrigger};
    OnKnockComplete += {this, &BaseHero::HandleOnKnockComplete};
    OnSkill += {this, &BaseHero::HandleOnSkill};
    OnEndSkill += {this, &BaseHero::HandleOnEndSkill};
    OnBeginSingleAttack += {this, &BaseHero::HandleOnObeyed};
    OnDash += {this, &BaseHero::HandleOnObeyed};
    bool isArena = BattleStartData::Instance().gameMode == GameMode::Arena;
    if (isArena && !goArenaMark) goArenaMark = Templates::Copy(*Templates::Load("Effect/ArenaMark"), Object());
    if (goArenaMark) goArenaMark->SetActive(isArena && teamType == TeamType::Ally);
    float damageFactor = BattleStartData::Instance().DamageFactor(teamType);
    SetDamage(Damage() * damageFactor);
    SetBaseDamage(BaseDamage() * damageFactor);
    if (int set = Get<PlayEffectByFrame>()->WeaponSet()) InitSkinEquipmentSet(set);
    SetAnimationState(StateType::Appear);
    if (isCheatCooldownHero) {
        CheatCooldownHero();
        Invoke(&BaseHero::CheatCooldownIfOn, 0.2);  // waits until the battle has restored the cooldowns after a switch
    }
    if (customRender) customRender->SetActive(false);
    isInitialized = true;
    OnInitialized();
}

// A hero outside a battle, as on a preview, must initialise itself.
void BaseHero::OnStart(Hook) {
    if (!isInitialized && unitData && !BattleManager::Instance()) Init();
}

Ref<const IBullet> BaseHero::GetSetObject(int setId, const std::vector<Ref<const IBullet>>& list) const {
    if (setId > 0 && size_t(setId) <= list.size()) return list[size_t(setId) - 1];
    Log::Error("Can not find id: {} in {}", setId, Name());
    return {};
}

void BaseHero::CheatCooldownHero() {
    for (ISkillActive& skill : SkillsActive()) skill.cooldown = 0;
}
void BaseHero::CheatCooldownIfOn() {
    if (isCheatCooldownHero) CheatCooldownHero();
}

void BaseHero::DoRevive() {
    Init();
    SetLayer(LayerConstants::Unit);
    Invoke(&BaseHero::SupportRevive, 0.3);
    SetIsImmortal(true, 1.5f);
}

void BaseHero::OnUpdate(Hook) {
    UpdateGroundHero();
    // Ends the falling animation, which follows an attack that began in the air, even if the hero has landed by then.
    if (IsAnimation(jump_middle) && isGrounded && IsGround()) DoIdle(true);
    ObeyEarly();
}

bool BaseHero::IsPlayer() const { return BattleManager::IsPlayer(this); }
void BaseHero::SetDeadZone(float height) const {
    if (IsPlayer() && CameraController::Instance()) CameraController::Instance()->SetDeadZone(height);
}

void BaseHero::HandleOnLandChange(DynamicUnit&, bool isGrounded) {
    ResetCombo();
    SetDeadZone(isGrounded ? 0 : 0.15f);
    if (isGrounded) jumpCount = 0;
    else canAirCombo = true;
}

void BaseHero::OnChangeHeroHandle() {
    SetGravityScale(gravityScale);
    ResetCombo();
    isGrounded = false;
    jumpCount = 2;
}
// Called up to 2.5 seconds after a switch of heroes. By then the new hero may already be held, thrown or stunned.
void BaseHero::SupportRevive() {
    bool isHeld = isHolding || isKnocking || IsHardControlStatus();
    bool isBusy = IsSkilling() || IsAttacking() || isDashing || IsAnimationMove();
    if (!isDead && !isHeld && !isBusy) SetAnimation({isGrounded ? idle : jump_middle, true});
}

// ---- animation

void BaseHero::SetAnimation(AnimationRequest request) {
    if (request.type == die && IsAnimation(AnimationType::sleep) && IsExistAnimation(die_knocked_landing))
        request.type = die_knocked_landing;
    if (GamePlayUtility::IsAnimationComboAttack(request.type)) request.speed *= 1 + AttackAnimationSpeedPercent();
    DynamicUnit::SetAnimation(std::move(request));
}

void BaseHero::SetAnimationState(StateType stateType) {
    if (stateType == StateType::Attack) Strike();
    else if (stateType == StateType::Skill) SetAnimation(skill_1);
    else DynamicUnit::SetAnimationState(stateType);
}

bool BaseHero::DoIdle(bool forceAnimation) {
    if (!CanIdle()) return false;
    if (isGrounded) Idle(forceAnimation);
    else if (!IsAnimation(jump_middle)) SetAnimation({jump_middle, true, false});
    return true;
}

void BaseHero::ResetAnimationState() {
    DynamicUnit::ResetAnimationState();
    if (!IsAnimTag(AnimationTagType::knock) && !IsAnimation(holding)) return;
    SetAnimationState(StateType::Idle);
    SetRotationCharacter(0);
}

// Flashes red, but not at every hit, so that the hero stays visible in a crowd.
void BaseHero::ShowFXTakeDamage() {
    if (Clock::now < timeCanShowFXTakeDamage) return;
    timeCanShowFXTakeDamage = Clock::now + 0.7;
    Get<ChangeColorUnit>()->ShowLight({1, 0.72f, 0.68f, 1}, 0.22f, 0.4f, 0.1f);
}

// ---- hits

void BaseHero::Hurt(DynamicUnit& victim, float percent, AttackType type) {
    victim.TakeDamage({percent / 100 * Damage(), GetDamageType(), type, this, true});
}
void BaseHero::DealBlow(DynamicUnit& victim, float percent, AttackType type, int knock) {
    Hurt(victim, percent, type);
    DoKnockByData(victim, knock);
}

void BaseHero::HandleOnDealDamage(const Hit& hit) {
    DynamicUnit::HandleOnDealDamage(hit);
    if (!GamePlayUtility::IsNormalAttack(hit.attackType) && !GamePlayUtility::IsSkillAttack(hit.attackType)) return;
    resetCountHitCombo = Delay(comboTime, {this, &BaseHero::ResetCountHitCombo});
    OnChangeComboNumber(++comboNumber, *this, hit.victim.Get());
}
void BaseHero::ResetCountHitCombo() {
    comboNumber = 0;
    OnChangeComboNumber(0, *this, nullptr);
}

// ---- skills

// A skill may interrupt a normal attack.
bool BaseHero::DoSkill(ISkillActive* skill, Vector2 position) {
    if (!skill || !skill->GetCanSkill() || IsSkilling()) return false;
    if (!CanSkill()) {
        Remember({this, [](BaseHero& self, Ref<ISkillActive>& skill, Vector2 position) { self.DoSkill(skill.Get(), position); },
                  Ref<ISkillActive>(skill), position});
        return false;
    }
    if (IsPlayer()) BattleEventManager::OnPlayerSkill(*this, skill->id);
    OnEndAttack(*this, target.Get());
    StartSkill(*skill, position);
    return true;
}

void BaseHero::HandleOnSkill() {
    HandleOnObeyed();
    SetLayer(LayerConstants::Die);
}
// The hero can be hit again. If a dash has interrupted the skill, this only happens at the end of the dash.
void BaseHero::HandleOnEndSkill() {
    if (!isDashing) SetLayer(LayerConstants::Unit);
}

void BaseHero::PlaySkillSpecial(int id, Vector2 position) {
    ISkillActive* skill = GetSkillActiveID(id);
    if (!skill || isDead) return;
    // Ends stuns and knocks, which would otherwise replace the skill's animation.
    for (DynamicEffect& effect : effects)
        if (effect.IsHardControl()) effect.Dispose();
    StopKnockRoutine();
    SetRotationCharacter(0);
    CancelAllSkill();
    CancelAttack(true);
    StopMoveAll();
    PlaySkill(*skill, position);
}

void BaseHero::SetGetHurtInStun() {
    if (!IsExistAnimation(stun_1)) return;
    SetAnimation({stun_1, false, false});
    AddAnimation({stun, false, false});
}

void BaseHero::BeginRise() {
    SetDeadZone(0.4f);
    StopMoveAll();
}
void BaseHero::JumpSkill(float distance, float speed) {
    jumpCount = 2;
    BeginRise();
    DoMoveJump(Position() + Vector2(0, distance), speed);
}

void BaseHero::Hover(float time) {
    if (time <= 0 || isGrounded) return;
    SetCanGravityScale(false, time);
    SetVelocity({});
}

void BaseHero::HangInAir() {
    if (isGrounded) return;
    StopMoveAll();
    Hover(AnimationTimeCurrent());
}

// ---- knocks

// Heroes cannot be knocked while they lie on the ground. Other heroes cannot knock them while they get up, either. A refused
// knock makes the hero immune for a while.
bool BaseHero::RefusesKnock(const DynamicUnit& attacker) {
    bool isUp = !IsAnimation(AnimationType::sleep) && !(IsAnimation(stand_up) && GamePlayUtility::IsHero(attacker.unitType));
    if (!isUp) immuneAfterKnock = SetImmune(true, 2.5f);
    return !isUp;
}

void BaseHero::DoKnockBase(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strength) {
    if (RefusesKnock(attacker) || (type == KnockoutType::Hit && !isGrounded)) return;
    if (GamePlayUtility::IsHero(attacker.unitType)) strength *= heroStrength;
    DynamicUnit::DoKnockBase(attacker, direction, type, strength);
}
void BaseHero::DoKnockBaseXY(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) {
    if (RefusesKnock(attacker)) return;
    float more = GamePlayUtility::IsHero(attacker.unitType) ? heroStrength : 1;
    DynamicUnit::DoKnockBaseXY(attacker, direction, type, strengthX * more, strengthY * more);
}

void BaseHero::OnCollissionMapBound() {
    DynamicUnit::OnCollissionMapBound();
    SetAnimation({knock_flying, true, false});
    AddForceUnit(GamePlayUtility::VectorFollowFaceUnit(*this, KnockBackWall), 1);
    FlipUnit();
}
