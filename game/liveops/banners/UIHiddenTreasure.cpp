#include "game/liveops/banners/UIHiddenTreasure.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/SceneObject.hpp"
#include "engine/ui/Widget.hpp"

REGISTER(UIHiddenTreasure);

void UIHiddenTreasure::SetData(const BaseItem& item) {
    uiItem->SetData(std::make_shared<BaseItem>(item));
    textName->SetText(item.Name());
    timeEnd = Clock::now + 3;
    Get<Widget>()->opacity = 1;
}

// The banner fades during its last second. It is hidden in a pause, so that it does not stand over a menu.
void UIHiddenTreasure::OnUpdate(Hook) {
    double left = timeEnd - Clock::now;
    Get<Widget>()->opacity = Clock::scale > 0 ? float(std::clamp(left, 0.0, 1.0)) : 0;
    if (left <= 0) Object().SetActive(false);
}
