#include "game/heroes/base/ImpulseSwordHero.hpp"

// The swordsman, the hero of every new player. The last attack of his ground combo throws the victims up; the last one in the
// air drives them into the ground.
struct COMPONENT(Zedivi, ImpulseSwordHero) {
    // Whether a skill is playing that consists of several animations.
    bool IsAnimComboSkill() const override {
        return IsAnimation(skill_2) || IsAnimation(skill_2_1) || IsAnimation(skill_4_start) || IsAnimation(skill_4);
    }

    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        if (event == AnimationEventType::air_attack_3) {
            SetCanGravityScale(false, 0.25f);
            SetVelocity({});
            DoMoveJump(Position() + Vector2(0, distanceJumpAttack), jumpAttackSpeed);
        }
        ImpulseSwordHero::HandleOnAnimationEvent(type, event);
    }
};
