/*
 * Shows short notices from a pool of reusable lines, with separate parents for messages, rewards
 * and stats. Messages appear at once through SetData, whereas rewards wait in a queue that
 * OnUpdate empties one at a time. Stat changes are collected during a tick and shown by ShowStats,
 * also from OnUpdate. Take supplies the line in all three cases, and the many named messages only
 * choose a text for SetData.
 */
#include "game/ui/notifications/NotificationManager.hpp"

#include "engine/core/Templates.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/modes/DailyDungeonType.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/core/time/TimeManager.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"
#include "game/liveops/banners/UIAchivementNoti.hpp"
#include "game/liveops/banners/UIHiddenTreasure.hpp"

REGISTER(NotificationManager);
using Names = GameLocalize;

NotificationItem& NotificationManager::Take(SceneObject& place, const NotificationItem& from) {
    // A line that is switched off has finished and can be used again; a new one is spawned only if
    // all are busy. Each child of `place` must carry a NotificationItem, since the result is used
    // without a check.
    for (SceneObject* line : place.Children())
        if (!line->IsActiveSelf()) return *line->Get<NotificationItem>();
    return Templates::Spawn(from, place);
}

// A message that is still shown is not added again, for instance when the player taps a locked button five times.
void NotificationManager::SetData(const std::string& message) {
    // Compares the finished text among active lines only. A match is filled again, which moves it
    // to the end and restarts its time on screen.
    for (NotificationItem& line : texts->GetAllInChildren<NotificationItem>(SceneObject::ActiveOnly))
        if (line.textContent->text == message) return line.SetData(message);
    Take(*texts, *item).SetData(message);
}

// ---- rewards

void NotificationManager::SetDataReward(const BaseItems& items) {
    // Empty entries in the list are skipped.
    for (const auto& each : items)
        if (each) SetDataReward(*each);
}

void NotificationManager::OnUpdate(Hook) {
    // Comes before the early return below, so stat changes never wait for the reward queue.
    ShowStats();
    // timeReward starts at 0, so the first reward appears without waiting. With a delay of 1
    // second, a reward shown at 10.0 holds the next one back until the clock has passed 11.0.
    if (itemRewards.empty() || Clock::now <= timeReward) return;
    timeReward = Clock::now + timeDelay;
    // A copy, because pop_front destroys the entry in the queue while name, quantity and icon are
    // still needed.
    BaseItem reward = itemRewards.front();
    itemRewards.pop_front();
    std::string quantity = std::to_string(reward.quantity);
    // Tickets read as a name with a multiplier, other rewards as an amount of something, each with
    // its own colour for the name.
    std::string text = reward.type == ItemType::Ticket
        ? Phrases::NameTimes(DataUtility::ChangeColor(reward.Name(), "F7AA3D"), GameLocalize::ToUpper(Phrases::Times(quantity)))
        : GameLocalize::GetAmount(quantity, DataUtility::ChangeColor(reward.Name(), "4E76D6"));
    Take(*rewards, *itemReward).SetData(text, reward.Icon());
}

// ---- common messages

void NotificationManager::ShowAchivement(const IQuest& quest) {
    // There is a single object for this notice, so a second quest replaces the first if that is
    // still showing. The hidden treasure below works the same way.
    achivementNoti->SetActive(true);
    achivementNoti->Get<UIAchivementNoti>()->SetData(quest);
}
void NotificationManager::ShowHideChest(const BaseItem& found) {
    hiddenTreasure->SetActive(true);
    hiddenTreasure->Get<UIHiddenTreasure>()->SetData(found);
}

void NotificationManager::PurchasedBundle() { SetData(Names::PurchasedBundle()); }
void NotificationManager::ReachedMaxLevel() { SetData(Names::GetTextTab("reached_max_level", "event")); }
void NotificationManager::OpenIn(int64_t seconds) {
    // The time is part of the text, so once the formatted time differs, another tap adds a second
    // line instead of renewing the first.
    SetData(Names::GetTextTabFormat("open_in_format", "common", {TimeManager::FormtSecondsToAutoFull(seconds)}));
}
void NotificationManager::NumberOnly() { SetData(Names::GetTextTab("number_only", "gacha")); }
void NotificationManager::CompleteStage(int chapter, ChapterMode chapterMode, int stage) {
    SetData(Names::CompleteStage(chapter, chapterMode, stage));
}
void NotificationManager::ReceivedReward() { SetData(Names::GetTextTab("received_reward", "battle_pass")); }
void NotificationManager::UnlockPremium() { SetData(Names::GetTextTab("unlock_premium", "battle_pass")); }
void NotificationManager::NotEligible() { SetData(Names::GetTextTab("not_eligible", "battle_pass")); }
void NotificationManager::OwnedHero(UnitType unitType) {
    SetData(Names::GetTextTabFormat("owned_hero", "hero", {NameOf(unitType)}));
}
void NotificationManager::OwnedSkin(int skinId) {
    const SkinData* skin = BaseData::Instance().SkinData().GetSkin(skinId);
    // An unknown skin leaves the name in the sentence blank instead of failing.
    SetData(Names::GetTextTabFormat("owned_skin", "skin", {skin ? skin->GetTitle() : ""}));
}
void NotificationManager::BoughtPackage() { SetData(Names::GetTextTab("bought_package", "shop")); }
void NotificationManager::CantSellItem() { SetData(Names::GetTextTab("cant_sell_item", "gear")); }
void NotificationManager::CantSmeltItem() { SetData(Names::GetTextTab("cant_smelt_item", "gear")); }
void NotificationManager::CommingSoon() { SetData(Names::CommingSoon()); }
void NotificationManager::UnlockAt(int mapId, ChapterMode chapterMode, int stage) {
    SetData(Names::UnlockAt(mapId, chapterMode, stage));
}
std::string NotificationManager::GetNotiHeroLock(UnitType unitType) {
    // A hero tied to a feature gets that feature's unlock text; any other gets the general
    // sentence that ShowLock also uses.
    const UnlockFeatureData* joins = BaseData::Instance().FeatureData().GetFeatureOfHero(unitType);
    return joins ? joins->UnlockAt() : Names::ShowRequireUnlockHero();
}
void NotificationManager::ShowLock() { SetData(Names::ShowRequireUnlockHero()); }
void NotificationManager::UnlockNextDay() { SetData(Names::UnlockNextDay()); }
void NotificationManager::RequireConnect() { SetData(Names::GetText("common/connect_internet")); }
void NotificationManager::CantShowAds() { SetData(Names::GetText("common/cant_show_ads")); }

void NotificationManager::ShowNotEnough(ItemType type, int id) {
    // `id` matters only for tickets, where it selects the kind; currencies are named by their type
    // alone.
    std::string name = type == ItemType::Ticket ? Names::GetTickeType(TicketType(id)) : Names::GetCurrency(type);
    SetData(Names::GetTextFormat("common/not_enough_content", {name}));
}
void NotificationManager::ShowNotEnoughSurvivalStamina() {
    SetData(Names::GetTextFormat("common/not_enough_content", {Names::GetTextTab("survival_stamina", "survival")}));
}
void NotificationManager::ShowNotEnoughDailyDungeonKey(DailyDungeonType dungeonType) {
    switch (dungeonType) {
        case DailyDungeonType::Gold: return SetData(Names::GetTextTab("gold_dungeon_key", "common"));
        case DailyDungeonType::EnhancementStone: return SetData(Names::GetTextTab("enhancement_stone_dungeon_key", "common"));
        case DailyDungeonType::Equipment: return SetData(Names::GetTextTab("equipment_dungeon_key", "common"));
        // Also catches any type not listed above, which then gets the text about the reforging
        // stone key.
        default: return SetData(Names::GetTextTab("reforging_stone_dungeon_key", "common"));
    }
}
