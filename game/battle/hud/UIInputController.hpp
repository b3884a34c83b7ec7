// Passes the player's stick, keys and buttons on to the hero.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Joystick.hpp"
#include "game/battle/hud/UIBattleButtons.hpp"
#include "game/battle/hud/UICountDow.hpp"
#include "game/combat/skills/ISkill.hpp"

struct BaseHero;
struct DynamicUnit;

struct COMPONENT_BASE(UIInputController, Component) {
    CHILD(Backdrop, Field);  // the battlefield behind the buttons; switched off in cutscenes, so that clicks there do not count
    CHILD(Widget, Left);
    CHILD(Joystick, joystick);
    CHILD(UIBattleButtons, Right);
    CHILD(Button, attackButton);
    CHILD(Button, jumpButton);
    CHILD(UICountDow, dashButton);
    CHILD(UICountDow, changeHeroButton);
    CHILD(UICountDow, skill0);
    CHILD(UICountDow, skill1);
    CHILD(UICountDow, skill2);
    CHILD(UICountDow, skill3);
    FIELD(float, timeFirstChange, 5);  // seconds before the other hero can come in, at the start and after the first switch

    static inline bool ToggleCanShowStatsEnemy = false;  // test builds: a tap on an enemy opens its stats
    Action<const std::string&> OnUsed;                   // a control was used; argument: its button's name, even for a key

    // Whether the player can control the hero, by touch or by keys: not in a pause, nor during dialogues and cutscenes.
    static bool CanSteer();
    // Whether the buttons are small and show their keys: always, unless the player fights by touch or mouse.
    static bool HasKeys();

    void InitHero(DynamicUnit& hero);
    void UpdatePositionButotns();  // arranges the buttons as the player has saved them
    void SetActiveButtonEdit(bool isActive) { Right->SetActive(isActive); }
    void ShowIconsOn(const UIBattleButtons& others) const;  // copies the icons of the battle's buttons to `others`
    void ShowFXReduceCooldowns();                           // flashes all skills on cooldown, to show that it is now shorter

    void OnCreate(Hook) override;
    void OnStart(Hook) override;
    void OnUpdate(Hook) override;

private:
    Vector2 ReadInput() const;
    void Walk(Vector2 input);
    void ShowSkillsAndDash();
    void ShowWhoIsBehind();
    void HandleOnKey(Key key, bool isDown);
    void HandleOnTestKey(Key key);
    void HandleOnPointer(const PointerEvent& event);
    void HandleOnAttackDown();
    void HandleOnAttackUp();
    void HandleOnSingleAttack();
    void HandleOnCharge();
    void HandleOnJump();
    void HandleOnDash();
    void HandleOnSkill(int slot);
    bool HasSkill(int slot) const;
    void HandleOnChangeHero();
    void ShowOther();
    void HandleOnPlayerSkill();
    void ShowLocks();
    void HandleOnActiveInputController();
    void BeginFirstWait();
    void SetWaitAfterSwitch();
    void HandleOnCooldownChange(const ISkill::Cooldown& cooldown);

    Ref<BaseHero> hero;
    std::array<Ref<UICountDow>, 4> slots;
    std::array<int, 4> skillIndexs{-1, -1, -1, -1};  // index of the hero's skill in each slot; -1: none
    bool canIdle = false, isLeft = false, hasStarted = false, hasChanged = false;
};
