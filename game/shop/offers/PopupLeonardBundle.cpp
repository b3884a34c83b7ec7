// Sells the hero Leonard and the bundles of Leonard's event. The player can also try the hero in a battle.
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/shop/offers/UIFlashSaleItem.hpp"
#include "game/shop/offers/UIFlashSaleReward.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/widgets/UIEquipmentItemFull.hpp"
#include "game/ui/widgets/UIHero.hpp"

static bool IsLeonardOver() { return PlayerSave().EventOnlineRoamingData().leonardBundleUserData.IsOver(); }
SCREEN_ENTRY(PopupLeonardBundle, .isOver = IsLeonardOver);

// The hero and the two bundles are separate purchases. Each of them ends in Refresh, which sets
// the locks, prices and weapon again from the player's records. Choosing a weapon in
// equipmentSelect is lighter and only runs ShowWeapon.
struct COMPONENT(PopupLeonardBundle, IBasePanel) {
    CHILD(UIFlashSaleItem, flashSale1);
    CHILD(UIFlashSaleItem, flashSale2);
    CHILD(Button, buttonTry);
    CHILD(Button, buttonIAPRaw);
    CHILD(SceneObject, goLockIAPRaw);
    CHILD(UIFlashSaleRewardLeonard, rewardLeonard);
    CHILD(UIHero, hero);
    CHILD(UIEquipmentItemFull, equipmentItemFull);
    CHILD(Button, buttonWeapon);
    FIELD(Ref<UIBaseItem>, equipmentSelect);  // the cell in which the weapon is chosen

    void OnCreate(Hook) override {
        buttonTry->OnClick += [] { DataUtility::TryHero(Hero()); };
        buttonIAPRaw->OnClick += {this, &PopupLeonardBundle::BuyHero};
        buttonWeapon->OnClick += {this, &PopupLeonardBundle::ShowWeaponInfo};
        equipmentSelect->OnSelectItem += {this, &PopupLeonardBundle::ShowWeapon};
    }

    void OnSetData(Hook) override {
        // Counted here and not in Refresh, which also runs after purchases and would count the
        // same opening again.
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave("first_show_leonard_flash_sale");
        Refresh();
    }

private:
    static UnitType Hero() { return ConfigConstants::Instance().BundleHero; }
    static ShopTable& Shop() { return BaseData::Instance().ShopData(); }

    void Refresh() {
        BaseRoamingData& save = PlayerSave();
        bool isOwned = save.UnitRoamingData().IsUnlockHero(Hero());
        goLockIAPRaw->SetActive(isOwned);
        hero->SetData(Hero(), "costume/skin_0", "weapon_costume/weapon_0");
        // The hero's offer is looked up only while the hero is not owned; afterwards the lock
        // takes the place of the price.
        buttonIAPRaw->SetText(isOwned ? "" : Shop().GetHeroData(Hero())->GetTextIAP());
        rewardLeonard->SetData(std::make_shared<BaseItem>(int(Hero()), 1, ItemType::Hero), {}, 0);

        LeonardBundleUserData& event = save.EventOnlineRoamingData().leonardBundleUserData;
        Action<> refresh{this, &PopupLeonardBundle::Refresh};
        flashSale1->SetData(Shop().leonardBundles.at(0), event.GetLeonardBunles(ShopTabType::Leonard_Bundle_1), refresh);
        flashSale2->SetData(Shop().leonardBundles.at(1), event.GetLeonardBunles(ShopTabType::Leonard_Bundle_2), refresh);
        // Runs after the bundles have been filled, so that it reads the weapon cell in its final
        // state.
        ShowWeapon();
    }

    // The chosen weapon, or the bought one; null before the choice.
    const std::shared_ptr<BaseItem>& Weapon() const {
        const std::shared_ptr<BaseItem>& item = equipmentSelect->data;
        // An item that is not itself a choice is the weapon; UIFlashSaleItem puts the chosen item
        // in its cells like this after a purchase. An empty cell or an open choice leads to
        // DataSelect, which may still be null.
        return item && !IsItemSelect(item->type) ? item : equipmentSelect->DataSelect();
    }
    void ShowWeapon() {
        // Before a choice, the weapon view and its button are left as they are.
        if (!Weapon()) return;
        equipmentItemFull->SetData(*Weapon());
        buttonWeapon->SetActive(true);
    }

    void ShowWeaponInfo() {
        // The info screen gets its own copy, so it does not share the item held by the cell.
        if (const auto& weapon = Weapon()) MenuManager::Instance()->ShowInfoItem(std::make_shared<BaseItem>(*weapon), true);
    }

    void BuyHero() {
        // The hero is not sold through a UIFlashSaleItem, so the check which that class makes
        // before a purchase is repeated here. The popup stays open afterwards, and Refresh shows
        // the lock once the hero is owned.
        const IShop& offer = *Shop().GetHeroData(Hero());
        if (offer.CanBuyAndShowNotiIAP(offer.productNameId))
            GameIAP::Instance().Purchase(offer, {this, &PopupLeonardBundle::Refresh});
    }
};
