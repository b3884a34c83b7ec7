/*
 * Shows a hero's animated figure and answers a touch with a random attack animation, ignoring
 * further touches until that attack has ended.
 */
#include "game/progression/UIHero.hpp"

#include "engine/core/Content.hpp"
#include "game/ui/UIUtility.hpp"

REGISTER(UIHero);

void UIHero::OnCreate(Hook) {
    if (buttonClick) buttonClick->OnTouch += {this, &UIHero::ShowAnimAttack};
}

static std::string FigureOf(UnitType unitType) { return "Units/" + std::string(NameOf(unitType)); }
bool UIHero::HasFigure(UnitType unitType) { return !Content::Find(FigureOf(unitType) + ".skeleton").empty(); }

void UIHero::SetData(UnitType unitType) {
    if (!HasFigure(unitType)) return;
    model->skeleton = Skeleton::Load(FigureOf(unitType));
    model->skins = {"weapon_costume/weapon_0", "costume/skin_0"};
    model->Initialize();
    time = 0;
}

void UIHero::ShowAnimAttack() {
    // `time` is the moment when the running attack ends. SetData resets it to 0, so a new figure
    // can attack at once.
    if (Clock::real < time || animationTypes.empty()) return;
    const std::string& name = animationTypes[size_t(UIUtility::GetRandom(0, int(animationTypes.size()) - 1))];
    TrackEntry entry = model->SetAnimation(0, name, false);
    // Queued behind the attack on the same track, so the figure returns to its idle loop.
    model->AddAnimation(0, "idle", true);
    time = Clock::real + entry.Duration();
}
