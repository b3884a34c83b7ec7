#include "game/liveops/banners/UIAchivementNoti.hpp"

#include "engine/ui/Widget.hpp"
#include "game/liveops/quests/IQuest.hpp"

REGISTER(UIAchivementNoti);

void UIAchivementNoti::SetData(const IQuest& quest) {
    icon->SetSprite(quest.localData->GetSpriteIcon());
    textTitle->SetText(quest.localData->GetTitle(quest.GetMaxCount()));
    textDecription->SetText(quest.localData->GetDecription(quest.GetMaxCount()));
    fade.Kill();  // that of the banner before would hide this one early
    Widget& banner = *Get<Widget>();
    banner.opacity = 1;
    fade = Tween::To(banner, &Widget::opacity, 0, 1).After(2).RealTime().Then({Object(), &SceneObject::SetActive, false});
}
