// Shows and sounds what belongs to the frames of the animation that plays: see FrameTable. It goes by the animation's own
// time: quicker strokes have it earlier, and one that a blow stops waits.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/FrameTable.hpp"

struct IUnit;
struct SkeletonAnimation;
struct TrackEntry;

COMPONENT_BASE(PlayEffectByFrame, Component) {
    void StartAnimation(const TrackEntry& entry);  // what the one before it had still to come is dropped
    void ShowHit(const IUnit& victim);             // where its stroke has met somebody

    int WeaponSet() const;  // the great set whose weapon the figure holds; 0: none

    // A picture that plays once and is gone, or loops until it is destroyed. Its parent carries it along.
    static SceneObject& SpawnObject(const SpriteFrames& effect, SceneObject& parent);

    void OnCreate(Hook) override;
    void OnAnimate(Hook) override;
    void OnDisable(Hook) override;

private:
    const FrameTable& Table() const;
    void Stop();
    void Play(const FrameData& data);

    struct Timed {
        Ref<SceneObject> object;
        float startFrame, endFrame;
        bool isLoop;
    };
    Ref<SkeletonAnimation> anim;
    Ref<const IUnit> unit;
    const std::vector<FrameData>* queue = nullptr;  // of the animation
    size_t next = 0;
    float frame = 0, length = 0;  // length: of an animation that loops
    double silentUntil = 0;       // when it may cry out again
    std::vector<Timed> pictures;  // whose end the animation's time tells
};
