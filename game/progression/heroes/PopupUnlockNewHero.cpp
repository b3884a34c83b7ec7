// Another hero has joined the player.
#include "game/battle/BattleStartData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/HeroName.hpp"
#include "game/progression/heroes/UIHero.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT(PopupUnlockNewHero, IBasePanel) {
    CHILD(UIHero, splashHero);
    CHILD(Label, textName);
    CHILD(Label, textClass);

    void OnSetData(Hook) override {
        UnitType hero = std::exchange(BattleStartData::Instance().unitUnlock, UnitType::None);
        if (hero == UnitType::None) return;  // reopened: it still shows the hero
        splashHero->SetData(hero);
        textName->SetText(HeroName(hero));
        textClass->SetText(GameLocalize::ClassHero(hero));
    }
};
