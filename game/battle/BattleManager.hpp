// The running battle, from loading to its result. BattleStartData describes it. This class does not know the HUD or the result
// screens: they read its state, listen to its events and call its operations.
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
    // ---- state
    bool isInitComplete = false;
    bool isPlaying = false;   // from the loading of the map until the result is shown
    bool isComplete = false;  // won or lost; a revive resets it. The game cannot be paused while it is set.
    bool isWon = false;       // complete in the player's favour: nothing can hurt his side any more
    bool isEnded = false;     // over, and no revive can follow
    bool isPlayingTutorial = false;
    bool isMiniBossTut = false;  // the tutorial's mini-boss has appeared
    float timePlaying = 0;       // seconds of game time in which the player could act
    int numberEnemyRemain = 0;   // living enemies, without neutral ones
    int numberEnemyKilled = 0;
    bool showLastEnemy = false;  // all waves have begun, so no further enemies will come

    // ---- the heroes
    Ref<DynamicUnit> player;  // the hero that the player controls
    static bool IsPlayer(const DynamicUnit* unit);
    Vector2 cachedInput;                      // stick position; zero when it is released
    BattleSubUnitData subUnitData;            // the waiting hero
    SetEquipments* GetSetEquipments() const;  // set effects of the player's heroes; null outside the battle scene
    bool isChangingHero = false;
    float totalDamageMain = 0, totalDamageSub = 0;          // damage dealt by the first hero, and by the other one
    float totalTakeDamageMain = 0, totalTakeDamageSub = 0;  // damage taken by these two heroes
    UnitType GetUnitMVP() const;                            // the hero who has dealt more damage
    void ChangeHeroUI(bool isImmortal);  // brings in the waiting hero; isImmortal: safe from damage for a second
    Action<DynamicUnit&> OnHeroAppear;   // the hero is visible, and the fight begins
    Action<> OnRevive;                   // both heroes have full health again
    Action<const BattlePassiveSkillData&> OnPassiveSkillChange;  // a passive skill has grown stronger or ended

    // ---- whether the player can act. A cutscene, dialogue or result (`by`) hides the controls until it shows them again or is
    // destroyed. The controls slide, or jump if `force` is set; `complete` runs when they have arrived, or at once when nothing
    // changes. At the end of the battle they stay hidden, unless a revive follows.
    void SetActiveInputController(bool isActive, Component& by, Action<> complete = {}, bool force = false);
    Action<bool, bool, const Action<>&> OnActiveInputController;  // arguments: isActive, force, complete
    bool isShowHUD = false;                                       // whether the controls are shown, and the player can act
    bool IsHeld() const { return !heldBy.IsEmpty(); }             // whether anything hides the controls

    void SetCanPlayEnemy(bool canAI);  // switches the AI of all enemies on or off, also of those that spawn later
    bool canPlayEnemy = true;

    // ---- the end: a short slow motion, perhaps the offer to revive, and then the result
    void OnComplete(BattleResultType type, bool force);  // force: no revive is offered
    void CompleteDailyDungeon(bool force);               // won if the kills reach the first milestone; force: offers no revive
    void CheckWin();                                     // ends the battle if its last enemy is dead
    bool IsLastEnemyDead() const { return showLastEnemy && numberEnemyRemain <= 0; }  // the last enemy of the battle has died
    void DoRevive();                          // PopupRevive calls this when the player revives; otherwise it calls CompleteEnd
    void CompleteEnd(BattleResultType type);  // ends the battle for good, and shows the result
    void LoadTutorialToStage1();              // leaves the tutorial for the first stage
    const DailyDungeonData* dungeonData = nullptr;  // null outside daily dungeons

    // ---- blood
    int playerBloodCount = 0, playerBloodGroundCount = 0, bloodExplodeCount = 0;  // numbers of effects that are visible now
    FIELD(std::vector<Ref<const IEffect>>, bloodEffects);
    FIELD(std::vector<Ref<const IEffect>>, bloodGroundEffects);
    const IEffect* GetBloodEffect() const;  // a random one; null if there are none
    const IEffect* GetBloodGroundEffect() const;

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;
    void OnStart(Hook) override;
    void OnUpdate(Hook) override;
    void OnResume(Hook) override;

private:
    // ---- loading and beginning: BattleManager.cpp
    bool LoadEnvironment();
    bool CreateMapGD();
    bool Place(const std::string& path, const std::string& pathAbove = {});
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

    // ---- spawns, deaths and the end: BattleManagerEnd.cpp
    void HandleOnUnitSpawn(DynamicUnit& unit);
    void HandleOnUnitDead(const Hit& hit);
    void HandleOnEnemyDead(DynamicUnit& enemy);
    void HandleOnDealDamage(const Hit& hit);
    void HandleOnTakeDamage(const Hit& hit);
    static void StopEnemy(DynamicUnit& unit);
    void UpdateControls(const Action<>& complete, bool force);
    Routine SlowDown(bool unlocksHero);
    void Settle(BattleResultType type, bool force);
    void HoldingRevive(BattleResultType type);
    void ShowResult();
    void LogAnalytics(BattleResultType type);
    void EndTutorial();
    Routine EndTutorialMap1();

    Refs<Component> heldBy;    // the components that hide the controls; at first the battle itself, during loading
    Refs<DynamicUnit> heroes;  // all heroes that the player has controlled
    Routine slowMotion;
    bool canRevive = true;  // a revive is offered only once
    bool canShakeUnitDie = true;
    Routine tutorialEnd;
};
