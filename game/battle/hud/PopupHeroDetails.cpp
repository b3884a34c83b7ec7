// A popup with a unit's current stats, for test builds. The battle is paused while it is open.
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/GameData.hpp"
#include "game/ui/IBasePanel.hpp"

// Refresh copies the stats into the rows under `lines` and is repeated while the popup is open, so
// changing values stay current.
struct COMPONENT(PopupHeroDetails, PanelWith<Ref<DynamicUnit>>) {
    CHILD(Label, textTitle);
    CHILD(SceneObject, lines);

    void OnSetData(Hook) override {
        // The popup can receive new data while it is still open. Without this, a second timer
        // would run beside the first.
        CancelInvoke();
        if (!GameSetup::IsTest()) return;
        // Fills the rows at once, since the first repeat comes only after 0.2 seconds.
        Refresh();
        InvokeRepeating(&PopupHeroDetails::Refresh, 0.2, 0.2);
    }
    void ShowComplete() override { GameSetup::SetIsPause(true, *this); }
    void OnDisable(Hook) override {
        CancelInvoke();
        GameSetup::SetIsPause(false, *this);
    }

private:
    void Refresh() {
        // If the unit is gone, the last values stay on display.
        if (!data) return;
        const DynamicUnit& unit = *data;
        textTitle->SetText(
            fmt::format("{} - {}", unit.unitData->UnitName(), unit.Level() + !GamePlayUtility::IsHero(unit.unitType)));
        const std::pair<const char*, float> values[] = {
            {"Health", unit.Health()},
            {"Armor", unit.Armor()},
            {"Damage", unit.Damage()},
            {"Resistance", unit.Resistance()},
            {"AttackSpeed", unit.AttackSpeed()},
            {"MoveSpeed", unit.MoveSpeed()},
            {"MoveFastSpeed", unit.MoveFastSpeed()},
            {"CritRate", unit.CritRate()},
            {"CritDamage", unit.CritDamagePercent()},
            {"LifeSteal", unit.LifeStealRate()},
            {"PhysicReduce", unit.PhysicReducePercent()},
            {"MagicReduce", unit.MagicReducePercent()},
            {"Endurance", unit.Endurance()},
            {"EnduranceCooldown", unit.EnduranceColdown()},
            {"CooldownReduction", unit.CooldownReduction()},
            {"DashCooldown", unit.DashColdown()},
            {"DetectRange", unit.DetectRange()},
            {"ArmorPenetration", unit.ArmorPenetrationPercent()},
            {"ResistancePenetration", unit.ResistancePenetrationPercent()},
            {"TotalDamage", unit.totalDamageHealth},
            {"MaxHealth", unit.MaxHealth()},
            {"Burning", unit.BurningRate()},
            {"Blind", unit.BlindRate()},
            {"Wounded", unit.WoundedRate()},
            {"AttackAnimationSpeed", unit.AttackAnimationSpeedPercent() + 1},
        };
        // Each name must match a child of `lines`, so a new stat also needs a row there. The
        // format drops trailing zeros: 1500 and 0.25 appear just so.
        for (const auto& [name, value] : values) Line(name).SetText(fmt::format("{:.7g}", value));
        // Taken from the game data and not from `data`, so it does not depend on the unit shown.
        Line("Power").SetText(std::to_string(GameData::Instance().GetPower()));
    }
    Label& Line(const char* name) const { return *lines->Find(name)->Find("textValue")->Get<Label>(); }
};
