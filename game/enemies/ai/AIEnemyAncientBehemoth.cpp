#include "game/enemies/ai/AIEnemyMelee.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Never steps back. Between attacks it keeps turning towards its target, even when it is stunned.
struct COMPONENT(AIEnemyAncientBehemoth, AIEnemyMelee) {
    bool IsBusy() const override { return IsBusyAnimation() || Unit().IsAnimation(AnimationType::turn); }
    void Wait() override {
        if (Unit().CanDoTurn() && !Unit().IsFaceTarget()) Unit().DoTurn(false);
        else Unit().DoIdle(false);
    }
};
