// Markers at the sides of the screen, one for each enemy that the camera does not see.
#include "engine/core/Random.hpp"
#include "engine/core/Templates.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Widget.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/SpawnUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"

struct COMPONENT(UIEnemyVisible, Component) {
    CHILD(SceneObject, goLeft);
    CHILD(SceneObject, goRight);
    FIELD(Ref<const Widget>, marker);  // template of the markers; it points to the right

    void OnUpdate(Hook) override {
        int left = 0, right = 0;
        const BattleManager& battle = *BattleManager::Instance();
        for (const DynamicUnit& unit : UnitManager::Instance()->FindUnits(TeamType::Enemy))
            if (battle.player && IsMissed(unit)) (battle.player->Position().x > unit.Position().x ? left : right)++;
        if (!battle.isShowHUD) left = right = 0;  // no markers during dialogues and cutscenes
        Show(*goLeft, left, -1);
        Show(*goRight, right, 1);
    }

private:
    static bool IsMissed(const DynamicUnit& unit) {
        bool isNeutral = unit.spawnData && unit.spawnData->isNeutral;
        // Only the body counts: the figure of a spider is as long as its thread.
        Vector2 size = unit.GetCapsuleColliderSize() * unit.Size(), corner = unit.MiddlePosition() - size * 0.5f;
        return !isNeutral && !Camera::Sees({corner.x, corner.y, size.x, size.y}) && unit.Object().layer == LayerConstants::Unit &&
            !unit.IsAnimTag(AnimationTagType::appear);
    }
    void Show(SceneObject& side, int count, float facing) {
        while (int(side.Children().size()) < count) Templates::Spawn(*marker, side);
        for (int i = 0; SceneObject* each = side.Child(i); i++) {
            if (each->IsActiveSelf() == (i < count)) continue;
            each->SetActive(i < count);
            if (i < count) Scatter(*each->Child(0), facing);
        }
    }
    static void Scatter(SceneObject& sign, float facing) {
        float size = CosmeticRandom::Between(0.7f, 1.2f);
        sign.Get<Widget>()->Area();  // arranges the marker now, because a later layout would overwrite its position
        sign.SetLocalPosition({0, float(CosmeticRandom::Below(200) - 100)});
        sign.SetLocalScale({facing * size, size});
    }
};
