#pragma once
#include "game/battle/triggers/StruckProp.hpp"

// Something on the map that moves when it is struck by anybody. What has no skeleton exchanges its pictures instead.
COMPONENT_BASE(FlagMap, StruckProp) {
    FIELD(std::string, nameAnimationOntriger);
    FIELD(bool, isLoop);  // once, and it stays as it ends; else it comes to rest again

    void OnEnable(Hook) override;

protected:
    bool CanTrigger(Collider & other) const override;
    void TriggerEnter() override;
    void PlaySound() override;  // everywhere alike

private:
    std::string animDefault1;
};
