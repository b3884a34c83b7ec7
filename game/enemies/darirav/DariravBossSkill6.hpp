// The blood spikes in the Imperator's arena. Once started, they erupt three times under the hero and at a random spot, even if
// the boss dies. The template MapGD/Bosses/Darirav_The_Vicious_Imperator adds them to the map.
#pragma once
#include "engine/physics/Collider.hpp"
#include "game/core/SceneSingleton.hpp"

struct DynamicUnit;

// One column of spikes. It damages a hero each time the hero enters it.
struct COMPONENT_BASE(HitBoxDariravBossSkill6, Component) {
    PART(Collider, volume);

    void Init(float damagePercent) { damage_percent = damagePercent; }
    void OnCreate(Hook) override;

private:
    void HandleOnTriggerEnter(Collider& other);

    Ref<DynamicUnit> boss;
    float damage_percent = 0;
};

struct COMPONENT_BASE(DariravBossSkill6, SceneSingleton<DariravBossSkill6>) {
    FIELD(std::vector<Ref<HitBoxDariravBossSkill6>>, hitboxs);  // the column under the hero, and the one at the random spot
    FIELD(std::vector<Ref<SceneObject>>, FxFirstHitboxs);       // the warnings before the spikes
    FIELD(float, timeDelayShowBox, 1);                          // seconds from the warning to the spikes
    FIELD(float, timeShowBox, 0.6f);                            // seconds for which the spikes stay
    FIELD(float, time2TriggerBox, 0.5f);                        // pause before the next warning
    FIELD(Ref<SceneObject>, positionMin);                       // positionMin and positionMax: bounds of the random spot
    FIELD(Ref<SceneObject>, positionMax);

    void Init(float damage_percent);
    void PlaySkill() { sequence = IEPlaySkill(); }
    void CancelSkill() { sequence.Stop(); }

private:
    Routine IEPlaySkill();
    void ShowFXFirstHitBox();
    void ShowHitBox();
    void SetActiveFirstHitBox(bool isActive);
    void SetActiveHitBox(bool isActive);

    Routine sequence;
};
