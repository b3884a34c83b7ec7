// A mark that comes when the player has claimed all that a way of a pass pays:
//     Done use=... + UIClaimedAll battlePassType=Campaign1 level=2
#include "game/config/shop/BattlePassType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/ui/widgets/UIRefreshed.hpp"

COMPONENT(UIClaimedAll, UIRefreshed) {
    CHILD(SceneObject, goClaimed);
    FIELD(BattlePassType, battlePassType);
    FIELD(int, level, -1);  // the way; -1: the one that he is on

    void OnCreate(Hook) override { RefreshOn(EventID::RefreshClaimedAll); }

protected:
    void Show() override {
        BattlePassUserData& pass = BaseRoamingData::Instance()->ShopRoamingData().GetBattlePass(battlePassType);
        goClaimed->SetActive((level < 0 ? pass.GetCurrentLevel() : pass.GetLevel(level)).IsClaimedAll());
    }
};
