#include "game/enemies/base/BossEnemy.hpp"

#include "game/combat/GamePlayUtility.hpp"

REGISTER(BossEnemy);

void BossEnemy::OnInit(Hook) { OnDead += {this, &BossEnemy::ReleaseHero}; }

void BossEnemy::ReleaseHero() {
    if (DynamicUnit* hero = Player()) hero->ResetAnimationState();
}

AnimationType BossEnemy::GetAnimationDie() {
    if (!GamePlayUtility::IsAnimationParalyze(AnimationTypeCurrent()) || !IsExistAnimation(paralyze_die))
        return NormalEnemy::GetAnimationDie();
    PlaySoundDie(DieType::Type_2);
    return paralyze_die;
}
