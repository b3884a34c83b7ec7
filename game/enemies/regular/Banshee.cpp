#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// A lethal hit turns the banshee into a ghost, which cannot be hit and uses no skills. She dies when the ghost's time is over.
struct COMPONENT(Banshee, NormalEnemy) {
    FIELD(std::vector<MoveData>, moveDatas);  // one lunge for each hit box of the normal attack
    FIELD(float, spaceCanMove, 2);            // at a shorter distance the banshee does not lunge
    FIELD(Ref<SceneObject>, customRender);    // the ghost's figure
    FIELD(float, ghostTime, 3.5f);
    FIELD(Ref<const IEffect>, die);  // effect where the ghost vanishes
    bool canShowHeathBar = true;

    void OnInit(Hook) override {
        OnBeforeDead += {this, &Banshee::OnBeforeDeadHandle};
        customRender->SetActive(false);
        SetLayer(LayerConstants::Unit);
    }
    bool CanCheckBackToIdle() const override { return true; }
    void PlayDieEffect() override {}

    void TakeDamage(const Hit& hit) override {
        NormalEnemy::TakeDamage(hit);
        if (canShowHeathBar) SetActiveHealthBar(true);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        if (event == AnimationEventType::hitbox && indexHitBox >= 2) isOnHitAttack = false;
        if (event == AnimationEventType::move && IsAnimation(attack)) Lunge();
    }

private:
    void Lunge() {
        if (!Player() || (Player()->Position() - Position()).Length() <= spaceCanMove) return;
        if (indexHitBox >= 0 && indexHitBox < int(moveDatas.size())) DoMoveAddForce(moveDatas[size_t(indexHitBox)]);
    }
    void OnBeforeDeadHandle() {
        SetImmortal(true);
        SetImmune(true);
        SetHealth(MaxHealth());
        customRender->SetActive(true);
        RemoveAllEffect();
        SetStatus(StatusType::Silent, true);
        SetLayer(LayerConstants::Die);
        SetActiveHealthBar(false);
        canShowHeathBar = false;
        Delay(ghostTime, {this, &Banshee::Vanish});
    }
    void Vanish() {
        DoDead({.damageType = DamageType::Magic, .attackType = AttackType::Skill_0, .attacker = this, .victim = this});
        GamePlayUtility::GetAndInitEffect(*die, {.position = Position()});
        SetActive(false);
    }
};

// Raises the banshee's speed for a while.
struct COMPONENT(BansheeSkill0, ISkillActive) {
    FIELD(float, movePercent, 0.2f);
    float time = 0;

    void OnSetData(Hook) override { time = GetValue(CustomStatKeyType::time); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        unit->DoIncreaseMoveSpeedEffect(movePercent, time);
    }
};

// Teleports behind the hero and screams.
struct COMPONENT(BansheeSkill1, ISkillActive) {
    FIELD(float, offsetX, 4);

    bool IsUsable() const override { return Player() && Player()->isGrounded; }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::detect || !unit->IsAnimation(AnimationType::skill_1) || !Player()) return;
        float behind = Player()->Position().x - Player()->Direction().x * offsetX;
        Vector2 goal{behind, unit->Position().y};
        unit->SetPosition({GamePlayUtility::GetEndPosition(*unit, goal).x, goal.y});
        unit->UpdateFlip();
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_1, unit});
    }
};

// Dashes through the place where the hero stood when the skill began.
struct COMPONENT(BansheeSkill2, ISkillActive) {
    FIELD(float, moveSpeed);
    FIELD(float, offset);  // how far the banshee dashes beyond that place
    Vector2 posPlayer;

    void PlaySkill(Vector2 position) override {
        posPlayer = {(Player() ? Player()->Position() : position).x, unit->Position().y};
        ISkillActive::PlaySkill(position);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!unit->IsAnimation(AnimationType::skill_2) || !Player()) return;
        if (event == AnimationEventType::detect_flip) unit->UpdateFlip();
        if (event != AnimationEventType::move) return;
        posPlayer.x += Player()->Position().x < unit->Position().x ? -offset : offset;
        // The dash ends at a wall. With a goal behind it, the banshee would push against the wall for ever.
        unit->DoMoveSkillPhysic({GamePlayUtility::GetEndPosition(*unit, posPlayer).x, posPlayer.y}, moveSpeed);
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_2, unit});
    }
};
