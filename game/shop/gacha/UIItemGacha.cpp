// An item under a card back that a tap takes away.
#include "engine/ui/Button.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

COMPONENT(UIItemGacha, Component) {
    CHILD(UIBaseItem, item);
    CHILD(Button, buttonBack);

    void SetData(std::shared_ptr<BaseItem> hidden, Action<> onOpened) {
        item->SetData(std::move(hidden));
        callback = std::move(onOpened);
        buttonBack->SetActive(true);
    }
    bool IsOpen() const { return !buttonBack->IsActive(); }
    void Open() { buttonBack->SetActive(false); }

    void OnCreate(Hook) override { buttonBack->OnClick += {this, &UIItemGacha::HandleOnTap}; }

private:
    void HandleOnTap() {
        Open();
        callback();
    }

    Action<> callback;
};
