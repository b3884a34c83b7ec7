#include "engine/drawing/SpriteRenderer.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/triggers/MapZone.hpp"

// A room whose cover fades while the hero is inside.
struct COMPONENT(ShowRoom, MapZone) {
    FIELD(float, timeShow, 0.4f);
    FIELD(Color, minColor, 1, 1, 1, 0);  // the cover's colour while the hero is inside
    FIELD(Color, maxColor);
    FIELD(bool, autoHide);   // the cover fades at once, without a hero
    FIELD(bool, IsDisable);  // removes the cover for good once it has faded
    CHILD(SpriteRenderer, cover);

    void OnEnable(Hook) override {
        isInRoom = false;
        cover->color = maxColor;
        if (autoHide) HandleHero(true);
    }

protected:
    void Enter(DynamicUnit&) override { HandleHero(true); }
    void Exit(DynamicUnit& hero) override {
        if (!hero.isDead) HandleHero(false);
    }

private:
    // Switching heroes does not count as leaving the room.
    void HandleHero(bool isInside) {
        Ref<BattleManager> battle = BattleManager::Instance();
        if (battle && !battle->isChangingHero) Show(isInside);
    }
    void Show(bool isInside) {
        if (std::exchange(isInRoom, isInside) == isInside) return;
        Tween fade = Tween::To(*cover, &Visual::color, isInside ? minColor : maxColor, timeShow).Ease(EaseType::None);
        if (IsDisable) fade.Then({this, &ShowRoom::RemoveCover});
    }
    void RemoveCover() { cover->SetActive(false); }
    bool isInRoom = false;
};
