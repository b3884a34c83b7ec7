// Shows one page at a time, out of a row of pages. The pages are its child widgets; swipes and buttons turn them.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/ScrollView.hpp"

struct COMPONENT_BASE(PageView, ScrollView) {
    FIELD(Ref<Button>, next);  // button for the next page
    FIELD(Ref<Button>, previous);
    FIELD(bool, isRound);  // the first page follows the last

    Action<> OnTurnStart, OnTurnEnd;
    Action<int> OnPage;  // raised when the current page changes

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

    Rect Inside(Rect area) override;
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
    float start = 0;  // scroll position at the beginning of the touch
    bool isTurning = false;
};
