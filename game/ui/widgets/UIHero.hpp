// A hero's animated model in the interface, with the hero's skins, weapon and set effects. A tap plays an attack.
#pragma once
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/ui/Image.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/events/EventListener.hpp"

class AccessoryItem;
class UnitUserData;

struct COMPONENT_BASE(UIHero, EventListener) {
    CHILD(SkeletonAnimation, model);
    FIELD(Ref<Backdrop>, buttonClick);
    FIELD(std::vector<std::string>, animationTypes);         // a tap plays one of them
    FIELD(bool, isSplash);                                   // whether this is a poster, without skins and set effects
    FIELD(std::vector<Ref<SceneObject>>, transformSplashs);  // named after heroes: position and scale of their posters

    static bool HasFigure(UnitType unitType);

    // Shows the player's own hero, and updates the model when the hero's equipment changes.
    void SetData(UnitType unitType);
    // Shows a hero with this equipment. For another player's hero, also pass that hero's record. Without it, the hero wears the
    // skins that this device's player has chosen.
    void SetData(UnitType unitType, const std::vector<std::shared_ptr<AccessoryItem>>& equipeds,
                 std::shared_ptr<UnitUserData> userData = {});
    void SetData(UnitType unitType, std::shared_ptr<AccessoryItem> weapon, std::shared_ptr<UnitUserData> userData = {});
    // These operations show the given skins, named or by id, in place of the hero's own. The view keeps them until others are
    // given.
    void SetData(UnitType unitType, const std::string& costume, const std::string& weapon);
    // With showSkinSet, the weapon skin 0 is the look of the weapon that the player's hero wears.
    void SetData(UnitType unitType, int costumeId, int weaponId, bool showSkinSet);
    void SetAndInitSkin(UnitType unitType);  // shows the hero in the skins that he wears now; later changes of skins do not show

    void Refresh(UnitType unitType);  // switches to this hero, and keeps the given skins, record and weapon
    void InitSkin();                  // applies the given skins, or else those of the hero's record and weapon
    void SetSkin(const std::string& costume, const std::string& weapon);  // the skins stay until the next InitSkin
    void ShowAnimAttack();
    void SetTimeScale(int timeScale) { model->timeScale = float(timeScale); }
    UnitUserData& GetUnitData() const;

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { HandleOnEquipWeapon(); }

private:
    void ShowSetEffect(int setId);
    void HandleOnEquipWeapon();

    UnitType currentUnit = UnitType::None;
    std::shared_ptr<AccessoryItem> weaponEquiped;
    std::shared_ptr<UnitUserData> givenRecord;
    std::string skinWeapon, skinCostume;
    bool isForceSkin = false, followsPlayer = false;
    double time = 0;  // taps before this time are ignored
};
