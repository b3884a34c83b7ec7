#include "game/enemies/ai/AIEnemyMelee.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Never steps back: while it waits for its next attack it turns after its target, even when it is stunned.
struct COMPONENT(AIEnemyAncientBehemoth, AIEnemyMelee) {
    bool IsBusy() const override { return IsBusyAnimation() || Unit().IsAnimation(AnimationType::turn); }
    void Wait() override {
        if (Unit().CanDoTurn() && !Unit().IsFaceTarget()) Unit().DoTurn(false);
        else Unit().DoIdle(false);
    }
};
