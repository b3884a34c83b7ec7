// A question. Its close button is the one that says no. PopupYesNoTitle is the same one with a title.
#include "engine/ui/Label.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/PopupYesNoData.hpp"

COMPONENT(PopupYesNo, PanelWith<PopupYesNoData>) {
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(Button, buttonYes);

    void OnCreate(Hook) override { buttonYes->OnClick += {this, &PopupYesNo::HandleOnYes}; }

    void OnSetData(Hook) override {
        auto orUsual = [](const std::string& text, const char* term) {
            return text.empty() ? GameLocalize::GetText(term) : text;
        };
        textDecription->SetText(data.decription);
        buttonYes->SetText(orUsual(data.yes, "common/yes"));
        buttonClose->SetText(orUsual(data.no, "common/no"));
        textTitle->SetText(orUsual(data.title, "common/notice"));
    }

    void HandleOnYes() {
        data.actionNo = {};
        Close(false, data.actionYes);
    }
    void HandleOnClose() override { data.actionNo(); }
};
