// Base class of DariravArbalist and DariravSwordman. Chooses one of two uniforms at random, and one of two animations for
// each reaction to a hit.
#pragma once
#include "engine/core/Random.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

struct COMPONENT_BASE(DariravSoldier, NormalEnemy) {
    FIELD(bool, randomGetHurt, true);

    void OnInit(Hook) override { SetSkin(CosmeticRandom::Below(2) == 0 ? "skin_default" : "skin_default_2"); }
    void SetAnimation(AnimationRequest request) override {
        if (request.type == get_hurt && randomGetHurt && MathUtility::BoolValue()) request.type = get_hurt_1;
        NormalEnemy::SetAnimation(std::move(request));
    }
};
