// The hero AI's timed moves: jumps, dashes, runs, and combos of them.
#include "engine/physics/Physics.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/ai/HeroNormalAI.hpp"
#include "game/heroes/base/BaseHero.hpp"

float HeroNormalAI::JumpTime() const { return MathUtility::Random(jumpTimeMin, jumpTimeMax); }
float HeroNormalAI::JumpTime2() const { return MathUtility::Random(jumpTime2Min, jumpTime2Max); }
// Slightly less than the whole animation: a dash of 0.4 s gives 0.38 s, so the next action starts
// just before its end.
float HeroNormalAI::DashTime() const { return Hero().GetAnimationTime(AnimationType::dash) * 0.95f; }

bool HeroNormalAI::CheckTargetInRange(float minRange, float maxRange) const {
    if (!Hero().target) return false;
    float distance = (Hero().target->Position() - Position()).Length();
    // The minimum is included and the maximum is not. The distance is measured in both axes, so a
    // target high above can be out of range.
    return distance >= minRange && distance < maxRange;
}

// ---- chaining

void HeroNormalAI::Keep(const Routine& routine) {
    // Removes ended routines so that the list doesn't grow with the number of actions. StopAll
    // reaches only routines that were kept here.
    routines.remove_if([](const Routine& each) { return !each.IsRunning(); });
    routines.push_back(routine);
}
void HeroNormalAI::Wait(float time, Action<> callBack) { Keep(Delay(time, {this, &HeroNormalAI::Finish, std::move(callBack)})); }
// The rule for chains of moves: whoever receives the callback takes over the duty to set canAI,
// and the last link has an empty callback, which sets it here.
void HeroNormalAI::Finish(Action<> callBack) {
    if (callBack) callBack();
    else canAI = true;
}

// ---- primitives

void HeroNormalAI::Jump(float jumpTime, bool isMoving, Action<> callBack) {
    canAI = false;
    Hero().DoJump();
    // The pause runs from the button press, whatever DoJump achieved, so the chain goes on in any
    // case.
    Wait(jumpTime, std::move(callBack));
    if (isMoving) Hero().DoMoveToTarget();
}

void HeroNormalAI::DoubleJump(float jumpTime, float jumpTime2, bool isMoving, Action<> callBack) {
    // The second jump is the callback of the first and carries the caller's callback. If the hero
    // has already jumped, nothing starts, callBack is dropped and canAI stays as it is.
    if (Hero().jumpCount == 0) Jump(jumpTime, isMoving, {this, &HeroNormalAI::Jump, jumpTime2, isMoving, std::move(callBack)});
}

void HeroNormalAI::Dash(float dashTime, Action<> callBack) {
    canAI = false;
    Hero().DoDash();
    Wait(dashTime, std::move(callBack));
}

void HeroNormalAI::JumpDash(float jumpTime, float dashTime, bool isMoving, Action<> callBack) {
    Jump(jumpTime, isMoving, DashThen(dashTime, std::move(callBack)));
}

void HeroNormalAI::DashAtk(float callBackDelay, Action<> callBack) {
    // The attack comes two thirds into the dash: after 0.4 s for an animation of 0.6 s.
    float timeToAttack = Hero().GetAnimationTime(AnimationType::dash) * 2 / 3;
    Dash(timeToAttack, {this, &HeroNormalAI::AttackInDash, callBackDelay, std::move(callBack)});
}
void HeroNormalAI::AttackInDash(float callBackDelay, Action<> callBack) {
    Hero().HeroAIAtk();
    // Without a callback, callBackDelay is ignored and the AI may decide again at once. That is
    // why JumpDashAtk can pass 0.
    if (callBack) Wait(callBackDelay, std::move(callBack));
    else canAI = true;
}

// ---- combos

void HeroNormalAI::JumpDashChargeAirAtk(float jumpTime, float dashTime, bool isMoving) {
    JumpDash(jumpTime, dashTime, isMoving, ChargeCombo(1));
}
void HeroNormalAI::DoubleJumpDashChargeAirAtk(float jumpTime, float dashTime, bool isMoving) {
    // dashTime serves twice: as the pause after the second jump and as the pause after the dash.
    // ChargeCombo(1) then adds one normal and one charged attack.
    DoubleJump(jumpTime, dashTime, isMoving, DashThen(dashTime, ChargeCombo(1)));
}
void HeroNormalAI::JumpDashAtk(float jumpTime, bool isMoving) {
    Jump(jumpTime, isMoving, {this, &HeroNormalAI::DashAtk, 0.f, Action<>()});
}
void HeroNormalAI::DashAtkChargeAtk(int numberAtkBeforeChargeAtk, float timeDelayToChargeAtk) {
    DashAtk(timeDelayToChargeAtk, ChargeCombo(numberAtkBeforeChargeAtk));
}
void HeroNormalAI::JumpChargeAirAtk(float jumpTime, bool isMoving) {
    // RandomComboJumpDashAtk has tested the same range before it calls this and reports success
    // afterwards. Change both together, or it could return true with no action started. The same
    // holds for DoubleJumpChargeAirAtk.
    if (Hero().isGrounded && CheckTargetInRange(0, jumpChargeAtkRange)) Jump(jumpTime, isMoving, ChargeCombo(1));
}
void HeroNormalAI::DoubleJumpChargeAirAtk(float jumpTime, float jumpTime2, bool isMoving) {
    if (Hero().isGrounded && CheckTargetInRange(0, jumpChargeAtkRange + 2))
        DoubleJump(jumpTime, jumpTime2, isMoving, ChargeCombo(1));
}

bool HeroNormalAI::RandomComboJumpDashAtk() {
    enum Combo { DoubleJumpDashCharge, JumpDashAttack, JumpDashCharge, DoubleJumpCharge, JumpCharge, DashCharge };
    // From Diamond up, the jump-dash attack and the dash-and-charge combo have two chances in six
    // each, and the double jumps don't occur. Lower ranks draw the six combos evenly.
    static constexpr Combo ofBestRanks[]{JumpDashAttack, JumpDashAttack, JumpCharge, JumpDashCharge, DashCharge, DashCharge};
    int draw = MathUtility::Random(0, 6);
    Combo combo = rank < ArenaServerRankType::Diamond ? Combo(draw) : ofBestRanks[draw];

    const BaseHero& hero = Hero();
    float dashRange = hero.distanceDash;
    // Indexed by Combo, so the order must match the enum. With a dash of 5 and the default ranges,
    // the reaches are 6, 5, 5, 6, 4 and 7.
    const float reach[]{dashRange + 1,          dashRange,          dashRange,
                        jumpChargeAtkRange + 2, jumpChargeAtkRange, dashRange + chargeAtkRange};
    // The comparison relies on the enum order: the first three combos require a dash charge. On
    // failure no other combo is drawn; TryAttack goes on to its next choice.
    if (combo <= JumpDashCharge && hero.GetCurrentDashStack() < 1) return false;
    if (!hero.isGrounded || !CheckTargetInRange(0, reach[combo]) || !IsLevel(4)) return false;
    switch (combo) {
        case DoubleJumpDashCharge: DoubleJumpDashChargeAirAtk(JumpTime(), DashTime(), true); break;
        case JumpDashAttack: JumpDashAtk(JumpTime(), true); break;
        case JumpDashCharge: JumpDashChargeAirAtk(JumpTime(), DashTime(), true); break;
        case DoubleJumpCharge: DoubleJumpChargeAirAtk(JumpTime(), JumpTime2(), true); break;
        case JumpCharge: JumpChargeAirAtk(JumpTime(), true); break;
        case DashCharge: DashAtkChargeAtk(1, 0.35f * hero.GetAnimationTime(AnimationType::dash_attack)); break;
    }
    return true;
}

// ---- approaching the target. The AI goes on deciding during a run, and may replace it with another action.

bool HeroNormalAI::RunToTarget(float range, Action<> callBack) {
    BaseHero& hero = Hero();
    if (!hero.target || !hero.CanMove()) return false;
    LookAtTarget();
    // Passes the present value of `stops` along, so that the end of the run can tell whether
    // StopAll was called in between. canAI isn't cleared.
    return hero.DoMove(GamePlayUtility::CalculateAttackPosition(Position(), hero.target->Position(), range),
                       {this, &HeroNormalAI::HandleRunToTargetEnd, stops, std::move(callBack)});
}
void HeroNormalAI::HandleRunToTargetEnd(int stopsAtStart, Action<> callBack, Vector2, bool isComplete) {
    // callBack is called without a test, so RunToTarget must be given one that isn't empty. A run
    // that was cut short doesn't lead to the follow-up.
    if (isComplete && stopsAtStart == stops) callBack();
}

void HeroNormalAI::ReachToTarget(float range) {
    BaseHero& hero = Hero();
    if (!hero.isGrounded || !hero.target) return;
    int charges = hero.GetCurrentDashStack();
    if (charges < 1) return RandomNonAtkAction();
    float way = (GamePlayUtility::CalculateAttackPosition(Position(), hero.target->Position(), range) - Position()).Length();
    // The run ends one or two dash lengths before the wanted range. With range 3, a dash of 5 and
    // 11 to go, it ends 13 from the target; with 7 to go, 8 from it.
    float dashes = way >= 2 * hero.distanceDash ? 2 : 1;
    // Adds 0 to 2 to Dash (0) or Dash2 (3), and so depends on the order of JumpDashAI. With two
    // charges, a draw of 1 gives 4, which is JumpDash2.
    jumpDashAIType = JumpDashAI(int(charges > 1 ? JumpDashAI::Dash2 : JumpDashAI::Dash) + MathUtility::Random(0, 3));
    RunToTarget(range + dashes * hero.distanceDash, {this, &HeroNormalAI::Approach});
}

// Runs when the run of ReachToTarget is complete. The last dash has no callback, so its end sets
// canAI.
void HeroNormalAI::Approach() {
    float time = DashTime();
    switch (jumpDashAIType) {
        case JumpDashAI::Dash: return Dash(time);
        case JumpDashAI::JumpDash: return JumpDash(JumpTime(), time, true);
        case JumpDashAI::Jump2Dash: return DoubleJump(JumpTime(), time, true, DashThen(time));
        case JumpDashAI::Dash2: return Dash(time, DashThen(time));
        case JumpDashAI::JumpDash2: return JumpDash(JumpTime(), time, true, DashThen(time));
        case JumpDashAI::Jump2Dash2: return DoubleJump(JumpTime(), time, true, DashThen(time, DashThen(time)));
    }
}

// ---- moves without an attack

void HeroNormalAI::RandomNonAtkAction() {
    if (!Hero().CanMove()) return;
    // About three in ten calls begin with a jump or dash. RunRandom follows either way, but
    // returns at once if the hero is dashing.
    if (MathUtility::GetBool(0.3f)) {
        switch (MathUtility::Random(0, 4)) {
            case 0: Jump(JumpTime(), false); break;
            case 1: Dash(DashTime()); break;
            case 2: DoubleJump(JumpTime(), JumpTime2(), false); break;
            default: JumpDash(JumpTime(), DashTime(), false); break;
        }
    }
    RunRandom();
}

void HeroNormalAI::RunRandom(Action<> callBack) {
    constexpr float sight = 15, longRun = 13, shortRun = 6;
    BaseHero& hero = Hero();
    if (hero.IsDashing()) return;
    auto seesWall = [&](float side) { return bool(Physics::Cast(Position(), {side, 0}, sight, LayerConstants::ObstacleMask)); };
    // A wall on the right is tested first, so between two walls the hero runs 6 to the left. With
    // no wall within 15 on either side, a run of 13 in a random direction ends short of any
    // obstacle on that line.
    float way = seesWall(1) ? -shortRun : seesWall(-1) ? shortRun : MathUtility::BoolValue() ? longRun : -longRun;
    hero.SetLookDirection({way, 0});
    hero.DoMove(Position() + Vector2(way, 0), {this, &HeroNormalAI::HandleRunRandomEnd, stops, std::move(callBack)});
}
void HeroNormalAI::HandleRunRandomEnd(int stopsAtStart, Action<> callBack) {
    // The hero goes idle even if StopAll came in between; only the follow-up is skipped then.
    // Unlike a run to the target, this run doesn't have to be complete for Finish to be called.
    Hero().DoIdle(false);
    if (stopsAtStart == stops) Finish(std::move(callBack));
}
