// The AI for heroes: arena opponents and campaign allies. Each decision picks an action, depending on the rank and on chance.
// The action then presses the hero's buttons at fixed intervals. During most actions canAI is false, so that no other one
// begins; the last step sets it again. A hero's template can contain this component to set the fields below. It stays disabled
// until UnitManager::SpawnHeroAI enables it.
#pragma once
#include <list>

#include "game/combat/units/IUnitAI.hpp"
#include "game/heroes/ai/ArenaServerRankType.hpp"
#include "game/heroes/ai/JumpDashAI.hpp"
#include "game/heroes/ai/RankDifficultyData.hpp"

struct BaseHero;

struct COMPONENT_BASE(HeroNormalAI, IUnitAI) {
    // Seconds before the second, third and fourth step of a combo.
    FIELD(std::vector<float>, delayTimeComboAtk, {0.3f, 0.3f, 0.35f});
    FIELD(std::vector<float>, delayTimeComboAirAtk, {0.28f, 0.28f, 0.3f});
    FIELD(float, chargeAtkRange, 2);      // how far the dash-and-charge combo reaches beyond its dash
    FIELD(float, jumpChargeAtkRange, 4);  // reach of the jump-and-charge combos
    FIELD(float, jumpTimeMin, 0.4f);      // seconds to wait after a first jump
    FIELD(float, jumpTimeMax, 0.7f);
    FIELD(float, jumpTime2Min, 0.4f);  // seconds to wait after a second jump
    FIELD(float, jumpTime2Max, 0.7f);
    FIELD(float, canAIAfterAtkNormalDelay, 0.3f);  // pause after a full ground combo

    // ---- difficulty
    ArenaServerRankType rank = ArenaServerRankType::Bronze;
    void DefineRank(ArenaServerRankType rank);  // applies the arena's settings for that rank; only the first call has an effect
    void DefineRankCheat(ArenaServerRankType rank);          // like DefineRank, but every call has an effect
    void SetDifficultyDatas(const RankDifficultyData& row);  // also shifts chargeAtkRange and jumpChargeAtkRange by its offsets
    const RankDifficultyData& Difficulty() const { return data; }

    enum class Character { NONE, AGRESSIVE, PASSIVE, HIT_THEN_RUN };
    Character AICharacter = Character::NONE;
    void DefineAICharacter();  // picks a random play style; if that is aggressive or undefined, also makes one decision

    void StopAll();  // stops the current action; does not change canAI

    // ---- attacks. They return false if they cannot start.
    bool NormalAtk();
    bool RandomNormalAtk();
    bool NormalSkill();
    bool RandomComboJumpDashAtk();
    void ComboAtk(int index, bool chargeAtk, Action<> callBack = {});  // makes `index` attacks, and a charged one if chargeAtk

    // ---- moves and combos: HeroNormalAIMoves.cpp. At the end they call the callback, or set canAI if there is none.
    // The times are pauses in seconds after a jump, dash or attack. With isMoving, the hero runs to the target meanwhile.
    void Jump(float jumpTime, bool isMoving, Action<> callBack = {});
    void DoubleJump(float jumpTime, float jumpTime2, bool isMoving, Action<> callBack = {});
    void Dash(float dashTime, Action<> callBack = {});
    void JumpDash(float jumpTime, float dashTime, bool isMoving, Action<> callBack = {});
    void DashAtk(float callBackDelay, Action<> callBack = {});
    void JumpDashChargeAirAtk(float jumpTime, float dashTime, bool isMoving);
    void DoubleJumpDashChargeAirAtk(float jumpTime, float dashTime, bool isMoving);
    void JumpDashAtk(float jumpTime, bool isMoving);
    void DashAtkChargeAtk(int numberAtkBeforeChargeAtk, float timeDelayToChargeAtk);
    void JumpChargeAirAtk(float jumpTime, bool isMoving);
    void DoubleJumpChargeAirAtk(float jumpTime, float jumpTime2, bool isMoving);
    bool RunToTarget(float range, Action<> callBack);
    void ReachToTarget(float range);  // runs, then dashes, until the target is within that range
    void RandomNonAtkAction();
    void RunRandom(Action<> callBack = {});
    bool CheckTargetInRange(float minRange, float maxRange) const;
    JumpDashAI jumpDashAIType = JumpDashAI::Dash;  // the last approach chosen by ReachToTarget

    void UpdateState() override;
    void OnSetReference(Hook) override { SetEnabled(false); }
    void OnInit(Hook) override;

private:
    BaseHero& Hero() const;
    bool IsHelpless() const;
    bool CheckNeedToChangeHero();
    void AgressiveAI();
    bool TryAttack(bool isAttackFirst);
    bool CanStrike() const;
    bool IsLevel(float maxHeight) const;
    void LookAtTarget() const;
    Routine IEComboAtk(int index, bool chargeAtk, Action<> callBack);
    float StepDelay(int step) const;
    void HandleOnEndSkill();
    void HandleOnCancelAttack();

    float JumpTime() const;
    float JumpTime2() const;
    float DashTime() const;
    Action<> ChargeCombo(int attacks) { return {this, &HeroNormalAI::ComboAtk, attacks, true, Action<>()}; }
    Action<> DashThen(float dashTime, Action<> callBack = {}) { return {this, &HeroNormalAI::Dash, dashTime, callBack}; }
    void AttackInDash(float callBackDelay, Action<> callBack);
    void Approach();
    void HandleRunToTargetEnd(int stopsAtStart, Action<> callBack, Vector2, bool isComplete);
    void HandleRunRandomEnd(int stopsAtStart, Action<> callBack);
    void Keep(const Routine& routine);
    void Wait(float time, Action<> callBack);
    void Finish(Action<> callBack);

    RankDifficultyData data{.nonAtkActionRate = 20, .atkFirstRate = 10};
    bool isInit = false;          // DefineRank has been called
    std::list<Routine> routines;  // not a vector, which would assign routines when it removes one, and so stop them
    int stops = 0;                // number of StopAll calls; if it has changed when a run ends, no action follows the run
};
