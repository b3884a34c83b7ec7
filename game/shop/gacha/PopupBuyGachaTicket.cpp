// Sells tickets of one type for gems.
#include "engine/ui/TextField.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Sells tickets for gems in the number the player picks. The buttons and the text field all go
// through SetQuantity, which keeps the number within limits and redraws each part that depends on
// it. The upper limit comes from the gem balance and is worked out once, when the popup receives
// its ticket type. Buy checks the balance again, takes the gems, adds the tickets and closes the
// popup.
struct COMPONENT(PopupBuyGachaTicket, PanelWith<TicketType>) {
    CHILD(Label, textDecription);
    CHILD(UIBaseItem, item);
    CHILD(Label, textOwned);
    CHILD(TextField, inputQuantity);
    CHILD(Label, textPrice);
    CHILD(Image, imageTicket);
    CHILD(Button, buttonMinus);
    CHILD(Button, buttonPlus);
    CHILD(Button, buttonMax);
    CHILD(Button, buttonCancel);
    CHILD(Button, buttonBuy);

    void OnCreate(Hook) override {
        // Stepping past either end does no harm, since SetQuantity limits the number: at 1, minus
        // asks for 0 and stays at 1.
        buttonMinus->OnClick += {this, [](PopupBuyGachaTicket& self) { self.SetQuantity(self.quantity - 1); }};
        buttonPlus->OnClick += {this, [](PopupBuyGachaTicket& self) { self.SetQuantity(self.quantity + 1); }};
        buttonMax->OnClick += {this, [](PopupBuyGachaTicket& self) { self.SetQuantity(self.quantityMax); }};
        buttonCancel->OnClick += {this, [](PopupBuyGachaTicket& self) { self.Close(); }};
        buttonBuy->OnClick += {this, &PopupBuyGachaTicket::Buy};
        inputQuantity->OnChange += {this, &PopupBuyGachaTicket::HandleOnTyped};
    }

    void OnSetData(Hook) override {
        // Must be set before SetQuantity, which limits by it. The result is rounded down: 1000
        // gems at a price of 300 allow 3 tickets, and 200 gems allow 0. Counting the price as at
        // least 1 prevents a division by zero.
        quantityMax = PlayerSave().CurrencyRoammingData().gem / std::max(Price(), 1);
        SetQuantity(1);
    }
    void NewDay() override {}  // does not reopen like other popups, since that would reset the chosen number

private:
    int Price() const { return BaseData::Instance().GachaData().GetPrice(data); }
    BaseItem Tickets(int number) const { return {int(data), number, ItemType::Ticket}; }

    void SetQuantity(int wanted) {
        // The lower limit is applied last, so it wins when quantityMax is 0: one ticket is still
        // shown with its price, and Buy then turns the purchase down.
        quantity = std::max(1, std::min(wanted, quantityMax));
        BaseItem tickets = Tickets(quantity);
        textDecription->SetText(GameLocalize::GetTextFormat("gacha/buy_gacha_ticket_decs", {GameLocalize::GetTickeType(data)}));
        item->SetData(std::make_shared<BaseItem>(tickets));
        textOwned->SetText(DataUtility::Owened(tickets, "72CF3D"));
        inputQuantity->SetValue(std::to_string(quantity));
        textPrice->SetText(std::to_string(quantity * Price()));
        imageTicket->SetSprite(BaseData::Instance().GetIcon(Tickets(1)));
    }

    void HandleOnTyped(const std::string& entered) {
        std::string text = TextField::WithPlainDigits(entered);
        // One other character, even a minus sign or a decimal point, rejects the whole entry and
        // brings back the last valid number. Empty text passes, counts as 0 and so becomes 1.
        if (text.find_first_not_of("0123456789") != std::string::npos) {
            NotificationManager::Instance()->NumberOnly();
            return SetQuantity(quantity);
        }
        // With a limit of 50, typing 123 goes through 1 and 12, and then 123 is cut to 50.
        int64_t typed = 0;
        // Limited after each digit, so that it cannot overflow.
        for (char digit : text) typed = std::min<int64_t>(typed * 10 + (digit - '0'), quantityMax);
        SetQuantity(int(typed));
    }

    void Buy() {
        BaseItem cost(quantity * Price(), ItemType::Gem);
        if (!DataUtility::CanSpentDataShowPopup(cost)) return;  // the balance may have changed since the popup opened
        const char* source = AnalyticsConstants::GetAnalyticsConstants(data);
        DataUtility::AddSpentData(cost, source, true);
        DataUtility::AddData(Tickets(quantity), source, true, true);
        Close();
    }

    int quantity = 1, quantityMax = 1;
};
