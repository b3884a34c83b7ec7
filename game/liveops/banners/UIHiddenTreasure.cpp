#include "game/liveops/banners/UIHiddenTreasure.hpp"

#include "engine/core/SceneObject.hpp"
#include "engine/ui/Widget.hpp"

REGISTER(UIHiddenTreasure);

void UIHiddenTreasure::SetData(const BaseItem& item) {
    uiItem->SetData(std::make_shared<BaseItem>(item));
    textName->SetText(item.Name());
    fade.Kill();  // that of the banner before would hide this one early
    Widget& banner = *Get<Widget>();
    banner.opacity = 1;
    fade = Tween::To(banner, &Widget::opacity, 0, 1).After(2).Then({Object(), &SceneObject::SetActive, false});
}
