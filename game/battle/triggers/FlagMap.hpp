#pragma once
#include "engine/physics/Collider.hpp"
#include "engine/sound/SoundClip.hpp"

struct DynamicUnit;

// Something on the map that moves when it is struck.
COMPONENT_BASE(FlagMap, Component) {
    FIELD(std::string, nameAnimationOntriger);  // of its skeleton, if it has one
    FIELD(bool, isLoop);                        // once, and it stays as it ends; else it comes to rest again
    FIELD(SoundClip, audioClip);
    FIELD(float, timeDelaySound);
    FIELD(std::vector<Ref<SceneObject>>, goFx);      // appear with the blow
    FIELD(std::vector<Ref<SceneObject>>, goObject);  // vanish with it
    PART(Collider, zone);

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;

protected:
    virtual bool CanTrigger(Collider & other) const;  // by this blow
    virtual void TriggerEnter();
    // By a stroke or a shot of the player's side, near enough for him to see it.
    bool IsStruckByPlayer(Collider & other, bool alsoCharged) const;

private:
    void HandleOnTriggerEnter(Collider & other);
    void PlaySound();
    std::string animDefault1;
    bool isSpent = false;
};
