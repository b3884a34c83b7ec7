#include "game/enemies/base/ParalyzeBoss.hpp"

#include "engine/core/Templates.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/CameraController.hpp"
#include "game/enemies/base/BaseEnemy.hpp"
#include "game/enemies/base/ButtonSpecial.hpp"
#include "game/heroes/base/HeroSkillSpecial.hpp"

REGISTER(ParalyzeBoss);

void ParalyzeBoss::HandleOnParalyze(bool isParalyze) {
    HideButton();
    if (!isParalyze) StepBack();
    const auto* button = isParalyze ? Templates::Load<ButtonSpecial>("UI/Battle/ButtonSpecial") : nullptr;
    if (!button) return;
    buttonSpecial = Templates::Spawn(*button, *Object().Parent());
    buttonSpecial->button->OnClick += {this, &ParalyzeBoss::HandleOnClickButtonSpecial};
    buttonSpecial->Init(*unit, unit->GetAnimationTime(paralyze_start) + timeParalyze);
}
void ParalyzeBoss::HideButton() {
    if (buttonSpecial) buttonSpecial->Object().Destroy();
}

void ParalyzeBoss::HandleOnClickButtonSpecial() {
    auto battle = BattleManager::Instance();
    auto* hero = battle ? battle->player.As<BaseHero>() : nullptr;
    ISkillActive* finisher = hero ? hero->GetSkillActiveID(HeroSkillSpecial::skillId) : nullptr;
    if (!IsParalyze() || !finisher || hero->isDead) return;
    HideButton();
    static_cast<HeroSkillSpecial*>(finisher)->victim = *unit;
    hero->ResetAnimationState();
    hero->PlaySkillSpecial(HeroSkillSpecial::skillId, {});
    AnimationType hurt = hero->IsHeroMelee() ? paralyze_special_hurt_1 : paralyze_special_hurt;
    ParalyzeSpecial(hurt);
    LookCloser();
    Delay(unit->GetAnimationTime(hurt), {this, &ParalyzeBoss::StepBack});
}

void ParalyzeBoss::LookCloser() {
    auto camera = CameraController::Instance();
    if (!camera) return;
    cameraSize = camera->near->size;
    camera->ZoomCamera(cameraSize * 0.72f, 0.25f);
}
void ParalyzeBoss::StepBack() {
    if (cameraSize > 0 && CameraController::Instance()) CameraController::Instance()->ZoomCamera(cameraSize, 0.6f);
    cameraSize = 0;
}
