#include "game/enemies/ai/AIEnemyMelee.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Never steps back: while it waits for its next stroke it turns after its target.
COMPONENT(AIEnemyAncientBehemoth, AIEnemyMelee) {
    bool IsBusy() const override { return AIEnemyMelee::IsBusy() || Unit().IsAnimation(AnimationType::turn); }
    void Wait() override {
        if (Unit().CanDoTurn() && !Unit().IsFaceTarget()) Unit().DoTurn(false);
        else Unit().DoIdle(false);
    }
};
