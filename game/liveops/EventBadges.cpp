// The red dots of the check-in, the community and the timed events.
#include "game/config/UnlockFeatureType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/liveops/EventEquipmentTrialRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

// Each rule ties a badge to a condition that is worked out from the player's records. Apart from
// the community rule, which reads a stored flag directly, the rules ask a record or a helper
// whether something is waiting. The trial rule needs HasTrialReward because it depends on three
// things: the unlocked gacha, a set that UIEquipmentTrial::Turn has stored in GameData, and that
// set's unclaimed reward. The checks stop at the first that fails, so no trial record is looked up
// while the set id is still 0.
static bool HasTrialReward() {
    int setId = GameData::Instance().setIdEquipmentTrial;
    return DataUtility::IsUnlockFeature(UnlockFeatureType::Gacha, false) && setId != 0 &&
        !PlayerSave().EventEquipmentTrialRoamingData().GetEquipmentTrial(setId).isClaimed;
}

BADGE_RULE(Community, !PlayerSave().SettingRoammingData().isClaimedRewardDiscord);
BADGE_RULE(EventCheckIn, PlayerSave().CheckInRoamingData().CanShowNoti());
BADGE_RULE(EventEquipmentTraial, HasTrialReward());
BADGE_RULE(EvetHero4PreOrder, PlayerSave().EventOnlineRoamingData().eventHero4UserData.CanShowNoti());
BADGE_RULE(EventNewComerLogin, PlayerSave().NewComerRoamingData().CanClaimLogin());
BADGE_RULE(EventNewComerLevelUp, PlayerSave().NewComerRoamingData().CanShowNotiLevelUp());
BADGE_RULE(EventNewComerGacha, PlayerSave().NewComerRoamingData().CanShowNotiGacha());
BADGE_RULE(EventNewComerBundle, PlayerSave().NewComerRoamingData().CanShowNotiBundle());
