// The drop rates of a banner, grade by grade.
#include "engine/ui/RecyclingList.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/shop/gacha/ChanceInfoItemData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Turns a banner into rows of drop rates and shows them in a recycling list. The popup gets the
// rows from ChanceInfoItemData and serves as the list's source, giving it the row count, the
// heights and the filled views. A row without items is a grade header, and other rows show one
// slot for each item. The item type chosen from the banner's ticket type is passed down to each
// slot.
struct COMPONENT(UIChanceInfoItem, Component) {
    CHILD(SceneObject, Highlight);
    CHILD(Label, textName);
    CHILD(Label, textRate);
    CHILD(UIBaseItem, item);

    void SetData(const GachaItemData& data, std::shared_ptr<BaseItem> kind) {
        Highlight->SetActive(data.isHighlight);
        item->SetData(kind);
        if (kind) textName->SetText(kind->Name());
        textRate->SetText(GameLocalize::GetTextFormat("gacha/drop_rate", {fmt::format("{}", data.point)}));
    }
};

struct COMPONENT(UIChanceInfoItems, CellView) {
    CHILD(Label, title);  // its parent is the header, which is hidden in rows that show items
    CHILD(SceneObject, items);

    void SetData(const ChanceInfoItemData& row, ItemType itemType) {
        title->Object().Parent()->SetActive(row.items.empty());
        title->SetText(row.GetTitle(itemType));
        FillCells<UIChanceInfoItem>(*items, row.items.size(), [&](UIChanceInfoItem& slot, size_t i) {
            slot.SetData(row.items[i], row.KindOf(row.items[i], itemType));
        });
    }
};

struct COMPONENT(PopupChanceInfo, PanelWith<GachaBanner>), ICellSource {
    CHILD(RecyclingList, scrollRect);
    FIELD(Ref<const UIChanceInfoItems>, cell);

    void OnSetData(Hook) override {
        // Has to come before the rows and the item type are worked out, as both depend on the
        // ticket type.
        if (data.ticketType == TicketType::None) data.ticketType = TicketType::Normal;
        Datas = ChanceInfoItemData::InitData(data);
        itemType = data.ticketType == TicketType::Rune ? ItemType::Rune : ItemType::Equipment;
        // The list reads Datas and itemType through the methods below, so both are ready before it
        // gets its source.
        scrollRect->SetSource(*this);
    }

    int GetNumberOfCells(RecyclingList&) override { return int(Datas.size()); }
    // Uses the same test as UIChanceInfoItems::SetData, so that the height fits what the row
    // shows.
    float GetCellViewSize(RecyclingList&, int index) override { return Datas[size_t(index)].items.empty() ? 60 : 175; }
    CellView& GetCellView(RecyclingList & list, int index, int) override {
        UIChanceInfoItems& view = list.Take(*cell);
        view.SetData(Datas[size_t(index)], itemType);
        return view;
    }

private:
    std::vector<ChanceInfoItemData> Datas;
    ItemType itemType = ItemType::Equipment;
};
