#pragma once
#include "engine/physics/Collider.hpp"
#include "engine/sound/SoundClip.hpp"

struct DynamicUnit;

// Something on the map that reacts to blows: things appear and vanish, and it is heard.
COMPONENT_BASE(StruckProp, Component) {
    FIELD(std::vector<Ref<SceneObject>>, goFx);      // appear with the blow
    FIELD(std::vector<Ref<SceneObject>>, goObject);  // vanish with it
    FIELD(SoundClip, audioClip);
    FIELD(float, timeDelaySound);
    PART(Collider, zone);

    void OnCreate(Hook) override;

protected:
    virtual bool CanTrigger(Collider & other) const = 0;  // by this blow
    virtual void TriggerEnter();
    virtual void PlaySound();  // from where it stands
    static bool IsShotOfPlayer(Collider & other);
    // By a stroke or a shot of the player's side, near enough for him to see it.
    bool IsStruckByPlayer(Collider & other, bool alsoCharged) const;
    bool isSpent = false;  // reacts no more

private:
    void HandleOnTriggerEnter(Collider & other);
};
