// Lets the player choose the hero for one of the two team slots. At first, the hero who is in the slot is selected.
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/modes/UISwitchHeroItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

struct COMPONENT(PopupSwitchHero, PanelWith<bool>, ICellSource) {  // payload: whether the hero is for the primary slot
    CHILD(RecyclingList, scrollRect);
    CHILD(Button, buttonConfirm);
    FIELD(Ref<const UISwitchHeroItem>, itemTemplate);

    void OnCreate(Hook) override { buttonConfirm->OnClick += {this, &PopupSwitchHero::HandleOnConfirm}; }
    void OnSetData(Hook) override {
        const std::vector<UnitType>& heroes = GameSetup::Instance()->unlockHeroes;
        auto current = std::ranges::find(heroes, Slot());
        indexSelect = current == heroes.end() ? -1 : int(current - heroes.begin());
        if (scrollRect->HasSource()) RefreshCells();
        else scrollRect->SetSource(*this);
        scrollRect->ShowCell(std::max(indexSelect, 0));
    }
    void HandleOnClose() override {
        PlayerSave().CampaignRoamingData().SaveData(false, false);
        PostEvent(this, EventID::RefreshPopupStage);
    }

    int GetNumberOfCells(RecyclingList&) override { return int(GameSetup::Instance()->unlockHeroes.size()); }
    float GetCellViewSize(RecyclingList&, int) override { return 322; }
    CellView& GetCellView(RecyclingList& list, int dataIndex, int) override {
        UISwitchHeroItem& cell = list.Take(*itemTemplate);
        cell.SetData(dataIndex, Candidate(dataIndex), dataIndex == indexSelect,
                     {this, &PopupSwitchHero::HandleOnClickSelectHero});
        return cell;
    }

private:
    UnitType& Slot() const {
        CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
        return data ? campaign.primaryHero : campaign.secondaryHero;
    }
    static UnitType Candidate(int index) { return GameSetup::Instance()->unlockHeroes.at(size_t(index)); }
    static bool RequireUnlocked(UnitType hero) {
        bool isUnlocked = PlayerSave().UnitRoamingData().GetUnit(hero)->isUnlocked;
        if (!isUnlocked) NotificationManager::Instance()->UnlockAtHero(hero);
        return isUnlocked;
    }

    void RefreshCells() {
        for (int i = scrollRect->FirstCell(); i <= scrollRect->LastCell(); i++)
            if (CellView* cell = scrollRect->CellAt(i)) cell->Get<UISwitchHeroItem>()->Refresh(i == indexSelect);
    }

    void HandleOnClickSelectHero(int index) {
        if (RequireUnlocked(Candidate(index)) && std::exchange(indexSelect, index) != index) RefreshCells();
    }

    // Choosing the hero of the other slot swaps the two. The primary slot always keeps a hero.
    void HandleOnConfirm() {
        if (indexSelect < 0) return Close();  // the slot was empty, and no hero was selected
        UnitType chosen = Candidate(indexSelect);
        if (!RequireUnlocked(chosen)) return;
        CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
        UnitType& slot = Slot();
        UnitType& other = data ? campaign.secondaryHero : campaign.primaryHero;
        UnitType awaited = PlayerSave().UnitRoamingData().GetUnitAwaited();
        // A player's only hero cannot fill both slots, so a notice tells how the next one joins.
        if (other == chosen && slot == UnitType::None && awaited != UnitType::None)
            NotificationManager::Instance()->UnlockAtHero(awaited);
        if (other == chosen) other = slot;
        slot = chosen;
        if (campaign.primaryHero == UnitType::None) std::swap(campaign.primaryHero, campaign.secondaryHero);
        if (Ref<MenuSceneManager> menu = MenuSceneManager::Instance()) menu->UpdateUIHero();
        PostEvent(this, EventID::RefreshSurvival);
        Close();
    }

    int indexSelect = -1;
};
