// The common popup for notices, confirmations and questions. PopupForceUpdateGame is a variant that only its button closes.
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Label.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/popups/PopupMessageData.hpp"

struct COMPONENT(PopupMessage, PanelWith<PopupMessageData>) {
    CHILD(Label, textTitle);
    CHILD(Label, textContent);
    CHILD(Button, buttonYes);
    CHILD(Button, buttonNo);

    void OnCreate(Hook) override {
        buttonYes->OnClick += {this, [](PopupMessage& self) { self.Close(false, self.data.onClickYes); }};
        buttonNo->OnClick += {this, [](PopupMessage& self) { self.Close(false, self.data.onClickNo); }};
    }

    void OnSetData(Hook) override {
        using enum PopupMessageType;
        textTitle->SetText(data.title);
        textContent->SetText(data.content);
        buttonYes->SetText(data.buttonYesCap);
        buttonNo->SetText(data.buttonNoCap);
        buttonYes->SetActive(data.type == YESNO || data.type == CONFIRM || data.type == FORCE_CONFIRM);
        buttonNo->SetActive(data.type == YESNO);
        buttonClose->SetActive(data.type == INFO || data.type == CONFIRM);
        Get<Canvas>()->first = data.isCareful ? &buttonNo->Object() : nullptr;
    }

protected:
    // Opened without data, it shows the last message again.
    void TakeData(const std::any& given) override {
        if (given.has_value()) PanelWith::TakeData(given);
    }
};
