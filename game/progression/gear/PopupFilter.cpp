// Filters the equipment in all inventory grids by grade, slot and stars. It edits a copy of the filter until it is applied.
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/constants/EquipmentType.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/GameData.hpp"
#include "game/ui/IBasePanel.hpp"

// Base of the three kinds of toggles.
struct COMPONENT_BASE(UISortToggle, Component) {
    PART(Button, buttonClick);
    CHILD(SceneObject, goSelect);

    void SetSelected(bool isSelect) {
        buttonClick->SetChosen(isSelect);
        goSelect->SetActive(isSelect);
    }
};

struct COMPONENT(UISortRarityItem, UISortToggle) {
    CHILD(Image, icon);
    CHILD(Label, textRarity);

    void SetData(GradeType grade, bool isSelect) {
        // The sprite is found by the enumerator's name, so renaming a grade also requires renaming
        // its sprite. The slots below follow the same scheme.
        icon->SetSprite(BaseData::Instance().GetSpriteAtlas("Gear", "Sort" + NameOf(grade)));
        textRarity->SetText(DataUtility::ChangeColor(GameLocalize::GetGradeName(grade), grade));
        SetSelected(isSelect);
    }
};

struct COMPONENT(UISortTypeItem, UISortToggle) {
    CHILD(Image, icon);
    CHILD(Label, textRarity);
    FIELD(Tint, colorSelect);
    FIELD(Tint, colorUnselect);

    void SetData(EquipmentType slot, bool isSelect) {
        icon->SetSprite(BaseData::Instance().GetSpriteAtlas("Gear", "Sort" + NameOf(slot)));
        textRarity->SetText(GameLocalize::GetEquipmentName(slot));
        // The slot's name has no color of its own, unlike a grade's, so its color can show the
        // selection.
        textRarity->color = isSelect ? colorSelect : colorUnselect;
        SetSelected(isSelect);
    }
};

struct COMPONENT(UISortPromoteItem, UISortToggle) {
    CHILD(SceneObject, stars);
    CHILD(SceneObject, noStar);

    void SetData(int promote, bool isSelect) {
        int star = 0;
        // The counter starts at 0, so for promote 3 the children 0, 1 and 2 are shown and the
        // others hidden.
        for (SceneObject* each : stars->Children()) each->SetActive(star++ < promote);
        noStar->SetActive(promote == 0);
        SetSelected(isSelect);
    }
};

// Works on three arrays of flags, indexed by grade, slot and number of stars. Init copies them
// from GameData, the toggles flip single flags and redraw, and Apply writes them back and
// announces the change. Until then, the filter in use stays as it is.
struct COMPONENT(PopupFilter, IBasePanel) {
    FIELD(std::vector<Ref<UISortRarityItem>>, raritys);  // one for each grade, the best first
    // In the order of EquipmentType, since the position is used as the slot's value.
    FIELD(std::vector<Ref<UISortTypeItem>>, types);
    FIELD(std::vector<Ref<UISortPromoteItem>>, promotes);  // one for each number of stars, the highest first
    CHILD(Button, buttonSelectAll);
    CHILD(Button, buttonUnselectAll);
    CHILD(Button, buttonSorting);

    void OnCreate(Hook) override {
        // Binds the flag's index, not the toggle's position: with best = 5, toggle 0 stands for
        // index 5 and toggle 5 for index 0. A seventh toggle would make the unsigned difference
        // wrap round, and at() would throw in Refresh.
        for (size_t k = 0; k < raritys.size(); k++)
            raritys[k]->buttonClick->OnClick += {this, &PopupFilter::HandleOnClickRarity, best - k};
        for (size_t k = 0; k < types.size(); k++)
            types[k]->buttonClick->OnClick += {this, &PopupFilter::HandleOnClickEquipmentType, k};
        for (size_t k = 0; k < promotes.size(); k++)
            promotes[k]->buttonClick->OnClick += {this, &PopupFilter::HandleOnClickPromote, best - k};
        buttonSelectAll->OnClick += {this, &PopupFilter::SetAll, true};
        buttonUnselectAll->OnClick += {this, &PopupFilter::SetAll, false};
        buttonSorting->OnClick += {this, &PopupFilter::Apply};
    }
    // Starts from the applied filter each time, so changes that were never applied are dropped.
    void OnSetData(Hook) override { Init(); }

private:
    void Init() {
        const GameData& applied = GameData::Instance();
        sortRarity = applied.sortRarity;
        sortEquipmentType = applied.sortEquipmentType;
        sortPromote = applied.sortPromote;
        isAllSelected = applied.IsSelectAllSort();
        Refresh();
    }
    void Refresh() {
        for (size_t k = 0; k < raritys.size(); k++) raritys[k]->SetData(GradeType(best - k), sortRarity.at(best - k));
        for (size_t k = 0; k < types.size(); k++) types[k]->SetData(EquipmentType(k), sortEquipmentType.at(k));
        for (size_t k = 0; k < promotes.size(); k++) promotes[k]->SetData(int(best - k), sortPromote.at(best - k));
        buttonSelectAll->SetActive(!isAllSelected);
        buttonUnselectAll->SetActive(isAllSelected);
    }

    // Passes a reference into the working copy, so that one Flip serves all three arrays.
    void HandleOnClickRarity(size_t grade) { Flip(sortRarity.at(grade)); }
    void HandleOnClickEquipmentType(size_t slot) { Flip(sortEquipmentType.at(slot)); }
    void HandleOnClickPromote(size_t stars) { Flip(sortPromote.at(stars)); }
    void Flip(bool& flag) {
        flag = !flag;
        Refresh();
    }
    // Selects or clears all grades and slots, but not the stars.
    void SetAll(bool isSelected) {
        // Has to come before the fills, which it would otherwise overwrite. It also brings the
        // stars back to the applied filter, so star toggles changed since then are reset.
        Init();
        sortRarity.fill(isSelected);
        sortEquipmentType.fill(isSelected);
        isAllSelected = isSelected;
        Refresh();
    }
    void Apply() {
        GameData& applied = GameData::Instance();
        // All three arrays are stored before the event is posted, because grids reload on it and
        // would otherwise still read the old filter.
        applied.sortRarity = sortRarity;
        applied.sortEquipmentType = sortEquipmentType;
        applied.sortPromote = sortPromote;
        Close();
        PostEvent(this, EventID::FilterInventory);
    }

    static constexpr size_t best = 5;  // index of the highest grade, and highest number of stars
    // Indexed from 0 to best, hence six entries: by grade in the first array, by number of stars
    // in the second.
    std::array<bool, 6> sortRarity{}, sortPromote{};
    // One flag for each slot, indexed by the value of EquipmentType.
    std::array<bool, 7> sortEquipmentType{};
    bool isAllSelected = true;  // shows buttonUnselectAll instead of buttonSelectAll
};
