// At the sides of the screen: how many enemies are beyond them.
#include "engine/drawing/Camera.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/SpawnUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"

COMPONENT(UIEnemyVisible, Component) {
    CHILD(SceneObject, goLeft);
    CHILD(SceneObject, goRight);
    CHILD(Label, countLeft);
    CHILD(Label, countRight);

    void OnUpdate(Hook) override {
        int left = 0, right = 0;
        bool isFight = BattleManager::Instance()->isShowHUD;  // nobody speaks
        UnitManager::Instance()->ForUnits(TeamType::Enemy, [&](const DynamicUnit& unit) {
            if (!isFight || (unit.spawnData && unit.spawnData->isNeutral) || unit.IsAnimTag(AnimationTagType::appear)) return;
            float x = Camera::ToViewport(unit.Position()).x;
            if (x < 0) left++;
            if (x > 1) right++;
        });
        Show(*goLeft, *countLeft, std::exchange(shownLeft, left), left);
        Show(*goRight, *countRight, std::exchange(shownRight, right), right);
    }

private:
    static void Show(SceneObject & side, Label & label, int before, int count) {
        if (count == before) return;
        side.SetActive(count > 0);
        label.SetText(std::to_string(count));
    }
    int shownLeft = 0, shownRight = 0;
};
