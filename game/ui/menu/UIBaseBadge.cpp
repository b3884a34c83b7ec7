/*
 * Decides whether a red dot is lit by checking its badge types against one table of rules shared
 * by all badges. AddRules and AddQuestion fill the table, CanShowBadge walks through it, and Show
 * passes the result on to goBadge. Some rules answer at once and others through a callback, so a
 * BadgePoll gathers the answers.
 */
#include "game/ui/menu/UIBaseBadge.hpp"

#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"

REGISTER(UIBaseBadge);

namespace {
struct BadgeRule {
    bool (*passes)(int index) = nullptr;
    int index = 0;
    void (*ask)(Action<bool> answer) = nullptr;
};
std::map<BadgeType, BadgeRule>& BadgeRules() {
    static std::map<BadgeType, BadgeRule> rules;
    return rules;
}

// The answers that one call of CanShowBadge still waits for. Each call has a poll of its own, since the server may answer it
// after a later call has begun.
struct BadgePoll {
    size_t missing;
    Action<bool> callback;

    void Answer(bool passes) {
        missing--;
        // The callback is moved out before it is called, which also tells the loop in CanShowBadge
        // to stop. With three badges, false, false, false reports false at the third answer, while
        // false, true reports true at the second.
        if (passes || missing == 0) std::exchange(callback, {})(passes);
    }
};
}  // namespace

void UIBaseBadge::AddRules(BadgeType first, BadgeType last, bool (*passes)(int index)) {
    // Both ends are included, so the types from first to last must have consecutive values.
    // Registering a type again replaces its earlier rule.
    for (int index = 0; index <= int(last) - int(first); index++) BadgeRules()[BadgeType(int(first) + index)] = {passes, index};
}
void UIBaseBadge::AddQuestion(BadgeType type, void (*ask)(Action<bool> answer)) { BadgeRules()[type] = {nullptr, 0, ask}; }

void UIBaseBadge::CanShowBadge(const std::vector<BadgeType>& badges, Action<bool> callback) {
    if (badges.empty()) return callback(false);
    // Shared with the pending questions, because an answer may come after this function has
    // returned.
    auto poll = std::make_shared<BadgePoll>(BadgePoll{badges.size(), std::move(callback)});
    for (size_t i = 0; i < badges.size() && poll->callback; i++) {
        auto found = BadgeRules().find(badges[i]);
        BadgeRule rule = found == BadgeRules().end() ? BadgeRule() : found->second;
        if (rule.ask)
            rule.ask({SceneObject::Root(),
                      [](SceneObject&, std::shared_ptr<BadgePoll>& open, bool passes) { open->Answer(passes); }, poll});
        else poll->Answer(rule.passes && rule.passes(rule.index));
    }
}

void UIBaseBadge::OnEnable(Hook) { goBadge->SetActive(false); }

void UIBaseBadge::SetData(std::vector<BadgeType> badges) {
    badgeTypes = std::move(badges);
    Refresh();
}
bool UIBaseBadge::IsShown() {
    BringUpToDate();
    return goBadge->IsActive();
}
void UIBaseBadge::Show() {
    CanShowBadge(badgeTypes, {*goBadge, [](SceneObject& dot, bool isShown) { dot.SetActive(isShown); }});
}
