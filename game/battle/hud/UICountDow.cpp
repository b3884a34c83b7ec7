/*
 * Draws a button's cooldown from an end time, a full length and a count of charges. SetData stores
 * these and Show redraws from them; OnUpdate repeats Show while the shade is visible. One charge
 * counts as ready once the end time passes, even without another SetData.
 */
#include "game/battle/hud/UICountDow.hpp"

#include "engine/tween/Tween.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/core/sound/GameSound.hpp"

REGISTER(UICountDow);

void UICountDow::SetIcon(SpriteRef icon) { Icon->SetSprite(icon); }

void UICountDow::SetData(float timeRemain, float wholeTime, int ready) {
    timeEnd = Clock::now + timeRemain;
    cooldown = wholeTime;
    charges = ready;
    Show();
}

// Restarts the full cooldown with one charge fewer: of 2 charges, 1 stays usable; with the last
// one spent, the button waits.
void UICountDow::Click() { SetData(cooldown, cooldown, std::max(charges - 1, 0)); }

void UICountDow::SetLocked(bool value) {
    if (std::exchange(isLocked, value) == value) return;
    Lock->SetActive(value);
    Show();
}

void UICountDow::OnUpdate(Hook) {
    // Tests the shade as last drawn, so Show runs once more after the time is up, to clear it and
    // flash.
    if (Shade->amount > 0) Show();
}

void UICountDow::ShowReduced() {
    if (!IsReady()) Shine(1.5f, 0.9f);
}

void UICountDow::Shine(float from, float to) {
    Ready->opacity = 1;
    Ready->Object().SetLocalScale({from, from});
    Tween::Scale(Ready->Object(), {to, to}, 0.4f);
    Tween::To(*Ready, &Widget::opacity, 0, 0.4f);
}

void UICountDow::Show() {
    float remain = float(std::max(0.0, timeEnd - Clock::now));
    // With 3 of 12 seconds left, the shade is 0.25 and the hand turns to 90 degrees. A cooldown of
    // 0 skips the division.
    Shade->amount = cooldown > 0 ? Clamp(remain / cooldown, 0, 1) : 0;
    Shade->widget->opacity = CanUse() ? 0.4f : 0.75f;  // lighter while another charge is available
    Hand->SetActive(Shade->amount > 0 && !CanUse());
    Hand->SetLocalRotation(Shade->amount * 360);
    Icon->grey = CanUse() ? 0.f : 1.f;
    Charges->SetActive(charges > 1);
    for (int i = 0; i < int(Charges->Children().size()); i++) Charges->Child(i)->SetActive(i < charges);
    if (ReadyCharges() > std::exchange(shownCharges, ReadyCharges())) {
        Shine(0.8f, 1.3f);
        if (BattleManager::Instance() && !BattleManager::Instance()->isComplete) GameSound::PlaySound(SoundType::SkillReady);
    }
    // Rounded up, so 2.1 seconds reads 3. No number appears while a charge is ready, even if the
    // shade still runs.
    int seconds = IsReady() || isLocked ? 0 : int(std::ceil(remain));
    if (seconds == std::exchange(shownSeconds, seconds)) return;
    Time->SetText(seconds > 0 ? std::to_string(seconds) : "");
}
