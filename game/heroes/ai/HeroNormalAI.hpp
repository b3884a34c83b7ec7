// Plays a hero by rule: an opponent in the arena, or who comes to help on a stage. Several times in a second it decides, by rank
// and by chance, what to do next, and then does that to the end: a few moves in a row, as a player would press them. A knock,
// its death or StopAll end them at once.
#pragma once
#include "game/combat/units/IUnitAI.hpp"
#include "game/heroes/ai/ArenaServerRankType.hpp"
#include "game/heroes/ai/RankDifficultyData.hpp"

struct BaseHero;

COMPONENT_BASE(HeroNormalAI, IUnitAI) {
    ArenaServerRankType rank = ArenaServerRankType::Bronze;
    void DefineRank(ArenaServerRankType rank);  // and plays as the arena says
    void SetDifficultyDatas(const RankDifficultyData& data);
    void StopAll() { acting.Stop(); }

    void UpdateState() override;
    void OnInit(Hook) override;

private:
    // ---- decisions: false when there is no way to do it now
    bool CheckNeedToChangeHero();
    bool AgressiveAI();
    bool NormalAtk();
    bool RandomNormalAtk();
    bool ComboAtk(int strokes, bool isCharged);
    bool NormalSkill();
    bool RandomComboJumpDashAtk();
    bool RandomNonAtkAction();
    bool ReachToTarget(float range);
    bool FollowPlayer();

    // ---- moves: HeroNormalAIMoves.cpp
    enum Move { Jump, Dash, Run, DashAtk, Atk, AtkCharge };  // from DashAtk on with a stroke
    using Moves = std::vector<Move>;
    bool Begin(Moves moves, bool isAttack) {
        acting = Act(std::move(moves), isAttack);
        return true;
    }
    Routine Act(Moves moves, bool isAttack);
    bool FaceTarget() const;  // if there is one
    void Approach() const;    // into reach
    bool IsLevel() const;
    float RunAside() const;
    float RestAfter(int strokes, bool isCharged) const;

    BaseHero& Hero() const;
    bool CanStrike() const;
    float Distance() const;                           // to the target
    float Height() const;                             // of the target above him
    bool IsAbove() const { return Height() > 1.2f; }  // out of reach from the ground
    void HandleOnEndSkill();

    RankDifficultyData data;
    Routine acting;
};
