// Lists the rewards of a survival season for each place.
#include "game/config/BaseData.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/modes/seasons/UIRowList.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

struct COMPONENT(UISurvivalSeasonalRewardItem, CellView) {
    CHILD(Image, icon);
    CHILD(Label, textRankTitle);
    CHILD(UIBaseItems, items);

    void SetData(int index, const SurvivalSeasonalRewardData& band) {
        // The sprites are named by place in the list, counted from 1: index 0 uses the sprite
        // called 1. An additional band therefore needs an additional sprite.
        icon->SetSprite(BaseData::Instance().GetSpriteAtlas("Survival", std::to_string(index + 1)));
        textRankTitle->SetText(band.GetRangeText());
        items->SetData(band.rewards);
    }
};

struct COMPONENT(UISurvivalSeasonalRewardRanking, Component) {
    PART(UIRowList, scrollRect);

    void OnEnable(Hook) override { scrollRect->Show(Bands().size(), {this, &UISurvivalSeasonalRewardRanking::Fill}); }

private:
    static const std::vector<SurvivalSeasonalRewardData>& Bands() { return BaseData::Instance().SurvivalData().seasonalRewards; }
    void Fill(CellView& row, int index) {
        // The cast is unchecked, so the list's template must be a UISurvivalSeasonalRewardItem.
        // The index stays in range because Show got its count from the same vector.
        static_cast<UISurvivalSeasonalRewardItem&>(row).SetData(index, Bands()[size_t(index)]);
    }
};
