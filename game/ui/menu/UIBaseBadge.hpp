// A red dot. It is shown while any of its rules passes, and checks them again when a record was saved (EventID::RefreshBadge).
//     badge use=UI/Common/Badge + UIBaseBadge badgeTypes=[DailyQuest WeeklyQuest]
// A feature registers its rules in its own source file; a type without a rule never shows a dot.
//     BADGE_RULE(Community, !PlayerSave().SettingRoammingData().isClaimedRewardDiscord);
//     BADGE_RULES(AchivementBattle, AchivementResource, CanClaim(index));      // index counts from the first type
//     BADGE_QUESTION(ArenaRankingReward, [](Action<bool> answer) { ... });     // must call `answer` once, now or later
#pragma once
#include "engine/core/AtStart.hpp"
#include "game/ui/menu/BadgeType.hpp"
#include "game/ui/widgets/UIRefreshed.hpp"

struct COMPONENT_BASE(UIBaseBadge, UIRefreshed) {
    FIELD(std::vector<BadgeType>, badgeTypes);
    CHILD(SceneObject, goBadge);

    void SetData(std::vector<BadgeType> badges);
    bool IsShown();

    // Calls back once: with true at the first rule that passes, with false when all have failed.
    static void CanShowBadge(const std::vector<BadgeType>& badges, Action<bool> callback);

    static void AddRules(BadgeType first, BadgeType last, bool (*passes)(int index));
    static void AddQuestion(BadgeType type, void (*ask)(Action<bool> answer));

    void OnCreate(Hook) override { RefreshOn(EventID::RefreshBadge); }
    void OnEnable(Hook) override;

protected:
    void Show() override;
};

#define BADGE_RULES(first, last, ...)                                 \
    AT_START(UIBaseBadge::AddRules(BadgeType::first, BadgeType::last, \
                                   []([[maybe_unused]] int index) -> bool { return __VA_ARGS__; }))
#define BADGE_RULE(type, ...) BADGE_RULES(type, type, __VA_ARGS__)
#define BADGE_QUESTION(type, ...) AT_START(UIBaseBadge::AddQuestion(BadgeType::type, __VA_ARGS__))
