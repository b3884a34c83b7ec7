// Marks a level of a battle pass whose rewards are all claimed:
//     Done use=... + UIClaimedAll battlePassType=Campaign1 level=2
#include "game/config/shop/BattlePassType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/ui/widgets/UIRefreshed.hpp"

struct COMPONENT(UIClaimedAll, UIRefreshed) {
    CHILD(SceneObject, goClaimed);
    FIELD(BattlePassType, battlePassType);
    FIELD(int, level, -1);  // level of the pass; -1: the current one

    void OnCreate(Hook) override { RefreshOn(EventID::RefreshClaimedAll); }

protected:
    void Show() override {
        BattlePassUserData& pass = PlayerSave().ShopRoamingData().GetBattlePass(battlePassType);
        goClaimed->SetActive((level < 0 ? pass.GetCurrentLevel() : pass.GetLevel(level)).IsClaimedAll());
    }
};
