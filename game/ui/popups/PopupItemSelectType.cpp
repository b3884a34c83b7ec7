// Lets the player choose a reward from several runes or pieces of equipment.
#include "engine/ui/Tabs.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/popups/PopupItemSelectTypeData.hpp"
#include "game/ui/widgets/UIItemSelects.hpp"

// The open tab and the input item together decide the list. It is fetched again through Choices
// whenever it is needed, so no copy has to be kept in step with the tabs.
struct COMPONENT(PopupItemSelectType, PanelWith<PopupItemSelectTypeData>) {
    CHILD(Label, title);
    CHILD(Tabs, buttons);  // one tab for each kind of equipment
    CHILD(UIItemSelects, items);
    CHILD(Button, buttonOk);

    void OnCreate(Hook) override {
        buttons->OnChange += {this, [](PopupItemSelectType& self, int) { self.ShowChoices(self.items->indexSelect); }};
        buttonOk->OnClick += {this, &PopupItemSelectType::HandleOnOk};
    }
    void OnSetData(Hook) override {
        ItemType type = data.itemInput->type;
        bool isWeapon = IsWeaponSelect(type);
        title->SetText(data.itemInput->Name());
        buttons->SetActive(type != ItemType::RuneSelection);
        int kind = 0;
        // Tabs are matched to kinds by position, so their order in the scene must follow the
        // values of EquipmentType. A weapon selection enables only the weapon tab, and other
        // selections enable all tabs but that one.
        for (Button& tab : buttons->All()) tab.SetInteractable(isWeapon == (EquipmentType(kind++) == EquipmentType::Weapon));
        // The tab from the last opening is kept if it is still allowed. This must come before the
        // list is built, because Choices reads the open tab.
        if (isWeapon != (EquipmentType(buttons->chosen) == EquipmentType::Weapon))
            buttons->Choose(int(isWeapon ? EquipmentType::Weapon : EquipmentType::Helm));
        // Called even if the tab has just changed, since the tab's handler does not look for the
        // earlier choice.
        ShowChoices(IndexOfEarlierChoice());
    }

private:
    BaseItems Choices() const { return DataUtility::GetDataSelect(*data.itemInput, EquipmentType(buttons->chosen)); }
    // Searches only the open tab. Without an earlier choice, or if it belongs to another tab, the
    // first entry is selected.
    int IndexOfEarlierChoice() const {
        BaseItems choices = Choices();
        auto chosen =
            std::ranges::find_if(choices, [&](auto& each) { return data.itemSelect && data.itemSelect->IsSameID(*each); });
        return chosen == choices.end() ? 0 : int(chosen - choices.begin());
    }
    // A new tab keeps the selected index, if its list is long enough.
    void ShowChoices(int index) {
        BaseItems choices = Choices();
        // Index 5 in a list of three becomes 2. For an empty list the upper limit is -1, which is
        // raised to 0, and OK is disabled below.
        items->SetData(choices, std::max(0, std::min(index, int(choices.size()) - 1)));
        buttonOk->SetInteractable(!choices.empty());
    }
    void HandleOnOk() {
        Close();
        data.onClick(*items->Chosen());
    }
};
