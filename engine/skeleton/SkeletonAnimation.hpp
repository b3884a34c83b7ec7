// Plays the animations of a figure, on tracks: if several tracks move the same bone or slot, the highest one counts. A new
// animation blends in from the current pose.
//     animation->SetAnimation(0, "attack_1", false);
//     animation->AddAnimation(0, "idle", true);              // starts after the current one
//     animation->OnEvent += {this, &Hero::HandleOnEvent};    // void HandleOnEvent(const TrackEntry&, const SkeletonEventData&)
#pragma once

#include "engine/drawing/Visual.hpp"
#include "engine/skeleton/SkeletonMesh.hpp"
#include "engine/skeleton/SkeletonPose.hpp"

// An animation on a track. It is a value, which can be stored; false if nothing plays.
struct TrackEntry {
    const Skeleton::Animation* animation = nullptr;
    int track = 0;
    bool loop = false;
    explicit operator bool() const { return animation; }
    const std::string& Name() const;
    float Duration() const { return animation ? animation->duration : 0; }
};

struct COMPONENT_BASE(SkeletonAnimation, Visual) {
    FIELD(SkeletonRef, skeleton);
    FIELD(std::vector<std::string>, skins);  // skins that are combined; later ones replace earlier ones
    FIELD(std::string, animation);           // the animation that plays at the start
    FIELD(bool, loop, true);
    FIELD(float, speed, 1);
    float timeScale = 1;  // a second factor for the speed, for changes during the game
    // `lean` and `squash` change only the picture. The bones, and objects that follow them, stay in place.
    float lean = 0;    // metres to the right for each metre above the feet
    float squash = 1;  // factor for the height; the figure gets as much wider as it gets lower

    // If the skeleton lacks the animation, nothing changes, and the result is false.
    TrackEntry SetAnimation(int track, std::string_view name, bool loop);
    // Starts after `delay` seconds of the previous animation; 0: when that animation, or its current loop, ends.
    TrackEntry AddAnimation(int track, std::string_view name, bool loop, float delay = 0);
    TrackEntry Current(int track = 0) const;
    void ClearTracks();  // the figure keeps its last pose

    // If a listener replaces or clears a track, that track's remaining events of this tick are dropped.
    Action<const TrackEntry&> OnStart, OnComplete;  // OnComplete is raised at the end of every loop
    Action<const TrackEntry&, const SkeletonEventData&> OnEvent;

    void Initialize();  // restarts with the current values of `skeleton`, `skins` and `animation`
    const Skeleton* Data() const { return data; }
    void SetSkins(std::vector<std::string> names);
    void SetToSetupPose();
    void SetBonesToSetupPose();
    void SetSlotsToSetupPose();

    // Sets a bone's rotation relative to its parent, whatever animation plays. Without a value, animations turn the bone again.
    void TurnBone(int bone, std::optional<float> degrees);
    void MoveBone(int bone, Vector2 position);            // relative to the bone's parent, until the next tick of an animation
    Transform PlaceOf(int bone) const;                    // the bone's transform in world coordinates
    const Skeleton::Attachment* ShownIn(int slot) const;  // null if the slot is empty

    bool IsSeen() const { return isSeen; }  // whether the camera saw it in the last tick
    bool IsInView() const;                  // tests whether the camera sees it now; also works while the component is disabled
    Action<bool> OnSeenChange;

    // The figure to which an object belongs: on the object or below it, else the same search from its parent.
    static SkeletonAnimation* NearestTo(const SceneObject& object);

    void Draw(const Look& above, const DrawOrder& order) override;
    // Adds the current pose, relative to the figure. `before` has the bones' places one tick ago, to draw between two ticks.
    void AddTo(SkeletonMesh& mesh, const std::vector<Transform>& before = {}) const;

    SkeletonAnimation() { layer = SortingLayer::Unit; }
    void OnCreate(Hook) override { Initialize(); }
    void OnAnimate(Hook) override;
    void OnDisable(Hook) override { SetSeen(false); }

private:
    struct Queued {
        TrackEntry entry;
        double start;  // start time, on the clock of the previous animation
    };
    struct Track {
        TrackEntry entry;
        double time = 0, told = 0;  // time since the start; time up to which events were sent
        std::vector<Queued> queue;
    };
    struct Notice {
        enum Kind { Start, Event, Complete } kind;
        TrackEntry entry;
        const SkeletonEventData* event = nullptr;
    };
    TrackEntry Find(int track, std::string_view name, bool loop) const;
    void Begin(Track& track, const TrackEntry& entry);
    void Advance(Track& track, double time);
    void Collect(Track& track, bool isOver);
    void DropNotices(int track);
    void SetSeen(bool seen);
    void LookForCamera();

    SkeletonPose& Pose() const;  // calculated when it is needed
    const std::vector<Transform>& Places() const;

    const Skeleton* data = nullptr;
    std::vector<Track> tracks;
    std::vector<Notice> notices;                    // events of this tick that were not sent yet
    std::vector<const Skeleton::Attachment*> worn;  // the attachment that each look shows
    std::vector<std::pair<int, float>> turned;      // bones rotated by TurnBone
    std::vector<SkeletonPose::Bone> before;         // the pose from which the current animation blends
    double flown = 0;                               // seconds since the blend began
    float mixTime = 0;                              // length of the blend in seconds
    Previous<std::vector<Transform>> drawn;         // positions of the bones in the last drawing
    bool isSeen = false;
    mutable bool isPosed = false, isPlaced = false;
    mutable SkeletonPose pose;
};
