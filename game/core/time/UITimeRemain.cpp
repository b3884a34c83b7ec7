/*
 * Runs a countdown as a Tick repeated every second, which lowers timeRemain and writes it to the
 * label. Every SetTime function ends in the first SetTimeRemain, which also stores the end time in
 * timeRemainCach. Ticks stop while the object is disabled, so OnEnable and OnResume call GoOn,
 * which works out the remaining seconds from that end time and starts again.
 */
#include "game/core/time/UITimeRemain.hpp"

#include "engine/tween/Tween.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"

REGISTER(UITimeRemain);

void UITimeRemain::SetTimeRemain(int64_t time, TimeRemainFormatType type, bool isRefresh) {
    // One second extra, because the Tick call below subtracts one before it writes: a countdown of
    // 10 starts by showing 10.
    timeRemain = time + 1;
    timeRemainCach = GameSetup::Time().NowInSeconds() + time;
    formatType = type;
    isRefreshOnApplicationPause = isRefresh;
    isCounting = true;
    // Without this, a second call would leave the earlier repetition running, and the countdown
    // would lose two seconds at a time.
    CancelInvoke();
    InvokeRepeating(&UITimeRemain::Tick, 1, 1);
    Tick();
}
void UITimeRemain::SetTimeRemain(int64_t time, const std::string& details, TimeRemainFormatType type) {
    // Stored separately from the time, so that GoOn, which calls the other overload, keeps the
    // sentence.
    detailsFormat = details;
    SetTimeRemain(time, type, true);
}

void UITimeRemain::SetTimeRefreshIn() {
    SetTimeRefreshIn(GameSetup::Time().TimeRemainOfDaySeconds(), TimeRemainFormatType::Auto);
}
void UITimeRemain::SetTimeRefreshIn(int64_t time, TimeRemainFormatType type) {
    SetTimeRemain(time, GameLocalize::GetText("ads/refresh_in"), type);
}
void UITimeRemain::SetTimeRefreshInWeek() {
    SetTimeRefreshIn(GameSetup::Time().TimeRemainEndOfWeekSeconds(), TimeRemainFormatType::Auto);
}
void UITimeRemain::SetTimeEndIn(int64_t time) {
    SetTimeRemain(time, GameLocalize::GetTextTab("end_in", "gacha"), TimeRemainFormatType::AutoFull);
}
void UITimeRemain::SetTimeClaimIn(int64_t time) {
    SetTimeRemain(time, GameLocalize::GetTextTab("claim_in_format", "event"), TimeRemainFormatType::AutoFull);
}

std::string UITimeRemain::FormatSecondsToTimeRemainFormatType(TimeRemainFormatType type, int64_t duration) {
    switch (type) {
        case TimeRemainFormatType::MMSS: return TimeManager::FormatSecondsToMMSS(duration);
        case TimeRemainFormatType::HHMM: return TimeManager::FormatSecondsToHHMM(duration);
        case TimeRemainFormatType::HHMMSS: return TimeManager::FormatSecondsToHHMMSS(duration);
        case TimeRemainFormatType::DDHHMMSS: return TimeManager::FormatSecondsToDDHHMMSS(duration);
        case TimeRemainFormatType::DDHHMMSSFull: return TimeManager::FormatSecondsToDDHHMMSSFull(duration);
        case TimeRemainFormatType::Auto: return TimeManager::FormtSecondsToAuto(duration);
        case TimeRemainFormatType::AutoFull: return TimeManager::FormtSecondsToAutoFull(duration);
        case TimeRemainFormatType::HHMMSSFull: return TimeManager::FormatSecondsToHHMMSSFull(duration);
        // Covers SS, which writes plain seconds: 75 becomes "75s".
        default: return std::to_string(duration) + "s";
    }
}

void UITimeRemain::Tick() {
    if (isGamePlay) return;
    timeRemain--;
    std::string time = FormatSecondsToTimeRemainFormatType(formatType, std::max<int64_t>(timeRemain, 0));
    SetText(detailsFormat.empty() ? time : GameLocalize::StringFormat(detailsFormat, {time}));
    if (isFadeWhenChange && timeRemain <= timeRemainChangeColor) Pulse();
    // Zero is still shown for one more tick. A countdown of 2 writes 2, 1, 0 and 0, then stops at
    // -1; one that starts below zero writes 0 and stops at once.
    if (timeRemain >= 0) return;
    isCounting = false;
    CancelInvoke();
}

void UITimeRemain::Pulse() {
    // The fade, the wait and the way back take 0.4 + 0.3 + 0.3 = 1 second, the interval of Tick,
    // so a pulse is over when the next one is due.
    auto back = [](Widget& widget) { Tween::To(widget, &Widget::opacity, 1, 0.3f); };
    Tween::To(*label->widget, &Widget::opacity, 0.7f, 0.4f).After(0.3f).Then({*label->widget, back});
}

// Starts the countdown again, with the time that is left by now.
void UITimeRemain::GoOn() {
    SetTimeRemain(timeRemainCach - GameSetup::Time().NowInSeconds(), formatType, isRefreshOnApplicationPause);
}

void UITimeRemain::OnEnable(Hook) {
    if (isCounting) GoOn();
}
void UITimeRemain::OnDisable(Hook) {
    // isCounting stays set, which tells OnEnable to go on. The pulse settings are reset, so they
    // must be set again after the object is enabled.
    CancelInvoke();
    timeRemainChangeColor = -10;
    isFadeWhenChange = false;
}

void UITimeRemain::OnResume(Hook) {
    // An inactive object is left to OnEnable, since GoOn would start its ticks while it is hidden.
    if (isRefreshOnApplicationPause && IsActive()) GoOn();
}
