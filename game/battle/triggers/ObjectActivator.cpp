#include "engine/physics/Collider.hpp"

// Shows its objects when something with the tag activatorTag enters. If deactivateOnExit is set, hides them when it leaves.
struct COMPONENT(ObjectActivator, Component) {
    FIELD(std::string, activatorTag);
    FIELD(bool, deactivateOnExit);
    FIELD(std::vector<Ref<SceneObject>>, objects);
    FIELD(int, limit);  // how many times the objects are shown or hidden; 0: no limit
    PART(Collider, zone);

    void OnCreate(Hook) override {
        for (auto* enter : {&zone->OnTriggerEnter, &zone->OnCollisionEnter}) *enter += {this, &ObjectActivator::HandleOnEnter};
        for (auto* exit : {&zone->OnTriggerExit, &zone->OnCollisionExit}) *exit += {this, &ObjectActivator::HandleOnExit};
    }

private:
    void HandleOnEnter(Collider& other) { Switch(other, true); }
    void HandleOnExit(Collider& other) {
        if (deactivateOnExit) Switch(other, false);
    }
    void Switch(const Collider& other, bool isActive) {
        if (other.Object().tag != activatorTag || (limit > 0 && counter >= limit)) return;
        counter++;
        for (const Ref<SceneObject>& each : objects)
            if (each) each->SetActive(isActive);
    }

    int counter = 0;
};
