/*
 * Fills a pool of item views from a list and can then shrink or reshape the layout to fit. Views
 * are spawned only when the pool is too small, and surplus ones are hidden for later lists.
 * CheckAndShowPopupSelect afterwards walks the same pool, skipping hidden views, since these may
 * still hold items of an earlier list.
 */
#include "game/ui/widgets/UIBaseItems.hpp"

#include "engine/core/Templates.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Stack.hpp"

REGISTER(UIBaseItems);

void UIBaseItems::SetData(const BaseItems& list, const std::string& source, int row) {
    int count = std::min(int(list.size()), most), place = 0;
    for (int made = items.Count(); made < count; made++) items.Add(Templates::Spawn(*view, Object()));
    for (UIBaseItem& each : items) {
        // A null entry hides its view but still uses up a place, so Index and the column of the
        // key match the position in the list.
        bool isShown = place < count && list[size_t(place)];
        if (isShown) each.SetData(list[size_t(place)], source, row, place);
        each.Index = place;
        each.SetActive(isShown);
        if (isShown && popsIn) {
            each.Object().SetLocalScale({});
            Tween::Scale(each.Object(), {1, 1}, 0.25f).Ease(EaseType::OutBack).After(0.05f * float(place + 1)).RealTime();
        }
        place++;
    }
    if (fitWidth > 0 && count > 0) {
        const Grid* grid = Get<Grid>();
        float cell = grid ? grid->cell.x : view->Get<Widget>()->width.value, gap = grid ? grid->gap.x : Get<Row>()->gap;
        // The last item has no gap after it. Ten cells of 100 with gaps of 10 take 1090, so a
        // fitWidth of 545 gives scale 0.5; shorter rows keep scale 1.
        float scale = std::min(1.f, fitWidth / (float(count) * (cell + gap) - gap));
        Object().SetLocalScale({scale, scale});
    }
    if (columns == 0 || count == 0) return;
    int lines = (count + columns - 1) / columns;
    // Both divisions round up. With columns 5, six items need 2 lines, and so get 3 columns: 3 + 3
    // instead of 5 + 1.
    Get<Grid>()->columns = (count + lines - 1) / lines;
}

bool UIBaseItems::CheckAndShowPopupSelect() {
    for (UIBaseItem& each : items)
        if (each.IsActive() && each.IsNotSelectData()) {
            each.Get<Button>()->Click();
            return true;
        }
    return false;
}
