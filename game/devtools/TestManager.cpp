/*
 * Lets a tester change a running battle by hand. OnStart wires the buttons; the unit handlers then
 * act on whichever units CheatUtility::Units() or UnitManager yields at that moment. The status
 * handlers take their numbers from the panel's own skill data and hand them to GamePlayUtility
 * with an effect template. OnUpdate calls some of the same handlers at random intervals while
 * autoAddGo is active, so a change to one of those affects both manual and automatic use.
 */
#include "game/devtools/TestManager.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/devtools/CheatUtility.hpp"
#include "game/devtools/TestStatCanvas.hpp"

REGISTER(TestManager);
REGISTER(TestStatCanvas);

void TestManager::OnStart(Hook) {
    btnStun->OnClick += {this, &TestManager::HandleClickStun};
    btnBurn->OnClick += {this, &TestManager::HandleOnClickBurn};
    btnSilent->OnClick += {this, &TestManager::HandleOnClickSilent};
    btnSlow->OnClick += {this, &TestManager::HandleOnClickSlow};
    btnAutoAdd->OnClick += {this, &TestManager::HandleAutoAddAffect};
    btnGetHit->OnClick += {this, &TestManager::HandleClickGetHit};
    btnAddHealth->OnClick += {this, &TestManager::HandleAddHealth};
    btnSpeed->OnClick += {this, &TestManager::HandleSpeed};
    buttonVictory->OnClick += [] { BattleManager::Instance()->OnComplete(BattleResultType::Win, false); };
    buttonDefeat->OnClick += [] { BattleManager::Instance()->OnComplete(BattleResultType::Lose, false); };
    btnShowStats->OnClick += [] {
        if (Ref<TestStatCanvas> stats = TestStatCanvas::Instance()) stats->content->SetActive(!stats->content->IsActiveSelf());
    };
    // Without a GameSetup the button keeps whatever active state the scene gave it.
    if (GameSetup::Instance()) buttonTest->SetActive(GameSetup::IsTest());
    buttonTest->OnClick += {this, [](TestManager& self) { self.groub->SetActive(!self.groub->IsActiveSelf()); }};
}

void TestManager::OnUpdate(Hook) {
    // The countdown stands still while autoAddGo is inactive and resumes where it stopped. It
    // starts at 0, so the first active update draws at once.
    if (!autoAddGo->IsActive()) return;
    timeCurrent -= Clock::delta;
    if (timeCurrent > 0) return;
    timeCurrent = Random::Between(0, 10);
    // Draws 1 and 6 fall to the default, so some rounds pass without an effect; the timer has
    // already been restarted by then.
    switch (Random::Below(7)) {
        case 0: return HandleClickStun();
        case 2: return HandleOnClickBurn();
        case 3: return HandleOnClickSilent();
        case 4: return HandleOnClickSlow();
        case 5: return HandleClickGetHit();
        default: return;
    }
}

// Keeps a changed game speed from outlasting the panel.
void TestManager::OnDisable(Hook) { Clock::scale = 1; }

void TestManager::HandleClickStun() {
    float duration = stunData.GetValue(CustomStatKeyType::stun_time, 0);
    for (DynamicUnit& unit : CheatUtility::Units())
        GamePlayUtility::GetAndInitEffect(*stunEffectTemplate, {.victim = unit, .duration = duration});
}

void TestManager::HandleOnClickSilent() {
    float duration = silentData.GetValue(CustomStatKeyType::silent_time, 0);
    for (DynamicUnit& unit : CheatUtility::Units())
        GamePlayUtility::GetAndInitEffect(*silentEffectTemplate, {.victim = unit, .duration = duration});
}

void TestManager::HandleOnClickBurn() {
    float duration = burnData.GetValue(CustomStatKeyType::ignite_time, 0);
    // The burn is scaled by the victim's own base damage: a share of 0.2 on a unit with 50 base
    // damage gives 10.
    float share = burnData.GetValue(CustomStatKeyType::ignite_percent, 0);
    for (DynamicUnit& unit : CheatUtility::Units())
        GamePlayUtility::GetAndInitEffect(*burnEffectTemplate,
                                          {.victim = unit, .duration = duration, .damage = share * unit.BaseDamage()});
}

void TestManager::HandleOnClickSlow() {
    float duration = slowData.GetValue(CustomStatKeyType::slow_time, 0);
    // The slow is passed as an amount of speed, not as a share: 0.3 of a move speed of 5 gives
    // 1.5, which isIncrease = false marks as a reduction.
    float share = slowData.GetValue(CustomStatKeyType::slow_percent, 0);
    for (DynamicUnit& unit : CheatUtility::Units())
        GamePlayUtility::GetAndInitEffect(
            *slowEffectTemplate, {.victim = unit, .duration = duration, .value = share * unit.MoveSpeed(), .isIncrease = false});
}

void TestManager::HandleClickGetHit() {
    for (DynamicUnit& unit : CheatUtility::Units()) {
        unit.canDoHit = true;
        unit.StopMoveNormal();
    }
}

void TestManager::HandleAddHealth() {
    if (!UnitManager::Instance()) return;
    for (DynamicUnit& unit : UnitManager::Instance()->FindUnits()) {
        // The maximum goes up first because the next line fills the unit to it: 300 of 800 becomes
        // 10800 of 10800.
        unit.SetMaxHealth(unit.MaxHealth() + 10000);
        unit.SetHealth(unit.MaxHealth());
    }
}

void TestManager::HandleSpeed() { CheatUtility::StepTimeScale(2, 5); }

void TestManager::HandleOnBuffDamage() {
    for (DynamicUnit& unit : CheatUtility::Units()) unit.SetDamage(unit.Damage() * 3);
}
void TestManager::HandleShield() {
    // Adds to the shield already there: 100 plus a quarter of 1000 maximum health gives 350.
    for (DynamicUnit& unit : CheatUtility::Units()) unit.SetShield(unit.Shield() + unit.MaxHealth() / 4);
}
