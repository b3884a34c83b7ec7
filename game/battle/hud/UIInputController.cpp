#include "game/battle/hud/UIInputController.hpp"

#include "engine/app/WindowInput.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/movement/UnitDash.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/devtools/CheatUtility.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/EditControllerPrefsData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(UIInputController);

// Whether the player fights by mouse, and so needs buttons to click on: from a click on the battlefield until the next key, even
// if that is in a later battle or after a restart.
static bool UsesMouse() { return PreferenceStore::Get("FightsByMouse") == "1"; }
static void SetUsesMouse(bool value) {
    if (value != UsesMouse()) PreferenceStore::Set("FightsByMouse", value ? "1" : "0");
}

// Seconds until the skill's next charge. 0 if it has all its charges, although its timer may still run then.
static float ShownCooldown(const ISkillActive& skill) {
    return skill.currentCoolDownStack < skill.coolDownMaxStack ? skill.TimeRemain() : 0;
}

void UIInputController::OnCreate(Hook) {
    slots = {skill0, skill1, skill2, skill3};
    for (int slot = 0; slot < 4; slot++)
        slots[size_t(slot)]->Get<Button>()->OnPress += {this, &UIInputController::HandleOnSkill, slot};
    attackButton->OnPress += {this, &UIInputController::HandleOnAttackDown};
    attackButton->OnRelease += {this, &UIInputController::HandleOnAttackUp};
    jumpButton->OnPress += {this, &UIInputController::HandleOnJump};
    dashButton->Get<Button>()->OnPress += {this, &UIInputController::HandleOnDash};
    changeHeroButton->Get<Button>()->OnPress += {this, &UIInputController::HandleOnChangeHero};
    BattleManager::Instance()->OnRevive += {this, &UIInputController::ShowOther};
    BattleEventManager::OnPlayerSkill += {this, &UIInputController::HandleOnPlayerSkill};
    BattleManager::Instance()->OnActiveInputController += {this, &UIInputController::HandleOnActiveInputController};
    Input::OnKey += {this, &UIInputController::HandleOnKey};
    Input::OnPointer += {this, &UIInputController::HandleOnPointer};
    Field->OnTouch += [](Vector2) { SetUsesMouse(true); };
}

void UIInputController::OnStart(Hook) { UpdatePositionButotns(); }

void UIInputController::UpdatePositionButotns() {
    const EditControllerPrefsData& layout = PrefsRoamingData::Instance()->EditControllerPrefsData();
    Right->SetData(layout);
    joystick->isFloating = layout.notFixed;
}

void UIInputController::ShowIconsOn(const UIBattleButtons& others) const {
    for (size_t i = 0; i < others.buttons.size(); i++) {
        SceneObject &own = *Right->buttons[i], &other = *others.buttons[i];
        other.Find("Icon")->Get<Image>()->SetSprite(own.Find("Icon")->Get<Image>()->sprite);
    }
}

void UIInputController::InitHero(DynamicUnit& next) {
    // The first hero is passed twice: when placed on the map, and on becoming visible. This is no change of heroes.
    bool isChange = hero && &hero->Object() != &next.Object();
    if (isChange)
        for (ISkill& skill : hero->Skills()) skill.OnCooldownChange -= {this, &UIInputController::HandleOnCooldownChange};
    hero = next.Get<BaseHero>();
    if (isChange) SetWaitAfterSwitch();
    else if (BaseHero::isCheatCooldownHero) BeginFirstWait();
    ShowOther();
    attackButton->Object().Find("Icon")->Get<Image>()->SetSprite(BaseData::Instance().GetIconBaseHero(next.unitType, "attack"));
    const std::vector<int>& usual = DataUtility::GetHeroSkillActiveDefault(next.unitType);
    const std::vector<int>& selected =
        BattleStartData::Instance().IsTrial() ? usual : PlayerSave().UnitRoamingData().GetUnit(next.unitType)->SkillSelects();
    for (size_t slot = 0; slot < slots.size(); slot++) {
        skillIndexs[slot] = slot < selected.size() ? selected[slot] : -1;
        ISkillActive* skill = skillIndexs[slot] < 0 ? nullptr : next.GetSkillActive(skillIndexs[slot]);
        slots[slot]->SetIcon(BaseData::Instance().GetIconSkillHero(next.unitType, skill ? skillIndexs[slot] : usual[slot]));
        if (!skill) {
            slots[slot]->SetData(0, 0, 1);  // removes the cooldown of the previous hero
            continue;
        }
        slots[slot]->SetData(ShownCooldown(*skill), skill->cooldown, skill->currentCoolDownStack);
        skill->OnCooldownChange += {this, &UIInputController::HandleOnCooldownChange};
    }
    ShowLocks();
}

// Starts the cooldown of the switch button when the controls first appear; in the arena, that is after the opening screen.
void UIInputController::HandleOnActiveInputController() {
    if (BattleManager::Instance()->isShowHUD && !std::exchange(hasStarted, true)) BeginFirstWait();
}

// The switch button starts with a short cooldown, if there is another hero.
void UIInputController::BeginFirstWait() {
    float wait = BaseHero::isCheatCooldownHero ? 0 : timeFirstChange;
    bool isReady = wait == 0 || !BattleManager::Instance()->subUnitData.IsAlive();
    changeHeroButton->SetData(isReady ? 0 : wait, wait, isReady);
}

// After the first switch, the button keeps the short cooldown. After later ones, it gets the cooldown of the game mode.
void UIInputController::SetWaitAfterSwitch() {
    bool isFirst = !std::exchange(hasChanged, true);
    if (BaseHero::isCheatCooldownHero) return changeHeroButton->SetData(0, 0, true);
    if (isFirst) return;
    const ConfigConstants& times = ConfigConstants::Instance();
    bool isArena = BattleStartData::Instance().gameMode == GameMode::Arena;
    changeHeroButton->SetData(0, isArena ? times.timeCountDowChangeHeroArena : times.timeCountDowChangeHeroCampaign, true);
}

void UIInputController::HandleOnCooldownChange(const ISkill::Cooldown& cooldown) {
    for (size_t slot = 0; slot < slots.size(); slot++) {
        ISkillActive* skill = hero && skillIndexs[slot] >= 0 ? hero->GetSkillActive(skillIndexs[slot]) : nullptr;
        if (skill && skill->id == cooldown.id)
            slots[slot]->SetData(ShownCooldown(*skill), cooldown.cooldown, cooldown.currentStack);
    }
}

void UIInputController::ShowFXReduceCooldowns() {
    for (const Ref<UICountDow>& slot : slots) slot->ShowReduced();
}

// A silenced hero can neither use skills nor be switched.
void UIInputController::ShowLocks() {
    bool isSilenced = hero->IsStatus(StatusType::Silent);
    changeHeroButton->SetLocked(isSilenced || BattleManager::Instance()->subUnitData.unitType == UnitType::None);
    for (int slot = 0; slot < 4; slot++) slots[size_t(slot)]->SetLocked(isSilenced || !HasSkill(slot));
}

// ---- movement: the hero always runs at full speed, however far the stick is pushed

bool UIInputController::CanSteer() { return Clock::scale > 0 && BattleManager::Instance()->isShowHUD; }

Vector2 UIInputController::ReadInput() const {
    if (!CanSteer()) return {};
    if (!joystick->IsHeld()) return {Input::Horizontal(), 0};
    return joystick->Direction();
}

bool UIInputController::HasKeys() { return WindowInput::device != InputDevice::Touch && !UsesMouse(); }

void UIInputController::OnUpdate(Hook) {
    Field->SetActive(BattleManager::Instance()->isShowHUD && !BattleManager::Instance()->isComplete);
    Right->SetInRow(HasKeys());
    Left->opacity = HasKeys() ? 0 : 1;
    ShowWhoIsBehind();
    if (!hero) return;
    ShowSkillsAndDash();
    Vector2 input = BattleManager::Instance()->cachedInput = ReadInput();
    if (input != Vector2()) return Walk(input);
    if (!canIdle || !hero->isGrounded) return;
    canIdle = false;
    hero->StopMoveNormal();
    hero->DoIdle(false);
}

void UIInputController::ShowSkillsAndDash() {
    ShowLocks();
    const UnitDash& dash = *hero->unitDash;
    bool isFull = dash.currentStack >= hero->GetMaxDashStack();
    dashButton->SetData(isFull ? 0 : dash.timeCdTotal - dash.currentTimeCd, dash.timeCdTotal, dash.currentStack);
}

// The buttons and the joystick fade while a unit is behind them, such as when the camera follows a jump. Players with keys see
// the buttons in a row, which never hides a unit.
void UIInputController::ShowWhoIsBehind() {
    std::vector<Vector2> places;
    if (!HasKeys())
        for (const DynamicUnit& unit : UnitManager::Instance()->FindUnits(TeamType::All))
            places.push_back(Camera::ToScreen(unit.MiddlePosition()));
    auto fade = [&](Widget& widget, Vector2 middle, float radius) {
        float step = Clock::delta * 3;
        bool hides = std::ranges::any_of(places, [&](Vector2 place) { return (place - middle).Length() < radius + 50; });
        widget.opacity = hides ? std::max(0.5f, widget.opacity - step) : std::min(1.f, widget.opacity + step);
    };
    for (const Ref<SceneObject>& button : Right->buttons) {
        Widget& widget = *button->Get<Widget>();
        fade(widget, button->Position(), widget.Size().x / 2 * button->LocalScale().x);
    }
    fade(*joystick->widget, joystick->Object().World() * joystick->Middle(), joystick->size / 2);
}

void UIInputController::Walk(Vector2 input) {
    if (!std::exchange(canIdle, true)) OnUsed("Walk");
    Vector2 step(input.x < 0 ? -1.f : 1.f, 0);
    hero->DoLookDirection(step);
    if (std::exchange(isLeft, input.x < 0) != (input.x < 0)) hero->StopMoveNormal();
    hero->DoControlMove(hero->Position() + step);
}

// ---- buttons and keys

void UIInputController::HandleOnKey(Key key, bool isDown) {
    if (!IsActive()) return;
    if (key == Key::Attack && !isDown) return HandleOnAttackUp();
    if (GameSetup::IsTest() && !isDown) HandleOnTestKey(key);
    if (!isDown || !CanSteer()) return;
    if (key != Key::Back) SetUsesMouse(false);  // players with a mouse also pause with this key
    switch (key) {
        case Key::Left:
        case Key::Right:  // a quick tap can be over before the next tick, but turns the hero, too
            if (hero) hero->DoLookDirection({key == Key::Left ? -1.f : 1.f, 0});
            return;
        case Key::Attack: return HandleOnAttackDown();
        case Key::SingleAttack: return HandleOnSingleAttack();
        case Key::Charge: return HandleOnCharge();
        case Key::Jump: return HandleOnJump();
        case Key::Dash: return HandleOnDash();
        case Key::Skill1: return HandleOnSkill(0);
        case Key::Skill2: return HandleOnSkill(1);
        case Key::Skill3: return HandleOnSkill(2);
        case Key::Skill4: return HandleOnSkill(3);
        case Key::Switch: return HandleOnChangeHero();
        default: return;
    }
}

void UIInputController::HandleOnTestKey(Key key) {
    if (key == Key::Faster) CheatUtility::StepTimeScale(10, 13);
    if (key == Key::Restart) PanelLoading::Instance()->ReloadScene();
}

void UIInputController::HandleOnPointer(const PointerEvent& event) {
    if (event.kind != PointerEvent::Press || !GameSetup::IsTest() || !ToggleCanShowStatsEnemy) return;
    if (MenuManager::Instance()->IsShowing(PanelType::PopupHeroDetails)) return;
    for (Collider& collider : Physics::Overlap(Camera::ToWorld(event.position), 1, 1 << LayerConstants::Unit))
        if (auto* unit = collider.Get<DynamicUnit>()) {
            MenuManager::Instance()->ShowPanel(PanelType::PopupHeroDetails, Ref<DynamicUnit>(*unit));
            return;
        }
}

void UIInputController::HandleOnAttackDown() {
    if (!hero) return;
    OnUsed("attackButton");
    hero->DoHoldAttack();
    hero->OnControlAttackDown();
}
void UIInputController::HandleOnAttackUp() {
    if (hero) hero->OnControlAttackUp();
}
// This function and the next handle the keys for a single and a charged attack. Unlike the attack button, they cannot be held.
void UIInputController::HandleOnSingleAttack() {
    if (hero) hero->DoHoldAttack();
}
void UIInputController::HandleOnCharge() {
    if (!hero) return;
    hero->DoAttackCharge();
}
void UIInputController::HandleOnJump() {
    if (!hero) return;
    if (!hero->isGrounded) OnUsed("jumpButton");  // the hint asks for a second jump in the air
    hero->DoJump();
}
void UIInputController::HandleOnDash() {
    if (!hero) return;
    OnUsed("dashButton");
    hero->DoDash();
}

// The tutorial locks all skills, and unlocks the first one when its mini-boss appears.
bool UIInputController::HasSkill(int slot) const {
    Ref<BattleManager> battle = BattleManager::Instance();
    return skillIndexs[size_t(slot)] >= 0 && (!battle->isPlayingTutorial || (battle->isMiniBossTut && slot == 0));
}

void UIInputController::HandleOnSkill(int slot) {
    int index = skillIndexs[size_t(slot)];
    if (!hero || !HasSkill(slot) || !slots[size_t(slot)]->CanUse() || hero->IsSkilling()) return;
    OnUsed(slots[size_t(slot)]->Object().name);
    hero->DoSkill(hero->GetSkillActive(index), hero->Position());
}
// Counts a skill for the stage's goals when the hero begins it, since a press of its button may be ignored or delayed.
void UIInputController::HandleOnPlayerSkill() {
    BattleStartData::Instance().RequipmentTrigger(StageRequimentType::UsingSkill, 1);
}

// ---- switching heroes. Until the player has a second hero, the button shows the one to be unlocked next, and a press tells
// how to unlock that hero.

void UIInputController::ShowOther() {
    const BattleSubUnitData& other = BattleManager::Instance()->subUnitData;
    bool isAlone = other.unitType == UnitType::None;
    UnitType shown = isAlone ? PlayerSave().UnitRoamingData().GetUnitAwaited() : other.unitType;
    changeHeroButton->SetActive(!BattleStartData::Instance().IsTrial() && shown != UnitType::None);
    if (shown == UnitType::None) return;
    const BaseData& data = BaseData::Instance();
    changeHeroButton->SetIcon(isAlone || other.IsAlive() ? data.GetIconHeroCircel(shown) : data.GetIconHeroDie());
}

void UIInputController::HandleOnChangeHero() {
    if (!changeHeroButton->IsActive()) return;  // the button is hidden in trials, but its key still works
    const BattleSubUnitData& other = BattleManager::Instance()->subUnitData;
    if (other.unitType == UnitType::None)
        return NotificationManager::Instance()->UnlockAtHero(PlayerSave().UnitRoamingData().GetUnitAwaited());
    if (!hero || !changeHeroButton->CanUse() || !hero->CanChangeHero() || !other.IsAlive()) return;
    OnUsed("changeHeroButton");
    BattleManager::Instance()->ChangeHeroUI(false);
    changeHeroButton->Click();
}
