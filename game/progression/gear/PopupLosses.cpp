// Lists what would be lost for good, and asks for confirmation.
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/progression/gear/PopupLossesData.hpp"
#include "game/ui/IBasePanel.hpp"

ADD_VALUE(PanelType, PopupLosses, popupLosses);

struct COMPONENT(PopupLosses, PanelWith<PopupLossesData>) {
    CHILD(Widget, list);
    CHILD(Label, textLosses);
    CHILD(Button, buttonNo);
    CHILD(Button, buttonYes);
    FIELD(float, longestList, 216);  // height of the longest list that does not scroll

    void OnCreate(Hook) override {
        buttonNo->OnClick += {this, [](PopupLosses& self) { self.Close(); }};
        buttonYes->OnClick += {this, [](PopupLosses& self) { self.Close(false, self.data.onYes); }};
    }
    void OnSetData(Hook) override {
        textLosses->SetText(data.losses);
        list->height = std::min(textLosses->Get<Widget>()->Size().y, longestList);
        list->Changed();
        list->Get<ScrollView>()->SetOffset(0);  // the most valuable pieces come first
    }
};
