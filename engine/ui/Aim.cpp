#include "engine/ui/Aim.hpp"

#include <algorithm>
#include <array>
#include <unordered_map>

#include "engine/core/Clock.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Focus.hpp"

namespace {
constexpr double moment = 0.45;  // longest pause in a series of presses, and a player's shortest reaction time; in seconds
constexpr double fight = 1;      // seconds; players keep pressing for so long after a fight, or after something that they hurry
constexpr double patience = 3;   // seconds; a series of presses that lasts longer is meant for the current screen
constexpr double never = -1e9;

// One time for fingers and the mouse, and one for keys and pad: whoever fights with keys means what he clicks.
using Times = std::array<double, 2>;
size_t DeviceOf(Key key) { return key != Key::None; }

std::unordered_map<const WidgetPart*, Times> seenFrom;  // when each new widget counts as seen; all others have been seen
std::vector<const WidgetPart*> hidden;  // widgets hidden in this tick; one that reappears in the same tick was only updated
double lastHidden = never, lastAnswer = never;
Times lastSteering = {never, never};
bool isAnswering = false;

struct Series {
    Key key;
    Vector2 place;
    Ref<WidgetPart> part;
    double last, countsFrom;
};
std::vector<Series> allSeries;  // series of presses that the player may still continue

bool HasPassed(double seconds, double since) { return Clock::real - since >= seconds; }
}  // namespace

bool Aim::Steers(const WidgetPart* part) {
    return !part || part->FindAbove([](WidgetPart& each) {
        auto* canvas = dynamic_cast<Canvas*>(&each);
        return canvas && !canvas->takesKeys;
    });
}

// ---- what the player has seen

bool Aim::HasSeen(const WidgetPart& part, Key key) {
    auto found = seenFrom.find(&part);
    return found == seenFrom.end() || found->second[DeviceOf(key)] <= Clock::real;
}

// Widgets that appear on their own only react once the player has had time to see them. Screens that the player has opened
// react at once.
void Aim::Appear(const WidgetPart& part) {
    if (lastHidden == Clock::real && std::ranges::count(hidden, &part)) return;
    seenFrom.erase(&part);
    if (isAnswering || isScrolling || !HasPassed(moment, lastAnswer)) return;
    auto seen = [](double steered) { return Clock::real + (HasPassed(fight, steered) ? moment : fight); };
    seenFrom[&part] = {seen(lastSteering[0]), seen(lastSteering[1])};
}

void Aim::Disappear(const WidgetPart& part) {
    if (std::exchange(lastHidden, Clock::real) != Clock::real) {
        hidden.clear();
        std::erase_if(seenFrom, [](const auto& each) { return std::ranges::max(each.second) <= Clock::real; });
    }
    hidden.push_back(&part);
}

void Aim::Interrupt(bool isHurrying) {
    isAnswering = false;
    if (isHurrying) lastSteering.fill(Clock::real);
    lastAnswer = lastHidden = never;  // a popup that reopens in the same tick, such as for the next offer, is new as well
}

void Aim::Act(const WidgetPart& part) {
    constexpr double doubleTap = 0.35;
    seenFrom[&part].fill(Clock::real + doubleTap);
}

void Aim::Forget() {
    seenFrom.clear();
    hidden.clear();
    allSeries.clear();
    lastHidden = lastAnswer = never;
    lastSteering.fill(never);
}

// ---- presses

bool Aim::IsMeantFor(WidgetPart* part, Key key, Vector2 place) {
    constexpr float thumb = 30;
    double now = Clock::real;
    if (key == Key::Back) {  // quick repeated presses count: each closes another screen
        lastAnswer = now;
        if (Focus::IsTyping() || (part && !HasSeen(*part, key))) return false;
        // What follows is meant for the screen to which the player returns. Series from a fight, or still ignored, go on.
        std::erase_if(allSeries, [&](const Series& each) { return now >= each.countsFrom && !Steers(each.part.Get()); });
        return true;
    }
    std::erase_if(allSeries, [](const Series& each) { return HasPassed(moment, each.last); });
    auto isSame = [&](const Series& each) { return each.key == key && (each.place - place).Length() < thumb; };
    auto series = std::ranges::find_if(allSeries, isSame);
    bool isNew = series == allSeries.end(), isSeen = part && HasSeen(*part, key);
    if (isNew) series = allSeries.insert(series, {key, place, {}, now, 0});
    if (isNew ? !isSeen : series->part.Get() != part) series->countsFrom = now + patience;
    series->part = part;
    series->last = now;
    bool steers = Steers(part);
    if (steers) lastSteering[DeviceOf(key)] = now;
    if (!isSeen || now < series->countsFrom) return false;
    if (!steers) lastAnswer = now;
    std::erase_if(allSeries, std::not_fn(isSame));  // the player has seen the current screen, so other series end
    return true;
}

void Aim::Release(WidgetPart& part, const PointerEvent& event, bool isClick) {
    if (isClick && !Steers(&part)) lastAnswer = Clock::real;
    isAnswering = isClick;
    part.Release(event, isClick);
    isAnswering = false;
}
