// What the player reads in battle: his hero's health, the boss's, the time.
#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/SceneSingleton.hpp"

struct DynamicUnit;

COMPONENT_BASE(BattleSceneManager, SceneSingleton<BattleSceneManager>) {
    CHILD(ProgressBar, health);
    CHILD(Label, healthText);
    CHILD(Label, name);
    CHILD(Image, face);
    CHILD(SceneObject, boss);
    CHILD(ProgressBar, bossHealth);
    CHILD(Label, bossName);
    CHILD(Label, time);
    CHILD(Button, pause);

    std::string GetTime() const;  // of the fight, as it is shown

    void OnCreate(Hook) override;
    void OnUpdate(Hook) override;

private:
    void HandleOnHeroAppear(DynamicUnit & hero);
    void HandleOnHealthBossChange(DynamicUnit * unit);
    void HandleOnActiveInputController(bool isActive, bool force, const Action<>& complete);
    void HandleOnPause();
    void HandleOnEscape();
    void ShowHealth();

    Ref<DynamicUnit> hero, bossUnit;
    int shownSecond = -1;
    float shownHealth = -1;
};
