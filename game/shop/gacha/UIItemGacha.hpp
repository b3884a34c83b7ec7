// An item under a card back that disappears at a tap. Template: UI/Gacha/CoveredItem.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIItemGacha, Component) {
    CHILD(UIBaseItem, item);
    CHILD(Button, buttonBack);

    void SetData(std::shared_ptr<BaseItem> hidden, Action<> onOpened);
    bool IsOpen() const { return !buttonBack->IsActive(); }
    void Open() { buttonBack->SetActive(false); }

    void OnCreate(Hook) override { buttonBack->OnClick += {this, &UIItemGacha::HandleOnTap}; }

private:
    void HandleOnTap();

    Action<> callback;
};
