// Rolls a single sub-stat again, for the price of rolling all of them.
#include "engine/ui/Label.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/ReforgeTable.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SubStatUserData.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"
#include "game/progression/gear/LossWarning.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

// Shows each sub-stat next to its future value and rolls only the row at indexSelect. Before the
// first roll that row holds a placeholder. A press checks the price, asks for confirmation and
// then rolls the saved piece with the other rows locked. The popup stays open afterwards, so the
// player can compare the values and roll again.
struct COMPONENT(UIReforgeConfirmStat, Component) {
    CHILD(Label, textOld);
    CHILD(Label, textNew);
    CHILD(SceneObject, goNewStat);
    FIELD(std::string, colorChangeStat, "8DF07A");

    // `next` is null before the row has been rolled.
    void SetData(const SubStatUserData& old, const SubStatUserData* next, bool isRolled) {
        auto line = [](const SubStatUserData& stat) { return stat.GetKey() + " " + stat.GetValue(); };
        std::string text = next ? line(*next) : GameLocalize::GetText("blacksmith/random_option");
        textOld->SetText(line(old));
        textNew->SetText(isRolled ? DataUtility::ChangeColor(text, colorChangeStat) : text);
        goNewStat->SetActive(isRolled);
    }
};

struct COMPONENT(PopupReforgeConfirm, PanelWith<std::shared_ptr<AccessoryItem>>) {
    FIELD(std::vector<Ref<UIReforgeConfirmStat>>, UIStats);
    FIELD(int, indexSelect);  // index of the row that is rolled
    CHILD(UIQuantityResource, spent1);
    CHILD(UIQuantityResource, spent2);
    CHILD(Button, buttonOnceMore);

    void OnCreate(Hook) override { buttonOnceMore->OnClick += {this, &PopupReforgeConfirm::HandleOnReforge}; }
    void OnSetData(Hook) override {
        if (!data) return;
        // Null makes the selected row show the placeholder text.
        ShowRows(data->subStats, nullptr);
        if (Price().empty()) return;
        spent1->SetData(*Price().at(0), false);
        spent2->SetData(*Price().at(1), false);
    }
    // The event is posted on closing whether or not a roll was made, so PanelReforge redraws with
    // the current values.
    void HandleOnClose() override { PostEvent(this, EventID::RefreshPanelReforge); }

private:
    // Zero locks are passed although the other rows are locked. It reads data directly, so callers
    // must have ruled out null.
    const BaseItems& Price() const { return BaseData::Instance().ReforgeData().GetItemSpent(data->GradeType(), 0); }
    void ShowRows(const std::vector<SubStatUserData>& olds, const SubStatUserData* statNew) {
        FillCells(UIStats, olds.size(), [&](UIReforgeConfirmStat& row, size_t i) {
            // The other rows are given their own old value as the next one, so both sides read the
            // same.
            bool isRolled = int(i) == indexSelect;
            row.SetData(olds[i], isRolled ? statNew : &olds[i], isRolled);
        });
    }
    std::shared_ptr<AccessoryItem> Piece() const {
        return data ? PlayerSave().AccessoryRoamingData().GetEquipment(*data) : nullptr;
    }
    // First all bits are set, then one is cleared. With indexSelect 1, bit 1 is the only one open
    // to the roll.
    Blacksmith::Locks Others() const { return Blacksmith::Locks().set().reset(size_t(indexSelect)); }

    void HandleOnReforge() {
        // Piece() is looked up in the save for each use, and again in Reforge after the player has
        // confirmed.
        if (Piece() && DataUtility::CanSpentDataShowPopup(Price()))
            LossWarning::AskReforge(*Piece(), Others(), {this, &PopupReforgeConfirm::Reforge});
    }
    void Reforge() {
        std::shared_ptr<AccessoryItem> piece = Piece();
        if (!piece) return;
        // Copied before the roll, since the piece is changed in place and the rows need both
        // values. On a further roll, the last result becomes the old value.
        std::vector<SubStatUserData> olds = piece->subStats;
        if (Blacksmith::Reforge(*piece, Others(), Price())) ShowRows(olds, &piece->subStats[size_t(indexSelect)]);
    }
};
