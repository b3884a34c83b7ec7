// Base of the shop widgets that sell one offer: for real money if it has a store product, otherwise for game currencies.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/shop/IShop.hpp"

struct COMPONENT_BASE(UIBasePack, Component) {
    CHILD(Button, buttonClick);
    FIELD(Ref<Label>, textPrice);  // optional
    std::shared_ptr<IShop> localData;

    virtual void SetData(std::shared_ptr<IShop> offer);
    virtual std::string GetAnalytic() const { return {}; }  // analytics source of purchases with game currencies
    virtual void Refresh();
    void BuyPack(Action<> onComplete);  // onComplete runs only after a purchase

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &UIBasePack::BuyPack, Action<>()}; }
    void OnEnable(Hook) override { Refresh(); }

private:
    void PayAndGrant(std::shared_ptr<IShop> offer, Action<> onComplete);
    void HandleBought(Action<> onComplete);
};
