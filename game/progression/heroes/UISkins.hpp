// A hero's skins of one type in a scrolling row: the default skin, those of the skin table, and two "coming soon" places.
#pragma once
#include "engine/ui/RecyclingList.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/SkinType.hpp"

struct COMPONENT_BASE(UISkins, Component, ICellSource) {
    PART(RecyclingList, scrollRect);
    FIELD(Ref<const CellView>, cellTemplate);
    FIELD(float, cellSize, 240);

    void SetData(UnitType unitType, SkinType skinType, int selectedId, Action<int> click);

    int GetNumberOfCells(RecyclingList&) override { return int(datas.size()); }
    float GetCellViewSize(RecyclingList&, int dataIndex) override;
    CellView& GetCellView(RecyclingList& list, int dataIndex, int) override;

private:
    void HandleOnClickSkin(int id);

    std::vector<SkinData> datas;  // id 0 is the default skin; negative ids stand for "coming soon"
    int skinId = 0;
    Action<int> onClick;
};
