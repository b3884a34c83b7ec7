// Lists the day's rewards for watching videos. Each video gives the reward of the next row.
#include "engine/ui/Button.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/AdsTable.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// Looks the counter up again on each call, so the rows, the click check and the count after a
// video all work on the same main menu entry of the save.
static AdsUserData& LadderCounter() { return PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::MainMenu); }

struct COMPONENT(UIRewardVideoItem, Component) {
    CHILD(Label, text);
    CHILD(UIBaseItems, items);
    CHILD(Button, buttonClaim);
    CHILD(SceneObject, goClaimed);
    CHILD(SceneObject, goNeedClaim);
    CHILD(SceneObject, goCanClaim);

    // The number of videos watched splits the rows into three states, of which exactly one applies
    // to a row. With 2 watched, rows 0 and 1 are claimed, row 2 has the claim button, and row 3
    // still waits for the videos before it.
    void SetData(int index, Action<> onClick) {
        const AdsUserData& counter = LadderCounter();
        int watched = counter.numberAds;
        // Assigned rather than added, so that filling the same row again leaves one handler and
        // not one for each refresh.
        buttonClaim->OnClick = std::move(onClick);
        text->SetText(GameLocalize::GetTextTab(fmt::format("stt_{}", index), "ads"));
        items->SetData(counter.LocalData()->GetReward(index));
        for (UIBaseItem& view : items->items) view.SetBlackColor(index != watched);
        goClaimed->SetActive(index < watched);
        buttonClaim->SetActive(index == watched);
        goCanClaim->SetActive(index == watched);
        goNeedClaim->SetActive(index > watched);
    }
};

struct COMPONENT(PopupRewardVideo, IBasePanel) {
    CHILD(SceneObject, rows);
    CHILD(UITimeRemain, timeRemain);
    CHILD(SceneObject, removeAds);
    CHILD(Label, textRemoveAds);

    void OnSetData(Hook) override { Refresh(); }

private:
    void Refresh() {
        removeAds->SetActive(UIUtility::CanIgnoreAds());
        int forever = ConfigConstants::Instance().NumberDayRemoveAds;
        std::string daysLeft = DataUtility::ChangeColor(std::to_string(UIUtility::GetDayIgnoreAds()), "5DC440FF");
        // The constant is also the fallback, so without a remote value the comparison is false and
        // the text names no number of days.
        bool isLimited = GameRemoteConfig::Instance().GetValue("number_day_remote_ads", forever) < forever;
        textRemoveAds->SetText(isLimited ? GameLocalize::RemoveAdsIn(daysLeft) : GameLocalize::RemoveAds());
        FillCells<UIRewardVideoItem>(
            *rows, LadderCounter().LocalData()->itemRewards.size(),
            [&](UIRewardVideoItem& row, size_t i) { row.SetData(int(i), {this, &PopupRewardVideo::HandleOnClick, int(i)}); });
        timeRemain->SetTimeRefreshIn();
    }

    // Rows 1 and 2 have placements of their own; row 0 and the rows from 3 on share MainMenu0.
    static AdsPlacementType GetPlacement(int index) {
        if (index == 1) return AdsPlacementType::MainMenu1;
        return index == 2 ? AdsPlacementType::MainMenu2 : AdsPlacementType::MainMenu0;
    }

    void HandleOnClick(int index) {
        // The claim button depends on the row's position alone, so the limit is checked here, and
        // a press beyond it does nothing.
        if (LadderCounter().CanShowAds())
            UIUtility::ShowAdsReward(GetPlacement(index), {this, &PopupRewardVideo::HandleOnWatched});
    }

    // Counts the video before refreshing, because the rows are rebuilt from that counter and would
    // otherwise show the state before the video.
    void HandleOnWatched() {
        LadderCounter().ShowAds();
        Refresh();
    }
};
