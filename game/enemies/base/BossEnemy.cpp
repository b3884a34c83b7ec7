#include "game/enemies/base/BossEnemy.hpp"

#include "game/combat/GamePlayUtility.hpp"

REGISTER(BossEnemy);

AnimationType BossEnemy::GetAnimationDie() {
    if (!GamePlayUtility::IsAnimationParalyze(AnimationTypeCurrent()) || !IsExistAnimation(paralyze_die))
        return NormalEnemy::GetAnimationDie();
    PlaySoundDie(DieType::Type_2);
    return paralyze_die;
}
