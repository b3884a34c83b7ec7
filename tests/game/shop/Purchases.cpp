#include "engine/services/local/LocalStore.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/UIUtility.hpp"
#include "tests/support/StartedGame.hpp"

TEST_CASE("Who buys the videos off is rid of them, also after a restart; a purchase that fails changes nothing") {
    StartedGame game;
    World::Run(1);
    static int bought;
    bought = 0;
    auto buy = [](const char* failure) {
        static_cast<LocalStore&>(*Services::store).failure = failure;
        GameIAP::Instance().Purchase(BaseData::Instance().ShopData().adsIgnore->GetProduct(), [] { bought++; });
        World::Run(0.1);
    };
    buy("declined");
    CHECK(bought == 0);
    CHECK_FALSE(UIUtility::CanIgnoreAds());
    CHECK(BaseRoamingData::Instance()->ShopRoamingData().productIdsPurchase.empty());
    buy("");
    CHECK(bought == 1);
    World::Run(1);
    BaseRoamingData::LoadAndSetData();
    CHECK(UIUtility::CanIgnoreAds());
    CHECK(BaseRoamingData::Instance()->ShopRoamingData().productIdsPurchase.size() == 1);
}
