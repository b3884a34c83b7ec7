// The banner of a skull event: its guarantees, its time left, and the pieces of its set in the selected pool.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "game/config/shop/GachaType.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/BaseEquipmentItemData.hpp"
#include "game/ui/widgets/UIEquipmentItemFull.hpp"

struct COMPONENT_BASE(UIEventGachaItem, CellView) {
    CHILD(Label, textName);
    PART(Button, button);
    PART(UIEquipmentItemFull, equipmentItemFull);

    void SetData(const BaseItem& item);

    void OnCreate(Hook) override;

private:
    std::shared_ptr<BaseItem> itemData;
};

struct COMPONENT_BASE(UIEventGacha, Component), ICellSource {
    CHILD(SceneObject, EventBG);  // one child for each set
    CHILD(RecyclingList, scrollRect);
    FIELD(Ref<const UIEventGachaItem>, cell);
    CHILD(Label, textInfo);
    CHILD(Label, textDesc);
    CHILD(UITimeRemain, timeRemain);
    CHILD(Button, buttonEvent);

    void SetData(int set, GachaType gachaType);
    void Refresh();

    int GetNumberOfCells(RecyclingList&) override { return int(datas.size()); }
    float GetCellViewSize(RecyclingList&, int) override { return 231; }
    CellView& GetCellView(RecyclingList & list, int dataIndex, int) override;

    void OnCreate(Hook) override;

private:
    BaseEquipments datas;
    int setId = 1;
};
