// A figure that plays its animations, on tracks: a higher one moves what it knows over the lower ones. When something new
// begins, the figure flows into it from the pose it has.
//     animation->SetAnimation(0, "attack_1", false);
//     animation->AddAnimation(0, "idle", true);              // when it has ended
//     animation->OnEvent += {this, &Hero::HandleOnEvent};    // void HandleOnEvent(const TrackEntry&, const SkeletonEventData&)
#pragma once

#include "engine/drawing/Visual.hpp"
#include "engine/skeleton/SkeletonMesh.hpp"
#include "engine/skeleton/SkeletonPose.hpp"

// What plays on a track. A value: keep it as long as you like. False when nothing does.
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
    FIELD(std::vector<std::string>, skins);  // put on one over the other: the later wins
    FIELD(std::string, animation);           // what it begins with
    FIELD(bool, loop, true);
    FIELD(float, speed, 1);
    float timeScale = 1;  // a second speed: both multiply

    // An animation that the skeleton lacks changes nothing, and answers an entry that is false.
    TrackEntry SetAnimation(int track, std::string_view name, bool loop);
    // Begins so many seconds after the one before it did; 0: when that one, or its running loop, ends.
    TrackEntry AddAnimation(int track, std::string_view name, bool loop, float delay = 0);
    TrackEntry Current(int track = 0) const;
    void ClearTrack(int track);
    void ClearTracks();  // the figure keeps its pose

    // When a listener replaces or clears a track, the remaining notifications of that track in this tick are dropped.
    Action<const TrackEntry&> OnStart, OnComplete;  // complete: at the end of every loop
    Action<const TrackEntry&, const SkeletonEventData&> OnEvent;

    void Initialize();  // begins anew, with `skeleton`, `skins` and `animation` as they are now
    const Skeleton* Data() const { return data; }
    void SetSkins(std::vector<std::string> names);
    void SetToSetupPose();
    void SetBonesToSetupPose();
    void SetSlotsToSetupPose();

    // Turns a bone whatever plays, seen from the bone above it; none: the animations turn it again.
    void TurnBone(int bone, std::optional<float> degrees);
    void MoveBone(int bone, Vector2 position);            // seen from the bone above it, until an animation poses it again
    Transform PlaceOf(int bone) const;                    // in the world
    const Skeleton::Attachment* ShownIn(int slot) const;  // null when the slot is empty

    bool IsSeen() const { return isSeen; }  // by the camera
    bool IsInView() const;                  // the same, tested now; also works while the component is disabled
    Action<bool> OnSeenChange;

    // The figure that a part of it belongs to: on the object, below it, or the same seen from the next one above.
    static SkeletonAnimation* NearestTo(const SceneObject& object);

    void Draw(const Look& above, const DrawOrder& order) override;
    // As it holds itself now, seen from the figure, and on its way there from the places its bones had.
    void AddTo(SkeletonMesh& mesh, const std::vector<Transform>& before = {}) const;

    SkeletonAnimation() { layer = SortingLayer::Unit; }
    void OnCreate(Hook) override { Initialize(); }
    void OnAnimate(Hook) override;
    void OnDisable(Hook) override {
        SetSeen(false);
        drawn.clear();
    }

private:
    struct Queued {
        TrackEntry entry;
        double start;  // on the clock of the one before it
    };
    struct Track {
        TrackEntry entry;
        double time = 0, told = 0;  // since it began; up to when its events were sent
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

    SkeletonPose& Pose() const;  // worked out when somebody looks
    const std::vector<Transform>& Places() const;

    const Skeleton* data = nullptr;
    std::vector<Track> tracks;
    std::vector<Notice> notices;                    // collected in this tick and not yet sent
    std::vector<const Skeleton::Attachment*> worn;  // by look
    std::vector<std::pair<int, float>> turned;      // bones, by code
    std::vector<SkeletonPose::Bone> before;         // the pose out of which it flows
    double flown = 0;                               // seconds since then
    std::vector<Transform> drawn;                   // the places of its bones in the last picture
    bool isSeen = false;
    mutable bool isPosed = false, isPlaced = false;
    mutable SkeletonPose pose;
};
