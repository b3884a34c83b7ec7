#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/triggers/FlagMap.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// The hidden chest of a stage. Its item is granted with the victory, once.
struct COMPONENT(HideChest, FlagMap) {
    void OnStart(Hook) override {
        if (BattleStartData::Instance().GetCurrentStageUserData().rewardHideChest) SetActive(false);
    }
    bool CanTrigger(Collider& other) const override {
        // A last blow may land after the victory has paid its rewards.
        return IsStruckByPlayer(other, true) && !BattleManager::Instance()->isEnded;
    }
    void TriggerEnter() override {
        FlagMap::TriggerEnter();
        std::shared_ptr<BaseItem> item = BattleStartData::Instance().GetCurrentStageData().GetItemHideCheat();
        if (!item) return;
        GameData::Instance().hideCheat = item;
        if (NotificationManager::Instance()) NotificationManager::Instance()->ShowHideChest(*item);
    }
};
