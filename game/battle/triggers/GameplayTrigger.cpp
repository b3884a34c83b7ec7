#include "engine/physics/Collider.hpp"

// Plays a scene when the player walks in. The scene is an object whose animations, particles and sounds start when it is switched
// on.
struct COMPONENT(GameplayTrigger, Component) {
    FIELD(bool, repeatable);
    CHILD(SceneObject, sequence);
    PART(Collider, zone);

    void OnCreate(Hook) override { zone->OnTriggerEnter += {this, &GameplayTrigger::HandleOnEnter}; }

private:
    void HandleOnEnter(Collider& other) {
        if (!IsActive() || other.Object().tag != "Player") return;
        sequence->SetActive(false);
        sequence->SetActive(true);
        if (!repeatable) SetEnabled(false);
    }
};
