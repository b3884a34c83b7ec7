/*
 * Plays a timed cycle of warnings and spikes, and hurts a hero who enters a spike column. The
 * spikes rise where the warnings stood, so a hero who moves away in time escapes the first column.
 */
#include "game/enemies/darirav/DariravBossSkill6.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/heroes/base/BaseHero.hpp"

REGISTER(HitBoxDariravBossSkill6);
REGISTER(DariravBossSkill6);

void HitBoxDariravBossSkill6::OnCreate(Hook) { volume->OnTriggerEnter += {this, &HitBoxDariravBossSkill6::HandleOnTriggerEnter}; }

void HitBoxDariravBossSkill6::HandleOnTriggerEnter(Collider& other) {
    auto* hero = other.Get<BaseHero>();
    if (!hero) return;
    // Looks for the boss at the first hit and keeps him for later ones. If none is found, the hit
    // does no damage.
    for (DynamicUnit& unit : UnitManager::Instance()->units)
        if (!boss && unit.unitType == UnitType::Darirav_The_Vicious_Imperator) boss = unit;
    if (boss) hero->TakeDamage({boss->Damage() * damage_percent, DamageType::Physic, AttackType::Skill_6, boss});
}

// Needed before PlaySkill: the factor starts at 0. It is multiplied directly, so 0.5 with a boss
// damage of 400 gives 200.
void DariravBossSkill6::Init(float damage_percent) {
    for (const auto& hitbox : hitboxs) hitbox->Init(damage_percent);
}

// With the default times, the warnings come at 0, 2.1 and 4.2 seconds, and the last spikes vanish
// at 5.8.
Routine DariravBossSkill6::IEPlaySkill() {
    for (int cycle = 0; cycle < 3; cycle++) {
        if (cycle > 0) co_await Seconds(time2TriggerBox);
        ShowFXFirstHitBox();
        co_await Seconds(timeDelayShowBox);
        ShowHitBox();
        co_await Seconds(timeShowBox);
        SetActiveHitBox(false);
    }
}

static void MoveSpikeTo(SceneObject& object, float x) { object.SetPosition({x, object.Position().y}); }

void DariravBossSkill6::ShowFXFirstHitBox() {
    GameSound::PlaySoundByPath("Audio/Enemy/2001_Darirav/blood_warning");
    auto battle = BattleManager::Instance();
    // Without a hero, the first warning stays at its previous place.
    if (battle && battle->player) MoveSpikeTo(*FxFirstHitboxs.at(0), battle->player->Position().x);
    MoveSpikeTo(*FxFirstHitboxs.at(1), MathUtility::GetRandom(positionMin->Position().x, positionMax->Position().x));
    SetActiveFirstHitBox(true);
}

void DariravBossSkill6::ShowHitBox() {
    GameSound::PlaySoundByPath("Audio/Enemy/2001_Darirav/blood_up");
    SetActiveFirstHitBox(false);
    // Both lists need two entries in the same order.
    for (size_t i = 0; i < 2; i++) MoveSpikeTo(hitboxs.at(i)->Object(), FxFirstHitboxs.at(i)->Position().x);
    SetActiveHitBox(true);
}

void DariravBossSkill6::SetActiveFirstHitBox(bool isActive) {
    for (const auto& warning : FxFirstHitboxs) warning->SetActive(isActive);
}
void DariravBossSkill6::SetActiveHitBox(bool isActive) {
    for (const auto& hitbox : hitboxs) hitbox->Object().SetActive(isActive);
}
