// Counter of one kind of item, with a button to get more:
//     Gems + Image sprite=Interface/Kit/Chip + UICurrencyItem itemType=Gem
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/ItemType.hpp"
#include "game/items/TicketType.hpp"
#include "game/ui/widgets/UIRefreshed.hpp"

struct COMPONENT_BASE(UICurrencyItem, UIRefreshed) {
    FIELD(ItemType, itemType);
    FIELD(int, id);  // the TicketType of a ticket
    CHILD(Image, Icon);
    CHILD(Label, textQuantity);
    FIELD(Ref<Button>, buttonItem);  // opens the item's details
    FIELD(Ref<Button>, buttonItemShop);
    FIELD(Ref<UITimeRemain>, uiTimeRemainTowerKey);  // counts down to the end of the game day

    void ShowTicket(TicketType ticketType);  // from now on, the counter shows this kind of ticket

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;

protected:
    void Show() override;

private:
    void ShowInfo();
    void GoToShop();
    void RefillSurvivalStamina();
};
