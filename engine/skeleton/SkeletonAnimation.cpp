/*
 * Plays a figure's animations on tracks and draws the result. A tick moves the clocks of the
 * tracks, gathers what happened as notices, and only then calls the listeners, who may change the
 * tracks. The pose is calculated on demand: `Pose` combines the tracks with the blend, and
 * `Places` derives the bones' transforms from it. `isPosed` and `isPlaced` tell whether these
 * results still hold, so code that changes an input must clear the matching flag.
 */
#include "engine/skeleton/SkeletonAnimation.hpp"

#include "engine/drawing/AnimationTime.hpp"
#include "engine/drawing/Camera.hpp"

REGISTER(SkeletonAnimation);

constexpr double early = 1e-4;  // tolerance for the rounded times in files
constexpr float loopMix = 0.16f;

const std::string& TrackEntry::Name() const {
    static const std::string none;
    return animation ? animation->name : none;
}

// ---- tracks

TrackEntry SkeletonAnimation::Find(int track, std::string_view name, bool loop) const {
    const Skeleton::Animation* found = data ? data->FindAnimation(name) : nullptr;
    if (!found || track < 0) {
        Log::Warning("'{}' cannot play \"{}\"", Name(), name);
        return {};
    }
    return {found, track, loop};
}

TrackEntry SkeletonAnimation::SetAnimation(int index, std::string_view name, bool loop) {
    TrackEntry entry = Find(index, name, loop);
    if (!entry) return entry;
    if (tracks.size() <= size_t(index)) tracks.resize(size_t(index) + 1);
    Track& track = tracks[size_t(index)];
    track.queue.clear();
    DropNotices(index);
    Begin(track, entry);
    // Comes last, because a listener may set another animation and so move `tracks` in memory,
    // which would leave `track` dangling.
    OnStart(entry);
    return entry;
}

TrackEntry SkeletonAnimation::AddAnimation(int index, std::string_view name, bool loop, float delay) {
    if (!Current(index)) return SetAnimation(index, name, loop);
    TrackEntry entry = Find(index, name, loop);
    if (!entry) return entry;
    Track& track = tracks[size_t(index)];
    const TrackEntry& last = track.queue.empty() ? track.entry : track.queue.back().entry;
    double start = delay;
    // The start is the next loop end on the clock of the previous animation: with a loop of 1 s at
    // 2.3 s it is 3. If a single run of 0.5 s already stands at 0.8 s, the start is 0.8, not a
    // moment in the past.
    if (delay <= 0) {
        double duration = last.Duration(), time = track.queue.empty() ? track.time : 0;
        start = last.loop ? duration * (std::floor((time + early) / duration) + 1) : std::max(duration, time);
    }
    track.queue.push_back({entry, start});
    return entry;
}

TrackEntry SkeletonAnimation::Current(int track) const {
    return track >= 0 && size_t(track) < tracks.size() ? tracks[size_t(track)].entry : TrackEntry();
}

void SkeletonAnimation::ClearTracks() {
    // Must run while the tracks still exist, since without a playing track `Pose` leaves bones and
    // slots as they are.
    Pose();
    tracks.clear();
    notices.clear();
    before.clear();
}

void SkeletonAnimation::DropNotices(int track) {
    std::erase_if(notices, [&](const Notice& notice) { return notice.entry.track == track; });
}

void SkeletonAnimation::Begin(Track& track, const TrackEntry& entry) {
    bool isPlaying = std::any_of(tracks.begin(), tracks.end(), [](const Track& each) { return bool(each.entry); });
    if (isPlaying && data->mix > 0) {
        // Takes the old pose before the entry changes. It includes a blend still under way, so the
        // new blend goes on from there.
        before = Pose().bones;
        flown = 0;
        // Blends longer between two looping animations, such as standing and walking, because no hits depend on their timing.
        mixTime = track.entry.loop && entry.loop ? std::max(data->mix, loopMix) : data->mix;
    }
    track.entry = entry;
    track.time = 0;
    // Below zero, so that an event at time 0 passes the test in `Collect`, which takes only times
    // after `told`.
    track.told = -1;
    isPosed = false;
}

SkeletonAnimation* SkeletonAnimation::NearestTo(const SceneObject& object) {
    const SceneObject* at = &object;
    SkeletonAnimation* found = nullptr;
    for (; at && at != &SceneObject::Root() && !found; at = at->Parent()) found = at->GetInChildren<SkeletonAnimation>();
    return found;
}

// ---- time

void SkeletonAnimation::OnAnimate(Hook) {
    if (!data) return;
    double passed = AnimationTime(*this), time = passed * speed * timeScale;
    // Tests `before` ahead of the clearing below, so that the pose is calculated once more,
    // without the blend, in the tick when it ends.
    if (time != 0 || !before.empty()) isPosed = false;
    flown += passed;
    if (flown >= mixTime) before.clear();
    notices.clear();
    for (Track& track : tracks)
        if (track.entry) Advance(track, time);
    LookForCamera();
    while (!notices.empty() && IsActive()) {  // a listener may switch the object off
        // Copied and removed first, because a listener that changes a track erases notices from
        // this list.
        Notice notice = notices.front();
        notices.erase(notices.begin());
        if (notice.kind == Notice::Start) OnStart(notice.entry);
        else if (notice.kind == Notice::Complete) OnComplete(notice.entry);
        else OnEvent(notice.entry, *notice.event);
    }
}

void SkeletonAnimation::Advance(Track& track, double time) {
    track.time += time;
    while (!track.queue.empty() && track.time + early >= track.queue.front().start) {
        Queued next = track.queue.front();
        // With a start at 1 s and the clock at 1.02, the old animation is finished at exactly 1
        // and the new one stands at 0.02. The rest is set after `Begin`, which puts the clock to
        // 0.
        double rest = std::max(0., track.time - next.start);
        track.time = next.start;
        Collect(track, true);
        track.queue.erase(track.queue.begin());
        Begin(track, next.entry);
        track.time = rest;
        notices.push_back({Notice::Start, next.entry});
    }
    Collect(track, false);
}

// Collects the events since the last call, in order. isOver: the animation ends now, and begins no new loop.
void SkeletonAnimation::Collect(Track& track, bool isOver) {
    const Skeleton::Animation& animation = *track.entry.animation;
    double from = std::exchange(track.told, track.time), to = track.time, duration = animation.duration;
    // Both limits move by the same tolerance, so that no event is sent twice. One at 0.5 is
    // already sent at 0.49995, and the next call, from there, leaves it out.
    auto isNow = [&](double at) { return at - early > from && at - early <= to; };
    double loop = track.entry.loop ? std::floor(std::max(0., from + early) / duration) * duration : 0;
    // From 1.9 to 2.1 with a duration of 1, this starts in the loop at 1, reports its end at 2 and
    // goes on to the events of the next loop. If the animation is over at 2, that next loop is not
    // entered, so its event at time 0 is not sent.
    while (loop <= (isOver ? to - early : to + early)) {
        for (const SkeletonEventData& event : animation.events)
            if (isNow(loop + event.time)) notices.push_back({Notice::Event, track.entry, &event});
        if (isNow(loop + duration)) notices.push_back({Notice::Complete, track.entry});
        if (!track.entry.loop) break;
        loop += duration;
    }
}

// ---- skins

void SkeletonAnimation::Initialize() {
    // Tracks, notices and turned bones refer to the previous skeleton, so they go before `data`
    // changes. With no track left, the first animation starts without a blend.
    tracks.clear();
    turned.clear();
    notices.clear();
    data = skeleton ? &*skeleton : nullptr;
    if (!data) return;
    SetToSetupPose();
    SetSkins(skins);
    if (!animation.empty()) SetAnimation(0, animation, loop);
}

void SkeletonAnimation::SetSkins(std::vector<std::string> names) {
    if (!data) return;
    // The pose holds look numbers, not attachments, so changing skins needs no new pose.
    worn.assign(size_t(data->looks), nullptr);
    auto wear = [&](const Skeleton::Skin& skin) {
        for (const auto& [look, attachment] : skin.attachments) worn[size_t(look)] = &attachment;
    };
    wear(data->skins.front());
    for (const std::string& name : names) {
        if (const Skeleton::Skin* skin = data->FindSkin(name)) wear(*skin);
        else if (!name.empty()) Log::Warning("'{}' has no skin \"{}\"", Name(), name);
    }
    skins = std::move(names);
}

// ---- the pose

void SkeletonAnimation::SetToSetupPose() {
    SetBonesToSetupPose();
    SetSlotsToSetupPose();
}

void SkeletonAnimation::SetBonesToSetupPose() {
    if (data) pose.SetBonesToRest(*data);
    before.clear();
    isPosed = isPlaced = false;
}

void SkeletonAnimation::SetSlotsToSetupPose() {
    if (data) pose.SetSlotsToRest(*data);
    isPosed = false;
}

SkeletonPose& SkeletonAnimation::Pose() const {
    if (std::exchange(isPosed, true)) return pose;
    bool isFirst = true;
    for (const Track& track : tracks) {
        if (!track.entry) continue;
        // Only a playing track resets the figure to the setup pose. Without one the pose stays,
        // including changes by `MoveBone`.
        if (std::exchange(isFirst, false)) {
            pose.SetBonesToRest(*data);
            pose.SetSlotsToRest(*data);
        }
        const Skeleton::Animation& playing = *track.entry.animation;
        double time = track.entry.loop ? std::fmod(track.time + early, double(playing.duration)) : track.time + early;
        pose.Apply(*data, playing, float(time));
    }
    if (!before.empty()) {
        // The share rises quickly at first and slows towards the end: halfway it is 1 - 0.25 =
        // 0.75. `OnAnimate` removes `before` once the time is up, so `left` stays above 0.
        float left = 1 - float(flown) / mixTime;
        pose.FlowFrom(before, 1 - left * left);
    }
    isPlaced = false;
    return pose;
}

const std::vector<Transform>& SkeletonAnimation::Places() const {
    Pose();
    if (!std::exchange(isPlaced, true)) pose.Place(*data, turned);
    return pose.places;
}

void SkeletonAnimation::TurnBone(int bone, std::optional<float> degrees) {
    auto at = std::find_if(turned.begin(), turned.end(), [&](auto& each) { return each.first == bone; });
    // Nothing changes if the bone already has this angle, or if it has none and none is given.
    if (at != turned.end() ? degrees && at->second == *degrees : !degrees) return;
    if (at != turned.end()) turned.erase(at);
    if (degrees) turned.push_back({bone, *degrees});
    isPlaced = false;
}

void SkeletonAnimation::MoveBone(int bone, Vector2 position) {
    // A pending pose is calculated first, as it would otherwise overwrite the position later.
    Pose().bones.at(size_t(bone)).position = position;
    isPlaced = false;
}

Transform SkeletonAnimation::PlaceOf(int bone) const {
    const Transform& own = Object().World();
    return data && bone >= 0 && size_t(bone) < data->bones.size() ? own * Places()[size_t(bone)] : own;
}

const Skeleton::Attachment* SkeletonAnimation::ShownIn(int slot) const {
    if (!data || slot < 0 || size_t(slot) >= data->slots.size()) return nullptr;
    Skeleton::Look look = Pose().looks[size_t(slot)];
    return look < 0 ? nullptr : worn[size_t(look)];
}

// ---- drawing

void SkeletonAnimation::Draw(const Look& above, const DrawOrder& drawOrder) {
    if (!data) return;
    static SkeletonMesh mesh;
    mesh.Clear();
    AddTo(mesh, drawn.Before(Places()));
    // A squash of 0.9 makes the figure 1.1 times as wide. `lean` is added afterwards, so squash
    // does not reduce it.
    Transform place = Object().World() * Transform{2 - squash, 0, 0, squash, {}};
    place.yx += lean;
    mesh.Draw(place, above * GetLook(), drawOrder);
}

void SkeletonAnimation::AddTo(SkeletonMesh& mesh, const std::vector<Transform>& before) const {
    if (!data) return;
    // Also brings `pose` up to date, so the loop can read it directly.
    const std::vector<Transform>& places = Places();
    for (size_t i = 0; i < data->slots.size(); i++) {
        size_t slot = pose.drawOrder ? size_t(pose.drawOrder[i]) : i;
        const Skeleton::Attachment* shown = pose.looks[slot] < 0 ? nullptr : worn[size_t(pose.looks[slot])];
        if (!shown || !shown->texture || pose.colors[slot].a <= 0) continue;
        auto bone = size_t(data->slots[slot].bone);
        Transform place = places[bone], from = before.size() == places.size() ? before[bone] : place;
        place.origin += data->slots[slot].shift;
        from.origin += data->slots[slot].shift;
        mesh.Add(shown->texture, place, from, shown->corners, shown->pixels, pose.colors[slot]);
    }
}

void SkeletonAnimation::SetSeen(bool seen) {
    if (std::exchange(isSeen, seen) != seen) OnSeenChange(seen);
}

void SkeletonAnimation::LookForCamera() {
    if (drawsItself && layer < SortingLayer::Interface) SetSeen(IsInView());
}

bool SkeletonAnimation::IsInView() const {
    if (!data) return false;
    const Transform& place = Object().World();
    Vector2 middle = place * data->area.Center();
    // Limbs and jumps reach further than the setup pose.
    float reach = std::max(data->area.width, data->area.height) * std::hypot(place.yx, place.yy);
    return Camera::Sees({middle.x - reach, middle.y - reach, reach * 2, reach * 2});
}
