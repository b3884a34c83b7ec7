#include "game/heroes/ai/HeroNormalAI.hpp"

#include "game/battle/arena/ArenaManager.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/heroes/base/HeroSkillSpecial.hpp"

// How near the target must be: for a charged stroke out of a jump, and beyond a dash for the one after it.
static constexpr float jumpChargeAtkRange = 4, chargeAtkRange = 2;

static bool Happens(int percent) { return MathUtility::Random(0, 100) < percent; }

// ---- its life

void HeroNormalAI::OnInit(Hook) {
    BaseHero& hero = Hero();
    hero.OnEndSkill += {this, &HeroNormalAI::HandleOnEndSkill};
    hero.OnCancelAttack += {this, &HeroNormalAI::StopAll};
    hero.OnDead += {this, &HeroNormalAI::StopAll};
    if (ISkillActive* finisher = hero.GetSkillActiveID(HeroSkillSpecial::skillId)) finisher->currentCanSkill = false;
    HandleOnEndSkill();
}
void HeroNormalAI::HandleOnEndSkill() { Hero().attackType = Hero().GetDefaultAttackType(); }

BaseHero& HeroNormalAI::Hero() const { return *Get<BaseHero>(); }

void HeroNormalAI::DefineRank(ArenaServerRankType newRank) {
    rank = newRank;
    Ref<ArenaManager> arena = ArenaManager::Instance();
    if (arena && size_t(rank) < arena->difficultyDatas.size()) SetDifficultyDatas(arena->difficultyDatas[size_t(rank)]);
    else Log::Error("There is no difficulty for the rank {}", NameOf(rank));
}
void HeroNormalAI::SetDifficultyDatas(const RankDifficultyData& newData) {
    data = newData;
    for (float* offset : {&data.skillRangeOffset, &data.chargeAtkRangeOffset, &data.jumpChargeAtkRangeOffset})
        if (MathUtility::BoolValue()) *offset = -*offset;
}

// ---- decisions

void HeroNormalAI::UpdateState() {
    BaseHero& hero = Hero();
    bool isBusy = hero.isDead || !hero.ControlAvailable() || hero.IsAttacking() || hero.IsSkilling() || hero.IsDashing();
    if (acting.IsRunning() || isBusy) return;
    if (!hero.TargetIsValid()) hero.target = hero.FindNearestEnemy(hero.DetectRange() > 0 ? hero.DetectRange() : 100);
    if (FollowPlayer() || !hero.target) return;
    if (!CheckNeedToChangeHero() && !AgressiveAI()) Approach();
}

bool HeroNormalAI::CheckNeedToChangeHero() {
    return ArenaManager::IsValidInstance() && Happens(data.canChangeHeroRate) && !Hero().GetSkillActiveReady() &&
        ArenaManager::Instance()->AIChangeHero(false, false);
}

// What is tried first, and what then.
bool HeroNormalAI::AgressiveAI() {
    using enum ArenaServerRankType;
    if (rank < Diamond && Happens(data.nonAtkActionRate)) return RandomNonAtkAction();
    bool strikesFirst = Happens(data.atkFirstRate);
    switch (rank) {
        case Bronze: return strikesFirst ? RandomNormalAtk() : NormalSkill();
        case Silver: return strikesFirst ? RandomNormalAtk() : NormalAtk() || RandomComboJumpDashAtk() || NormalSkill();
        case Gold:
        case Platinum:
            return strikesFirst ? RandomNormalAtk() || NormalSkill() : RandomComboJumpDashAtk() || NormalSkill() || NormalAtk();
        default:
            return strikesFirst ? RandomNormalAtk() || NormalSkill() : NormalSkill() || NormalAtk() || RandomComboJumpDashAtk();
    }
}

float HeroNormalAI::Distance() const { return (Hero().target->Position() - Hero().Position()).Length(); }
float HeroNormalAI::Height() const { return Hero().target->MiddlePosition().y - Hero().MiddlePosition().y; }

bool HeroNormalAI::CanStrike() const {
    const BaseHero& hero = Hero();
    return hero.IsValidDistanceAttack() && std::abs(Height()) <= 3 && hero.CanAttack();
}
bool HeroNormalAI::NormalAtk() { return CanStrike() && ComboAtk(4, false); }
bool HeroNormalAI::RandomNormalAtk() {
    if (!CanStrike()) return false;
    int chance = MathUtility::Random(0, 100);
    return chance < 40 ? ComboAtk(4, false) : ComboAtk(chance < 55 ? 1 : chance < 70 ? 2 : 3, true);
}
bool HeroNormalAI::ComboAtk(int strokes, bool isCharged) {
    Moves moves(size_t(strokes), Atk);
    if (IsAbove()) moves.insert(moves.begin(), Jump);
    if (isCharged) moves.push_back(AtkCharge);
    return Begin(std::move(moves), true);
}

bool HeroNormalAI::NormalSkill() {
    BaseHero& hero = Hero();
    ISkillActive* skill = hero.GetSkillActiveReady();
    if (!skill || !hero.CanSkill() || IsAbove() || !Happens(data.canSkillRate)) return false;
    float range = skill->range + data.skillRangeOffset;
    if (Distance() < skill->rangeMin || Distance() >= range) return ReachToTarget(range);
    FaceTarget();
    return hero.DoSkill(skill, skill->CalculateSkillPosition());
}

bool HeroNormalAI::RandomComboJumpDashAtk() {
    const BaseHero& hero = Hero();
    float dash = hero.distanceDash, jump = jumpChargeAtkRange + data.jumpChargeAtkRangeOffset;
    float charge = chargeAtkRange + data.chargeAtkRangeOffset;
    const struct {
        float range;
        bool needsDash;
        Moves moves;
    } combos[]{
        {dash + 1, true, {Jump, Jump, Dash, Atk, AtkCharge}},
        {dash, true, {Jump, DashAtk}},
        {dash, true, {Jump, Dash, Atk, AtkCharge}},
        {jump + 2, false, {Jump, Jump, Atk, AtkCharge}},
        {jump, false, {Jump, Atk, AtkCharge}},
        {dash + charge, false, {DashAtk, Atk, AtkCharge}},
    };
    static constexpr int usual[]{0, 1, 2, 3, 4, 5}, best[]{1, 1, 4, 2, 5, 5};
    const auto& combo = combos[(rank < ArenaServerRankType::Diamond ? usual : best)[MathUtility::Random(0, 6)]];
    bool canBegin = hero.isGrounded && Distance() < combo.range && std::abs(Height()) <= 4;
    return canBegin && (!combo.needsDash || hero.GetCurrentDashStack() > 0) && Begin(combo.moves, true);
}
