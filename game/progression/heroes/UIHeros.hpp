// The heroes in a scrolling row, followed by three "coming soon" places. Template: UI/Progression/Heros.
#pragma once
#include "engine/ui/RecyclingList.hpp"
#include "game/core/constants/UnitType.hpp"

struct COMPONENT_BASE(UIHeros, Component, ICellSource) {
    PART(RecyclingList, scrollRect);
    FIELD(Ref<const CellView>, cellTemplate);
    FIELD(float, cellSize, 163);

    void SetData(UnitType unitType, Action<UnitType> click, bool showsBadge);  // showsBadge: a red dot for new skins

    int GetNumberOfCells(RecyclingList&) override { return int(unitTypes.size()); }
    float GetCellViewSize(RecyclingList&, int) override { return cellSize; }
    CellView& GetCellView(RecyclingList& list, int dataIndex, int) override;

private:
    void Refresh();
    void HandleOnClickHeroItem(UnitType unitType);

    UnitType unitSelected = UnitType::None;
    std::vector<UnitType> unitTypes;  // heroes in the row; None stands for "coming soon"
    Action<UnitType> onClick;
    bool showBadge = false;
};
