// Alternative battle controls. All buttons except the attack button act when they are released. These controls are
// unused: battles have those of UIInputController.
#include "engine/drawing/Visual.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Gesture.hpp"
#include "engine/ui/Joystick.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/hud/UICountDow.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/heroes/base/BaseHero.hpp"

// The marker for aiming a skill, and its colours while the skill can or cannot be used.
struct SkillSetting {
    FIELD(Ref<Visual>, marker);
    FIELD(Color, markerActivateSkillTrue);
    FIELD(Color, markerActivateSkillFalse);

    // Needs a marker to be set, as it is used without a check.
    void SetMarkerCanCastSkill(bool can) const { marker->color = can ? markerActivateSkillTrue : markerActivateSkillFalse; }
};

// Passes the stick and the buttons on to the one hero given to Init; before that, input has no
// effect. For dashes, skills and hero changes, CanUse of the button's countdown is asked first,
// and Click is called on it afterwards.
struct COMPONENT(BattleInputSetting, Component) {
    CHILD(Joystick, inputMove);
    CHILD(SceneObject, actions);  // holds the eight buttons
    CHILD(Button, attackButton);
    CHILD(Button, jumpButton);
    CHILD(UICountDow, dashButton);
    CHILD(UICountDow, changeHeroButton);
    FIELD(std::vector<Ref<UICountDow>>, countDowSkills);
    FIELD(std::vector<SkillSetting>, skillSettings);

    // Call it again for each new hero: it points the controls at that hero and sets the countdowns
    // with no time remaining.
    void Init(BaseHero& next, bool isCheat) {
        hero = next;
        // A hero without a dash cooldown of its own gets 2 seconds. Cheating replaces this with no
        // cooldown and 3 dashes.
        float dashCooldown = next.DashColdown() > 0 ? next.DashColdown() : 2;
        dashButton->SetData(0, isCheat ? 0 : dashCooldown, isCheat ? 3 : next.GetMaxDashStack());
        changeHeroButton->SetData(0, isCheat ? 0 : 10, 1);
        for (size_t slot = 0; slot < countDowSkills.size(); slot++)
            if (ISkillActive* skill = next.GetSkillActive(int(slot))) countDowSkills[slot]->SetData(0, skill->cooldown, 1);
    }
    void SetActiveControl(bool isActive) { actions->SetActive(isActive); }
    void ResetInputMove() {
        // Letting go of the stick comes first, or OnUpdate would make the hero walk again.
        Gesture::LetGo(*inputMove);
        if (hero) hero->DoIdle(false);
    }

    void OnStart(Hook) override {
        attackButton->OnPress += {this, &BattleInputSetting::Attack, true};
        attackButton->OnRelease += {this, &BattleInputSetting::Attack, false};
        jumpButton->OnRelease += {this, &BattleInputSetting::Jump};
        dashButton->Get<Button>()->OnRelease += {this, &BattleInputSetting::Dash};
        changeHeroButton->Get<Button>()->OnRelease += {this, &BattleInputSetting::ChangeHero};
        // A button's place in the list is the hero's skill slot, so the order of countDowSkills
        // matters.
        for (size_t slot = 0; slot < countDowSkills.size(); slot++)
            countDowSkills[slot]->Get<Button>()->OnRelease += {this, &BattleInputSetting::UseSkill, slot};
    }
    void OnUpdate(Hook) override {
        if (!hero) return;
        float way = inputMove->Direction().x;
        // Only the side counts, not how far the stick is pushed: 0.2 and 1 both aim one unit to
        // the right.
        if (way != 0) hero->DoControlMove(hero->Position() + Vector2(way < 0 ? -1.f : 1.f, 0));
        // canIdle remembers whether the stick was pushed in the last frame. The hero is thus sent
        // to idle once, on release, and not in every frame, which could disturb an attack or a
        // jump.
        if (std::exchange(canIdle, way != 0) && way == 0) hero->DoIdle(false);
    }

private:
    void Attack(bool isDown) {
        if (!hero) return;
        if (!isDown) return hero->OnControlAttackUp();
        hero->DoHoldAttack();
        hero->OnControlAttackDown();
    }
    void Jump() {
        if (hero) hero->DoJump();
    }
    void Dash() {
        // The order matters: the dash is tried only when the button is ready, and Click follows
        // only if DoDash reports success.
        if (hero && dashButton->CanUse() && hero->DoDash()) dashButton->Click();
    }
    void ChangeHero() {
        if (!hero || !changeHeroButton->CanUse()) return;
        BattleManager::Instance()->ChangeHeroUI(false);
        changeHeroButton->Click();
    }
    void UseSkill(size_t slot) {
        // Stays null without a hero, while the button cannot be used, or if the slot holds no
        // active skill.
        ISkillActive* skill = hero && countDowSkills[slot]->CanUse() ? hero->GetSkillActive(int(slot)) : nullptr;
        if (!skill) return;
        hero->DoSkill(skill, hero->Position());
        countDowSkills[slot]->Click();
    }

    Ref<BaseHero> hero;
    bool canIdle = false;
};
