/*
 * Hides the enemy under a smoke effect, shows it after half a second and then checks whether the
 * entrance is over.
 */
#pragma once
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/enemies/base/Entrance.hpp"

// The enemy is hidden in a cloud of smoke at first.
struct COMPONENT_BASE(SmokeEntrance, Entrance) {
    void OnEnable(Hook) override {
        GamePlayUtility::GetAndInitEffect(PathConstants::FXAppearType1, {.position = Position()});
        enemy->SetShowUnit(false);
        Delay(0.5, {this, &SmokeEntrance::Show});
    }

private:
    // A hidden enemy keeps the entrance going.
    bool IsOver() const override { return enemy->canShowUnit && Entrance::IsOver(); }
    void Show() {
        enemy->SetShowUnit(true);
        EndIfOver();
    }
};
