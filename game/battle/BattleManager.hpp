// The running battle, from the way in to its result: BattleStartData says which. It knows neither its interface nor its result
// screens: they read it, hear its events and call its operations.
//     BattleManager::Instance()->player->DoHoldAttack();
#pragma once
#include "game/battle/BattleSubUnitData.hpp"
#include "game/battle/hud/BattlePassiveSkillData.hpp"
#include "game/combat/effects/IEffect.hpp"
#include "game/core/SceneSingleton.hpp"

struct DailyDungeonData;
struct DynamicUnit;
struct Hit;
struct SetEquipments;
class CalculateUnitData;
enum class BattleResultType : int;
enum class GameMode : int;

struct COMPONENT_BASE(BattleManager, SceneSingleton<BattleManager>) {
    // ---- how it stands
    bool isInitComplete = false;
    bool isPlaying = false;   // until the result is shown
    bool isComplete = false;  // it is won or lost; a revive takes that back. The game cannot be paused meanwhile.
    bool isEnded = false;     // for good
    bool isPlayingTutorial = false;
    bool isMiniBossTut = false;  // the tutorial's guard has come
    float timePlaying = 0;       // seconds of game time in which the player could act
    int numberEnemyRemain = 0;   // alive, save neutral ones
    int numberEnemyKilled = 0;
    bool showLastEnemy = false;  // all waves have come: who still stands is the last

    // ---- the heroes
    Ref<DynamicUnit> player;  // whom the player steers
    static bool IsPlayer(const DynamicUnit* unit);
    Vector2 cachedInput;  // of the stick; zero when it is released
    BattleSubUnitData subUnitData;
    SetEquipments* GetSetEquipments() const;  // the set effects of the player's heroes; none outside the battle scene
    bool isChangingHero = false;
    float totalDamageMain = 0, totalDamageSub = 0;  // dealt by the first hero and by the other one
    float totalTakeDamageMain = 0, totalTakeDamageSub = 0;
    UnitType GetUnitMVP() const;
    void ChangeHeroUI(bool isImmortal);                          // brings in the one who waits
    Action<DynamicUnit&> OnHeroAppear;                           // the cover is gone, the fight begins
    Action<> OnRevive;                                           // both heroes are whole again
    Action<const BattlePassiveSkillData&> OnPassiveSkillChange;  // raised by heroes

    // ---- whether the player can act. A scene, a talk or a result takes the controls away until it gives them back, or is gone.
    // They slide; the call runs when they have arrived, or at once when nothing changes. Nobody gets them in a battle that is
    // over, but a revive does.
    void SetActiveInputController(bool isActive, Component& by, Action<> complete = {}, bool force = false);
    Action<bool, bool, const Action<>&> OnActiveInputController;  // in, at once, and the call
    bool isShowHUD = false;
    bool IsHeld() const { return !heldBy.IsEmpty(); }

    void SetCanPlayEnemy(bool canAI);  // brains of enemies act, also of those to come
    bool canPlayEnemy = true;

    // ---- the end. A completion is a short slow motion, perhaps the offer to revive, and then the result.
    void OnComplete(BattleResultType type, bool force);  // force: no revive is offered
    void CompleteDailyDungeon(bool force);
    void CheckWin();
    bool IsLastEnemyDead() const { return showLastEnemy && numberEnemyRemain <= 0; }  // and nobody comes any more
    void DoRevive();  // these two answer PopupRevive, which is given the result
    void CompleteEnd(BattleResultType type);
    void LoadTutorialToStage1();
    const DailyDungeonData* dungeonData = nullptr;  // in a daily dungeon

    // ---- blood
    int playerBloodCount = 0, playerBloodGroundCount = 0, bloodExplodeCount = 0;  // in play
    FIELD(std::vector<Ref<const IEffect>>, bloodEffects);
    FIELD(std::vector<Ref<const IEffect>>, bloodGroundEffects);
    const IEffect* GetBloodEffect() const;  // any of them; perhaps none
    const IEffect* GetBloodGroundEffect() const;

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;
    void OnStart(Hook) override;
    void OnUpdate(Hook) override;
    void OnResume(Hook) override;

private:
    // ---- the way in: BattleManager.cpp
    bool LoadEnvironment();
    bool CreateMapGD();
    bool Place(const std::string& path);
    void LeaveWithoutMap();
    void BeginMode();
    void LogStart();
    void HandleOnFadeInComplete();
    void ShowHero();
    void BeginHero();
    UnitType FirstHero() const;
    std::shared_ptr<CalculateUnitData> NumbersOf(UnitType unitType) const;
    void ChangeHero(UnitType unitType, Vector2 position, bool isImmortal);
    void EndChangingHero() { isChangingHero = false; }

    // ---- who comes and falls, and the end: BattleManagerEnd.cpp
    void HandleOnUnitSpawn(DynamicUnit& unit);
    void HandleOnUnitDead(const Hit& hit);
    void HandleOnEnemyDead(DynamicUnit& enemy);
    void HandleOnDealDamage(const Hit& hit);
    void HandleOnTakeDamage(const Hit& hit);
    static void StopEnemy(DynamicUnit& unit);
    void UpdateControls(const Action<>& complete, bool force);
    Routine SlowDown(bool unlocksHero);
    void Settle(BattleResultType type, bool force);
    bool HasTimeToRevive() const;
    void HoldingRevive(BattleResultType type);
    void ShowResult(bool isWon);
    void LogAnalytics(BattleResultType type);
    void SaveRecords();
    void EndTutorial();
    Routine EndTutorialMap1();

    Refs<Component> heldBy;  // who has taken the controls; at first the battle itself, until the hero has come
    Routine slowMotion;
    bool canRevive = true;  // is offered once
    bool canShakeUnitDie = true;
    Routine tutorialEnd;
};
