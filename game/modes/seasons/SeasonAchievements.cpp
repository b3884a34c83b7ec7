// The achievement pages of survival and arena, and the row that both use.
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/ArenaAchievementManager.hpp"
#include "game/liveops/quests/SurvivalAchievementManager.hpp"
#include "game/modes/seasons/UIRowList.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// A list row that is reused for different quests. It listens to the quest it shows, and a claim
// makes that quest call the page's Refresh, which fills the rows anew.
struct COMPONENT(UISurvivalAchivementItem, CellView) {
    CHILD(Image, iconQuest);
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(UIBaseItems, items);
    CHILD(SceneObject, goCantClaim);
    CHILD(SceneObject, goFinsh);
    CHILD(Button, buttonClaim);

    void SetData(std::shared_ptr<IQuest> quest, Action<> listRefresh, int index) {
        // Must come before data and onRefresh are replaced, since it needs the old pair to
        // unsubscribe. Otherwise the earlier quest would keep calling a refresh for a row that has
        // moved on.
        StopListening();
        data = std::move(quest);
        onRefresh = std::move(listRefresh);
        data->OnRefresh += onRefresh;
        iconQuest->SetSprite(data->localData->GetSpriteIcon());
        textTitle->SetText(data->localData->GetTitle(data->GetMaxCount()));
        textDecription->SetText(data->localData->GetDecription(data->GetMaxCount()));
        items->SetData(data->ItemRewards(), data->source, index);
        // The marks follow the quest's state: not complete shows goCantClaim, complete and
        // received shows goFinsh, and the button appears when the quest can be received.
        goCantClaim->SetActive(!data->IsComplete());
        goFinsh->SetActive(data->Received() && data->IsComplete());
        buttonClaim->SetActive(data->CanReceive());
    }

    void OnCreate(Hook) override { buttonClaim->OnClick += {this, &UISurvivalAchivementItem::Claim}; }
    void OnDisable(Hook) override { StopListening(); }

private:
    void StopListening() {
        if (data) data->OnRefresh -= onRefresh;
    }

    void Claim() {
        // If a selection popup was opened, the claim stops here with nothing changed, and the
        // player has to press the button again.
        if (items->CheckAndShowPopupSelect()) return;
        std::shared_ptr<IQuest> quest = data;  // kept, since the refresh gives this row another quest
        Action<> refresh = onRefresh;
        BaseItems rewards;
        // The chosen items are read from the views now, because the refresh at the end may fill
        // these views for another quest.
        for (UIBaseItem& view : items->items)
            if (view.IsActive() && view.DataSelect()) rewards.push_back(view.DataSelect());
        std::ranges::copy(quest->ItemRewards(), std::back_inserter(rewards));  // copied, since the claim advances the level
        // A refused claim leaves before anything is saved or granted.
        if (!quest->Claim(false)) return;
        BaseEventOnlineUserData::SaveData(true);
        DataUtility::AddData(DataUtility::RemoveItemSelect(rewards), quest->source, true, true);
        quest->OnRefresh += refresh;  // added again, since another row that showed this quest may have removed it
        // Runs the page's Refresh, so from here on this row's own fields may belong to another
        // quest.
        quest->OnRefresh();
    }

    std::shared_ptr<IQuest> data;
    Action<> onRefresh;
};

// Loads a list of quests each time the page is enabled and after each claim. A derived page
// supplies the quests alone; rows, refresh and claiming are shared.
struct COMPONENT_BASE(UISeasonAchievements, Component) {
    PART(UIRowList, scrollRect);

    void OnEnable(Hook) override { Refresh(); }

protected:
    virtual const IQuests& Datas() = 0;

private:
    void Refresh() {
        // A copy, so that the indices given to Fill and to the test below keep matching until the
        // next refresh, even if the manager reorders its own list.
        datas = Datas();
        scrollRect->Show(datas.size(), {this, &UISeasonAchievements::Fill});
        scrollRect->scrollRect->ShowDue([this](int index) { return datas[size_t(index)]->CanReceive(); });
    }
    // The cast is unchecked, so the list's row template must carry UISurvivalAchivementItem on
    // both pages.
    void Fill(CellView& row, int index) {
        static_cast<UISurvivalAchivementItem&>(row).SetData(datas[size_t(index)], {this, &UISeasonAchievements::Refresh}, index);
    }

    IQuests datas;
};

// Survival asks for the sorted list, whereas the arena page below takes the quests in the order
// its manager holds them.
struct COMPONENT(UISurvivalAchivement, UISeasonAchievements) {
    const IQuests& Datas() override { return SurvivalAchievementManager::Instance().SortedQuests(); }
};

struct COMPONENT(UIArenaAchivements, UISeasonAchievements) {
    const IQuests& Datas() override { return ArenaAchievementManager::Instance().Quests(); }
};
