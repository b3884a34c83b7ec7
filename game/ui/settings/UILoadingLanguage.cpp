#include "engine/tween/Tween.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/ui/settings/UILanguage.hpp"

// The language list of the loading screen. It is not a screen of the MenuManager, so it animates itself.
struct COMPONENT(UILoadingLanguage, Component) {
    PART(UILanguage, list);
    CHILD(SceneObject, content);

    void OnCreate(Hook) override {
        list->OnClose += {this, [](UILoadingLanguage& self) { self.playing = self.Hide(); }};
    }
    void OnEnable(Hook) override { playing = Show(); }

private:
    Routine Show() {
        content->SetLocalScale({0.6f, 0.6f});
        co_await RealSeconds(ScaleTo(1.1f, 0.2f, EaseType::OutCirc));
        ScaleTo(1, 0.1f, EaseType::OutCirc);
    }
    Routine Hide() {
        co_await RealSeconds(ScaleTo(1.1f, 0.05f, EaseType::OutCirc));
        co_await RealSeconds(ScaleTo(0, 0.05f, EaseType::InCirc));
        GameAnalytics::ButtonClick("language", "language_loading_click");
        SetActive(false);
    }
    float ScaleTo(float scale, float seconds, EaseType ease) {  // returns the duration in seconds
        Tween::Scale(*content, {scale, scale}, seconds).Ease(ease).RealTime();
        return seconds;
    }

    Routine playing;
};
