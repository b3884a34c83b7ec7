// Sells the premium track of the quest pass, alone or with ten levels.
#include "engine/ui/RecyclingList.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/IShop.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// A reward in the list of an offer.
struct COMPONENT(UIQuestBattlePassBundleReward, CellView) {
    PART(UIBaseItem, item);
};

struct COMPONENT(UIQuestBattlePassBundle, Component, ICellSource) {
    CHILD(Label, textOffer);
    CHILD(UIBaseItems, uiRewardNow);
    CHILD(RecyclingList, scrollRect);
    CHILD(Button, buttonClick);
    CHILD(SceneObject, goLockIAP);
    FIELD(Ref<const UIQuestBattlePassBundleReward>, row);
    FIELD(float, rowSize, 150);

    void SetData(const IShop& offer, const BaseItems& rewardsNow, const BaseItems& allRewards) {
        // The rewards are kept in a member because the scroll list asks for cells later, through
        // the ICellSource methods, when the arguments of this call may be gone.
        localDatas = DataUtility::OptimalBaseItem(allRewards);
        // Moves equipment behind everything else and keeps the order within both groups: sword,
        // gems, helmet, gold becomes gems, gold, sword, helmet.
        std::ranges::stable_partition(localDatas, [](const auto& item) { return item->type != ItemType::Equipment; });
        textOffer->SetText(offer.Title());
        uiRewardNow->SetData(rewardsNow);
        // Ownership belongs to the pass and not to one offer, so both offers show the lock once
        // the premium track is bought.
        goLockIAP->SetActive(QuestPass::Progress().isBuy);
        buttonClick->SetText(offer.GetTextIAP());
        // This comes after localDatas is filled and sorted, since the list takes its cell count
        // and its cells from there.
        scrollRect->SetSource(*this);
    }

    int GetNumberOfCells(RecyclingList&) override { return int(localDatas.size()); }
    float GetCellViewSize(RecyclingList&, int) override { return rowSize; }
    CellView& GetCellView(RecyclingList& list, int index, int) override {
        UIQuestBattlePassBundleReward& view = list.Take(*row);
        view.item->SetData(localDatas[size_t(index)]);
        return view;
    }

private:
    BaseItems localDatas;
};

SCREEN_ENTRY(PopupQuestBattlePassBundle, .isOver = QuestPass::IsOver);

struct COMPONENT(PopupQuestBattlePassBundle, IBasePanel) {
    CHILD(UIQuestBattlePassBundle, normal);
    CHILD(UIQuestBattlePassBundle, plus);

    void OnCreate(Hook) override {
        // The bound number is the position of the offer in listQuestBattlePass. It must match the
        // numbers used in OnSetData, or a button would sell something other than what is shown
        // above it.
        normal->buttonClick->OnClick += {this, &PopupQuestBattlePassBundle::HandleOnClickProduct, 0};
        plus->buttonClick->OnClick += {this, &PopupQuestBattlePassBundle::HandleOnClickProduct, 1};
    }
    void OnSetData(Hook) override {
        constexpr int levelsOfPlus = 10;
        BaseItems all = PremiumRewards(QuestPass::AllRows().size());
        normal->SetData(Offer(0), PremiumRewards(1), all);
        plus->SetData(Offer(1), DataUtility::OptimalBaseItem(PremiumRewards(levelsOfPlus)), all);
        // The larger offer is hidden when its levels no longer fit. With 30 rows, level 19 leaves
        // 30 - 1 - 19 = 10 and the offer stays; level 20 leaves 9 and it goes.
        plus->SetActive(QuestPass::LevelsLeft() >= levelsOfPlus);
    }

private:
    // at() throws when the shop table has no offer at this index, so the table needs at least two
    // entries.
    static const IShop& Offer(int index) { return *BaseData::Instance().ShopData().listQuestBattlePass.at(size_t(index)); }
    // Collects the paid rewards of the first `rows` rows, or of the whole track when it is
    // shorter. The copied elements are shared pointers, so the items still belong to the shop
    // table and must not be changed through the result.
    static BaseItems PremiumRewards(size_t rows) {
        BaseItems rewards;
        for (size_t row = 0; row < std::min(rows, QuestPass::AllRows().size()); row++)
            std::ranges::copy(QuestPass::AllRows()[row]->ItemRewardPaids, std::back_inserter(rewards));
        return rewards;
    }
    void HandleOnClickProduct(int index) {
        // Both conditions are tested on the press, because the season can end while the popup is
        // open. An owner returns first and so gets no notice about the season.
        if (QuestPass::Progress().isBuy || !QuestPass::CheckOpen()) return;
        // Close is passed as a callback, so the popup stays up while the purchase is under way.
        GameIAP::Instance().Purchase(Offer(index), {this, [](PopupQuestBattlePassBundle& self) { self.Close(); }});
    }
};
