// Shows the rank for which a season's reward was paid. The reward itself has already been granted.
#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/server/services/SurvivalRewardClaim.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// Looks up the arena rank that belongs to a claim's score and index and shows its name, images and
// rewards. The claim is the panel's payload, and the button merely closes the popup.
struct COMPONENT(PopupSeasonalReward, PanelWith<SurvivalRewardClaim>) {
    CHILD(Label, textDecription);
    CHILD(Image, border);
    CHILD(Image, rank);
    CHILD(UIBaseItems, items);
    CHILD(Button, buttonOk);

    void OnCreate(Hook) override {
        buttonOk->OnClick += {this, [](PopupSeasonalReward& self) { self.Close(); }};
    }

    void OnSetData(Hook) override {
        const ArenaSeasonalRewardData& tier = BaseData::Instance().ArenalData().GetArenaRank(data.score, data.index);
        // The tier belongs to the shared configuration, so OptimalBaseItem gets a clone and cannot
        // alter the rewards stored there.
        items->SetData(DataUtility::OptimalBaseItem(DataUtility::Clone(tier.rewards)));
        textDecription->SetText(GameLocalize::GetTextFormat("arena/seasonal_reward_decription", {tier.GetRankName()}));
        border->SetSprite(tier.GetBorderRank());
        rank->SetSprite(tier.GetIconRank());
    }
};
