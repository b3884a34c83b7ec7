// Banners that turn by themselves, over a PageView. Marks below "paginations" tell how many there are.
#pragma once
#include "engine/ui/PageView.hpp"

struct COMPONENT_BASE(UIPromo, Component) {
    PART(PageView, pages);
    FIELD(Ref<SceneObject>, paginations);
    FIELD(bool, IsAutoNext, true);
    FIELD(float, timeAutoNext, 5);

    void GoToScene(int index);
    void RemoveChildObject(int index);
    void Refresh();  // after pages were switched on or off

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;

private:
    void Restart();
    Routine AutoNext();
    Routine timer;
};
