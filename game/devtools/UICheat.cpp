/*
 * Builds the developer panel from its template and carries out its general and battle operations.
 * The panel is created through CheckAndInstanceCheat or by a developer item; OnCreate then ties
 * buttons to methods by name, and Refresh derives what is visible from GameSetup::IsTest(). Tabs
 * and pages are matched by child index alone. Battle operations look up the units or the
 * BattleManager at the moment of the click, so the panel can outlive a battle.
 */
#include "game/devtools/UICheat.hpp"

#include "engine/core/AtStart.hpp"
#include "engine/core/Templates.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/battle/map/SpawnUnitData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/GameMode.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/platform/GameLogin.hpp"
#include "game/devtools/CheatUtility.hpp"
#include "game/devtools/TableStatistics.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

REGISTER(UICheat);

static UICheat& CreateCheatPanel(SceneObject& parent) { return Templates::Copy(*Templates::Load<UICheat>("UI/UICheat"), parent); }

void UICheat::CheckAndInstanceCheat(SceneObject& parent) {
    // A GameSetup that is present must be in test mode, but with no GameSetup at all the panel is
    // still created.
    if ((GameSetup::Instance() && !GameSetup::IsTest()) || IsValidInstance()) return;
    CreateCheatPanel(parent);
}

// Called when the player receives an item that opens developer tools. In an ordinary build this creates the developer panel,
// but only the item UnlockTest also makes it visible.
static void HandleOnDeveloperItem(ItemType type) {
    // UnlockCheat and UnlockLog both write to GameSetup::Instance(), so they must not be reached
    // without one.
    if (!GameSetup::Instance()) return;
    // Kept as a function so that the panel is made only in a branch that needs it; an item type
    // outside the four below creates nothing.
    auto panel = []() -> UICheat& {
        return UICheat::IsValidInstance() ? *UICheat::Instance() : CreateCheatPanel(SceneObject::Root());
    };
    if (type == ItemType::UnlockTest) panel().UnlockCheat();
    else if (type == ItemType::UnlockLog) panel().UnlockLog();
    else if (type == ItemType::UnlockAll) panel().UnlockAll();
    else if (type == ItemType::UnlockHideUI) panel().HideAll();
}
AT_START(DataUtility::OnDeveloperItem += HandleOnDeveloperItem);

void UICheat::OnCreate(Hook) {
    // A button missing from the template is skipped in silence, so a misspelled name shows up only
    // as a button that does nothing.
    auto bind = [&](const char* name, const Action<>& operation) {
        if (SceneObject* button = gameObjectRights->Find(name)) button->Get<Button>()->OnClick += operation;
    };
    // clang-format off
#define OWN(Name) bind(#Name, {this, &UICheat::Name});
    // OWN uses one word as both the button's name and the method's name; renaming a method means
    // renaming its button in the template as well.
    OWN(PlayGame) OWN(TimeScaleChange) OWN(Speedx10) OWN(UnlockCheat) OWN(UnlockLog) OWN(HideAll) OWN(ShowRating) OWN(ShowEmail)
    OWN(LoginGoogle) OWN(UnlockAll) OWN(UnlockAllMap) OWN(AddAll) OWN(SkipTutorial) OWN(UnlockHeros) OWN(AddLevel) OWN(AddExp)
    OWN(AddLevelAccount) OWN(AddLevelSkill) OWN(AddLevelEquipment) OWN(ClearEquipment) OWN(AddNumberGacha) OWN(UnlockFloorTower)
    OWN(UnlockFloorTowerx10) OWN(AddKeyDungeon) OWN(AddSuvivalStamina) OWN(AddBattlePassPoint) OWN(AddPointHeroPath)
    OWN(AddPointQuestBattlePass) OWN(CompleteDailyQuest) OWN(CleanAchievement) OWN(CleanCampaign) OWN(OnlyCleanData)
    OWN(CleanData) OWN(CleanDataSkipTut) OWN(NextDay) OWN(Victory) OWN(Defeat) OWN(Unitx1000) OWN(DamageX2) OWN(AddEffect)
    OWN(ShowLog) OWN(ShowUnlockFeature) OWN(ShowExtendSetting)
#undef OWN
        // clang-format on
        bind("TestRandomNormal", &TableStatistics::TestRandomNormal);
    bind("TestRandomPremium", &TableStatistics::TestRandomPremium);
    bind("TestRandomSkull", &TableStatistics::TestRandomSkull);
    bind("RandomDrop", &TableStatistics::RandomDrop);
    bind("LogIAPIndex", &TableStatistics::LogIAPIndex);

    for (int id = 0; buttonLefts->Child(id); id++) HandleOnClickButtonLeft(id);
    buttonShowCheat->OnClick += {this, [](UICheat& self) { self.content->SetActive(!self.content->IsActive()); }};
    Refresh();
}

void UICheat::OnStart(Hook) { ShowFirstPage(); }
// No page is chosen until the save exists. Page 4, the fifth child, then opens without going
// through SelectTab, so the tab buttons are left as they are.
Routine UICheat::ShowFirstPage() {
    co_await Until([] { return BaseRoamingData::IsValidInstance(); });
    SetActiveObjetRight(4);
}

// Closes the content in either mode, so in test mode it has to be opened again with
// buttonShowCheat.
void UICheat::Refresh() {
    content->SetActive(false);
    buttonShowCheat->SetActive(GameSetup::IsTest());
    SetActive(GameSetup::IsTest());
}
void UICheat::HideAll() {
    content->SetActive(false);
    buttonShowCheat->SetActive(false);
}

void UICheat::HandleOnClickButtonLeft(int id) {
    // The id is stored with the handler, so each tab button passes its own index to SelectTab.
    buttonLefts->Child(id)->Get<Button>()->OnClick += {this, &UICheat::SelectTab, id};
}
void UICheat::SelectTab(int id) {
    // The chosen tab can't be clicked again until another is chosen: with three tabs, choosing 1
    // leaves 0 and 2 clickable.
    for (int tab = 0; buttonLefts->Child(tab); tab++) buttonLefts->Child(tab)->Get<Button>()->SetInteractable(tab != id);
    SetActiveObjetRight(id);
}
void UICheat::SetActiveObjetRight(int id) { gameObjectRights->ShowOnly(id); }

// ---- the application

void UICheat::PlayGame() { PanelLoading::Instance()->ReloadScene(); }
void UICheat::TimeScaleChange() { CheatUtility::StepTimeScale(10, 13); }
void UICheat::Speedx10() { CheatUtility::StepTimeScale(3, 10); }

void UICheat::UnlockCheat() {
    // Has to precede Refresh, which reads IsTest() to decide what is shown.
    GameSetup::Instance()->SetIsTest(true);
    UnlockLog();
    Refresh();
    PostEvent(this, EventID::RefreshAdjustCanvas);
}
void UICheat::UnlockLog() { GameSetup::Instance()->SetShowLog(true); }

void UICheat::ShowRating() {
    if (MenuManager::Instance()) MenuManager::Instance()->ShowPanel(PanelType::PopupRating, std::string());
}
void UICheat::ShowEmail() {
    // Closes the cheat content first, as this overlay lies above the menu and would cover the
    // panel being opened.
    content->SetActive(false);
    if (MenuManager::Instance()) MenuManager::Instance()->ShowPanel(PanelType::PanelEmail);
}
void UICheat::ShowUnlockFeature() {
    content->SetActive(false);
    if (MenuManager::Instance()) MenuManager::Instance()->ShowPanel(PanelType::PopupUnlockFeature, GameMode::Tower);
}
void UICheat::ShowExtendSetting() {
    content->SetActive(false);
    if (MenuManager::Instance()) MenuManager::Instance()->ShowPanel(PanelType::PopupExtendSetting);
}
void UICheat::LoginGoogle() { GameLogin::LoginGoogleWeb(); }

// ---- the battle

void UICheat::Victory() { EndBattle(BattleResultType::Win); }
void UICheat::Defeat() { EndBattle(BattleResultType::Lose); }
void UICheat::EndBattle(BattleResultType result) {
    if (!BattleManager::Instance()) return;
    // Set before OnComplete, so that code run by the completion can already see that the end was
    // forced. A battle without a MapController still ends.
    if (Ref<MapController> map = MapController::Instance()) map->isCheatEndGame = true;
    BattleManager::Instance()->OnComplete(result, false);
    content->SetActive(false);
}

void UICheat::Unitx1000() {
    // Starts from current health, not from the old base: 500 becomes 500 million.
    for (DynamicUnit& unit : CheatUtility::Units()) unit.SetBaseHealth(unit.Health() * 1e6f);
}
void UICheat::DamageX2() {
    for (DynamicUnit& unit : CheatUtility::Units()) unit.SetDamage(unit.Damage() * 2);
}
void UICheat::AddEffect() {
    // The stun has a fixed duration of 3 and uses the panel's own template, so it needs no skill
    // data, unlike the stun in TestManager.
    for (DynamicUnit& unit : CheatUtility::Units())
        GamePlayUtility::GetAndInitEffect(*stunEffect, {.victim = unit, .duration = 3});
}

void UICheat::ShowLog() {
    for (DynamicUnit& unit : CheatUtility::Units()) {
        if (unit.isDead) continue;
        // The text ends in a space so that the spawn data, when the unit has any, can follow
        // directly.
        std::string line = fmt::format("{} ({:.2f}, {:.2f}) {} ", unit.Name(), unit.Position().x, unit.Position().y,
                                       NameOf(unit.AnimationTypeCurrent()));
        if (unit.spawnData) line += unit.spawnData->GetLog();
        CheatUtility::LogAlways(line);
    }
}
