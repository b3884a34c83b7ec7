// A screen of pages behind tabs. Its payload is the page to open; without one it keeps the page that was shown last.
#pragma once
#include "engine/ui/Tabs.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT_BASE(UIPagedPanel, IBasePanel) {
    CHILD(Tabs, tabs);
    CHILD(SceneObject, pages);  // its children, in the order of the tabs
    FIELD(int, indexSelect);

    void OnCreate(Hook) override;

protected:
    void TakeData(const std::any& data) override;
    // A screen refuses a tab by leaving indexSelect as it is, and calling ShowPage all the same.
    virtual void HandleOnClickTab(int index);
    void ShowPage();
    Button& Tab(int index) { return tabs->All()[index]; }
};
