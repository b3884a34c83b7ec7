// One notice: it grows in, stays for a while, fades, and can then be reused.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/sound/SoundType.hpp"

struct COMPONENT_BASE(NotificationItem, Component) {
    CHILD(Label, textContent);
    FIELD(Ref<Image>, icon);
    FIELD(float, timeScale, 0.2f);  // seconds in which the notice grows to its size
    FIELD(float, timeMove, 1.8f);   // seconds for which the notice can be read
    FIELD(float, timeFadeOut, 0.25f);
    FIELD(SoundType, soundType, SoundType::None);

    void SetData(const std::string& text, const Sprite* picture = nullptr);

private:
    Routine ComeAndGo();
    Routine playing;
};
