// Offers to revive the heroes when the last one has fallen, once in a battle. After a few seconds without an answer, the battle
// ends.
#include "engine/app/WindowInput.hpp"
#include "engine/ui/Bar.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/UIUtility.hpp"

struct COMPONENT(PopupRevive, PanelWith<BattleResultType>) {  // data: the result of the battle if nobody is revived
    CHILD(ProgressBar, progression);
    CHILD(Label, textTime);
    CHILD(Button, buttonRevive);
    CHILD(Button, buttonWatchAds);

    void OnCreate(Hook) override {
        buttonRevive->OnClick += {this, &PopupRevive::HandleOnRevive};
        buttonWatchAds->OnClick += {this, &PopupRevive::HandleOnWatchAds};
    }
    void OnSetData(Hook) override {
        CanRevive = false;
        buttonRevive->SetText(std::to_string(std::abs(Price().quantity)));
        GameSetup::SetIsPause(true, *this);
        CoolDown();
    }
    void OnUpdate(Hook) override {
        // Restarts the countdown when the player returns from the offer of gems.
        if (isAsked && MenuManager::Instance()->GetPanelTop() == this) CoolDown();
        if (isWaiting || !WindowInput::hasPlayer) return;
        timeRevive -= float(Clock::tickLength);
        UpdateTime();
    }
    void HandleOnClose() override {  // not in OnDisable: the battle stays paused while the shop hides this popup
        GameSetup::SetIsPause(false, *this);
        if (BattleManager::Instance() && !CanRevive) BattleManager::Instance()->CompleteEnd(data);
    }

private:
    static constexpr float time = 10;
    static const BaseItem& Price() { return *BaseData::Instance().CampaignData().itemSpentRevive; }

    void CoolDown() {
        timeRevive = time;
        isWaiting = isAsked = false;
        UpdateTime();
    }
    void UpdateTime() {
        progression->SetValue(timeRevive / time, false);
        int seconds = int(timeRevive) + 1;
        if (std::exchange(shownSeconds, seconds) != seconds)
            textTime->SetText(Phrases::Labelled(
                GameLocalize::GetTextTab("time_left", "campaign"),
                DataUtility::ChangeColor(GameLocalize::GetTextFormat("campaign/seconds_left", {seconds}), "D2D3DE")));
        if (timeRevive > 0) return;
        isWaiting = true;
        Close();
    }

    void HandleOnRevive() {
        if (!DataUtility::CanSpentData(Price())) {
            isWaiting = isAsked = true;  // the countdown also stops while the player buys gems
            return MenuManager::Instance()->ShowNotEnough(Price().type, true);
        }
        DataUtility::AddSpentData(Price(), AnalyticsConstants::revive_hero, true);
        PlayerSave().CurrencyRoammingData().SaveData(false, true);  // saves the payment now; the rest is saved after the battle
        Revive();
    }
    void HandleOnWatchAds() {
        isWaiting = true;
        UIUtility::ShowAdsReward(AdsPlacementType::CampaignRevive, {this, &PopupRevive::Revive},
                                 {this, [](PopupRevive& self) { self.isWaiting = false; }});
    }
    void Revive() {
        CanRevive = isWaiting = true;
        Close(false, {BattleManager::Instance().Get(), &BattleManager::DoRevive});
    }

    float timeRevive = time;
    int shownSeconds = 0;
    bool CanRevive = false, isWaiting = false;
    bool isAsked = false;  // the player had too few gems, and was offered more
};
