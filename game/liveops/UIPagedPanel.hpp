// A screen with tabs and a page for each. The payload is the page to open; without one, the page shown last opens again.
#pragma once
#include "engine/ui/Tabs.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT_BASE(UIPagedPanel, IBasePanel) {
    CHILD(Tabs, tabs);
    CHILD(SceneObject, pages);  // its children are the pages, in the order of the tabs
    FIELD(int, indexSelect);

    void OnCreate(Hook) override;

protected:
    void TakeData(const std::any& data) override;
    // An override can refuse a tab: it then calls only ShowPage, which selects the previous tab again.
    virtual void HandleOnClickTab(int index);
    void ShowPage();
    Button& Tab(int index) { return tabs->All()[index]; }
};
