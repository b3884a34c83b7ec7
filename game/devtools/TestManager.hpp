// A panel for trying status effects and stats on all units of a running battle. Scenes/Map_test contains it.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/combat/effects/IEffect.hpp"
#include "game/config/units/UnitData.hpp"

struct COMPONENT_BASE(TestManager, Component) {
    CHILD(Button, buttonTest);
    CHILD(SceneObject, groub);
    CHILD(Button, btnStun);
    CHILD(Button, btnBurn);
    CHILD(Button, btnSilent);
    CHILD(Button, btnSlow);
    CHILD(Button, btnAutoAdd);
    CHILD(Button, btnGetHit);
    CHILD(SceneObject, autoAddGo);  // while it is active, a random effect is applied every few seconds
    CHILD(Button, btnSpeed);
    CHILD(Button, btnAddHealth);
    CHILD(Button, btnShowStats);
    CHILD(Button, buttonVictory);
    CHILD(Button, buttonDefeat);
    FIELD(Ref<const IEffect>, stunEffectTemplate);
    FIELD(Ref<const IEffect>, burnEffectTemplate);
    FIELD(Ref<const IEffect>, silentEffectTemplate);
    FIELD(Ref<const IEffect>, slowEffectTemplate);
    FIELD(SkillItemData, stunData);
    FIELD(SkillItemData, burnData);
    FIELD(SkillItemData, silentData);
    FIELD(SkillItemData, slowData);

    void HandleClickStun();
    void HandleOnClickSilent();
    void HandleOnClickBurn();
    void HandleOnClickSlow();
    void HandleClickGetHit();
    void HandleAddHealth();
    void HandleSpeed();
    void HandleAutoAddAffect() { autoAddGo->SetActive(!autoAddGo->IsActiveSelf()); }
    void HandleOnBuffDamage();  // HandleOnBuffDamage and HandleShield have no button
    void HandleShield();

    void OnStart(Hook) override;
    void OnUpdate(Hook) override;
    void OnDisable(Hook) override;

private:
    float timeCurrent = 0;  // seconds until the next automatic effect
};
