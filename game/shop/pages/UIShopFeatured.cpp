/*
 * Builds the featured page in a fixed order: first the starter and expert packs, then the currency
 * cards, then the layout, and last the turn to the requested page. Packs are spawned when they can
 * first be shown, kept in featurePacks, and hidden once they can no longer be shown. Each pack
 * shows its own countdown, read from the save by its shopGroupType.
 */
#include "game/shop/pages/UIShopFeatured.hpp"

#include "engine/core/Templates.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/pages/UIShopCurrency.hpp"
#include "game/ui/widgets/FillCells.hpp"

REGISTER(UIFeaturedPack);
REGISTER(UIShopFeatured);

void UIFeaturedPack::Refresh() {
    UIBasePack::Refresh();
    int64_t left = PlayerSave().ShopRoamingData().GetFeaturedPack(shopGroupType).GetTimeColdown();
    timeRemain->SetTimeRemain(left, "{0}", TimeRemainFormatType::HHMMSS);
}

// The starter pack. Unlike other offers, it lists its rewards; the expert pack inherits this.
struct COMPONENT(UIShopStarterPack, UIFeaturedPack) {
    CHILD(SceneObject, textItemRewards);

    void Refresh() override {
        UIFeaturedPack::Refresh();
        // UIBasePack also refreshes in OnEnable, which can come before SetData has supplied an
        // offer.
        if (!localData) return;
        const BaseItems& rewards = localData->itemRewards;
        FillCells<Label>(*textItemRewards, rewards.size(), [&](Label& label, size_t i) {
            std::string quantity = DataUtility::ChangeColor(std::to_string(rewards[i]->quantity), "F7D84D");
            label.SetText(Phrases::NameTimes(rewards[i]->Name(), Phrases::Times(quantity)));
        });
    }
};

struct COMPONENT(UIShopExpertPack, UIShopStarterPack) {};

void UIShopFeatured::Refresh(ShopTabType groupType, bool init) {
    // Read before InitFeatured adds packs, so a call that has yet to create one of the two does
    // not turn the page. Hidden packs count, too.
    bool turnsToTab = !init && featurePacks.Count() >= 2;
    InitFeatured(ShopTabType::Featured_Starter_Pack);
    InitFeatured(ShopTabType::Featured_Expert_Pack);

    const ShopTable& shop = BaseData::Instance().ShopData();
    Offers<IShop> packs = {ShopTable::Find(shop.gems, 5), ShopTable::Find(shop.gems, 4), ShopTable::Find(shop.golds, 5),
                           ShopTable::Find(shop.golds, 4)};
    // Drops packs that were not found, so that the cells stay contiguous and SetData never gets
    // null.
    std::erase(packs, nullptr);
    FillCells<UIShopCurrencyItem>(*uiShopItems, packs.size(),
                                  [&](UIShopCurrencyItem& slot, size_t i) { slot.SetData(packs[i]); });

    PageView& pages = *promo->pages;
    pages.widget->Settle();  // calculates the layout now, since turning pages needs the width of a page
    pages.widget->Arrange();
    // With fewer than two pages the view returns to the first, as it may have stood on a page that
    // is gone. With two, the current page stays unless a turn was asked for.
    if (pages.PageCount() < 2) pages.GoTo(0, false);
    else if (turnsToTab) promo->GoToScene(groupType == ShopTabType::Featured_Expert_Pack ? 1 : 0);
    promo->Refresh();
}

void UIShopFeatured::InitFeatured(ShopTabType type) {
    if (PlayerSave().ShopRoamingData().CanShowFeaturedPack(type))
        GetAndInitFeaturedPack(type).SetData(BaseData::Instance().ShopData().GetFeaturedData(type));
    else if (UIFeaturedPack* pack = FindPack(type)) pack->SetActive(false);
}

UIFeaturedPack* UIShopFeatured::FindPack(ShopTabType type) const {
    for (UIFeaturedPack& pack : featurePacks)
        if (pack.shopGroupType == type) return &pack;
    return nullptr;
}

UIFeaturedPack& UIShopFeatured::GetAndInitFeaturedPack(ShopTabType type) {
    UIFeaturedPack* pack = FindPack(type);
    if (!pack) {
        pack = &Templates::Spawn(*Templates::Load<UIFeaturedPack>("UI/Shop/" + NameOf(type)), *transformParent);
        // FindPack recognises the pack by the shopGroupType set in its template. If that differed
        // from type, each refresh would spawn another copy.
        featurePacks.Add(*pack);
    }
    pack->SetActive(true);
    return *pack;
}
