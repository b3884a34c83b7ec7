// Lists all pieces of an event's set, and how many of each the player owns.
#include "engine/ui/RecyclingList.hpp"
#include "game/items/BaseEquipmentItemData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

// Sorts the pieces received as payload and serves them to a recycling list, which asks the panel
// for the number, size and view of its cells. A view can be given another piece later, so its
// SetData replaces everything it shows, including the piece that ShowInfo opens.
struct COMPONENT(UIEquipmentTrialItem, CellView) {
    PART(Button, buttonInfo);
    CHILD(Image, icon);
    CHILD(Label, textName);
    CHILD(Label, textOwned);

    void OnCreate(Hook) override { buttonInfo->OnClick += {this, &UIEquipmentTrialItem::ShowInfo}; }
    void SetData(std::shared_ptr<BaseEquipmentItemData> piece) {
        data = std::move(piece);
        icon->SetSprite(data->IconFull());
        textName->SetText(data->Name());
        textOwned->SetText(DataUtility::Owened(*data, {}));
    }

private:
    void ShowInfo() { MenuManager::Instance()->ShowInfoItem(data, true); }
    std::shared_ptr<BaseEquipmentItemData> data;
};

struct COMPONENT(PopupEquipmentTrial, PanelWith<BaseEquipments>, ICellSource) {
    CHILD(RecyclingList, scrollRect);
    FIELD(Ref<const UIEquipmentTrialItem>, row);
    FIELD(float, rowSize, 272);

    void OnSetData(Hook) override {
        // Sorts by falling weaponType: Scythe (4) comes first and All (0), the pieces for every
        // hero, comes last. The stable sort keeps the table's order among pieces of the same type.
        // It must be done before SetSource, as the list fetches pieces by index.
        std::ranges::stable_sort(data, std::greater(), [](const auto& piece) { return piece->weaponType; });
        scrollRect->SetSource(*this);
    }

    int GetNumberOfCells(RecyclingList&) override { return int(data.size()); }
    float GetCellViewSize(RecyclingList&, int) override { return rowSize; }
    CellView& GetCellView(RecyclingList& list, int index, int) override {
        UIEquipmentTrialItem& view = list.Take(*row);
        view.SetData(data[size_t(index)]);
        return view;
    }
};
