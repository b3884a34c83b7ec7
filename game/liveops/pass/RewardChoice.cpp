/*
 * Turns the due steps of a pass into items the player receives, resolving "choose one" rewards on
 * the way. Picks live in the save under a key made from the source and the reward's column. A
 * claim by the player first collects the due steps, then asks for a missing pick and stops, or
 * else settles the rewards, marks the steps and grants the items. When a pass ends, TakePass goes
 * the same way without asking, and a default fills each missing pick where a useful option exists.
 */
#include "game/liveops/pass/RewardChoice.hpp"

#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/BattlePassData.hpp"
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/ItemUse.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/shop/BattlePassUserData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupItemSelectTypeData.hpp"

// The column is part of the lookup, so two "choose one" rewards in one row need a pick each.
bool RewardChoice::IsMissing(const BaseItems& rewards, const std::string& source) {
    for (int column = 0; column < int(rewards.size()); column++)
        if (IsItemSelect(rewards[size_t(column)]->type) && !DataUtility::CanClaimItemSelect(source, false, 0, column))
            return true;
    return false;
}

bool RewardChoice::AskForMissing(const BaseItems& rewards, const std::string& source) {
    for (int column = 0; column < int(rewards.size()); column++) {
        const std::shared_ptr<BaseItem>& reward = rewards[size_t(column)];
        if (!IsItemSelect(reward->type) || DataUtility::CanClaimItemSelect(source, true, 0, column)) continue;
        Ref<MenuManager> menu = MenuManager::Instance();
        // Without a menu no question can be asked. Returning true still reports a missing pick, so
        // ClaimPass leaves the step unclaimed.
        if (!menu) return true;
        // Only stores the pick and doesn't resume the claim. The player claims again, and that
        // attempt asks for the next missing pick, if there is one.
        auto keep = [](MenuManager&, const std::string& key, const BaseItem& choice) {
            PlayerSave().EquipmentSelectRoamingData().SetItem(key, choice);
        };
        PopupItemSelectTypeData question{reward, nullptr, {menu.Get(), keep, DataUtility::GetKeyItemSelect(source, 0, column)}};
        bool isHero = reward->type == ItemType::ExpHeroSelect;
        menu->ShowPanel(isHero ? PanelType::PopupExpHeroSelect : PanelType::PopupItemSelectType, question);
        return true;
    }
    return false;
}

// Builds the options the player could have picked from: for ExpHeroSelect, one per unlocked hero,
// with the reward's quantity. Returns null when none of them would bring anything.
static std::shared_ptr<BaseItem> DefaultChoice(const BaseItem& reward) {
    BaseItems options;
    if (reward.type == ItemType::ExpHeroSelect)
        for (UnitType hero : PlayerSave().UnitRoamingData().GetUnitUnlock())
            options.push_back(std::make_shared<BaseItem>(int(hero), reward.quantity, ItemType::ExpHero));
    else options = DataUtility::GetDataSelect(reward, IsWeaponSelect(reward.type) ? EquipmentType::Weapon : EquipmentType::Helm);
    auto useful = std::ranges::find_if(options, [](const auto& option) { return ItemUse::Brings(*option); });
    return useful == options.end() ? nullptr : *useful;
}

// The result can be shorter than the input, as a reward with neither a pick nor a useful default
// is dropped. Keys use the column in the input: for gems, choice, choice, the picks are looked up
// under columns 1 and 2.
BaseItems RewardChoice::Settle(const BaseItems& rewards, const std::string& source) {
    BaseItems settled;
    for (int column = 0; column < int(rewards.size()); column++) {
        const std::shared_ptr<BaseItem>& reward = rewards[size_t(column)];
        const BaseItem* choice =
            PlayerSave().EquipmentSelectRoamingData().GetItem(DataUtility::GetKeyItemSelect(source, 0, column));
        if (!IsItemSelect(reward->type)) settled.push_back(reward);
        else if (auto item = choice ? std::make_shared<BaseItem>(*choice) : DefaultChoice(*reward)) settled.push_back(item);
    }
    return settled;
}

// One claimable step on one track. `rewards` refers to the row in the pass data and isn't a copy,
// so a DueStep is meant for use within one claim.
struct DueStep {
    int step;
    bool isPaid;
    const BaseItems& rewards;
    std::string source;
};
// The key under which the player's choices for a step are stored. The hero's pass has one key for all steps.
static std::string SourceOf(BattlePassType pass, int step, bool isPaid) {
    return pass == BattlePassType::Quests ? QuestPass::ChoiceSource(step, isPaid) : ConfigConstants::EventHero4Path;
}
static std::vector<DueStep> DueSteps(BattlePassLevelUserData& progress) {
    std::vector<DueStep> due;
    // Leaves early with an empty list when nothing can be claimed, before the pass data is read.
    if (!progress.CanClaimAll()) return due;
    const auto& steps = progress.GetLocalData()->items;
    // Goes through the whole free track before the paid one, so a step due on both tracks gives
    // two entries.
    for (bool isPaid : {false, true})
        for (int step = 0; step < int(steps.size()); step++) {
            const BattlePassItemData& row = *steps[size_t(step)];
            if (isPaid ? progress.CanClaimPaid(step) : progress.CanClaimFree(step))
                due.push_back({step, isPaid, isPaid ? row.ItemRewardPaids : row.ItemRewardFrees,
                               SourceOf(progress.battlePassType, step, isPaid)});
        }
    return due;
}

// Marks each step as claimed while collecting its rewards, but grants nothing. The caller must
// hand out the result, or the rewards are lost.
static BaseItems Take(BattlePassLevelUserData& progress, const std::vector<DueStep>& steps) {
    BaseItems rewards;
    for (const DueStep& due : steps) {
        std::ranges::copy(RewardChoice::Settle(due.rewards, due.source), std::back_inserter(rewards));
        due.isPaid ? progress.ClaimPaid(due.step) : progress.ClaimFree(due.step);
    }
    return rewards;
}

// Picks are not asked for here; Settle chooses in the player's place.
BaseItems RewardChoice::TakePass(BattlePassLevelUserData& progress) { return Take(progress, DueSteps(progress)); }

bool RewardChoice::ClaimPass(BattlePassLevelUserData& progress) {
    // The list is built once and used for both the question and the claim, so exactly the steps
    // that were checked are taken.
    std::vector<DueStep> steps = DueSteps(progress);
    // any_of stops at the first true, so at most one popup opens per claim. It must run before
    // Take, which marks the steps.
    bool isMissing = std::ranges::any_of(steps, [](const DueStep& due) { return AskForMissing(due.rewards, due.source); });
    if (steps.empty() || isMissing) return false;
    DataUtility::AddData(DataUtility::OptimalBaseItem(Take(progress, steps)), ConfigConstants::EventHero4Path, true, true);
    return true;
}
