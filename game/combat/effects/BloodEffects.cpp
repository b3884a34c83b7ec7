// Blood of hits and deaths. BattleManager counts these effects; above a limit, units show no more.
#include "engine/core/Random.hpp"
#include "engine/drawing/FrameAnimation.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/BaseEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// The member pointer selects which BattleManager counter to change, so the three effects below
// share this code. Each adds 1 when applied and has to take 1 off when revoked, or the limit would
// fill up for good. Without a battle nothing is counted.
static void Count(int BattleManager::* counter, int change) {
    if (auto battle = BattleManager::Instance()) (*battle).*counter += change;
}

// Blood from a hit. It counts towards the limit only if an enemy has dealt the hit.
struct COMPONENT(BloodEffect, BaseEffect) {
    // Remembers the decision made at the start, so that OnRevoke takes off exactly what was added,
    // even if the attacker is gone by then.
    bool isCounted = false;
    void OnApply(Hook) override {
        isCounted = Attacker() && Attacker()->teamType == TeamType::Enemy;
        if (isCounted) Count(&BattleManager::playerBloodCount, 1);
    }
    void OnRevoke(Hook) override {
        if (isCounted) Count(&BattleManager::playerBloodCount, -1);
    }
};

// Counts whoever dealt the blow, unlike BloodEffect.
struct COMPONENT(BloodExplodeEffect, BaseEffect) {
    void OnApply(Hook) override { Count(&BattleManager::bloodExplodeCount, 1); }
    void OnRevoke(Hook) override { Count(&BattleManager::bloodExplodeCount, -1); }
};

struct COMPONENT(BloodGroundEffect, BaseEffect) {
    FIELD(bool, canScale, true);
    PART(SpriteRenderer, sprite);

    void OnApply(Hook) override {
        Count(&BattleManager::playerBloodGroundCount, 1);
        SetPosition(GamePlayUtility::GetPositionGround(Position(), {0, -1}, 5));
        float size = canScale ? CosmeticRandom::Between(0.9f, 1.1f) : 1;
        // A negative x scale mirrors the sprite in half of the cases, which varies the stains
        // along with the random size.
        Object().SetLocalScale({CosmeticRandom::Below(2) == 0 ? size : -size, size});
        sprite->color.a = 0.6f;
        Tween::To(*sprite, &SpriteRenderer::color, sprite->color.WithAlpha(1), 0.15f).Then({this, &BloodGroundEffect::FadeOut});
    }
    // Appearing takes 0.15 seconds, the pause 0.2 and fading 1.5, so the stain is gone after 1.85
    // seconds. It still counts until the effect is revoked.
    void FadeOut() { Tween::To(*sprite, &SpriteRenderer::color, sprite->color.WithAlpha(0), 1.5f).After(0.2f); }
    void OnRevoke(Hook) override { Count(&BattleManager::playerBloodGroundCount, -1); }
};
