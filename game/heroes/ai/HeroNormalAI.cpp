/*
 * Turns the AI's settings and some random draws into one action per decision. UpdateState first
 * makes sure that the hero can act and has a target, then lets AgressiveAI choose between a move
 * and the attacks that TryAttack tries in order of preference. An attack returns true to end that
 * search. Combos run as routines that clear canAI and give it back through Finish, so a routine
 * that is stopped early needs someone else to set canAI.
 */
#include "game/heroes/ai/HeroNormalAI.hpp"

#include "engine/physics/CapsuleCollider.hpp"
#include "game/battle/arena/ArenaManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/UnitSkill.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/heroes/base/HeroSkillSpecial.hpp"

REGISTER(HeroNormalAI);

// The upper bound is excluded, so the draw is 0 to 99 and `draw < 20` holds in 20 of 100 cases.
static int DrawPercent() { return MathUtility::Random(0, 100); }
static float WithRandomSign(float value) { return MathUtility::GetBool(0.5f) ? value : -value; }

// ---- life cycle

void HeroNormalAI::OnInit(Hook) {
    BaseHero& hero = Hero();
    if (hero.customRender) hero.customRender->SetActive(true);
    hero.OnEndSkill += {this, &HeroNormalAI::HandleOnEndSkill};
    hero.OnDead += {this, &HeroNormalAI::StopAll};
    hero.OnCancelAttack += {this, &HeroNormalAI::HandleOnCancelAttack};
    // NormalSkill also refuses this id, so the AI never casts the finisher through it.
    if (ISkillActive* finisher = hero.GetSkillActiveID(HeroSkillSpecial::skillId)) hero.unitSkill->skillsActive.Remove(*finisher);
}

BaseHero& HeroNormalAI::Hero() const { return *Get<BaseHero>(); }

void HeroNormalAI::HandleOnEndSkill() { Hero().attackType = Hero().GetDefaultAttackType(); }
// A stopped routine never reaches Finish, so canAI must be set here or the AI would stay blocked.
void HeroNormalAI::HandleOnCancelAttack() {
    StopAll();
    canAI = true;
}

// The end of a run is a callback of the hero and not a routine, so it can't be stopped here. The
// changed counter tells that callback to do nothing more.
void HeroNormalAI::StopAll() {
    for (Routine& routine : routines) routine.Stop();
    routines.clear();
    stops++;
}

// ---- difficulty

void HeroNormalAI::DefineRank(ArenaServerRankType newRank) {
    // std::exchange returns the old value, which is false only on the first call. DefineRankCheat
    // leaves isInit alone, so a DefineRank after it can still apply.
    if (!std::exchange(isInit, true)) DefineRankCheat(newRank);
}
void HeroNormalAI::DefineRankCheat(ArenaServerRankType newRank) {
    rank = newRank;
    Ref<ArenaManager> arena = ArenaManager::Instance();
    // The rank's position in the enum is the row index: Bronze reads row 0, Master row 5. Without
    // a row, the new rank stays set but the old difficulty data remain in use.
    if (arena && size_t(rank) < arena->difficultyDatas.size()) SetDifficultyDatas(arena->difficultyDatas[size_t(rank)]);
    else Log::Error("There is no difficulty for the rank {}", NameOf(rank));
}
void HeroNormalAI::SetDifficultyDatas(const RankDifficultyData& row) {
    data = row;
    // With a range of 2 and an offset of 0.5, the result is 1.5 or 2.5. Both attack ranges shift
    // from their present values, whereas skillRangeOffset is replaced.
    chargeAtkRange += WithRandomSign(row.chargeAtkRangeOffset);
    jumpChargeAtkRange += WithRandomSign(row.jumpChargeAtkRangeOffset);
    data.skillRangeOffset = WithRandomSign(row.skillRangeOffset);
}

// ---- decisions

bool HeroNormalAI::IsHelpless() const {
    using Tag = AnimationTagType;
    const BaseHero& hero = Hero();
    // A skill animation blocks decisions only until cancelAnim is set; from then on the AI may act
    // again.
    return hero.IsAnimTag(Tag::appear) || hero.IsAnimTag(Tag::knock) || hero.IsAnimTag(Tag::die) ||
        hero.IsAnimation(AnimationType::sleep) || (hero.IsAnimTag(Tag::skill) && !hero.cancelAnim) ||
        GamePlayUtility::IsAnimationParalyze(hero.AnimationTypeCurrent()) || hero.IsStatus(StatusType::Stun);
}

void HeroNormalAI::UpdateState() {
    if (IsHelpless()) return;
    BaseHero& hero = Hero();
    // A detection range of 0 or less means a search within 100. The second check is needed because
    // the search may find nobody, and the steps below dereference the target.
    if (!hero.TargetIsValid()) hero.target = hero.FindNearestEnemy(hero.DetectRange() > 0 ? hero.DetectRange() : 100);
    if (!hero.TargetIsValid()) return;
    hero.RefreshAttack();
    if (!CheckNeedToChangeHero()) AgressiveAI();
}

bool HeroNormalAI::CheckNeedToChangeHero() {
    // The hero is exchanged only while none of its skills is ready. If AIChangeHero returns true,
    // UpdateState makes no further decision.
    return DrawPercent() < data.canChangeHeroRate && !Hero().GetSkillActiveReady() && ArenaManager::IsValidInstance() &&
        ArenaManager::Instance()->AIChangeHero(false, false);
}

void HeroNormalAI::DefineAICharacter() {
    // A draw of 0 keeps the present style, and 1 to 3 select AGRESSIVE, PASSIVE or HIT_THEN_RUN.
    // From NONE, two of the four draws therefore lead to a decision at once.
    if (int style = MathUtility::Random(0, 4); style != 0) AICharacter = Character(style);
    if (AICharacter == Character::NONE || AICharacter == Character::AGRESSIVE) AgressiveAI();
}

// Requires a target, because TryAttack dereferences it.
void HeroNormalAI::AgressiveAI() {
    bool isAttackFirst = DrawPercent() < data.atkFirstRate;
    if (rank < ArenaServerRankType::Diamond && DrawPercent() < data.nonAtkActionRate) return RandomNonAtkAction();
    if (!TryAttack(isAttackFirst) && Hero().isGrounded) Hero().DoMoveToTarget();
}

// Whether the target hangs so high that attacks from the ground pass below it.
static bool IsOverhead(const DynamicUnit& target, const BaseHero& hero) {
    auto* body = target.Get<CapsuleCollider>();
    // Compares the lower edge of the target's collider, relative to the target itself, with the
    // hero's height. With offset 3 and size 1 the edge is at 2.5, which is overhead for a hero of
    // height 2.
    return body && body->offset.y - body->size.y / 2 > hero.GetCapsuleColliderSize().y;
}

bool HeroNormalAI::TryAttack(bool isAttackFirst) {
    if (IsOverhead(*Hero().target, Hero())) {
        if (!Hero().isGrounded || !Hero().IsValidDistanceAttack()) return false;
        LookAtTarget();
        // Three attacks follow the jump. The empty action at the end makes the combo set canAI
        // when it is done.
        Jump(JumpTime(), false, {this, &HeroNormalAI::ComboAtk, 3, false, Action<>()});
        return true;
    }
    using enum ArenaServerRankType;
    // The || chains stop at the first attack that starts, so their order is the order of
    // preference.
    if (isAttackFirst) return RandomNormalAtk() || (rank >= Gold && NormalSkill());
    switch (rank) {
        case Bronze: return NormalSkill();
        case Silver: return NormalAtk() || RandomComboJumpDashAtk() || NormalSkill();
        case Gold:
        case Platinum: return RandomComboJumpDashAtk() || NormalSkill() || NormalAtk();
        default: return NormalSkill() || NormalAtk() || RandomComboJumpDashAtk();
    }
}

// ---- attacks

bool HeroNormalAI::IsLevel(float maxHeight) const { return std::abs(Hero().target->Position().y - Position().y) <= maxHeight; }
bool HeroNormalAI::CanStrike() const { return Hero().IsValidDistanceAttack() && IsLevel(3) && Hero().CanAttack(); }
void HeroNormalAI::LookAtTarget() const { Hero().SetLookDirection(Hero().target->Position() - Position()); }

bool HeroNormalAI::NormalAtk() {
    if (!CanStrike()) return false;
    LookAtTarget();
    ComboAtk(4, false);
    return true;
}

bool HeroNormalAI::RandomNormalAtk() {
    if (!CanStrike()) return false;
    int draw = DrawPercent();
    // The chances are 40 % for four plain attacks, and 15, 15 and 30 % for one, two or three
    // attacks with a charged one after them.
    if (draw < 40) ComboAtk(4, false);
    else ComboAtk(draw < 55 ? 1 : draw < 70 ? 2 : 3, true);
    return true;
}

bool HeroNormalAI::NormalSkill() {
    BaseHero& hero = Hero();
    int draw = DrawPercent();
    ISkillActive* skill = hero.GetSkillActiveReady();
    if (!hero.CanSkill() || !skill || skill->id == HeroSkillSpecial::skillId || draw > data.canSkillRate) return false;
    float range = skill->range + data.skillRangeOffset;
    // Out of range, the decision is spent on the approach and true is returned, so that TryAttack
    // doesn't begin another attack. The skill itself has to wait for a later decision.
    if (CheckTargetInRange(skill->rangeMin, range)) hero.DoSkill(skill, skill->CalculateSkillPosition());
    else ReachToTarget(range);
    return true;
}

void HeroNormalAI::ComboAtk(int index, bool chargeAtk, Action<> callBack) {
    // As the callback of a jump or dash, this starts with canAI false. If the hero can't attack
    // now, canAI must be set here, since no routine will do it; callBack is then dropped.
    if (Hero().CanAttack()) Keep(IEComboAtk(index, chargeAtk, std::move(callBack)));
    else canAI = true;
}

// Returns the pause before an attack of the combo; step 1 is the second attack. If the list is too short, its last entry is
// used.
float HeroNormalAI::StepDelay(int step) const {
    const std::vector<float>& delays = Hero().isGrounded ? delayTimeComboAtk : delayTimeComboAirAtk;
    // Step must be at least 1, or the index would wrap around. With three entries, step 1 reads
    // entry 0 and step 4 reads entry 2.
    return delays.empty() ? 0 : delays[std::min(size_t(step), delays.size()) - 1];
}

// Steps 0 to index - 1 attack, and step index can add the charged attack. With index 1 and
// chargeAtk, that is an attack, a pause, a charged attack and its recovery pause.
Routine HeroNormalAI::IEComboAtk(int index, bool chargeAtk, Action<> callBack) {
    canAI = false;
    Ref<BaseHero> hero = Hero();
    for (int step = 0; step <= index; step++) {
        if (step == 0) hero->HeroAIAtk();
        else if (step < index) {
            co_await Seconds(StepDelay(step));
            hero->HeroAIAtk();
        } else if (chargeAtk && index <= 3) {
            co_await Seconds(StepDelay(step));
            hero->HeroAIAtkCharge();
            co_await Seconds(hero->isGrounded ? data.canAIAfterChargeAtkDelay : data.canAIAfterChargeAtkAirDelay);
        }
        // Applies only if the combo gets as far as numberAtk. Whether the hero is on the ground is
        // read anew here, as he may have landed since the combo began.
        if (step == hero->numberAtk) co_await Seconds(hero->isGrounded ? canAIAfterAtkNormalDelay : data.canAIAfterAtkAirDelay);
    }
    co_await Seconds(data.canAIAfterComboAtkDelay);
    Finish(callBack);
}
