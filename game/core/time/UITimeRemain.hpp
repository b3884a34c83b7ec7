// Shows a countdown on the label of this object or below it, such as to the next refresh or the end of an offer. It also
// counts down while the object is inactive.
#pragma once
#include "engine/ui/Label.hpp"
#include "game/core/time/TimeRemainFormatType.hpp"

struct COMPONENT_BASE(UITimeRemain, Component) {
    PART(Label, label);
    FIELD(bool, isGamePlay);                     // while set, the countdown stands still
    FIELD(bool, isFadeWhenChange);               // the label pulses when the end is near; OnDisable clears this flag
    FIELD(int64_t, timeRemainChangeColor, -10);  // the pulse begins at this many remaining seconds; -10: never

    // isRefreshOnApplicationPause: subtracts the time that the game has spent in the background.
    void SetTimeRemain(int64_t timeRemain, TimeRemainFormatType type, bool isRefreshOnApplicationPause);
    // detailsFormat is a sentence around the time: "Ends in {0}".
    void SetTimeRemain(int64_t timeRemain, const std::string& detailsFormat, TimeRemainFormatType type);
    void StopUpdateTimeRemain() {
        CancelInvoke();
        isCounting = isRefreshOnApplicationPause = false;
    }
    void SetText(std::string_view text) { label->SetText(text); }
    void SetActiveText(bool isActive) { label->SetEnabled(isActive); }

    // These functions add words such as "Ends in". `time` is the number of remaining seconds.
    void SetTimeRefreshIn();  // counts down to the end of the game day
    void SetTimeRefreshIn(int64_t time, TimeRemainFormatType type);
    void SetTimeRefreshInWeek();
    void SetTimeEndIn(int64_t time);
    void SetTimeClaimIn(int64_t time);

    static std::string FormatSecondsToTimeRemainFormatType(TimeRemainFormatType type, int64_t duration);

    void OnResume(Hook) override;
    void OnEnable(Hook) override;
    void OnDisable(Hook) override;

private:
    void Tick();
    void GoOn();
    void Pulse();
    int64_t timeRemain = 0, timeRemainCach = 0;  // the remaining seconds, and the time when the countdown ends
    TimeRemainFormatType formatType{};
    std::string detailsFormat;
    bool isCounting = false, isRefreshOnApplicationPause = false;
};
