// Lists the arena's ranks with their points and season rewards.
#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/modes/seasons/UIRowList.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// Lists each arena rank with its point range and rewards and marks the one the player holds.
// UIArenaSeasonalRewards takes the tiers straight from the configuration, and each row asks
// ArenaService for the player's record to decide on its mark.
struct COMPONENT(UIArenaSeasonalRewardItem, CellView) {
    CHILD(Image, icon);
    CHILD(Label, textRankTitle);
    CHILD(Label, textRankName);
    CHILD(Label, textElo);
    CHILD(UIBaseItems, items);
    CHILD(SceneObject, goMe);

    void SetData(int index, const ArenaSeasonalRewardData& tier) {
        // Kept for MarkOwnTier, which compares it with the player's rank when the answer comes.
        rankType = tier.rankType;
        icon->SetSprite(tier.GetIconRank());
        // The first three rows, index 0 to 2, go without the title; it appears from index 3 on.
        textRankTitle->SetActive(index > 2);
        textRankTitle->SetText(tier.rankSub);
        std::string name = tier.GetRankName();
        // These two ranks are also labelled with the places they cover: the first place, and
        // places 2 to 11.
        if (rankType == ArenaRankType::Champion) name += " (" + GameLocalize::GetTop("1") + ")";
        if (rankType == ArenaRankType::Grand_Master) name += " (" + GameLocalize::GetTop("2 - 11") + ")";
        textRankName->SetText(name);
        textElo->SetText(tier.GetRangeText());
        items->SetData(tier.rewards);
        // Cleared before the request, as the row may still carry the mark of the tier it showed
        // earlier and the answer may take a while.
        goMe->SetActive(false);
        ArenaService::Instance().GetData({this, &UIArenaSeasonalRewardItem::MarkOwnTier}, true);
    }

private:
    void MarkOwnTier(GameClientCode code, const RankedPlayer& own) {
        // A failed request or a missing record leaves the row unmarked.
        goMe->SetActive(IsSuccess(code) && own && own->GetArenaLocalData().rankType == rankType);
    }
    ArenaRankType rankType{};
};

struct COMPONENT(UIArenaSeasonalRewards, Component) {
    PART(UIRowList, scrollRect);

    void OnEnable(Hook) override { scrollRect->Show(Datas().size(), {this, &UIArenaSeasonalRewards::Fill}); }

private:
    static const std::vector<ArenaSeasonalRewardData>& Datas() { return BaseData::Instance().ArenalData().seasonalRewards; }
    void Fill(CellView& row, int index) { static_cast<UIArenaSeasonalRewardItem&>(row).SetData(index, Datas()[size_t(index)]); }
};
