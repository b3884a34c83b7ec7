// A reward of the player's choice: one of several runes, pieces of equipment, or heroes who gain the experience.
#include "engine/core/Templates.hpp"
#include "engine/ui/Tabs.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/EquipmentType.hpp"
#include "game/progression/UIHero.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/PopupItemSelectTypeData.hpp"
#include "game/ui/UIBaseItem.hpp"

// Tabs and data decide which choices exist, ShowChoices puts them into rows, Select remembers the
// index, and OK hands over the item at that index. The position of a row is thus the index in
// choices, and both have to stay in step.
COMPONENT(PopupItemSelectType, PanelWith<PopupItemSelectTypeData>) {
    CHILD(Label, title);
    CHILD(Tabs, buttons);  // one for each kind of equipment
    CHILD(SceneObject, items);
    CHILD(Button, buttonOk);
    FIELD(Ref<const Button>, row);

    void OnCreate(Hook) override {
        buttons->OnChange += {this, [](PopupItemSelectType& self, int) { self.ShowChoices(); }};
        buttonOk->OnClick += {this, &PopupItemSelectType::HandleOnOk};
    }
    void OnSetData(Hook) override {
        ItemType type = data.itemInput->type;
        bool isWeapon = GamePlayUtility::IsWeaponSelect(type);
        title->SetText(data.itemInput->Name());
        buttons->SetActive(type != ItemType::RuneSelection && type != ItemType::ExpHeroSelect);
        int kind = 0;
        // The counter turns the position of a tab into an EquipmentType, so the tabs must be in
        // the order of that enum. A weapon selection enables the weapon tab alone, any other
        // selection all tabs but this one.
        for (Button& tab : buttons->All()) tab.SetInteractable(isWeapon == (EquipmentType(kind++) == EquipmentType::Weapon));
        // The chosen tab may be one that was just disabled, so the choice moves to the group that
        // fits the item.
        if (isWeapon != (EquipmentType(buttons->chosen) == EquipmentType::Weapon))
            buttons->Choose(int(isWeapon ? EquipmentType::Weapon : EquipmentType::Helm));
        ShowChoices();
    }

private:
    BaseItems FindChoices() const {
        const BaseItem& input = *data.itemInput;
        if (input.type != ItemType::ExpHeroSelect) return DataUtility::GetDataSelect(input, EquipmentType(buttons->chosen));
        BaseItems heroes;
        // Each unlocked hero with a figure becomes a choice. The hero's number serves as the
        // item's id, and each choice carries the full quantity, as only one will be taken.
        for (UnitType hero : GameSetup::Instance()->unlockHeroes)
            if (UIHero::HasFigure(hero))
                heroes.push_back(std::make_shared<BaseItem>(int(hero), input.quantity, ItemType::ExpHero));
        return heroes;
    }
    void ShowChoices() {
        choices = FindChoices();
        // Rows are only added, never removed, and are used again for later lists. Each gets its
        // index once, when it is made; surplus rows are switched off below.
        while (items->Children().size() < choices.size()) {
            Button& made = Templates::Spawn(*row, *items);
            made.OnClick += {this, &PopupItemSelectType::Select, items->Children().size() - 1};
        }
        // The first choice is the default, unless the caller named an item that is in the list.
        size_t chosen = 0;
        for (size_t i = 0; i < items->Children().size(); i++) {
            SceneObject& each = *items->Child(int(i));
            each.SetActive(i < choices.size());
            if (i >= choices.size()) continue;
            each.GetInChildren<UIBaseItem>()->SetData(choices[i]);
            each.Find("textName")->Get<Label>()->SetText(choices[i]->Name());
            if (data.itemSelect && data.itemSelect->IsSameID(*choices[i])) chosen = i;
        }
        Select(chosen);
    }
    void Select(size_t index) {
        indexSelect = index;
        for (size_t i = 0; i < choices.size(); i++) items->Child(int(i))->Get<Button>()->SetChosen(i == index);
        // With an empty list, index 0 is not below size 0, so OK is disabled and HandleOnOk cannot
        // read past the end.
        buttonOk->SetInteractable(index < choices.size());
    }
    void HandleOnOk() {
        // Takes its own pointer to the item first, so that the item outlives whatever closing does
        // to the list.
        std::shared_ptr<BaseItem> choice = choices[indexSelect];
        Close();
        data.onClick(*choice);
    }

    BaseItems choices;
    size_t indexSelect = 0;
};
