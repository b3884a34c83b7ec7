// Pages side by side, of which one is seen. They are the widgets below it; a swipe or a button turns them.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/ScrollView.hpp"

struct COMPONENT_BASE(PageView, ScrollView) {
    FIELD(Ref<Button>, next);  // buttons that turn the pages
    FIELD(Ref<Button>, previous);
    FIELD(bool, isRound);  // the first follows the last

    Action<> OnTurnStart, OnTurnEnd;
    Action<int> OnPage;  // another one is the current page

    PageView() {
        isHorizontal = true;
        hasBar = false;
    }
    int Page() const { return page; }
    int PageCount() const { return int(widget->Below().size()); }
    void GoTo(int index, bool isAnimated = true);
    void Next() { GoTo(page + 1); }
    void Previous() { GoTo(page - 1); }
    void RemovePage(int index);

    void OnCreate(Hook) override;
    void Press(const PointerEvent& event) override;
    void Release(const PointerEvent& event, bool isClick) override;
    bool Step(Vector2 way) override;
    void OnUpdate(Hook) override;

protected:
    float LayOut(Rect room) override;
    float Rest() const override { return float(page) * window; }

private:
    int page = 0;
    float start = 0;  // where the finger found it
    bool isTurning = false;
};
