// Key figures of another player's account, read from its backup. The payload is the player's id.
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/screens/OperatorNotices.hpp"
#include "game/server/services/OperatorService.hpp"
#include "game/ui/IBasePanel.hpp"

// Requests the save of the player whose id is the payload and fills the rows from it when it
// arrives. OnSetData hides the rows and Fill shows them again only for a save that belongs to the
// current payload, so old figures never stand under a new id. The Show overloads find each row by
// its name, so the names in the code must match the objects under `figures`.
struct COMPONENT(PopupOperatorAccountInfo, PanelWith<int64_t>) {
    CHILD(Label, textPlayerId);
    CHILD(SceneObject, figures);  // one row for each figure, with its name and a label "Value"
    CHILD(Button, buttonBan);

    void OnCreate(Hook) override {
        buttonBan->OnClick +=
            {this, [](PopupOperatorAccountInfo& self) { OperatorNotices::Confirm({self, &PopupOperatorAccountInfo::Ban}); }};
    }
    void OnSetData(Hook) override {
        figures->SetActive(false);
        textPlayerId->SetText(std::to_string(data));
        OperatorService::Instance().LoadDataPlayer(std::to_string(data), false, {this, &PopupOperatorAccountInfo::Fill, data},
                                                   true);
    }

private:
    // The id is read when the operator confirms, not when the button is clicked.
    void Ban() { OperatorService::Instance().LockPlayer(std::to_string(data), OperatorNotices::CleanCacheAndShowNoti, true); }

    // Takes any value that fmt can format; the row and its "Value" label must exist in the scene.
    template <class T> void Show(std::string_view row, const T& value) {
        figures->Find(row)->Find("Value")->Get<Label>()->SetText(fmt::format("{}", value));
    }

    // A float argument prefers this overload to the template. The text it makes then goes to the
    // template, so the call does not recurse. A double would match the template and appear
    // unrounded.
    void Show(std::string_view row, float value) { Show(row, TextOfDecimal(value)); }
    // Rounds to three decimals: 2.34567 becomes 2345.67, then 2346, then 2.346.
    static std::string TextOfDecimal(float value) { return fmt::format("{}", std::round(double(value) * 1000) / 1000); }

    void Fill(int64_t playerId, GameClientCode, const OperatorService::SaveRoot& root) {
        // An answer can come after the popup has received another id, so the id of the request is
        // compared with the current one. The code is not needed: without a save the rows stay
        // hidden.
        if (!root || playerId != data) return;
        figures->SetActive(true);
        ShowWallet(*root);
        ShowTimes(root->AnalyticsRoamingData());
        ShowEquipment(root->AccessoryRoamingData(), GradeType::Ultimate, "Ultimate", "UltimatePromoted");
        ShowEquipment(root->AccessoryRoamingData(), GradeType::Legendary, "Legendary", "LegendaryPromoted");
        ShowProgress(*root);
    }

    void ShowWallet(BaseRoamingData& root) {
        const CurrencyRoammingData& wallet = root.CurrencyRoammingData();
        Show("Gems", int(wallet.gem));
        Show("Gold", DataUtility::GetFormatCurrency(wallet.gold));
        Show("Purchases", root.ShopRoamingData().GetEstTotalPurchase());
        Show("SkullTickets", int(wallet.skullTicket));
        Show("PremiumTickets", int(wallet.premiumTicket));
        Show("NormalTickets", int(wallet.normalTicket));
    }

    void ShowTimes(const AnalyticsRoamingData& statistics) {
        // A stored 0 is shown as day 1.
        Show("DaysPlayed", int64_t(statistics.dayPlaying) + 1);
        Show("PlayTime", statistics.TimePlayingToDay());
        // The subtraction is done in double because a float cannot hold present-day times to the
        // second. The result becomes a float only at the end, which also selects the rounding
        // overload: 129600 seconds appear as 1.5.
        Show("DaysSinceFirstOpen", float((double(GameSetup::Time().NowInSeconds()) - double(statistics.timeFirstOpen)) / 86400));
    }

    void ShowEquipment(const AccessoryRoamingData& owned, GradeType grade, const char* row, const char* rowPromoted) {
        AccessoryItems pieces = owned.GetEquipments();
        // Filters the local list down to one grade, so both counts below refer to that grade.
        std::erase_if(pieces, [&](const auto& piece) { return piece->GradeType() != grade; });
        Show(row, pieces.size());
        // Promoted pieces are also part of the first count. Five pieces with promotions 0, 1, 3, 4
        // and 5 give 5 and 2, since 3 is not enough.
        Show(rowPromoted, std::ranges::count_if(pieces, [](const auto& piece) { return piece->mainStats.numberPromote > 3; }));
    }

    void ShowProgress(BaseRoamingData& root) {
        std::string heroes;
        // A comma follows each name, the last one included; without heroes the text is empty.
        for (UnitType hero : root.UnitRoamingData().GetUnitUnlock()) heroes += NameOf(hero) + ",";
        Show("Heroes", heroes);
        MapUserData& chapter = root.CampaignRoamingData().GetChapterCurrent();
        CampaignModeUserData* played = chapter.GetCampaignCurrent();
        // Without a current campaign the Normal mode stands in, and is created in the loaded save
        // if it does not exist there. This is why the root is not const.
        CampaignModeUserData& mode = played ? *played : chapter.GetOrCreateChapterMode(ChapterMode::Normal);
        // Chapter and stage are stored from zero but shown from one: id 2 with highest stage 4
        // appears as 3 and 5.
        Show("Campaign",
             GameLocalize::GetTextFormat("campaign/map_stage_intro",
                                         {int64_t(chapter.id) + 1, int64_t(mode.GetMaxStageComplete()) + 1,
                                          GameLocalize::GetChapterMode(mode.modeType)}));
        Show("Tower", root.TowerRoamingData().floorAvailable);
        Show("Level", root.AccountRoamingData().level);
        Show("Power", GetPower(root));
    }

    // The power that the two chosen heroes get from their levels alone, not from equipment and skills.
    static int64_t GetPower(BaseRoamingData& root) {
        int64_t power = 0;
        // A hero slot set to None, or a hero without a table, adds nothing to the sum.
        for (UnitType hero : {root.CampaignRoamingData().primaryHero, root.CampaignRoamingData().secondaryHero})
            if (UnitTable* table = hero == UnitType::None ? nullptr : BaseData::Instance().UnitData(hero))
                power += CalculateUnitData(table->unitData, root.UnitRoamingData().GetUnit(hero)->level).GetPower();
        // The sum is also written to lastPower of the loaded save, so this call changes the object
        // it reads.
        return root.AccountRoamingData().lastPower = power;
    }
};
