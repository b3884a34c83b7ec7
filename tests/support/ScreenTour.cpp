/*
 * Opens screens with sample data, lets each settle and hands it to Look, once as it opens and once
 * after each tab pressed. VisitAll goes through the battles first, since their screens need a
 * running fight, and then opens the remaining panel types from the menu. The set of seen types
 * joins the two parts: whatever a battle has shown is not opened again.
 */
#include "tests/support/ScreenTour.hpp"

#include <cstdlib>

#include "engine/ui/Button.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/progression/blacksmith/PopupExtractRuneData.hpp"
#include "game/progression/blacksmith/PopupPromoteNotiData.hpp"
#include "game/progression/gear/PopupLossesData.hpp"
#include "game/progression/heroes/PopupUnlockSkillData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/ui/popups/PopupAdsOrGemData.hpp"
#include "game/ui/popups/PopupClaimRewardData.hpp"
#include "game/ui/popups/PopupGetRewardData.hpp"
#include "game/ui/popups/PopupGuideData.hpp"
#include "game/ui/popups/PopupItemSelectTypeData.hpp"
#include "game/ui/popups/PopupLevelUpData.hpp"
#include "game/ui/popups/PopupMessageData.hpp"
#include "game/ui/popups/PopupWatchAdsData.hpp"
#include "game/ui/popups/PopupYesNoData.hpp"
#include "game/ui/popups/SellItemData.hpp"
#include "tests/support/OnlineGame.hpp"
#include "tests/support/Outfitter.hpp"

ScreenTour::ScreenTour(const std::string& language) {
    GrowHeroes();
    Localization::SetLanguage(language);
    Log::isShown = true;
    GamePlayUtility::Login({}, true);
    play.Run(0.1);
}

// Builds the data that panels expect when they are opened. It needs a player who is logged in and
// an arena ranking with at least one entry, because the rival is taken with at(0).
std::map<PanelType, std::any> ScreenTour::SamplePayloads() {
    using enum PanelType;
    std::shared_ptr<AccessoryItem> piece = Outfitter::GivePiece(GradeType::Legendary, EquipmentType::Weapon);
    piece->level = 11;  // unlocks two of its sub-stats
    // The piece is also kept as a BaseItem pointer, because std::any gives a value back only as
    // the exact type that was stored.
    std::shared_ptr<BaseItem> item = piece, rune = Outfitter::GiveRune(3), gems = std::make_shared<BaseItem>(1200, ItemType::Gem);
    BaseItems rewards{item, rune, gems};
    std::string title = GameLocalize::GetTextFormat("common/not_enough", {gems->Name()});
    std::string text = GameLocalize::GetTextFormat("common/not_enough_content_shop", {gems->Name()});
    PopupMessageData message;
    message.SetDataConfirm(title, text, {});
    PopupYesNoData question{.decription = text, .item = item};
    ServerResult<RankedPlayers> ranking;
    ArenaService::Instance().GetSeason(ranking, false);
    RankedPlayer rival = ranking.Succeeded().at(0);
    ServerResult<RankedPlayer> withHeroes;
    ArenaService::Instance().GetDataPlayerBattle(rival->playerId, withHeroes, false);

    std::map<PanelType, std::any> payloads{
        {PopupMessage, message},
        {PopupForceUpdateGame, message},
        {PopupYesNo, question},
        {PopupYesNoItem, question},
        {PopupYesNoTitle, question},
        {PopupGetReward, PopupGetRewardData{rewards}},
        {PopupClaimReward, PopupClaimRewardData{rewards}},
        {PopupSellItem, SellItemData{item}},
        {PopupGuide, PopupGuideData{"battle", 3}},
        {PopupAdsOrGem, PopupAdsOrGemData{50, {}, 3}},
        {PopupWatchAds, PopupWatchAdsData{{}, title, GameLocalize::GetText("tower/popup_tower_ads_des")}},
        {PopupItemInfo, gems},
        {PopupRuneFuseComplete, rune},
        {PopupExtractRune, PopupExtractRuneData{rune}},
        {popupLosses, PopupLossesData{fmt::format("{}: Lv.5, refined", piece->Name())}},
        {PopupPromoteNoti, PopupPromoteNotiData{piece, false, 5}},
        {PopupItemSelectType, PopupItemSelectTypeData{std::make_shared<BaseItem>(3, 1, ItemType::WeaponSelection)}},
        {PopupExpHeroSelect, PopupItemSelectTypeData{std::make_shared<BaseItem>(500, ItemType::ExpHeroSelect)}},
        {PanelLevelUp, PopupLevelUpData{UnitType::Zedivi, 35, 36}},
        {PopupUnlockSkill, PopupUnlockSkillData{UnitType::Zedivi, 1}},
        {PopupUnlockNewHero, UnitType::Zizovu},
        {PopupUnlockFeature, GameMode::Tower},
        {PopupEquipmentTrial, BaseData::Instance().AccessoryData().GetEquipmentSetData(1).weapons},
        {PopupRankHeroInfo, withHeroes.Succeeded()},
        {PopupChanceInfo, GachaBanner{TicketType::Premium}},
        {PopupFeaturedPack, ShopTabType::Featured_Starter_Pack},
        {PopupDailyBundle, BaseData::Instance().ShopData().dailyBundles.at(0)},
    };
    for (PanelType type : {PopupItemDetails, PopupItemDetailsLeft, PopupItemDetailsRight, PopupUpgrade, PanelEnhance,
                           PanelPromote, PanelRefining, PanelReforge})
        payloads[type] = item;
    // These three get the pointer to AccessoryItem itself, unlike the panels above, which get the
    // same piece as a pointer to BaseItem. Swapping the two would make the any_cast of a panel
    // fail.
    for (PanelType type : {PopupReforgeConfirm, PopupRefiningMaxOption, PopupRefiningCompelteMax}) payloads[type] = piece;
    return payloads;
}

// Records the panel that is really on top, which may differ from the one that was asked for.
void ScreenTour::LookAtTop() {
    Ref<IBasePanel> panel = (*this)->GetPanelTop();
    REQUIRE(bool(panel));
    seen.insert(panel->panelType);
    HandleOnOpen(*panel);
    LookAtTabs(panel->Object());
}

void ScreenTour::LookAtTabs(SceneObject& object) {
    Ref<SceneObject> screen = object;
    tab.clear();
    Look(*screen);
    Refs<Button> pressed;
    auto findNext = [&]() -> Button* {  // searches anew each time, since pressing a button may show others
        for (Button& each : screen->GetAllInChildren<Button>(SceneObject::ActiveOnly)) {
            // Tabs are recognised by the sound of their style, so a tab button with another sound
            // is not visited.
            if (each.style->sound != "Tab" || !each.interactable || pressed.Contains(each)) continue;
            // Noted before the check for IsChosen, so that a tab already chosen when the search
            // reaches it is not clicked later: its content has just been looked at. As each button
            // is returned at most once, the loop below ends.
            pressed.Add(each);
            if (!each.IsChosen()) return &each;
        }
        return nullptr;
    };
    while (Button* next = findNext()) {
        tab = next->Object().Parent()->name + next->Object().name;
        next->Click();
        play.Run(0.6);
        Look(*screen);
    }
}

// Opens one panel, looks at it and closes everything again. The INFO adds the panel's name to each
// failure inside, and the error count is compared at the end, so errors from opening, tabs and
// closing are all charged to this panel.
void ScreenTour::Visit(PanelType type, const std::any& data) {
    INFO(std::string(NameOf(type)));
    int errors = Log::errors;
    Open(type, data);
    play.Run(0.6);  // until the entrance animations are over
    CHECK((*this)->IsShowing(type));
    if ((*this)->IsShowing(type)) LookAtTop();
    // LookAtTop notes the type on top; this notes the requested one as well, even if it did not
    // show, so that it is not tried twice.
    seen.insert(type);
    // Closing may reveal or open another panel, hence several passes. The limit keeps a panel that
    // refuses to close from hanging the tour.
    for (int pass = 0; pass < 8 && !(*this)->IsShowingMainMenu(); pass++) (*this)->CloseAllMenu();
    CHECK(Log::errors == errors);
}

void ScreenTour::BeginBattle(GameMode mode) {
    // The mode has to be set before StartBattle, which takes no argument.
    BattleStartData::Instance().gameMode = mode;
    BattleStartData::Instance().StartBattle();
    Load("BattleScene");
    AwaitFight();
    Look(*SceneObject::Root().Find("BattleScene"));
}

void ScreenTour::Load(const char* scene) {
    PanelLoading::Instance()->LoadScene(scene);
    play.Run(2);
}

// Goes through arena, survival and campaign in turn, and opens the panels that need a battle while
// one is running. Both the arena and the survival part end on their result screen, which is looked
// at where it appears.
void ScreenTour::VisitBattleScreens() {
    using enum PanelType;
    BeginArena();
    EndArena(TeamType::Enemy);
    LookAtTop();
    Visit(PanelBattleStatArena);
    Load("MenuScene");

    BeginSurvival();
    Visit(PanelSelectSoulStone, 1);
    Visit(PanelSoulStoneInfo);
    FallInSurvival();
    LookAtTop();

    BeginBattle(GameMode::Campaign);
    Visit(PopupAutoEquip, Outfitter::GivePiece(GradeType::Legendary, EquipmentType::Weapon));
    Visit(PopupPause);
    Visit(PopupHeroDetails, BattleManager::Instance()->player);
    Visit(PopupRevive);
    for (auto [mode, result] : {std::pair{GameMode::Campaign, PanelDefeat},
                                {GameMode::Campaign, PanelVictory},
                                {GameMode::Tower, PanelVictoryTower},
                                {GameMode::DailyDungeon, PanelVictoryDailyDungeon},
                                {GameMode::Campaign, PanelVictoryEquipmentTrial}}) {
        // Each result gets a battle of its own, so that none is opened over the remains of the one
        // before.
        BeginBattle(mode);
        // The payload tells whether the battle was won: false for PanelDefeat, true for the four
        // others.
        Open(result, result != PanelDefeat);
        play.Run(4);  // the result's buttons appear late
        // Other panels may have opened above the result by now; they are closed one by one until
        // it is on top.
        for (int pass = 0; pass < 8 && !IsOnTop(result); pass++) (*this)->CloseTopPanel(true);
        LookAtTop();
    }
    Load("MenuScene");
}

// Without SCREENS the menu, the battles and all other panels are visited. With it the battle part
// is skipped, and the wanted panels are opened straight from the menu.
void ScreenTour::VisitAll() {
    const char* wanted = std::getenv("SCREENS");
    if (!wanted) {
        Look(*SceneObject::Root().Find("MenuScene"));
        VisitBattleScreens();
    }
    std::map<PanelType, std::any> payloads = SamplePayloads();
    for (PanelType type : ValuesOf<PanelType>()) {
        bool isReserved = Content::Find(fmt::format("UI/Screens/{}.txt", NameOf(type))).empty();  // a name without a screen
        // Searches for the type's name anywhere in the setting, so SCREENS="PanelVictoryTower"
        // selects PanelVictory too.
        bool isWanted = !wanted || std::string_view(wanted).find(NameOf(type)) != std::string_view::npos;
        // For a type without a sample, operator[] adds an empty std::any, which opens the panel
        // without data.
        if (isWanted && !isReserved && !seen.contains(type)) Visit(type, payloads[type]);
    }
}
