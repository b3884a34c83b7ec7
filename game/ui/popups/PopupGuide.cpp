#include "engine/ui/Label.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/popups/PopupGuideData.hpp"

COMPONENT(PopupGuide, PanelWith<PopupGuideData>) {
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(Label, textPage);
    CHILD(SceneObject, pages);
    CHILD(Button, buttonLeft);
    CHILD(Button, buttonRight);

    void OnCreate(Hook) override {
        buttonLeft->OnClick += {this, &PopupGuide::Turn, -1};
        buttonRight->OnClick += {this, &PopupGuide::Turn, 1};
    }
    void OnSetData(Hook) override {
        pages->SetActive(data.quantity > 1);
        Turn(-index);
    }

private:
    void Turn(int pages) {
        index += pages;
        std::string title = GameLocalize::GetTextTab(fmt::format("{}_title_{}", data.key, index + 1), "guide");
        textTitle->SetText(title.empty() ? GameLocalize::GetText("guide/rule") : title);
        textDecription->SetText(GameLocalize::GetTextTab(fmt::format("{}_{}", data.key, index + 1), "guide"));
        textPage->SetText(fmt::format("{}/{}", index + 1, data.quantity));
        buttonLeft->SetInteractable(index > 0);
        buttonRight->SetInteractable(index < data.quantity - 1);
    }
    int index = 0;
};
