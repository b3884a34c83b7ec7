#include "game/enemies/ai/AIEnemyMelee.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// The AI of the boss AncientBehemoth. It never steps back, and keeps turning towards its target between attacks, even when
// stunned.
struct COMPONENT(AIEnemyAncientBehemoth, AIEnemyMelee) {
    bool IsBusy() const override { return IsBusyAnimation() || Unit().IsAnimation(AnimationType::turn); }
    void Wait() override {
        if (Unit().CanDoTurn() && !Unit().IsFaceTarget()) Unit().DoTurn(false);
        else Unit().DoIdle(false);
    }
};
