// What the player reads in battle: his hero's health, the boss's, the time.
#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattlePassiveSkillData.hpp"
#include "game/battle/UIBattleEffects.hpp"
#include "game/battle/UIBattleTitle.hpp"
#include "game/battle/UIGetHit.hpp"
#include "game/core/SceneSingleton.hpp"

struct DynamicUnit;

// The CHILD members are the widgets; the private fields remember what they showed last, so that
// OnUpdate can skip values that have not changed.
COMPONENT_BASE(BattleSceneManager, SceneSingleton<BattleSceneManager>) {
    CHILD(ProgressBar, health);
    CHILD(Label, healthText);
    CHILD(Label, name);
    CHILD(Label, textLevelMain);
    CHILD(Image, face);
    CHILD(UIBattleEffects, battleEffects);
    CHILD(SceneObject, passiveSkills);
    CHILD(SceneObject, boss);
    CHILD(ProgressBar, bossHealth);
    CHILD(Label, bossName);
    CHILD(UIBattleEffects, bossEffects);
    CHILD(Label, time);
    CHILD(Label, textWave);
    CHILD(Button, pause);
    CHILD(UIGetHit, getHit);
    CHILD(UIBattleTitle, battleTitle);

    // Drops the fraction of a second from timePlaying before formatting it.
    std::string GetTime() const;  // of the fight, as it is shown

    void OnCreate(Hook) override;
    void OnUpdate(Hook) override;

private:
    void HandleOnHeroAppear(DynamicUnit& hero);
    void HandleOnHealthBossChange(DynamicUnit* unit);
    void HandleOnActiveInputController(bool isActive, bool force, const Action<>& complete);
    void HandleOnPause();
    void HandleOnEscape();
    void HandleOnBattlePassiveSkill(const BattlePassiveSkillData& data);
    void ShowPassiveSkills();
    void ShowTitle();
    void UpdateTextWave();
    void ShowHealth();

    // hero is empty until HandleOnHeroAppear runs, and bossUnit is empty while no boss is shown.
    Ref<DynamicUnit> hero, bossUnit;
    int shownSecond = -1;
    float shownHealth = -1;
    // 0 means not set yet: ShowHealth then begins from the hero's full health.
    float healthPlayerOld = 0;  // the lowest of this battle
    // Holds the skills of each unit that was reported, not just the current hero's;
    // ShowPassiveSkills picks out his.
    std::vector<BattlePassiveSkillData> passiveSkillDatas;
};
