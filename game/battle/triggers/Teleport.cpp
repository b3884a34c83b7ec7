#include "engine/physics/Collider.hpp"

// Who walks in here stands somewhere else.
COMPONENT(Teleport, Component) {
    FIELD(Ref<SceneObject>, Destination);
    FIELD(std::string, TagList, "|Player|Boss|Friendly|");  // whom it takes
    FIELD(Ref<SceneObject>, goFx);                          // appears with it
    FIELD(float, timedelay);                                // seconds until that vanishes
    PART(Collider, zone);

    void OnCreate(Hook) override { zone->OnTriggerEnter += {this, &Teleport::HandleOnTriggerEnter}; }

private:
    void HandleOnTriggerEnter(Collider & other) {
        SceneObject& traveller = other.Object();
        if (TagList.find("|" + traveller.tag + "|") == std::string::npos) return;
        traveller.SetPosition(Destination->Position());
        traveller.SetRotation(Destination->Rotation());
        if (!goFx) return;
        goFx->SetActive(true);
        hiding = Delay(timedelay, {this, &Teleport::HideFx});
    }
    void HideFx() {
        if (goFx) goFx->SetActive(false);
    }

    Routine hiding;  // the next traveller sees it in full
};
