/*
 * Fills the banner from a quest, then either shows it or holds it back while isWaiting is set.
 * SetWaiting(false) releases a held banner, and isAnnounced keeps it from starting a banner again
 * that was already shown.
 */
#include "game/liveops/banners/UIAchivementNoti.hpp"

#include "engine/ui/Widget.hpp"
#include "game/liveops/quests/IQuest.hpp"

REGISTER(UIAchivementNoti);

void UIAchivementNoti::SetData(const IQuest& quest) {
    icon->SetSprite(quest.localData->GetSpriteIcon());
    textTitle->SetText(quest.localData->GetTitle(quest.GetMaxCount()));
    textDecription->SetText(quest.localData->GetDecription(quest.GetMaxCount()));
    isAnnounced = false;
    Show();
}

void UIAchivementNoti::SetWaiting(bool value) {
    isWaiting = value;
    if (IsActive() && !isAnnounced) Show();
}

void UIAchivementNoti::Show() {
    fade.Kill();  // otherwise, the fade of the previous banner would hide this one too early
    Widget& banner = *Get<Widget>();
    // A held banner is transparent but stays active, because SetWaiting recognises it by IsActive.
    banner.opacity = isWaiting ? 0.f : 1.f;
    isAnnounced = !isWaiting;
    if (isWaiting) return;
    fade = Tween::To(banner, &Widget::opacity, 0, 1).After(2).RealTime().Then({Object(), &SceneObject::SetActive, false});
}
