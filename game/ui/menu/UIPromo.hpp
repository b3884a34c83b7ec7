// A carousel of banners: turns the pages of its PageView by itself. The children of "paginations" mark the current page.
#pragma once
#include "engine/ui/PageView.hpp"

struct COMPONENT_BASE(UIPromo, Component) {
    PART(PageView, pages);
    FIELD(Ref<SceneObject>, paginations);
    FIELD(bool, IsAutoNext, true);
    FIELD(float, timeAutoNext, 5);

    void GoToScene(int index);          // turns to the page with this index
    void RemoveChildObject(int index);  // removes the page with this index
    void Refresh();                     // call it after switching pages on or off

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;

private:
    void Restart();
    Routine AutoNext();
    Routine timer;
};
