#pragma once
#include "game/core/SceneSingleton.hpp"

// What of the scenery the battle switches: effects of some enemies, and how a hero is won.
struct COMPONENT_BASE(EnviromentMapManager, SceneSingleton<EnviromentMapManager>) {
    using Objects = std::vector<Ref<SceneObject>>;
    FIELD(Objects, vfxMap1);
    FIELD(Objects, vfxMap2);
    FIELD(Ref<SceneObject>, goCutsceneUnlockDavadezu);
    FIELD(Ref<SceneObject>, goObjects);  // hidden while she comes

    void SetActiveVFXMap1(bool isActive) { SetActive(vfxMap1, isActive); }
    void SetActiveVFXMap2(bool isActive) { SetActive(vfxMap2, isActive); }
    void ShowCutsceneUnlockHero(Vector2 place);  // it is laid out round the hero who has won
    void HideCutsceneUnlockHero() {
        if (goCutsceneUnlockDavadezu) goCutsceneUnlockDavadezu->SetActive(false);
    }

private:
    static void SetActive(const Objects& objects, bool isActive) {
        for (const Ref<SceneObject>& each : objects)
            if (each) each->SetActive(isActive);
    }
};
