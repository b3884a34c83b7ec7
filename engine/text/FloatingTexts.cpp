#include "engine/text/FloatingTexts.hpp"

#include <algorithm>

REGISTER(FloatingTexts);

void FloatingTexts::Show(std::string_view text, Vector2 position, const std::string& style) {
    auto found = styles.find(style);
    if (found == styles.end()) return Log::Error("{}: there is no floating text of the style \"{}\"", Name(), style);
    if (spare.empty()) spare.emplace_back();
    bool isQuick = IsQuick(position);
    Text& made = shown.emplace_back(std::move(spare.back()));
    spare.pop_back();
    made.style = &found->second;
    made.layout.Set(text, made.style->text, {}, TextAlign::Center);
    float beside = std::fmod(float(count++) * 0.382f, 1.f) - 0.5f;  // consecutive texts never appear at the same place
    made.size = isQuick ? 0.7f : 1;
    made.duration = made.style->duration * (isQuick ? 0.6f : 1);
    made.room = made.style->room * (isQuick ? 0.5f : 1);
    made.way = {};
    made.fade = {};
    made.position = position + Vector2(beside * made.style->spread * (isQuick ? 2.f : 1.f), 0);
    made.start = Clock::now;
    made.pushed = made.lift = 0;
    Vector2 size = made.layout.Size() * made.size;
    size.y *= 0.8f;  // the height without line spacing
    made.area = {made.position.x - size.x / 2, made.position.y + made.style->rise - size.y / 2, size.x, size.y};
    MakeRoom();
}

bool FloatingTexts::IsQuick(Vector2 position) const {
    constexpr float time = 0.25f, reach = 1.5f;
    return std::ranges::count_if(shown, [&](const Text& other) {
               return Clock::now - other.start < time && (other.position - position).Length() < reach;
           }) >= 2;
}

static bool IsInWay(const Rect& older, const Rect& newer) {
    float gap = 0.35f * newer.height;  // at a smaller distance two numbers would look like one
    return older.x < newer.x + newer.width + gap && newer.x < older.x + older.width + gap && older.y < newer.y + newer.height &&
        newer.y < older.y + older.height;
}

// Moves older texts up, out of the way of newer ones. Only the newest text, and those that have moved, can be in the way.
void FloatingTexts::MakeRoom() {
    std::vector<size_t> moved = {shown.size() - 1};
    for (size_t older = shown.size() - 1; older-- > 0;) {
        Rect& place = shown[older].area;
        if (std::ranges::none_of(moved, [&](size_t newer) { return IsInWay(place, shown[newer].area); })) continue;
        moved.push_back(older);
        for (size_t newer = shown.size() - 1; newer > older; newer--) {
            const Rect& other = shown[newer].area;
            if (!IsInWay(place, other)) continue;
            shown[older].pushed += other.y + other.height - place.y;
            place.y = other.y + other.height;
            newer = shown.size();  // tests all again, since one that was not in the way may be now
        }
    }
}

void FloatingTexts::OnUpdate(Hook) {
    for (size_t i = 0; i < shown.size(); i++) {
        Text& each = shown[i];
        each.lift = Lerp(each.lift, each.pushed, 0.3f);
        if (Clock::now < each.start + each.duration && each.lift < each.room) continue;
        spare.push_back(std::move(shown[i]));
        shown.erase(shown.begin() + long(i--));
    }
}

// A text rises fast at first, and has stopped before it fades.
void FloatingTexts::Draw(const Look& above, const DrawOrder& drawOrder) {
    DrawOrder order = drawOrder;
    for (Text& each : shown) {
        const FloatingStyle& style = *each.style;
        float share = Clamp(float(Clock::now - each.start) / each.duration, 0, 1), rest = 1 - share;
        float size = each.size * Lerp(style.leap, 1, std::min(1.f, share * 6));
        Look look = above * GetLook();
        float opacity = std::min({1.f, rest * 4, 2 * (1 - each.lift / each.room)});
        look.color.a *= opacity;
        look.back = look.back * each.fade.Back({1, 1, 1, opacity});
        Vector2 place = each.position + Vector2(0, each.lift + style.rise * (1 - rest * rest * rest));
        Transform middle = Transform::Of(place, style.turn, {size, size});
        order.back = each.way.Back(middle);
        each.layout.Draw(middle * Transform{1, 0, 0, 1, each.layout.Size() * -0.5f}, look, order);
    }
}
