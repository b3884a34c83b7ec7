// A hero's model in the interface, dressed as he is. Touched, he shows what he can.
#pragma once
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/ui/Image.hpp"
#include "game/core/EventListener.hpp"
#include "game/core/UnitType.hpp"

COMPONENT_BASE(UIHero, EventListener) {
    CHILD(SkeletonAnimation, model);
    FIELD(Ref<Backdrop>, buttonClick);
    FIELD(std::vector<std::string>, animationTypes);  // of which a touch plays one

    static bool HasFigure(UnitType unitType);
    void SetData(UnitType unitType);
    void SetData(UnitType unitType, std::string costumeSkin, std::string weaponSkin);  // instead of what he wears
    void ShowAnimAttack();

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { Dress(); }

private:
    void Dress();
    UnitType hero = UnitType::None;
    std::vector<std::string> givenSkins;
    double time = 0;  // touches before it change nothing
};
