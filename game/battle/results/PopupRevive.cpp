// A fallen hero may rise once. The battle waits for the answer, but not for ever; without one it ends as it stands.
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
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/UIUtility.hpp"

struct COMPONENT(PopupRevive, PanelWith<BattleResultType>) {  // how the battle ends without it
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
        GameSetup::Instance()->SetIsPause(true, *this);
        CoolDown();
    }
    void OnUpdate(Hook) override {
        if (isAsked && MenuManager::Instance()->GetPanelTop() == this) CoolDown();  // the back key answers no question
        if (isWaiting || !WindowInput::hasPlayer) return;
        timeRevive -= float(Clock::tickLength);
        UpdateTime();
    }
    void HandleOnClose() override {  // the shop may hide it before, and the battle still waits
        GameSetup::Instance()->SetIsPause(false, *this);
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
            textTime->SetText(
                fmt::format("{}: <color=#D2D3DE>({})</color>", GameLocalize::GetTextTab("time_left", "campaign"), seconds));
        if (timeRevive > 0) return;
        isWaiting = true;
        Close();
    }

    void HandleOnRevive() {
        if (!DataUtility::CanSpentData(Price())) {
            isWaiting = isAsked = true;  // while he buys gems, too
            return MenuManager::Instance()->ShowNotEnough(Price().type, true);
        }
        DataUtility::AddSpentData(Price(), AnalyticsConstants::revive_hero, true);
        PlayerSave().CurrencyRoammingData().SaveData(false, true);  // a battle holds other saves back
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
    bool isAsked = false;  // whether he wants to buy gems; the time begins anew after that
};
