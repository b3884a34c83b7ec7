/*
 * Keeps the chosen page in indexSelect, which a payload or a tap changes, and lets ShowPage apply
 * it to tabs and pages together.
 */
#include "game/liveops/UIPagedPanel.hpp"

void UIPagedPanel::OnCreate(Hook) { tabs->OnTap += {this, &UIPagedPanel::HandleOnClickTab}; }

void UIPagedPanel::TakeData(const std::any& data) {
    if (const int* page = std::any_cast<int>(&data)) indexSelect = *page;
    IBasePanel::TakeData(data);
}

void UIPagedPanel::HandleOnClickTab(int index) {
    indexSelect = index;
    ShowPage();
}

void UIPagedPanel::ShowPage() {
    tabs->Choose(indexSelect);
    pages->ShowOnly(indexSelect);
}
