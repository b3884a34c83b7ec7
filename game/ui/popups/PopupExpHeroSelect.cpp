// Gives experience to a hero of the player's choice.
#include "game/core/GameSetup.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/popups/PopupItemSelectTypeData.hpp"
#include "game/ui/widgets/UIItemSelects.hpp"

struct COMPONENT(PopupExpHeroSelect, PanelWith<PopupItemSelectTypeData>) {
    CHILD(Label, title);
    CHILD(UIItemSelects, items);
    CHILD(Button, buttonOk);

    void OnCreate(Hook) override { buttonOk->OnClick += {this, &PopupExpHeroSelect::HandleOnOk}; }
    void OnSetData(Hook) override {
        title->SetText(data.itemInput->Name());
        BaseItems heroes;
        // Each unlocked hero becomes an item with the hero as its ID and the full quantity of the
        // input item. An input of 50 and three heroes give three entries of 50, of which the
        // player gets one.
        for (UnitType hero : GameSetup::Instance()->unlockHeroes)
            heroes.push_back(std::make_shared<BaseItem>(int(hero), data.itemInput->quantity, ItemType::ExpHero));
        items->SetData(heroes);
    }
    void HandleOnOk() {
        Close();
        // The choice is read after Close, so the list must keep its selection while the popup
        // closes.
        data.onClick(*items->Chosen());
    }
};
