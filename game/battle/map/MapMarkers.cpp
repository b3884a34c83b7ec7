// Components that only describe a map for its editors. They do nothing in play.
#include "engine/drawing/FrameAnimation.hpp"
#include "game/battle/map/LayerUnit.hpp"
#include "game/battle/map/SpawnTriggerType.hpp"

struct COMPONENT(MapGround, Component) {};

struct COMPONENT(SpawnEnemy, Component) {
    FIELD(SpawnTriggerType, spawnTriggerType);
};

struct ToolGenMapItemData {
    FIELD(SpriteRef, sprite);
    FIELD(int, quantity, 1);
};

// The settings with which a row of decoration was generated between two markers.
struct COMPONENT(ToolGenMap, Component) {
    FIELD(Ref<SceneObject>, parent);
    FIELD(Blend, material);
    FIELD(LayerUnit, layer);
    FIELD(int, MinOrderLayer);
    FIELD(int, MaxOrderLayer);
    FIELD(std::vector<std::string>, folders);
    FIELD(std::string, path);
    FIELD(std::vector<ToolGenMapItemData>, items);
    FIELD(std::vector<SpriteRef>, sprites);
    FIELD(Ref<SceneObject>, start);
    FIELD(Ref<SceneObject>, end);
    FIELD(float, spacing);
    FIELD(float, offset_spacing);
    FIELD(float, MinScale, 1);
    FIELD(float, MaxScale, 1);
    FIELD(std::vector<Ref<SceneObject>>, goGened);
};
