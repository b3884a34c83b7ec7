// Plays the effects and sounds that FrameTable lists for the current animation. Effects follow the animation's speed;
// sounds run on game time, except in loops, where footsteps must match the feet.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/FrameTable.hpp"

struct IUnit;
struct SkeletonAnimation;
struct TrackEntry;

struct COMPONENT_BASE(PlayEffectByFrame, Component) {
    void StartAnimation(const TrackEntry& entry);  // cancels pending effects of the previous animation
    void ShowHit(const IUnit& victim);             // shows sparks and plays the sound of a melee hit
    void ShowStop();                               // shows dust at the end of a run
    // Creates an effect at the origin from the template "VFX/Prefab/<type>/<effectName>", or else from the frames
    // "Effects/<effectName>". Null if neither exists.
    SceneObject* PlayFX(const std::string& type, const std::string& effectName);

    int WeaponSet() const;  // number N of the weapon skin "weapon_set_N" that the figure wears; 0: another skin

    // An effect that plays once and is then destroyed, or loops until it is destroyed. It moves with its parent.
    static SceneObject& SpawnObject(const SpriteFrames& effect, SceneObject& parent);

    void OnCreate(Hook) override;
    void OnAnimate(Hook) override;
    void OnDisable(Hook) override;

private:
    const FrameTable& Table() const;
    void Stop();
    void PlaySound(const FrameData& data);
    void ShowEffect(const FrameData& data);
    bool CanPlay(const FrameData& data) const;
    SceneObject& Anchor(const std::string& bone);

    struct Timed {
        Ref<SceneObject> object;
        float startFrame, endFrame;
        bool isLoop;
    };
    Ref<SkeletonAnimation> anim;
    Ref<const IUnit> unit;
    const std::vector<FrameData>* queue = nullptr;  // rows of the current animation
    size_t next = 0, nextSound = 0;
    float soundFrame = 0;
    float frame = 0, length = 0;  // in frames: position in the current animation, and its length (0 if it does not loop)
    double silentUntil = 0;       // end of the pause between sounds
    std::vector<Timed> pictures;  // effects that end with the animation, or at one of its frames
};
