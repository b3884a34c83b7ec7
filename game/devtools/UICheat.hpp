// The developer panel: an overlay above the menu and the battle, shown only while GameSetup::IsTest() is true. It has no state
// of its own. Each operation is bound to the button of the same name in UI/UICheat; a template may omit buttons.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/combat/effects/IEffect.hpp"
#include "game/core/SceneSingleton.hpp"

enum class BattleResultType : int;

struct COMPONENT_BASE(UICheat, SceneSingleton<UICheat>) {
    CHILD(Button, buttonShowCheat);
    CHILD(SceneObject, content);
    CHILD(SceneObject, buttonLefts);       // its children are the tabs
    CHILD(SceneObject, gameObjectRights);  // its children are the pages, in the order of the tabs
    FIELD(Ref<const IEffect>, stunEffect);

    // Creates the panel, unless it exists or this is an ordinary build.
    static void CheckAndInstanceCheat(SceneObject& parent);

    void Refresh();
    void HideAll();  // hides the panel and its button until the next Refresh
    void HandleOnClickButtonLeft(int id);
    void SetActiveObjetRight(int id);

    // ---- the application
    void PlayGame();
    void TimeScaleChange();
    void Speedx10();
    void UnlockCheat();
    void UnlockLog();
    void ShowRating();
    void ShowEmail();
    void ShowUnlockFeature();
    void ShowExtendSetting();
    void LoginGoogle();

    // ---- the save: UICheatSave.cpp
    void UnlockAll();
    void UnlockAllMap();
    void AddAll();
    void SkipTutorial();
    void UnlockHeros();
    void AddLevelHero(int level);
    void AddLevel() { AddLevelHero(1); }
    void AddExp();
    void AddLevelAccount();
    void AddLevelSkill();
    void AddLevelEquipment();
    void ClearEquipment();
    void AddNumberGacha();
    void UnlockFloorTower() { AddFloors(1); }
    void UnlockFloorTowerx10() { AddFloors(10); }
    void AddKeyDungeon();
    void AddSuvivalStamina();
    void AddBattlePassPoint();
    void AddPointHeroPath();
    void AddPointQuestBattlePass();
    void CompleteDailyQuest();
    void CleanAchievement();
    void CleanCampaign();
    void OnlyCleanData();  // the next start begins with the tutorial, but the game goes on in the menu
    void CleanData();
    void CleanDataSkipTut();
    void NextDay();  // begins a new day without changing the clock

    // ---- the battle. Outside a battle, these functions do nothing.
    void Victory();
    void Defeat();
    void Unitx1000();
    void DamageX2();
    void AddEffect();
    void ShowLog();

    void OnCreate(Hook) override;
    void OnStart(Hook) override;

private:
    Routine ShowFirstPage();
    void SelectTab(int id);
    void AddFloors(int floors);
    void EndBattle(BattleResultType result);
};
