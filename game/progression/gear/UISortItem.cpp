/*
 * Holds the chosen sort order and reports a new choice to the callback given to SetData, which has
 * to be set before a choice is made.
 */
#include "game/progression/gear/UISortItem.hpp"

#include "game/core/events/EventDispatcher.hpp"
#include "game/records/GameData.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UISortItem);

void UISortItem::OnCreate(Hook) {
    buttonOrder->OnClick += {this, [](UISortItem& self) { self.SetActiveSort(!self.goSort->IsActive()); }};
    buttonSort->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PopupFilter); };
    outside->OnTouch += {this, &UISortItem::SetActiveSort, false};
    // Button i stands for SortType(i), so the buttons must be in the order of the enum.
    for (size_t i = 0; i < buttons.size(); i++) buttons[i]->OnClick += {this, &UISortItem::Choose, SortType(i)};
    Hear(EventID::FilterInventory, {this, &UISortItem::ShowFilter});
}

void UISortItem::ShowFilter() { goFiltered->SetActive(GameData::Instance().IsFiltering()); }

void UISortItem::SetData(SortType sort, Action<SortType> action) {
    sortType = sort;
    onClick = std::move(action);
}

void UISortItem::SetActiveSort(bool isActive) {
    goSort->SetActive(isActive);
    // The marks are set here and not in SetData, so a new order shows when the list next opens or
    // closes.
    for (size_t i = 0; i < buttons.size(); i++) buttons[i]->SetChosen(SortType(i) == sortType);
}

void UISortItem::Choose(SortType sort) {
    sortType = sort;
    SetActiveSort(false);
    onClick(sort);
}
