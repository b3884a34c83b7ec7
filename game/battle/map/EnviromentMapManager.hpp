#pragma once
#include "game/core/SceneSingleton.hpp"

// Scenery that the battle shows and hides: effects for some enemies, and the cutscene that unlocks a hero.
struct COMPONENT_BASE(EnviromentMapManager, SceneSingleton<EnviromentMapManager>) {
    using Objects = std::vector<Ref<SceneObject>>;
    FIELD(Objects, vfxMap1);  // shown at the event "vfx_map_1" of an enemy's animation
    FIELD(Objects, vfxMap2);  // shown at the event "vfx_map_2" of an enemy's animation
    FIELD(Ref<SceneObject>, goCutsceneUnlockDavadezu);
    FIELD(Ref<SceneObject>, goObjects);  // hidden during the cutscene

    void SetActiveVFXMap1(bool isActive) { SetActive(vfxMap1, isActive); }
    void SetActiveVFXMap2(bool isActive) { SetActive(vfxMap2, isActive); }
    void ShowCutsceneUnlockHero(Vector2 place);  // place: position of the hero who has won
    void HideCutsceneUnlockHero() {
        if (goCutsceneUnlockDavadezu) goCutsceneUnlockDavadezu->SetActive(false);
    }

private:
    static void SetActive(const Objects& objects, bool isActive) {
        for (const Ref<SceneObject>& each : objects)
            if (each) each->SetActive(isActive);
    }
};
