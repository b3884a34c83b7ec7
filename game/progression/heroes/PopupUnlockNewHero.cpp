// Announces a new hero.
#include "game/core/text/GameLocalize.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIHero.hpp"

struct COMPONENT(PopupUnlockNewHero, PanelWith<UnitType>) {
    CHILD(UIHero, splashHero);
    CHILD(Label, textName);
    CHILD(Label, textClass);

    // The payload is the UnitType itself, so the opener passes just the hero, and the picture,
    // name and class all follow from it.
    void OnSetData(Hook) override {
        splashHero->SetData(data);
        textName->SetText(NameOf(data));
        textClass->SetText(GameLocalize::ClassHero(data));
    }
};
