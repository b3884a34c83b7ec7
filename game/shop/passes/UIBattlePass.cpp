/*
 * Shows one battle pass as a list of steps, with a button for buying the paid track and two for
 * claiming everything at once. SetData turns a shop tab into a pass type and a level, and UserData
 * and LocalData look up the record and its config from that pair on every call. Refresh fills the
 * widgets, works out the highest step reached, and then gives this object to the list as the
 * source of its cells. A claim made in a row comes back through HandleOnRefresh, and a finished
 * purchase comes back to Refresh.
 */
#include "game/shop/passes/UIBattlePass.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"

REGISTER(UIBattlePass);

static constexpr int modesOfPass = 3;

static BattlePassUserData& PassRecord(BattlePassType type) { return PlayerSave().ShopRoamingData().GetBattlePass(type); }

BattlePassLevelUserData& UIBattlePass::UserData() const { return PassRecord(battlePassType).GetLevel(level); }
BattlePassLevelData& UIBattlePass::LocalData() const { return *UserData().GetLocalData(); }

void UIBattlePass::OnCreate(Hook) {
    buttonIAP->OnClick += {this, &UIBattlePass::Buy};
    buttonClaimAllFree->OnClick += {this, &UIBattlePass::ClaimAll, true};
    buttonClaimAllPaid->OnClick += {this, &UIBattlePass::ClaimAll, false};
}

void UIBattlePass::SetData(ShopTabType tab) {
    using enum ShopTabType;
    if (tab == AccountBattlePass) {
        // The level is not set here, because Refresh takes it from the record for this pass.
        battlePassType = BattlePassType::Account;
    } else if (tab >= Campaign1NormalBattlePass && tab <= Campaign3NightmareBattlePass) {
        // Relies on consecutive tabs, three for each campaign. Place 4 gives 4 / 3 = 1, the second
        // campaign, and 4 % 3 = 1, its hard level.
        int place = int(tab) - int(Campaign1NormalBattlePass);
        battlePassType = BattlePassType(int(BattlePassType::Campaign1) + place / modesOfPass);
        level = place % modesOfPass;
    } else if (tab >= Campaign4NormalBattlePass && tab <= Campaign4NightmareBattlePass) {
        // These tabs form a range of their own, so the offset within it is already the level.
        battlePassType = BattlePassType::Campaign4;
        level = int(tab) - int(Campaign4NormalBattlePass);
    } else {
        Log::Error("[UIBattlePass] not found {}", NameOf(tab));
    }
    InitAndRefresh();
}

void UIBattlePass::InitAndRefresh() {
    // Refresh writes IndexActive only if some step is reached. Without this reset, a level with no
    // step reached would keep the index of the level shown before.
    IndexActive = -1;
    GameData::Instance().Trigger();
    Refresh();
}

// ---- showing

void UIBattlePass::Refresh() {
    if (!IsCampaign()) level = PassRecord(battlePassType).currentLevel;  // the level that earns points now, and can be bought
    // With 5 levels the valid indexes are 0 to 4, so level 5 falls back to 0. This has to happen
    // before UserData and LocalData use the level.
    if (level >= int(BaseData::Instance().ShopData().GetBattlePassData(battlePassType).levels.size())) level = 0;
    BattlePassLevelUserData& record = UserData();
    const BattlePassLevelData& offer = LocalData();
    // The last match wins, so the steps must be sorted by Point. With steps at 0, 10 and 20 and a
    // record at 15, IndexActive becomes 1.
    for (size_t i = 0; i < offer.items.size(); i++)
        if (offer.items[i]->Point <= record.point) IndexActive = int(i);

    buttonIAP->SetActive(!record.isBuy);
    buttonIAP->SetText(offer.GetTextIAP());
    rewardNow->SetActive(!record.isBuy);
    rewardNow->SetData(offer.itemRewards.at(0));
    buttonClaimAllPaid->SetActive(record.isBuy);
    notiPaid->SetActive(record.CanClaimAllPaid());
    notiFree->SetActive(record.CanClaimAllFree());
    buttonClaimAllPaid->SetInteractable(record.CanClaimAllPaid());
    buttonClaimAllFree->SetInteractable(record.CanClaimAllFree());
    ShowTexts();
    UpdateImageBGTop();
    // Comes after IndexActive is set, since GetCellView copies it into the cells.
    scrollRect->SetSource(*this);
    scrollRect->ShowDue([&](int step) { return record.CanClaim(step); });
}

void UIBattlePass::ShowTexts() {
    textProfit->SetText(fmt::format("{}%", LocalData().profit));
    textTitle->SetActive(IsCampaign());
    if (!IsCampaign()) return textDecription->SetText(LocalData().Decription());
    // The value of a campaign's pass type is also its chapter number.
    int map = int(battlePassType);
    textTitle->SetText(GameLocalize::ToUpper(LocalData().Title()));
    textDecription->SetText(GameLocalize::GetTextFormat(
        "shop/campaign_pass_decs_format",
        {map, LowerCase(GameLocalize::GetChapterMode(ChapterMode(level))), DataUtility::ChangeColorGreen(GetParamDecription())}));
}

std::string UIBattlePass::GetParamDecription() const {
    BaseItems all;
    // Counts the steps already claimed too, so the text describes the whole paid track.
    for (const auto& step : LocalData().items) all.insert(all.end(), step->ItemRewardPaids.begin(), step->ItemRewardPaids.end());
    return GameLocalize::GetAmounts(DataUtility::OptimalBaseItem(all));
}

void UIBattlePass::UpdateImageBGTop() {
    bool isNightmare = IsCampaign() && ChapterMode(level) == ChapterMode::Nightmare;
    // Sprite 0 belongs to the account pass, so the hard level, 1, uses sprite 2.
    imageTop->SetSprite(spriteTops.at(IsCampaign() ? size_t(level) + 1 : 0));
    // On nightmare the image turns fully transparent, and goTopCampaignNightmare is shown instead.
    imageTop->color = Color{1, 1, 1, isNightmare ? 0.f : 1.f};
    goTopCampaignNightmare->SetActive(isNightmare);
    anims->ShowOnly(int(battlePassType));
}

int UIBattlePass::GetNumberOfCells(RecyclingList&) { return int(LocalData().items.size()); }

CellView& UIBattlePass::GetCellView(RecyclingList& list, int dataIndex, int) {
    UIBattlePassBaseItem& cell = list.Take(*m_templateItem);
    // The cell gets indexes and not references to the record, and looks the data up itself.
    cell.SetData({battlePassType, level, dataIndex, IndexActive, {this, &UIBattlePass::HandleOnRefresh}});
    return cell;
}

// ---- claiming and buying

void UIBattlePass::HandleOnRefresh(bool isLevelDone) {
    PostEvent(this, EventID::RefreshNotiPanelQuest);
    // A completed level can move the account pass on to another level, so IndexActive must start
    // again from -1.
    if (isLevelDone) InitAndRefresh();
    else Refresh();
}

void UIBattlePass::ClaimAll(bool isFree) {
    BaseItems rewards = isFree ? UserData().ClaimAllFree({}) : UserData().ClaimAllPaid({});
    if (rewards.empty()) return;
    DataUtility::AddData(DataUtility::OptimalBaseItem(rewards), GetAnalyticsConstants(), true, true);
    // Claiming everything does not report whether the level was completed, so this does the full
    // reset each time.
    InitAndRefresh();
    PostEvent(this, EventID::RefreshClaimedAll);
}

std::string UIBattlePass::GetAnalyticsConstants() const {
    if (!IsCampaign()) return "battle_pass_account";
    // Keeps the lookup of the mode's name below to levels 0 to 2.
    if (level >= modesOfPass) return "battle_pass";
    if (battlePassType == BattlePassType::Campaign1 && level == 0) return "battle_pass_campaign_1_free";
    return fmt::format("battle_pass_campaign_{}_{}", int(battlePassType), LowerNameOf(ChapterMode(level)));
}

// Refresh runs only if the purchase succeeds. It then finds isBuy set and swaps the buy button for
// the one that claims all paid rewards.
void UIBattlePass::Buy() { GameIAP::Instance().Purchase(LocalData(), {this, &UIBattlePass::Refresh}); }
