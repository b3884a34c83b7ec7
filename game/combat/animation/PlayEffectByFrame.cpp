/*
 * Turns the rows of a FrameTable into effects and sounds while an animation advances.
 * StartAnimation picks the rows and resets the counters; OnAnimate then moves two clocks, counted
 * in frames, and two cursors that hand each due row to PlaySound and ShowEffect. A cursor stops at
 * the first row that is not due, so rows must be in order of startFrame. ShowHit and ShowStop
 * bypass the queue and play their rows at once.
 */
#include "game/combat/animation/PlayEffectByFrame.hpp"

#include <cstdlib>

#include "engine/core/Random.hpp"
#include "engine/core/Templates.hpp"
#include "engine/drawing/FrameAnimation.hpp"
#include "engine/skeleton/BoneFollower.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/combat/units/IUnit.hpp"
#include "game/core/sound/GameSound.hpp"

REGISTER(PlayEffectByFrame);

void PlayEffectByFrame::OnCreate(Hook) {
    anim = Object().GetInChildren<SkeletonAnimation>();
    unit = Get<IUnit>();
}
void PlayEffectByFrame::OnDisable(Hook) { Stop(); }

void PlayEffectByFrame::Stop() {
    queue = nullptr;
    // The list is emptied before the loop, so a call that leads back here during Destroy finds
    // nothing left to destroy.
    for (const Timed& picture : std::exchange(pictures, {}))
        if (picture.object) picture.object->Destroy();
}

int PlayEffectByFrame::WeaponSet() const {
    constexpr std::string_view skin = "weapon_set/weapon_set_";
    for (const std::string& name : anim->skins)
        if (name.starts_with(skin)) return std::atoi(name.c_str() + skin.size());
    return 0;
}

const FrameTable& PlayEffectByFrame::Table() const { return FrameTable::Of(*anim->Data(), WeaponSet()); }

void PlayEffectByFrame::StartAnimation(const TrackEntry& entry) {
    Stop();
    // Points into the table, which therefore has to outlive the animation unchanged.
    queue = &Table().At(*entry.animation);
    next = nextSound = 0;
    frame = soundFrame = 0;
    length = entry.loop ? entry.Duration() * FrameTable::rate : 0;
}

void PlayEffectByFrame::OnAnimate(Hook) {
    if (!queue || !anim->IsActive()) return;  // hidden figures show no effects and play no sounds
    // With speed 1.5 and timeScale 2, effects run three times as fast as game time, while the
    // sounds of a one-shot animation do not speed up.
    float passed = Clock::delta * FrameTable::rate, passedFrames = passed * anim->speed * anim->timeScale;
    frame += passedFrames;
    soundFrame += length > 0 ? passedFrames : passed;
    while (nextSound < queue->size() && (*queue)[nextSound].startFrame <= soundFrame) PlaySound((*queue)[nextSound++]);
    while (next < queue->size() && (*queue)[next].startFrame <= frame) ShowEffect((*queue)[next++]);
    // A picture without an end frame is left alone until Stop. One that does not loop is stretched
    // over its rows' range: from frame 10 to 30, it has played a quarter at frame 15.
    for (const Timed& picture : pictures) {
        if (!picture.object || picture.endFrame <= 0) continue;
        if (picture.endFrame <= frame) picture.object->Destroy();
        else if (!picture.isLoop)
            picture.object->Get<FrameAnimation>()->Show((frame - picture.startFrame) / (picture.endFrame - picture.startFrame));
    }
    if (length > 0 && frame >= length) {
        // Keeps the remainder, so that loops do not drift: with a length of 20, frame 20.5 becomes
        // 0.5. The cursors go back to 0 and the rows play again.
        frame -= length;
        soundFrame = frame;
        next = nextSound = 0;
    }
}

SceneObject& PlayEffectByFrame::SpawnObject(const SpriteFrames& effect, SceneObject& parent) {
    SceneObject& object = SceneObject::Make(effect.ToText(), parent);
    FrameAnimation& picture = object.Add<FrameAnimation>();
    picture.layer = SortingLayer::Effect;
    picture.frames = effect;
    picture.Play();
    if (!effect.Sheet() || !effect.Sheet()->loop) picture.OnComplete += {object, &SceneObject::Destroy};
    return object;
}

SceneObject* PlayEffectByFrame::PlayFX(const std::string& type, const std::string& effectName) {
    // Effects go under the figure's parent, which must exist, so they do not move with the figure.
    SceneObject& parent = *Object().Parent();
    if (const SceneObject* from = Templates::Load(fmt::format("VFX/Prefab/{}/{}", type, effectName)))
        return &Templates::Copy(*from, parent);
    std::optional<SpriteFrames> frames = SpriteFrames::FromText("Effects/" + effectName);
    // Two tests, because the optional can be empty and so can the frames inside it.
    return frames && *frames ? &SpawnObject(*frames, parent) : nullptr;
}

// The parent for effects: the figure itself, or an object that follows the bone and is created on first use.
SceneObject& PlayEffectByFrame::Anchor(const std::string& bone) {
    SceneObject& figure = anim->Object();
    if (bone.empty()) return figure;
    std::string name = "Anchor " + bone;
    if (SceneObject* found = figure.Find(name)) return *found;
    SceneObject& anchor = SceneObject::Make(name, figure);
    // Kept inactive until the follower has its figure and bone, so that it does not run without
    // them.
    anchor.SetActive(false);
    BoneFollower& follower = anchor.Add<BoneFollower>();
    follower.figure = anim;
    follower.bone = bone;
    anchor.SetActive(true);
    return anchor;
}

// Rows for the ground are skipped in the air; a figure without a unit plays them regardless.
bool PlayEffectByFrame::CanPlay(const FrameData& data) const { return !data.isOnGround || !unit || unit->isGrounded; }

void PlayEffectByFrame::PlaySound(const FrameData& data) {
    // The pause is shared by all rows that have one: a sound with a pause of 0.3 at time 10 mutes
    // them until 10.3. Rows without a pause neither wait nor extend it.
    if (!CanPlay(data) || (data.pause > 0 && Clock::now < silentUntil)) return;
    GameSound::PlaySound(data.sound, 1, Position());
    if (data.pause > 0) silentUntil = Clock::now + data.pause;
}

void PlayEffectByFrame::ShowEffect(const FrameData& data) {
    if (!data.effect || !CanPlay(data)) return;
    SceneObject& object = SpawnObject(data.effect, Anchor(data.parent));
    auto* picture = object.Get<FrameAnimation>();
    picture->color = data.color;
    picture->layer = data.layer;
    object.SetLocalPosition(data.localPosition);
    object.SetLocalScale(data.localScale);
    // Placed relative to the anchor first and moved to the outer parent afterwards, so that it
    // appears at the bone but does not follow it.
    if (!data.isChildParent) object.SetParent(*Object().Parent(), true);
    bool isLoop = data.effect.Sheet() && data.effect.Sheet()->loop;
    // Other effects are not tracked: they outlast the animation and destroy themselves when they
    // complete.
    if (isLoop || data.endFrame > 0) pictures.push_back({object, data.startFrame, data.endFrame, isLoop});
}

void PlayEffectByFrame::ShowStop() {
    for (const FrameData& data : Table().stop) {
        PlaySound(data);
        ShowEffect(data);
    }
}

void PlayEffectByFrame::ShowHit(const IUnit& victim) {
    TrackEntry entry = anim->Current();
    if (!entry) return;
    float side = unit && unit->IsLeft() ? -1 : 1;
    // A quarter of the victim's width from its middle: for a width of 1, x is 0.25 if the attacker
    // is left and -0.25 otherwise. The random height keeps repeated hits apart.
    Vector2 near(-side * victim.GetCapsuleColliderSize().x / 4, CosmeticRandom::Between(-0.2f, 0.2f));
    for (const FrameData& data : Table().Hit(*entry.animation, frame)) {
        GameSound::PlaySound(data.sound, 1, Position());
        if (!data.effect) continue;
        SceneObject& object = SpawnObject(data.effect, *Object().Parent());
        object.SetPosition(victim.MiddlePosition() + near);
        object.SetLocalScale(data.localScale * Vector2(side, 1));
    }
    // The struck sound comes from the victim's own table, so a victim without this component adds
    // none.
    if (auto* other = victim.Get<PlayEffectByFrame>(); other && other->anim)
        GameSound::PlaySound(other->Table().struck, 1, victim.Position());
}
