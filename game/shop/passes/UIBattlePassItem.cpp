/*
 * Draws one step of a pass and lets the player claim its free or paid rewards.
 * UIBattlePassBaseItem is the list's cell: it picks the row that suits the pass and difficulty,
 * spawns it if needed, and hands it the step. The row finds its record and config through the
 * indexes in that step and fills one group of reward cells for each track. A click on a reward
 * leads to Claim, which updates the record, grants the rewards and then tells the page through
 * step.onRefresh.
 */
#include "game/shop/passes/UIBattlePassItem.hpp"

#include <stdexcept>

#include "engine/core/Templates.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/shop/BattlePassData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/FillCells.hpp"

REGISTER(UIBattlePassItem);
REGISTER(UIBattlePassBaseItem);

struct COMPONENT(UIBattlePassReward, Component) {
    PART(Button, buttonClick);
    CHILD(Image, icon);
    CHILD(Label, textQuantity);
    CHILD(SceneObject, goClaim);

    void SetData(const BaseItem& item, bool isClaim, Action<> onClick, bool isColorActive) {
        // Assigned and not added with +=, since a cell can be filled again, and a second handler
        // would run Claim twice for one click.
        buttonClick->OnClick = std::move(onClick);
        icon->SetSprite(item.Icon());
        // Full colour means reached and not yet claimed. A paid reward gets it even before the
        // track is bought; goLock shows that state.
        icon->color = !isClaim && isColorActive ? Color{1, 1, 1, 1} : Color{0.5f, 0.5f, 0.5f, 1};
        goClaim->SetActive(isClaim);
        textQuantity->SetText(DataUtility::GetFormatCurrencyVeryShort(item.quantity));
    }
};

// The list of flags may be shorter than the list of steps. With 3 flags, step 5 counts as not
// claimed.
static bool IsStepClaimed(const std::vector<Flag>& claimed, int index) {
    return index < int(claimed.size()) && claimed[size_t(index)];
}

BattlePassLevelUserData& UIBattlePassItem::UserData() const {
    return PlayerSave().ShopRoamingData().GetBattlePass(step.pass).GetLevel(step.level);
}

const BattlePassItemData& UIBattlePassItem::LocalData() const { return *UserData().GetLocalData()->items.at(size_t(step.index)); }

void UIBattlePassItem::SetData(const BattlePassStep& shown) {
    // Kept because Refresh and Claim, which run later, find their data through it.
    step = shown;
    // Only the highest step reached gets goActive, while goLevelActive is on for that step and
    // those before it. With indexActive at -1, neither is shown.
    goActive->SetActive(step.index == step.indexActive);
    goLevelActive->SetActive(step.index <= step.indexActive);
    goLock->SetActive(!UserData().isBuy);
    // With 2 sprites, step 5 gets sprite 5 % 2 = 1. The list must not be empty, or this would
    // divide by zero.
    bg->SetSprite(sprites.at(size_t(step.index) % sprites.size()));
    // The number shown starts at 1, so a step at Point 0 reads "1".
    textLevel->Get<Label>()->SetText(std::to_string(LocalData().Point + 1));
    Refresh();
}

void UIBattlePassItem::Refresh() {
    auto show = [&](SceneObject& cells, const BaseItems& rewards, const std::vector<Flag>& claimed, bool isFree) {
        FillCells<UIBattlePassReward>(cells, rewards.size(), [&](UIBattlePassReward& cell, size_t i) {
            // One flag covers all rewards of a track in this step, so a click on one of them
            // claims them together.
            cell.SetData(*rewards[i], IsStepClaimed(claimed, step.index), {this, &UIBattlePassItem::Claim, isFree},
                         step.index <= step.indexActive);
        });
    };
    show(*frees, LocalData().ItemRewardFrees, UserData().isClaimedFree, true);
    show(*paids, LocalData().ItemRewardPaids, UserData().isClaimedPaid, false);
}

void UIBattlePassItem::Claim(bool isFree) {
    BattlePassLevelUserData& record = UserData();
    const BattlePassItemData& row = LocalData();
    // The player is told only the first reason that applies: the paid track is not bought, too few
    // points, or already claimed.
    if (!isFree && !record.isBuy) return NotificationManager::Instance()->UnlockPremium();
    if (record.point < row.Point) return NotificationManager::Instance()->NotEligible();
    if (IsStepClaimed(isFree ? record.isClaimedFree : record.isClaimedPaid, step.index))
        return NotificationManager::Instance()->ReceivedReward();

    // Marks the step in the record; the rewards themselves are added by the next call.
    bool isLevelDone = isFree ? record.ClaimFree(step.index) : record.ClaimPaid(step.index);
    DataUtility::AddData(isFree ? row.ItemRewardFrees : row.ItemRewardPaids, GetAnalyticsConstants(isFree), true, true);
    Refresh();
    Action<bool> onRefresh = step.onRefresh;  // a copy, since the call may give this row another step
    onRefresh(isLevelDone);
}

// The difficulty is left out: a paid claim in campaign 2 gives "battle_pass_campaign_2_paid" on
// each level.
std::string UIBattlePassItem::GetAnalyticsConstants(bool isFree) const {
    const char* track = isFree ? "free" : "paid";
    if (step.pass == BattlePassType::Account) return fmt::format("battle_pass_account_{}", track);
    return fmt::format("battle_pass_campaign_{}_{}", int(step.pass), track);
}

void UIBattlePassBaseItem::SetData(const BattlePassStep& step) {
    // Normal is also the fallback for a campaign level other than 1 and 2.
    UIBattlePassItemType variant = UIBattlePassItemType::campaign_normal;
    if (step.pass == BattlePassType::Account) variant = UIBattlePassItemType::account;
    else if (step.level == 1) variant = UIBattlePassItemType::campaign_hard;
    else if (step.level == 2) variant = UIBattlePassItemType::campaign_nightmare;
    SetActiveItem(variant).SetData(step);
}

UIBattlePassItem& UIBattlePassBaseItem::SetActiveItem(UIBattlePassItemType variant) {
    UIBattlePassItem* shown = nullptr;
    // Goes through all rows without stopping early, since the others must be hidden when the cell
    // is reused for a different look.
    for (UIBattlePassItem& item : items) {
        item.SetActive(item.battlePassItemType == variant);
        if (item.battlePassItemType == variant) shown = &item;
    }
    if (shown) return *shown;
    for (const auto& from : m_templateItem) {
        if (from->battlePassItemType != variant) continue;
        UIBattlePassItem& made = Templates::Spawn(*from, Object());
        made.SetActive(true);
        // Remembered, so that the next step with this look reuses the row and does not spawn
        // another.
        items.Add(made);
        return made;
    }
    throw std::logic_error("no row template for " + NameOf(variant));
}
