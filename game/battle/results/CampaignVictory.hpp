// Settles a won stage of the campaign: charges its stamina, grants its rewards, and records stars and progress. It shows nothing;
// PopupVictory reads what came of it.
#pragma once
#include "game/items/BaseItem.hpp"

struct BaseSetEquipment;
class StageData;
struct StageUserData;

class CampaignVictory {
public:
    static CampaignVictory Settle();  // the stage of BattleStartData; once for each victory

    BaseItems itemConvertReward;            // what the player got
    std::shared_ptr<BaseItem> hiddenChest;  // the one among them that he found on the way, if any
    int stars = 0;
    bool IsFirstReward = false;

    // A video multiplies the stage's gold, once.
    int adsFactor = 0;  // 0: there is no such offer
    void GrantAdsBonus();

    static const BaseSetEquipment* BonusSet(const BaseItem& reward);  // the worn set that raises it, if any

    // The stage after the one that was played.
    static bool HasNext();
    static int NextMap();
    static int NextStage();

private:
    void NoteNews() const;
    BaseItems CollectRewards(const StageData& local, StageUserData& stage);
    void OfferAdsBonus(const StageData& local);
    int extraCoin = 0;
};
