// The sort drop-down and the filter button above an inventory grid (UI/Progression/SortItem).
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "game/items/SortType.hpp"

struct COMPONENT_BASE(UISortItem, Component) {
    CHILD(Button, buttonOrder);  // opens the drop-down
    CHILD(Button, buttonSort);   // opens the filter
    CHILD(SceneObject, goSort);
    CHILD(Backdrop, outside);
    FIELD(std::vector<Ref<Button>>, buttons);  // by SortType

    void SetData(SortType sort, Action<SortType> action);
    void SetActiveSort(bool isActive);

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { SetActiveSort(false); }

private:
    void Choose(SortType sort);

    SortType sortType = SortType::RarityDown;
    Action<SortType> onClick;
};
