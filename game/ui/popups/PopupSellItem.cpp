// Asks for confirmation before one item is sold or smelted, and shows the proceeds.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/SmeltingTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/popups/SellItemData.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Only displays the exchange. The item is not removed here and the proceeds are not granted; that
// is left to actionYes, which is handed to Close. No closes without it.
struct COMPONENT(PopupSellItem, PanelWith<SellItemData>) {
    CHILD(Label, textDecription);
    CHILD(UIBaseItem, source);
    CHILD(UIBaseItem, uiItem);
    CHILD(Button, buttonYes);
    CHILD(Button, buttonNo);

    void OnCreate(Hook) override {
        buttonYes->OnClick += {this, [](PopupSellItem& self) { self.Close(false, self.data.actionYes); }};
        buttonNo->OnClick += {this, [](PopupSellItem& self) { self.Close(); }};
    }
    void OnSetData(Hook) override {
        // Everything below reads the item, so without one the widgets are left as they are.
        if (!data.item) return;
        GradeType grade = data.item->GetGradeType();
        std::string name = DataUtility::ChangeColor(data.item->Name(), grade);
        source->SetData(data.item);
        if (data.sellType == SellType::Sell) {
            textDecription->SetText(GameLocalize::GetTextFormat("gear/sell_item_decription", {name}));
            // This coin item is made only for display, with the item's sale price as its quantity.
            uiItem->SetData(std::make_shared<BaseItem>(data.item->GetCoinSell(), ItemType::Coin));
        } else {
            // Every type other than Sell is treated as smelting. The reward depends on the grade
            // alone, so two items of the same grade show the same proceeds.
            textDecription->SetText(GameLocalize::GetTextFormat("gear/smelt_item_decription", {name}));
            uiItem->SetData(BaseData::Instance().SmeltingData().GetSmeltReward(grade));
        }
    }
};
