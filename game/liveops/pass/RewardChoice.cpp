#include "game/liveops/pass/RewardChoice.hpp"

#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/BattlePassData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/shop/BattlePassUserData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupItemSelectTypeData.hpp"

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
        if (!menu) return true;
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

bool RewardChoice::ClaimPass(BattlePassLevelUserData& progress, SourceOfStep sourceOf) {
    if (!progress.CanClaimAll()) return false;
    const auto& steps = progress.GetLocalData()->items;
    std::vector<std::pair<int, bool>> due;
    BaseItems rewards;
    for (bool isPaid : {false, true})
        for (int step = 0; step < int(steps.size()); step++) {
            if (!(isPaid ? progress.CanClaimPaid(step) : progress.CanClaimFree(step))) continue;
            const BattlePassItemData& row = *steps[size_t(step)];
            const BaseItems& items = isPaid ? row.ItemRewardPaids : row.ItemRewardFrees;
            std::string source = sourceOf(step, isPaid);
            if (AskForMissing(items, source)) return false;
            std::ranges::copy(DataUtility::CheckAndConvertItemSelect(items, source), std::back_inserter(rewards));
            due.emplace_back(step, isPaid);
        }
    for (auto [step, isPaid] : due) isPaid ? progress.ClaimPaid(step) : progress.ClaimFree(step);
    DataUtility::AddData(DataUtility::OptimalBaseItem(rewards), ConfigConstants::EventHero4Path, true, true);
    return true;
}
