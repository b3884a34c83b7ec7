// The battle HUD: health of hero and boss, time, skills and controls.
#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/hud/BattlePassiveSkillData.hpp"
#include "game/battle/hud/UIBattleEffects.hpp"
#include "game/battle/hud/UIBattleFighter.hpp"
#include "game/battle/hud/UIBattleTitle.hpp"
#include "game/battle/hud/UIDailyDungeonBattle.hpp"
#include "game/battle/hud/UIGetHit.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/core/constants/StatType.hpp"

struct DynamicUnit;

struct COMPONENT_BASE(BattleSceneManager, SceneSingleton<BattleSceneManager>) {
    CHILD(UIBattleFighter, player);
    CHILD(UIBattleFighter, battleArena);  // the arena opponent's hero
    CHILD(SceneObject, passiveSkills);
    CHILD(SceneObject, boss);
    CHILD(ProgressBar, bossHealth);
    CHILD(Label, bossName);
    CHILD(UIBattleEffects, bossEffects);
    CHILD(Label, time);
    CHILD(Label, textStageInfo);
    CHILD(Label, textWave);
    CHILD(UIDailyDungeonBattle, dailyDungeonBattle);
    CHILD(Button, pause);
    CHILD(Button, buttonStats);
    CHILD(UIGetHit, getHit);
    CHILD(UIBattleTitle, battleTitle);
    CHILD(Widget, UIBlind);
    CHILD(SceneObject, fxVuzozudi);

    std::string GetTime() const;                      // the battle time as the HUD shows it
    void SetActiveBlind(float time, float timeFade);  // covers the screen in white, which fades after `time` seconds
    void SetDeactiveBlind(float timeFade);
    void SetEnemy(DynamicUnit& enemy, UnitType benched, float healthPercentBenched);  // shows the arena opponent's heroes
    // An effect for heroes with the Vuzozudi set, shown while their health is low.
    void SetActiveFxVuzozudi(bool isActive) { fxVuzozudi->SetActive(isActive); }

    void OnCreate(Hook) override;
    void OnUpdate(Hook) override;

private:
    void HandleOnHeroAppear(DynamicUnit& hero);
    static int SecondsPlayed();
    void HandleOnHealthBossChange(DynamicUnit* unit);
    void HandleOnActiveInputController(bool isActive, bool force, const Action<>& complete);
    void HandleOnPause();
    void HandleOnEscape();
    void HandleOnBattlePassiveSkill(const BattlePassiveSkillData& data);
    void ShowPassiveSkills();
    void ShowSub();
    void ShowTitle();
    void ShowStageInfo();
    void HandleOnChangeLanguage();
    void HandleOnOnStatChange(DynamicUnit& unit, StatType statType, float oldValue, float newValue);
    void ReportHealth() const;
    Routine EndBlind(float seconds, float timeFade);

    Ref<DynamicUnit> hero, bossShown;
    int shownSecond = -1, shownKills = 0;
    float healthPlayerOld = 0;  // the player's lowest health in this battle
    Routine blinded;
    std::vector<BattlePassiveSkillData> passiveSkillDatas;
};
