// Opens every screen in every language, turns to each of its tabs, and looks for text that cannot be read. A new screen needs
// a line here only if it takes a payload or belongs to a battle.
#include "engine/drawing/Screen.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Tabs.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/progression/blacksmith/PopupPromoteNotiData.hpp"
#include "game/progression/heroes/PopupUnlockSkillData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/shop/offers/ShopTabType.hpp"
#include "game/ui/popups/PopupAdsOrGemData.hpp"
#include "game/ui/popups/PopupClaimRewardData.hpp"
#include "game/ui/popups/PopupGetRewardData.hpp"
#include "game/ui/popups/PopupGuideData.hpp"
#include "game/ui/popups/PopupItemSelectTypeData.hpp"
#include "game/ui/popups/PopupMessageData.hpp"
#include "game/ui/popups/PopupWatchAdsData.hpp"
#include "game/ui/popups/PopupYesNoData.hpp"
#include "game/ui/popups/SellItemData.hpp"
#include "tests/support/OnlineGame.hpp"
#include "tests/support/Outfitter.hpp"
#include "tests/support/SeasonGame.hpp"

namespace {
// Why the label's text cannot be read; empty when it can.
std::string FindTextFault(Label& label) {
    constexpr float slack = 2, smallestShare = 0.55f;
    Rect area = label.widget->Area();
    TextLayout fitted, natural;
    fitted.Set(label.text, *label.style, {area.width, area.height}, label.align, label.fit, label.readsMarkup);
    natural.Set(label.text, *label.style, {}, label.align, TextFit::None, label.readsMarkup);
    Vector2 size = fitted.Size();
    bool isOneLine = size.y < 1.5f * label.style->size * label.style->lineHeight;
    if (size.x > area.width + slack || (!isOneLine && size.y > area.height + slack)) return "is larger than its label";
    if (label.fit == TextFit::Shrink && size.x < smallestShare * natural.Size().x) return "has shrunk too far";

    // Up to the screen, or to a list, which only cuts across its direction.
    Vector2 corner{area.x + (area.width - size.x) * float(int(label.align)) / 2, area.y + (area.height - size.y) / 2};
    Vector2 low = label.Object().World() * corner, high = label.Object().World() * (corner + size);
    auto isOutside = [&](Vector2 least, Vector2 most, bool inX, bool inY) {
        float lineGap = 0.2f * label.style->size;
        return (inX && (low.x < least.x - slack || high.x > most.x + slack)) ||
            (inY && (low.y < least.y - lineGap || high.y > most.y + lineGap));
    };
    ScrollView* list = label.Object().GetInParents<ScrollView>();
    if (!list) return isOutside({}, Screen::Size(), true, true) ? "leaves the screen" : "";
    Rect window = list->widget->Area();
    Transform place = list->Object().World();
    Vector2 least = place * Vector2(window.x, window.y),
            most = place * Vector2(window.x + window.width, window.y + window.height);
    return isOutside(least, most, !list->isHorizontal, list->isHorizontal) ? "is cut by its list" : "";
}

class ScreenTour : public SeasonGame {
public:
    std::set<PanelType> seen;

    explicit ScreenTour(const std::string& language) {
        GrowHeroes();
        Localization::SetLanguage(language);
        Log::isShown = true;
        GamePlayUtility::Login({}, true);
        play.Run(0.1);
    }
    ~ScreenTour() { Localization::SetLanguage("English"); }

    void Read(SceneObject& screen) {
        for (Label& label : screen.GetAllInChildren<Label>(SceneObject::ActiveOnly)) {
            if (label.text.empty()) continue;
            std::string fault = FindTextFault(label), where = label.Object().Parent()->name + "/" + label.Object().name;
            if (!fault.empty() && told.insert(screen.name + where).second)
                FAIL_CHECK(fmt::format("{} {}: \"{}\" {}", screen.name, where, label.text, fault));
        }
    }
    void ReadTop() {
        Ref<IBasePanel> panel = (*this)->GetPanelTop();
        REQUIRE(bool(panel));
        seen.insert(panel->panelType);
        Read(panel->Object());
        play.SavePictures(fmt::format("{}/{}", Localization::Language(), NameOf(panel->panelType)));
        for (Tabs& tabs : panel->Object().GetAllInChildren<Tabs>(SceneObject::ActiveOnly))
            for (Button& tab : tabs.All()) {
                if (!tab.IsActive() || tab.IsChosen()) continue;
                tab.Click();
                play.Run(0.6);
                Read(panel->Object());
            }
    }
    void Visit(PanelType type, const std::any& data = {}) {
        INFO(std::string(NameOf(type)));
        int errors = Log::errors;
        Open(type, data);
        play.Run(0.6);  // entrances
        CHECK((*this)->IsShowing(type));
        if ((*this)->IsShowing(type)) ReadTop();
        seen.insert(type);
        for (int pass = 0; pass < 8 && !(*this)->IsShowingMainMenu(); pass++) (*this)->CloseAllMenu();
        CHECK(Log::errors == errors);
    }
    void BeginBattle(GameMode mode) {
        BattleStartData::Instance().gameMode = mode;
        BattleStartData::Instance().StartBattle();
        Load("BattleScene");
        AwaitFight();
        Read(*SceneObject::Root().Find("BattleScene"));
    }
    void Load(const char* scene) {
        PanelLoading::Instance()->LoadScene(scene);
        play.Run(2);
    }

private:
    std::set<std::string> told;
};

std::map<PanelType, std::any> SamplePayloads() {
    using enum PanelType;
    std::shared_ptr<AccessoryItem> piece = Outfitter::GivePiece(GradeType::Legendary, EquipmentType::Weapon);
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
        {PopupPromoteNoti, PopupPromoteNotiData{piece, false, 5}},
        {PopupItemSelectType, PopupItemSelectTypeData{std::make_shared<BaseItem>(3, 1, ItemType::WeaponSelection)}},
        {PopupExpHeroSelect, PopupItemSelectTypeData{std::make_shared<BaseItem>(500, ItemType::ExpHeroSelect)}},
        {PanelLevelUp, PopupLevelUpData{UnitType::Zedivi, 35, 36}},
        {PopupUnlockSkill, PopupUnlockSkillData{UnitType::Zedivi, 1}},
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
    for (PanelType type : {PopupAutoEquip, PopupReforgeConfirm, PopupRefiningMaxOption, PopupRefiningCompelteMax})
        payloads[type] = piece;
    return payloads;
}

void VisitBattleScreens(ScreenTour& tour) {
    using enum PanelType;
    tour.BeginArena();
    tour.EndArena(TeamType::Enemy);
    tour.ReadTop();
    tour.Visit(PanelBattleStatArena);
    tour.Load("MenuScene");

    tour.BeginSurvival();
    tour.Visit(PanelSelectSoulStone, 1);
    tour.Visit(PanelSoulStoneInfo);
    tour.FallInSurvival();
    tour.ReadTop();

    tour.BeginBattle(GameMode::Campaign);
    tour.Visit(PopupPause);
    tour.Visit(PopupHeroDetails, BattleManager::Instance()->player);
    tour.Visit(PopupRevive);
    for (auto [mode, result] : {std::pair{GameMode::Campaign, PanelDefeat},
                                {GameMode::Campaign, PanelVictory},
                                {GameMode::Tower, PanelVictoryTower},
                                {GameMode::DailyDungeon, PanelVictoryDailyDungeon},
                                {GameMode::Campaign, PanelVictoryEquipmentTrial}}) {
        tour.BeginBattle(mode);
        tour.Open(result, result != PanelDefeat);
        tour.play.Run(4);  // its buttons come late
        for (int pass = 0; pass < 8 && !tour.IsOnTop(result); pass++) tour->CloseTopPanel(true);
        tour.ReadTop();
    }
    tour.Load("MenuScene");
}
}  // namespace

TEST_CASE("Every screen opens in every language, and all of its text can be read") {
    for (const std::string& language : Localization::Languages()) {
        CAPTURE(language);
        ScreenTour tour(language);
        tour.Read(*SceneObject::Root().Find("MenuScene"));
        VisitBattleScreens(tour);
        std::map<PanelType, std::any> payloads = SamplePayloads();
        for (PanelType type : ValuesOf<PanelType>()) {
            bool isReserved = Content::Find(fmt::format("UI/Screens/{}.txt", NameOf(type))).empty();  // see the content check
            if (!isReserved && !tour.seen.contains(type)) tour.Visit(type, payloads[type]);
        }
    }
}
