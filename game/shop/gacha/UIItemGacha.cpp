/*
 * A tap removes the card back before the callback runs, so IsOpen is already true inside it.
 */
#include "game/shop/gacha/UIItemGacha.hpp"

REGISTER(UIItemGacha);

void UIItemGacha::SetData(std::shared_ptr<BaseItem> hidden, Action<> onOpened) {
    item->SetData(std::move(hidden));
    callback = std::move(onOpened);
    buttonBack->SetActive(true);
}

void UIItemGacha::HandleOnTap() {
    Open();
    callback();
}
