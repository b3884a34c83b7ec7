#include "game/ui/widgets/UIBaseItems.hpp"

#include "engine/core/Templates.hpp"
#include "engine/ui/Stack.hpp"

REGISTER(UIBaseItems);

void UIBaseItems::SetData(const BaseItems& list, const std::string& source, int row) {
    int count = std::min(int(list.size()), most), place = 0;
    for (int made = items.Count(); made < count; made++) items.Add(Templates::Spawn(*view, Object()));
    for (UIBaseItem& each : items) {
        bool isShown = place < count && list[size_t(place)];
        if (isShown) each.SetData(list[size_t(place)], source, row, place);
        each.SetActive(isShown);
        place++;
    }
    if (columns == 0 || count == 0) return;
    int lines = (count + columns - 1) / columns;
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
