// Shows a button above a paralysed boss, which starts the hero's finisher (HeroSkillSpecial).
#pragma once
#include "game/enemies/base/ParalyzeEnemy.hpp"

struct ButtonSpecial;

struct COMPONENT_BASE(ParalyzeBoss, ParalyzeEnemy) {
    void ParalyzeStart() override;  // also frees a grabbed hero
    void HandleOnClickButtonSpecial();
    void SetAciveSpecialButton(bool isActive);

    void OnCreate(Hook) override { onParalyze += {this, &ParalyzeBoss::HandleOnParalyze}; }
    void OnDisable(Hook) override { SetAciveSpecialButton(false); }

private:
    void HandleOnParalyze(bool isParalyze);
    Ref<ButtonSpecial> buttonSpecial;
};
