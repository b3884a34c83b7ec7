// The sort drop-down and the filter button above an inventory grid (UI/Progression/SortItem).
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "game/core/events/EventListener.hpp"
#include "game/items/SortType.hpp"

struct COMPONENT_BASE(UISortItem, EventListener) {
    CHILD(Button, buttonOrder);  // opens the drop-down
    CHILD(Button, buttonSort);   // opens the filter
    CHILD(SceneObject, goFiltered);
    CHILD(SceneObject, goSort);
    CHILD(Backdrop, outside);
    FIELD(std::vector<Ref<Button>>, buttons);  // one for each SortType

    void SetData(SortType sort, Action<SortType> action);
    void SetActiveSort(bool isActive);  // opens or closes the drop-down

    void OnCreate(Hook) override;
    void OnEnable(Hook hook) override {
        EventListener::OnEnable(hook);
        SetActiveSort(false);
        ShowFilter();
    }

private:
    void Choose(SortType sort);
    void ShowFilter();

    SortType sortType = SortType::RarityDown;
    Action<SortType> onClick;
};
