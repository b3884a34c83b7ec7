// How a hero who plays himself carries out what he has decided.
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/movement/UnitDash.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/ai/HeroNormalAI.hpp"
#include "game/heroes/base/BaseHero.hpp"

static constexpr float jumpTimeMin = 0.12f, jumpTimeMax = 0.3f;  // until the next move in the air
static constexpr float canAIAfterAtkNormalDelay = 0.3f;
static constexpr float companyNear = 1.8f, companyFar = 3.5f, fightFar = 5;  // from the player's hero
static constexpr float runLength = 6;

// Who attacks keeps to his target, and is done when it has fallen.
Routine HeroNormalAI::Act(Moves moves, bool isAttack) {
    Ref<BaseHero> hero = Hero();
    int strokes = 0;
    for (Move move : moves) {
        if (isAttack && !FaceTarget()) co_return;
        double time = 0;
        switch (move) {
            case Jump:
                time = hero->DoJump() ? MathUtility::Random(jumpTimeMin, jumpTimeMax) : 0;
                if (isAttack) Approach();
                break;
            case Dash: time = hero->DoDash() ? hero->unitDash->dashTime : 0; break;
            case DashAtk: time = hero->DoDash() ? hero->unitDash->dashTime * 2 / 3 : 0; break;
            case Run: time = RunAside(); break;
            case Atk:
            case AtkCharge: co_await Until([&] { return !hero->IsAttacking() && IsLevel(); });
        }
        if (time > 0) co_await Seconds(time);
        if (move < DashAtk) continue;
        if (!hero->CanHoldAttack()) co_return;
        if (move == AtkCharge) hero->HeroAIAtkCharge();
        else hero->HeroAIAtk();
        strokes++;
    }
    if (strokes == 0) {
        hero->StopMoveNormal();
        hero->DoIdle(false);
        co_return;
    }
    co_await Until([&] { return !hero->IsAttacking(); });
    double rest = RestAfter(strokes, moves.back() == AtkCharge);
    co_await Seconds(rest);
}

bool HeroNormalAI::FaceTarget() const {
    BaseHero& hero = Hero();
    if (!hero.TargetIsValid()) return false;
    hero.SetLookDirection(hero.target->Position() - hero.Position());
    return true;
}

// A stroke in the air waits until it can meet somebody.
bool HeroNormalAI::IsLevel() const { return Hero().isGrounded || !Hero().TargetIsValid() || std::abs(Height()) < 0.8f; }

// No wall of the map holds him up.
static bool CanGo(const BaseHero& hero, float way) { return way < 0 ? hero.CanMoveLeft() : hero.CanMoveRight(); }

void HeroNormalAI::Approach() const {
    BaseHero& hero = Hero();
    bool isWay = CanGo(hero, hero.target->Position().x - hero.Position().x);
    if (isWay && !hero.IsValidDistanceAttack()) hero.DoMoveToTarget();
    else if (hero.isGrounded) hero.DoIdle(false);
}

float HeroNormalAI::RestAfter(int strokes, bool isCharged) const {
    const BaseHero& hero = Hero();
    float rest = 0;
    if (isCharged) rest = hero.isGrounded ? data.canAIAfterChargeAtkDelay : data.canAIAfterChargeAtkAirDelay;
    else if (strokes >= hero.numberAtk) rest = hero.isGrounded ? canAIAfterAtkNormalDelay : data.canAIAfterAtkAirDelay;
    return rest + data.canAIAfterComboAtkDelay;
}

// Nearer when there is a skill to cast: with dashes if they do not carry him past it, perhaps out of a jump.
bool HeroNormalAI::ReachToTarget(float range) {
    BaseHero& hero = Hero();
    int dashes = std::min({int((Distance() - range) / std::max(hero.distanceDash, 1.f)), hero.GetCurrentDashStack(), 2});
    if (dashes < 1 || !hero.isGrounded) return false;
    Moves moves(size_t(MathUtility::Random(0, 3)), Jump);
    moves.insert(moves.end(), size_t(dashes), Dash);
    return Begin(std::move(moves), true);
}

bool HeroNormalAI::RandomNonAtkAction() {
    static const Moves capers[]{{Jump, Run}, {Dash, Run}, {Jump, Jump, Run}, {Jump, Dash, Run}};
    return Begin(MathUtility::GetBool(0.3f) ? capers[MathUtility::Random(0, 4)] : Moves{Run}, false);
}

// To either side, if there is room. Returns for how long.
float HeroNormalAI::RunAside() const {
    BaseHero& hero = Hero();
    float x = hero.Position().x, side = MathUtility::BoolValue() ? 1.f : -1.f;
    auto wayTo = [&](float end) { return GamePlayUtility::GetEndPosition(hero, {end, 0}, runLength).x - x; };
    float way = wayTo(side);
    if (std::abs(way) < runLength / 2) way = wayTo(-side);
    hero.SetLookDirection({way, 0});
    hero.DoMove(hero.Position() + Vector2(way, 0));
    return std::min(MathUtility::Random(0.5f, 1.2f), std::abs(way) / hero.MoveSpeed());
}

// Who helps stays near the player's hero. An opponent comes for him when he sees nobody.
bool HeroNormalAI::FollowPlayer() {
    BaseHero& hero = Hero();
    Ref<BattleManager> battle = BattleManager::Instance();
    if (!battle || !battle->player || (hero.target && hero.teamType == TeamType::Enemy)) return false;
    float way = battle->player->Position().x - hero.Position().x, side = way < 0 ? -1.f : 1.f;
    bool isFar = std::abs(way) > (hero.target ? fightFar : companyFar) && CanGo(hero, way);
    if (isFar) {
        hero.SetLookDirection({way, 0});
        hero.DoMove(hero.Position() + Vector2(way - side * companyNear, 0));
    } else if (!hero.target && !hero.IsAnyMoving() && hero.isGrounded) {
        hero.DoIdle(false);
    }
    return isFar;
}
