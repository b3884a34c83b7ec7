/*
 * Keeps the button above the boss from Init until its time has passed, then destroys its own
 * object. The finish key clicks the same button.
 */
#include "game/enemies/base/ButtonSpecial.hpp"

#include "engine/drawing/Camera.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/sound/GameSound.hpp"

REGISTER(ButtonSpecial);

constexpr float height = 84;  // points above the boss's head

void ButtonSpecial::OnCreate(Hook) { Input::OnKey += {this, &ButtonSpecial::HandleOnKey}; }

void ButtonSpecial::Init(DynamicUnit& boss, float time) {
    this->boss = boss;
    this->time = time;
    timeStart = Clock::now;
    SetActive(true);
    GameSound::PlaySound(SoundType::SkillReady);
}

void ButtonSpecial::HandleOnKey(Key key, bool isDown) {
    // A key press does nothing while the game's time stands still.
    if (key == Key::Finish && isDown && IsActive() && Clock::scale > 0) button->Click();
}

void ButtonSpecial::OnLateUpdate(Hook) {
    auto passed = float(Clock::now - timeStart);
    if (passed >= time) return Object().Destroy();  // the boss has recovered
    // The size swings between 0.93 and 1.07, about once in 0.7 seconds.
    float beat = 1 + 0.07f * std::sin(passed * 9);
    button->widget->Settle();  // does the layout now, since it would otherwise move the button later
    button->Object().SetPosition(Camera::ToScreen(boss->HeadPosition()) + Vector2(0, height));
    button->Object().SetLocalScale({beat, beat});
    // With a time of 4 seconds, the ring is at 0.75 after one second.
    ring->amount = Clamp(1 - passed / time, 0, 1);
}
