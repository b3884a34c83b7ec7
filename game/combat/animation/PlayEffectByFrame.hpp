// Plays the effects and sounds that FrameTable lists for the current animation. Effects follow the animation's speed;
// sounds run on game time, except in loops, where footsteps must match the feet.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/FrameTable.hpp"

struct IUnit;
struct SkeletonAnimation;
struct TrackEntry;

struct COMPONENT_BASE(PlayEffectByFrame, Component) {
    void StartAnimation(const TrackEntry& entry);  // drops what the previous animation had pending
    void ShowHit(const IUnit& victim);             // sparks and sound of a melee hit
    // At the origin: the template "VFX/Prefab/<type>/<effectName>", or else the frames "Effects/<effectName>". Null for neither.
    SceneObject* PlayFX(const std::string& type, const std::string& effectName);

    int WeaponSet() const;  // the great set whose weapon the figure holds; 0: none

    // A picture that plays once and is gone, or loops until it is destroyed. Its parent carries it along.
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
    const std::vector<FrameData>* queue = nullptr;  // of the animation
    size_t next = 0, nextSound = 0;
    float soundFrame = 0;
    float frame = 0, length = 0;  // length: of an animation that loops
    double silentUntil = 0;       // for sounds with a pause
    std::vector<Timed> pictures;  // those that end at a frame of the animation
};
