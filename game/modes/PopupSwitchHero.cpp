// Lets the player choose the hero for one of the two team slots. At first, the hero who is in the slot is selected.
#include "engine/ui/Focus.hpp"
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
        Get<Canvas>()->first = nullptr;
        if (scrollRect->HasSource()) RefreshCells();
        else scrollRect->SetSource(*this);
        scrollRect->ShowCell(std::max(indexSelect, 0));
    }
    // With keys, moving to a hero selects him: otherwise OK would take one who may have scrolled out of sight.
    void OnUpdate(Hook) override {
        for (int i = scrollRect->FirstCell(); i <= scrollRect->LastCell(); i++)
            if (CellView* cell = scrollRect->CellAt(i))
                if (Focus::IsOn(*cell->Get<UISwitchHeroItem>()->buttonClick) && IsUnlocked(Candidate(i))) Select(i);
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
        BeginAtSelected(cell, dataIndex);
        return cell;
    }

private:
    UnitType& Slot() const {
        CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
        return data ? campaign.primaryHero : campaign.secondaryHero;
    }
    static UnitType Candidate(int index) { return GameSetup::Instance()->unlockHeroes.at(size_t(index)); }
    static bool IsUnlocked(UnitType hero) { return PlayerSave().UnitRoamingData().GetUnit(hero)->isUnlocked; }
    static bool RequireUnlocked(UnitType hero) {
        if (!IsUnlocked(hero)) NotificationManager::Instance()->UnlockAtHero(hero);
        return IsUnlocked(hero);
    }

    void RefreshCells() {
        for (int i = scrollRect->FirstCell(); i <= scrollRect->LastCell(); i++)
            if (CellView* cell = scrollRect->CellAt(i)) {
                cell->Get<UISwitchHeroItem>()->Refresh(i == indexSelect);
                BeginAtSelected(*cell, i);
            }
    }
    // Keys begin at the hero who is in the slot. The list reuses its cells, also when the popup opens for the other slot.
    void BeginAtSelected(CellView& cell, int index) {
        if (index == indexSelect) Get<Canvas>()->first = cell.Object();
    }

    void HandleOnClickSelectHero(int index) {
        if (RequireUnlocked(Candidate(index))) Select(index);
    }
    void Select(int index) {
        if (std::exchange(indexSelect, index) != index) RefreshCells();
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
