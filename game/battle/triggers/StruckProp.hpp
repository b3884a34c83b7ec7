#pragma once
#include "engine/physics/Collider.hpp"
#include "engine/sound/SoundClip.hpp"

struct DynamicUnit;

// An object on the map that reacts to being hit: it shows and hides other objects, and plays a sound.
struct COMPONENT_BASE(StruckProp, Component) {
    FIELD(std::vector<Ref<SceneObject>>, goFx);      // shown when the prop is hit
    FIELD(std::vector<Ref<SceneObject>>, goObject);  // hidden when the prop is hit
    FIELD(SoundClip, audioClip);
    FIELD(float, timeDelaySound);
    PART(Collider, zone);

    void OnCreate(Hook) override;

protected:
    virtual bool CanTrigger(Collider& other) const = 0;  // whether the prop reacts to this hit
    virtual void TriggerEnter();
    virtual void PlaySound();  // plays the sound at the object's position
    static bool IsShotOfPlayer(Collider& other);
    // Whether this is a shot or a normal strike of the player's team, and the player is near enough to see it. With
    // alsoCharged, charged strikes count, too.
    bool IsStruckByPlayer(Collider& other, bool alsoCharged) const;
    bool isSpent = false;  // whether the prop ignores further hits

private:
    void HandleOnTriggerEnter(Collider& other);
};
