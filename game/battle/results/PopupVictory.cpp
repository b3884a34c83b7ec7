// A stage of the campaign is won. This settles it: the stage is paid, its rewards and stars are granted, and what they open is
// told one after the other.
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/results/ResultPanel.hpp"
#include "game/battle/results/UIVictoryHero.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/modes/BossRaidTable.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/shop/AdsTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/AnalyticsConstants.hpp"
#include "game/core/ConfigConstants.hpp"
#include "game/core/GameAnalytics.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/GameSound.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/GameData.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/QuestTagetType.hpp"
#include "game/progression/heroes/UIHero.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

static BattleStartData& Start() { return BattleStartData::Instance(); }

static std::shared_ptr<BaseItem> FirstOf(const BaseItems& items, ItemType type) {
    auto found = std::ranges::find_if(items, [&](const auto& item) { return item && item->type == type; });
    return found == items.end() ? nullptr : *found;
}

// Some sets of equipment raise one kind of reward, for each of the two heroes who wears the whole set.
static float SetBonus(const BaseItem& reward) {
    struct Bonus {
        int setId;
        ItemType type;
        int id;
    };
    static constexpr Bonus all[] = {{13300, ItemType::Coin, 0}, {13400, ItemType::Exp, 0}, {15200, ItemType::Exp, 1}};
    auto found = std::ranges::find_if(all, [&](const Bonus& each) { return each.type == reward.type && each.id == reward.id; });
    return found == std::end(all) ? 0 : 0.05f * float(PlayerSave().CampaignRoamingData().CountHeroActiveSet(found->setId));
}

COMPONENT(PopupVictory, ResultPanel) {
    CHILD(UIHero, splashHero);
    CHILD(SceneObject, goStars);
    CHILD(Label, textStage);
    CHILD(Label, textTime);
    CHILD(SceneObject, goChallenges);
    CHILD(Label, textFarm);
    CHILD(Label, textPlayerName);
    CHILD(UIProgression, progressionPlayerLevel);
    CHILD(UIVictoryHero, heroPrimary);
    CHILD(UIVictoryHero, heroSecondary);
    CHILD(UIBaseItems, rewards);
    CHILD(Button, buttonAds);
    CHILD(SceneObject, buttonGo);
    CHILD(Button, buttonMainMenu);
    CHILD(Button, buttonAdventure);
    CHILD(Button, buttonRetry);
    CHILD(Button, buttonNext);

    void OnCreate(Hook) override {
        buttonMainMenu->OnClick += {this, &PopupVictory::HandleOnMainMenu};
        buttonAdventure->OnClick += {this, &PopupVictory::HandleOnAdventure};
        buttonRetry->OnClick += {this, &PopupVictory::HandleOnRetry};
        buttonNext->OnClick += {this, &PopupVictory::HandleOnNext};
        buttonAds->OnClick += {this, &PopupVictory::HandleOnAds};
    }
    // A tap that was meant for the fight, or for a screen before this one, leads nowhere.
    void OnEnable(Hook) override {
        buttonGo->SetActive(false);
        Delay(isSettled ? 0.4 : TimeToCelebrate(), {this, [](PopupVictory& self) { self.buttonGo->SetActive(true); }});
    }
    // It may be shown again after a screen that hid it, and settles but once.
    void OnSetData(Hook) override {
        if (data && !std::exchange(isSettled, true)) Refresh();
    }

private:
    static double TimeToCelebrate() { return ConfigConstants::Instance().TimeDelayShowButtonPanelVictory; }
    static bool IsNormal() { return Start().campaignType == CampaignType::Normal; }
    static bool IsLastStage() { return Start().StageID() >= ConfigConstants::Instance().MaxStageInMode; }
    static bool IsLastChapter() { return Start().MapID() >= GameSetup::Instance()->limitUnlockChapter - 1; }
    static int NextMap() { return Start().MapID() + IsLastStage(); }
    static int NextStage() { return IsLastStage() ? 0 : Start().StageID() + 1; }

    void Refresh() {
        GameAnalytics::LogUserProperty(AnalyticsConstants::power, std::to_string(GameData::Instance().GetPower()));
        GameAnalytics::LogStageCurrentProperty();
        PlayerSave().AdsRoamingData().RefreshData();
        const StageData& local = Start().GetCurrentStageData();
        StageUserData& stage = Start().GetCurrentStageUserData();
        DataUtility::AddSpentData({local.stamina, ItemType::Stamina}, AnalyticsConstants::popup_stage_battle, true);

        IsFirstReward = stage.star == 0;
        IsUnlockHard = IsFirstReward && IsLastChapter() && IsLastStage() && Start().ChapterMode() != ChapterMode::Nightmare;
        if (IsFirstReward)
            GameAnalytics::LevelUnlock(Start().gameMode,
                                       PlayerSave().AnalyticsRoamingData().GetNumberPlay(Start().CalculateStageId()) - 1,
                                       Start().analyticsBattleId);
        itemRewards = GetRewards(local, stage);
        if (IsNormal()) stage.AddStar(Start().CalculateStar(true));
        stage.isComplete = true;
        ShowBattle();
        ShowButtons(local);
        OpenOffers();
        PlayerSave().CampaignRoamingData().SaveData(false, false);
        PlayerSave().ShopRoamingData().SaveData(false, false);
        PlayerSave().DailyDungeonRoamingData().SaveData(false, false);
        BaseQuestManager::SaveData();
        Grant();
        ShowAdsBonus(local);
        Celebrate();
        TellQuests();

        MenuSceneManager::HasVictoryBattle = true;
        PlayerSave().UnitRoamingData().CheckAndUnlockDavadezu();
        GameData::Instance().hideCheat = nullptr;
        GameData::Instance().Trigger();
        PlayerSave().ShopRoamingData().CheckAndActiveReforgeBundle();
    }

    // Copies, since the tables stay as they are.
    BaseItems GetRewards(const StageData& local, StageUserData& stage) const {
        BaseItems items = DataUtility::Clone(IsFirstReward ? local.itemFirstReward : local.itemRewards);
        if (!IsNormal()) items = DataUtility::Clone(local.GetRandomReward());
        if (GameData::Instance().hideCheat) {
            items.push_back(std::make_shared<BaseItem>(*GameData::Instance().hideCheat));
            stage.rewardHideChest = true;
        }
        int keys = BaseData::Instance()
                       .BossRaidData()
                       .GetBossRaidKeyData(Start().ChapterMode())
                       .GetBossRaidKey(Start().MapID(), Start().StageID(), Start().campaignType);
        if (keys > 0 && ConfigConstants::Instance().IsOpenBossRaid)
            items.push_back(std::make_shared<BaseItem>(keys, ItemType::BossRaidKey));
        for (const auto& item : items)
            if (float bonus = SetBonus(*item); bonus > 0) item->quantity = int((1 + bonus) * float(item->quantity));
        return items;
    }

    void ShowBattle() {
        splashHero->SetData(BattleManager::Instance() ? BattleManager::Instance()->GetUnitMVP() : UnitType::Zedivi);
        textStage->SetText(Start().GetTitleCampaignStage("F2E579FF"));
        if (Ref<BattleSceneManager> hud = BattleSceneManager::Instance()) textTime->SetText(hud->GetTime());
        ShowAccount();
        goChallenges->SetActive(IsNormal());
        textFarm->SetActive(!IsNormal());
        textFarm->SetText(GameLocalize::GetCampaignTypeDecription(Start().campaignType));
    }
    void ShowAccount() {
        textPlayerName->SetText(
            fmt::format("{} Lv.{}", PlayerSave().SettingRoammingData().UserName(), PlayerSave().AccountRoamingData().level + 1));
    }

    void ShowButtons(const StageData& local) {
        bool hasNext = IsNormal() && !(IsLastChapter() && IsLastStage());
        buttonRetry->SetText(fmt::format("{} - {}", GameLocalize::GetText("campaign/retry"), local.stamina));
        buttonNext->SetActive(hasNext);
        if (!hasNext) return;
        ChapterModeData& mode =
            BaseData::Instance().CampaignData().GetOrCreateChapter(NextMap()).GetOrCreateMode(Start().ChapterMode());
        buttonNext->SetText(fmt::format("{} - {}", GameLocalize::GetText("campaign/next_stage"),
                                        mode.GetStageOrCreate(NextStage(), CampaignType::Normal).stamina));
    }

    // Some come with progress in the campaign.
    static void OpenOffers() {
        ShopRoamingData& shop = PlayerSave().ShopRoamingData();
        const ShopTable& table = BaseData::Instance().ShopData();
        auto open = [&](const FlashSaleData& offer, FlashSaleUserData& state) {
            bool isReached =
                offer.MapUnlockRequirement().CanActiveRequirment(Start().MapID(), Start().ChapterMode(), Start().StageID());
            if (isReached && !state.isActive && !shop.IsPurchased(offer.ProductID())) state.SetActiveFeatured();
        };
        for (const auto& pack : table.featuredDatas) open(*pack, shop.GetFeaturedPack(pack->groupType));
        for (size_t i = 0; i < table.flashSales.size(); i++) open(*table.flashSales[i], shop.GetFlashSale(int(i)));
    }

    void Grant() {
        CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
        std::shared_ptr<UnitUserData> primary = campaign.UnitPrimary(), secondary = campaign.UnitSecondary();
        heroPrimary->SetData(campaign.primaryHero, itemRewards);
        heroSecondary->SetData(campaign.secondaryHero, itemRewards);
        progressionPlayerLevel->SetValue(PlayerSave().AccountRoamingData().GetLevelPercel(), false);
        int levelPrimary = primary->level, levelSecondary = secondary ? secondary->level : 0;

        itemConvertReward = DataUtility::AddData(itemRewards, AnalyticsConstants::campaign, true);
        ShowRewards();
        progressionPlayerLevel->SetFillAmount(PlayerSave().AccountRoamingData().GetLevelPercel(),
                                              {this, &PopupVictory::ShowAccount});
        heroPrimary->ShowFXProgression();
        heroSecondary->ShowFXProgression();
        if (auto found = FirstOf(itemConvertReward, ItemType::Equipment))
            pieceToOffer = PlayerSave().AccessoryRoamingData().GetEquipment(*found);
        timeNews = Clock::real + TimeToCelebrate();
        MenuManager::Instance()->CheckAndShowLevelUp(*primary, levelPrimary, secondary.get(), levelSecondary,
                                                     {this, &PopupVictory::BeginNews});
    }

    void ShowRewards() {
        constexpr float fitting = 7;
        float scale = std::min(1.f, fitting / float(itemConvertReward.size()));
        rewards->Object().SetLocalScale({scale, scale});
        rewards->SetData(itemConvertReward);
        for (UIBaseItem& view : rewards->items)
            if (view.data && SetBonus(*view.data) > 0) view.SetActiveGoUP(true);
    }

    // The stars come one after the other, and then the rewards.
    void Celebrate() {
        int stars = IsNormal() ? Start().CalculateStar(true) : 0;
        float time = 0.2f;
        goStars->SetActive(IsNormal());
        for (int i = 0; i < stars; i++, time += 0.2f) Appear(*goStars->Child(i)->Child(0), time, SoundType::StatGain);
        for (UIBaseItem& view : rewards->items)
            if (view.IsActive()) Appear(view.Object(), time += 0.05f, SoundType::CardFlipCommon);
    }
    void Appear(SceneObject & object, float after, SoundType sound) {
        object.SetActive(true);
        object.SetLocalScale({});
        Tween::Scale(object, {1, 1}, 0.3f).Ease(EaseType::OutBack).After(after);
        Delay(after, {this, [](PopupVictory&, SoundType sound) { GameSound::PlaySound(sound); }, sound});
    }

    static void TellQuests() {
        static constexpr QuestTagetType ofMode[] = {QuestTagetType::ClearCampaignChapterNormal,
                                                    QuestTagetType::ClearCampaignChapterHard,
                                                    QuestTagetType::ClearCampaignChapterNightmare};
        AchievementManager::Instance().TriggerQuest(ofMode[int(Start().ChapterMode())], NextMap(), true);  // as many are finished
        AchievementManager::Instance().TriggerQuest(QuestTagetType::ClearCampaignStage, 1, true);
    }

    // ---- a video multiplies the stage's gold

    void ShowAdsBonus(const StageData& local) {
        const AdsCampaignData* ads = BaseData::Instance().AdsData().GetCampaignData(Start().MapID(), Start().ChapterMode());
        std::shared_ptr<BaseItem> coin =
            FirstOf(IsFirstReward && IsNormal() ? local.itemFirstReward : local.itemRewards, ItemType::Coin);
        bool canShow =
            ads && coin && PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::CampaignClear).CanShowAds();
        buttonAds->SetActive(canShow);
        if (!canShow) return;
        extraCoin = coin->quantity * (ads->bonusCoin - 1);
        buttonAds->SetText(fmt::format("X{} {}", ads->bonusCoin, GameLocalize::GetTextTab("coin", "item")));
    }
    void HandleOnAds() { UIUtility::ShowAdsReward(AdsPlacementType::CampaignClear, {this, &PopupVictory::GrantAdsBonus}); }
    void GrantAdsBonus() {
        if (!buttonAds->Object().IsActiveSelf()) return;  // once
        buttonAds->SetActive(false);
        PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::CampaignClear).ShowAds();
        std::shared_ptr<BaseItem> coin = FirstOf(itemConvertReward, ItemType::Coin);
        if (!coin) return;
        coin->quantity += extraCoin;
        DataUtility::AddData({extraCoin, ItemType::Coin}, AnalyticsConstants::ads_clear_campaign, true, true);
        ShowRewards();
    }

    // ---- what the victory has brought, one popup after the other

    void BeginNews() { Delay(std::max(0., timeNews - Clock::real), {this, &PopupVictory::OnShowedPopup}); }
    void OnShowedPopup() {
        heroPrimary->ShowPower();
        heroSecondary->ShowPower();
        Action<> onClose{this, &PopupVictory::OnShowedPopup};
        UnlockFeatureType feature = BaseData::Instance().FeatureData().GetStagePlaying();
        bool isNew =
            std::exchange(IsFirstReward, false) && feature != UnlockFeatureType::None && feature != UnlockFeatureType::Raid_Boss;
        bool isHero = feature == UnlockFeatureType::Davadezu;
        PanelType news = isHero ? PanelType::PopupUnlockNewHero : PanelType::PopupUnlockFeatureNew;
        if (isNew && MenuManager::HasPanel(news)) {
            MenuManager::Instance()->ShowPanel(news, isHero ? std::any() : std::any(feature), {}, onClose);
        } else if (!OfferToEquip(onClose) && std::exchange(IsUnlockHard, false)) {
            bool isHard = Start().ChapterMode() == ChapterMode::Normal;
            auto text = [](const char* key) { return GameLocalize::GetTextTab(key, "campaign"); };
            MenuManager::Instance()->ShowPopupYesNoTitle(
                text(isHard ? "unlock_hard" : "unlock_nightmare"), {this, &PopupVictory::HandleOnHarder}, {}, text("all_won"),
                text(isHard ? "hard" : "nightmare"), GameLocalize::GetText("common/later"));
        }
    }
    // The new piece to whom it helps, and what he took off for it to the other hero.
    bool OfferToEquip(const Action<>& onClose) {
        std::shared_ptr<AccessoryItem> piece = std::exchange(pieceToOffer, nullptr);
        if (!piece || piece->HasEquiped() || !BattleManager::Instance() || !MenuManager::HasPanel(PanelType::PopupAutoEquip))
            return false;
        UnitType hero = PlayerSave().CampaignRoamingData().WhoGains(*piece, BattleManager::Instance()->GetUnitMVP());
        if (hero == UnitType::None) return false;
        pieceToOffer = PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(piece->EquipmentType(), hero);
        MenuManager::Instance()->ShowPanel(PanelType::PopupAutoEquip, piece, {}, onClose);
        return true;
    }

    // ---- the ways on

    static void Note(const char* click) { GameAnalytics::ButtonClick(AnalyticsConstants::campaign, click); }
    void HandleOnMainMenu() {
        Note(AnalyticsConstants::main_menu);
        ToMenu();
    }
    void HandleOnAdventure() {
        Note(AnalyticsConstants::campaign);
        ToMenu({PanelType::PanelCampaign});
    }
    void HandleOnRetry() {
        Note(AnalyticsConstants::retry);
        RetryForStamina(Start().GetCurrentStageData().stamina);
    }
    void HandleOnNext() {
        Note(AnalyticsConstants::next);
        int stage = NextStage();
        Start().SetMapID(NextMap());
        Start().SetStageID(stage);
        Start().StartBattle();
        ToMenu({PanelType::PanelCampaign, PanelType::PanelStage});
    }

    void HandleOnHarder() {
        Start().SetChapterMode(ChapterMode(int(Start().ChapterMode()) + 1));
        Start().SetMapID(0);
        ToMenu({PanelType::PanelCampaign});
    }

    BaseItems itemRewards, itemConvertReward;  // what the stage pays, and what the player got
    std::shared_ptr<AccessoryItem> pieceToOffer;
    int extraCoin = 0;
    double timeNews = 0;  // not before the player has seen what he won
    bool isSettled = false, IsFirstReward = false, IsUnlockHard = false;
};
