// Shows one flash sale at a time, with arrows to the other running ones. The payload is the index of the sale to show first.
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/offers/TimesQuantity.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT(UIFlashSaleRewardItem, Component) {
    CHILD(Label, textName);
    CHILD(UIBaseItem, item);

    void SetData(const IShop& offer, size_t index) {
        const std::shared_ptr<BaseItem>& reward = offer.itemRewards[index];
        // The widget gets a copy, so it does not share the item in the shop table. The product
        // name and index tell which reward of which offer it is.
        item->SetData(std::make_shared<BaseItem>(*reward), offer.productNameId, 0, int(index));
        textName->SetText(TimesQuantity(reward->Name(), reward->quantity, QuantityColor()));
    }

protected:
    // SetData calls this, so a subclass changes the color of the number and inherits the rest.
    virtual const char* QuantityColor() const { return "F8E058"; }
};

struct COMPONENT(UIStarterPackItem, UIFlashSaleRewardItem) {
protected:
    const char* QuantityColor() const override { return "F7D84DFF"; }
};

// The payload, data, is the index of the shown sale. It selects the row in the shop table, the
// player's record, the marker, the texts and the art. Turn changes it, and Refresh then redraws
// everything from it.
struct COMPONENT(PopupFlashSale, PanelWith<int>) {
    CHILD(Label, textTitle);
    CHILD(Label, textProfit);
    CHILD(Label, textInfoTitle);
    CHILD(Label, textInfoDecription);
    CHILD(UITimeRemain, timeRemain);
    CHILD(Button, buttonIAP);
    CHILD(Button, buttonLeft);
    CHILD(Button, buttonRight);
    CHILD(SceneObject, nodes);  // a marker for each sale; its child highlights the current one
    CHILD(Image, goBG);
    FIELD(std::vector<SpriteRef>, spriteBGFlashSale);
    CHILD(SceneObject, FXFlashSale);  // a child for each background
    CHILD(SceneObject, characters);
    CHILD(SceneObject, layouts);  // groups of reward cells
    // For each sale: which background, character and layout to show, as an index among the children.
    FIELD(std::vector<int>, backgroundOfSale);
    FIELD(std::vector<int>, characterOfSale);
    FIELD(std::vector<int>, layoutOfSale);

    void OnCreate(Hook) override {
        buttonLeft->OnClick += {this, &PopupFlashSale::Turn, -1};
        buttonRight->OnClick += {this, &PopupFlashSale::Turn, 1};
        buttonIAP->OnClick += {this, &PopupFlashSale::Buy};
    }
    void OnSetData(Hook) override { Refresh(); }

private:
    static ShopRoamingData& Shop() { return PlayerSave().ShopRoamingData(); }
    // An index beyond the table throws here instead of reading past its end.
    const FlashSaleData& Offer() const { return *BaseData::Instance().ShopData().flashSales.at(size_t(data)); }

    void Refresh() {
        // Refresh runs again after each turn, so the old indices must go or they would be listed
        // twice.
        datas.clear();
        // The loop ends at the first index without a marker, so a sale can be reached with the
        // arrows only if nodes has a child for it.
        for (int i = 0; SceneObject* node = nodes->Child(i); i++) {
            if (Shop().GetFlashSale(i).CanShow()) datas.push_back(i);
            node->SetActive(Shop().GetFlashSale(i).CanShow());
            node->Child(0)->SetActive(i == data);
        }
        // The shown sale does not count, and it need not be running. If only sale 2 runs, the
        // arrows appear while sale 0 is shown, but not while sale 2 is.
        bool hasOthers = std::ranges::any_of(datas, [&](int i) { return i != data; });
        for (SceneObject* arrow : {&buttonLeft->Object(), &buttonRight->Object()}) arrow->SetActive(hasOthers);
        const FlashSaleData& offer = Offer();
        FlashSaleUserData& sale = Shop().GetFlashSale(data);
        // Counting here and not in OnSetData means that a sale reached with an arrow also counts
        // as shown, under its own product id.
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave(offer.ProductID());
        // The record is held by reference, so the new start time goes into the player's data and
        // not into a copy.
        if (sale.timeStart <= 9) sale.timeStart = GameSetup::Time().NowInSeconds();  // starts a sale that was never activated

        textTitle->SetText(GameLocalize::GetText("shop/" + offer.titleKey, true));
        // Sales are counted from 0 but their text keys from 1: sale 0 reads flash_sale_title_1. If
        // the headline is empty, the label keeps the text it has.
        std::string headline = GameLocalize::GetText(fmt::format("shop/flash_sale_title_{}", data + 1), true);
        if (!headline.empty()) textInfoTitle->SetText(headline);
        textInfoDecription->SetText(GameLocalize::GetText(fmt::format("shop/flash_sale_decripton_{}", data + 1), true));
        timeRemain->SetTimeRemain(sale.GetTimeColdown(), "{0}", TimeRemainFormatType::HHMMSS);
        buttonIAP->SetText(offer.GetTextIAP());
        textProfit->SetText(GameLocalize::Profit(offer.profit));

        ShowChild(*characters, characterOfSale);
        ShowChild(*FXFlashSale, backgroundOfSale);
        // One index picks both the effect above and this sprite, so the children of FXFlashSale
        // and the list of sprites must stay in the same order.
        goBG->SetSprite(spriteBGFlashSale.at(size_t(backgroundOfSale.at(size_t(data)))));
        FillCells<UIFlashSaleRewardItem>(ShowChild(*layouts, layoutOfSale), offer.itemRewards.size(),
                                         [&](UIFlashSaleRewardItem& cell, size_t i) { cell.SetData(offer, i); });
    }

    // Goes from sale to child in two steps: with childOfSale {0, 2, 1} and sale 1, child 2 is
    // shown and the others are hidden. A missing entry or child throws before any child has
    // changed.
    SceneObject& ShowChild(SceneObject& parent, const std::vector<int>& childOfSale) {
        SceneObject* shown = parent.Children().at(size_t(childOfSale.at(size_t(data))));
        for (SceneObject* child : parent.Children()) child->SetActive(child == shown);
        return *shown;
    }

    void Turn(int step) {
        // Without a running sale, the code below would take the front of an empty list or divide
        // by zero.
        if (datas.empty()) return;
        auto shown = std::ranges::find(datas, data);
        // Adding count keeps the remainder from going negative. With three running sales, left
        // from position 0 gives (0 - 1 + 3) % 3 = 2, and right from position 2 gives (2 + 1 + 3) %
        // 3 = 0.
        int count = int(datas.size());
        // The shown sale may not be among the running ones. Left then goes to the last of them and
        // right to the first.
        if (shown == datas.end()) data = step < 0 ? datas.back() : datas.front();
        else data = datas[size_t((int(shown - datas.begin()) + step + count) % count)];
        Refresh();
    }

    void Buy() {
        GameIAP::Instance().Purchase(Offer(), {this, [](PopupFlashSale& self) { self.Close(); }});
    }

    // Refresh fills it in ascending order. Positions differ from indices: with {0, 2}, right from
    // sale 0 leads to sale 2.
    std::vector<int> datas;  // indices of the running sales
};
