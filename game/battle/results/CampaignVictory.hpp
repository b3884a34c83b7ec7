// Settles a won stage of the campaign: charges its stamina, grants its rewards, and records stars and progress. PopupVictory
// shows the result.
#pragma once
#include "game/items/BaseItem.hpp"

struct BaseSetEquipment;
class StageData;
struct StageUserData;

class CampaignVictory {
public:
    static CampaignVictory Settle();  // settles the stage of BattleStartData. Call it once for each victory

    BaseItems itemConvertReward;            // all rewards of the victory
    std::shared_ptr<BaseItem> hiddenChest;  // the reward from the stage's hidden chest, or null
    int stars = 0;
    bool IsFirstReward = false;

    // The player may watch a video to multiply the stage's gold, once.
    int adsFactor = 0;  // factor for the gold; 0: no video is offered
    void GrantAdsBonus();

    static const BaseSetEquipment* BonusSet(const BaseItem& reward);  // the worn set that raises this reward, if any

    // The stage after the one that was played, if there is one.
    static bool HasNext();
    static int NextMap();
    static int NextStage();

private:
    void NoteNews() const;
    BaseItems CollectRewards(const StageData& local, StageUserData& stage);
    void OfferAdsBonus(const StageData& local);
    int extraCoin = 0;
};
