// The reward track of the season's quest pass.
#include "engine/ui/RecyclingList.hpp"
#include "game/config/shop/BattlePassData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/liveops/pass/UIQuestBattlePassLevel.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/BattlePassUserData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIClickCurrency.hpp"
#include "game/ui/widgets/UIEquipmentItemFull.hpp"

// One reward of a level.
struct COMPONENT(UIQuestBattlePassReward, Component) {
    PART(UIBaseItem, baseItem);
    CHILD(Label, textAmount);
    CHILD(SceneObject, goLocked);

    void SetData(const BaseItems& rewards, int column, const std::string& choiceSource, bool isLocked, bool isClaimed) {
        // A level can have fewer rewards than there are cells, and the cells left over are hidden.
        // The same line shows a cell again when its row is reused for a level with more rewards.
        SetActive(column < int(rewards.size()));
        if (column >= int(rewards.size())) return;
        baseItem->SetData(rewards[size_t(column)], choiceSource, 0, column);
        baseItem->SetActiveQuantity(false);
        baseItem->SetActiveClaimAndBlack(isClaimed);
        // Must follow baseItem->SetData, because the quantity is read back from the item's data.
        textAmount->SetText(DataUtility::GetFormatCurrencyVeryShort(baseItem->data->quantity));
        goLocked->SetActive(isLocked);
    }
};

// One level of the track.
struct COMPONENT(UIQuestBattlePassItem, CellView) {
    CHILD(Label, textStep);
    CHILD(SceneObject, goLights);
    CHILD(UIQuestBattlePassReward, rewardFree);
    CHILD(SceneObject, rewardPremiums);

    void SetData(int row) {
        // Kept because RefreshCellView takes no argument: a row already on screen can then be
        // redrawn from the current progress without a new SetData.
        index = row;
        RefreshCellView();
    }
    void RefreshCellView() override {
        const BattlePassItemData& row = *QuestPass::AllRows().at(size_t(index));
        BattlePassLevelUserData& progress = QuestPass::Progress();
        bool isReached = progress.point >= row.Point;
        // Levels are counted from 1: with 100 points per level, the row at 0 points is level 1 and
        // the row at 900 is level 10.
        textStep->SetText(GameLocalize::ToUpper(GameLocalize::GetLevel(row.Point / QuestPass::PointsPerLevel() + 1)));
        goLights->SetActive(isReached);
        rewardFree->SetData(row.ItemRewardFrees, 0, QuestPass::ChoiceSource(index, false), !isReached,
                            progress.IsClaimedFree(index));
        int column = 0;
        // Child order matches cells to paid rewards. A paid reward unlocks only with both the
        // points and the premium pass, while the free one above needs the points alone.
        for (UIQuestBattlePassReward& cell : rewardPremiums->GetAllInChildren<UIQuestBattlePassReward>())
            cell.SetData(row.ItemRewardPaids, column++, QuestPass::ChoiceSource(index, true), !isReached || !progress.isBuy,
                         progress.isBuy && progress.IsClaimedPaid(index));
    }

private:
    int index = 0;
};

SCREEN_ENTRY(PanelQuestBattlePass, .isOver = QuestPass::IsOver);

// List, pinned level and header show the same progress. Claims and the panels opened from here
// lead back to Refresh, which redraws all three. Scrolling takes another path: the list asks
// GetCellView for rows, and that call also updates the pinned level.
struct COMPONENT(PanelQuestBattlePass, IBasePanel, ICellSource) {
    CHILD(RecyclingList, scrollRect);
    CHILD(UIQuestBattlePassItem, itemLast);  // the next of the levels 10, 20, 30 ..., pinned beside the list
    CHILD(UIQuestBattlePassLevel, header);
    CHILD(UITimeRemain, timeRemain);
    CHILD(Button, buttonClaim);
    CHILD(Button, buttonQuest);
    CHILD(Button, buttonGetPremium);
    CHILD(SceneObject, goLockGetPremium);
    CHILD(UIEquipmentItemFull, featured);
    CHILD(Label, textName);
    FIELD(Ref<const UIQuestBattlePassItem>, row);
    FIELD(float, rowSize, 205);
    FIELD(float, rowSizeLarge, 325);  // height of rows with three or more premium rewards

    void OnCreate(Hook) override {
        header->OnPopupClosed += {this, &PanelQuestBattlePass::Refresh};
        buttonClaim->OnClick += {this, &PanelQuestBattlePass::ClaimAll};
        buttonQuest->OnClick += {this, &PanelQuestBattlePass::Open, PanelType::PanelQuestBattlePassQuest};
        buttonGetPremium->OnClick += {this, &PanelQuestBattlePass::GetPremium};
    }
    void OnSetData(Hook) override {
        BaseQuestManager::TriggerQuestCompleteDailyQuest();
        // The source is set before ShowCell, which needs its rows to find a position. The track
        // opens at the player's next step, or at the last listed row if that step lies beyond it.
        scrollRect->SetSource(*this);
        scrollRect->ShowCell(std::min(QuestPass::Progress().NextStep(), GetNumberOfCells(*scrollRect) - 1));
        Refresh();
    }

    // The last level is never in the list, only pinned.
    int GetNumberOfCells(RecyclingList&) override { return std::max(0, int(QuestPass::AllRows().size()) - 1); }
    float GetCellViewSize(RecyclingList&, int index) override {
        // Paid rewards alone decide the height: with two a row is 205 high by default, with three
        // it is 325.
        return QuestPass::AllRows()[size_t(index)]->ItemRewardPaids.size() < 3 ? rowSize : rowSizeLarge;
    }
    CellView& GetCellView(RecyclingList& list, int index, int) override {
        UIQuestBattlePassItem& view = list.Take(*row);
        view.SetData(index);
        // Called for each row the list takes, because scrolling can carry LastCell() into the next
        // group of ten without any Refresh.
        UpdateLastItem();
        return view;
    }

private:
    static std::shared_ptr<BaseItem> FeaturedItem() {
        if (QuestPass::AllRows().empty()) return nullptr;
        const BaseItems& rewards = QuestPass::AllRows().front()->ItemRewardPaids;
        // Takes the first equipment among the first level's premium rewards. Without one the
        // result is null, and Refresh hides the featured view.
        auto found = std::ranges::find(rewards, ItemType::Equipment, &BaseItem::type);
        return found == rewards.end() ? nullptr : *found;
    }

    void Refresh() {
        BattlePassLevelUserData& progress = QuestPass::Progress();
        header->Refresh();
        buttonClaim->SetInteractable(progress.CanClaimAll());
        timeRemain->SetTimeEndIn(PlayerSave().EventOnlineRoamingData().eventQuestBattlePass.TimeRemain());
        std::shared_ptr<BaseItem> item = FeaturedItem();
        featured->SetActive(bool(item));
        // This SetData is given the item itself, so null must be kept out. UIClickCurrency takes
        // the pointer and is passed null as well.
        if (item) featured->SetData(*item);
        featured->Get<UIClickCurrency>()->SetData(item);
        textName->SetText(item ? item->Name() : "");
        buttonGetPremium->SetText(progress.isBuy ? GameLocalize::Purchased() : GameLocalize::GetTextTab("get_premium", "event"));
        goLockGetPremium->SetActive(progress.isBuy);
        // Redraws the rows, as a claim or a purchase changes their locks and marks even when the
        // list does not move.
        scrollRect->RefreshCells();
        scrollRect->ShowDue([&](int level) { return progress.CanClaim(level); });
        UpdateLastItem();
    }
    void UpdateLastItem() {
        int last = int(QuestPass::AllRows().size()) - 1;
        itemLast->SetActive(last >= 0);
        // Rows count from 0, so row 9 is level 10. With LastCell() 13, 13 / 10 * 10 + 9 gives 19,
        // which is level 20. On a track of 25 rows with LastCell() 22, the result 29 is cut to 24,
        // the last level. SetData also redraws the pinned level when its index stays the same, so
        // a claim shows there too.
        if (last >= 0) itemLast->SetData(std::min(scrollRect->LastCell() / 10 * 10 + 9, last));
    }

    void ClaimAll() {
        // Redraws only when QuestPass::ClaimAll() returns true; otherwise the panel stays as it
        // is.
        if (QuestPass::ClaimAll()) Refresh();
    }
    // Hands Refresh over as a callback, since the quests and the premium offer opened from here
    // can change what the track shows.
    void Open(PanelType type) { MenuManager::Instance()->ShowPanel(type, {}, {}, {this, &PanelQuestBattlePass::Refresh}); }
    void GetPremium() {
        // The button still takes taps after the purchase, so an owner gets a notice here and not
        // the offer again.
        if (QuestPass::Progress().isBuy) NotificationManager::Instance()->PurchasedBundle();
        else Open(PanelType::PopupQuestBattlePassBundle);
    }
};
