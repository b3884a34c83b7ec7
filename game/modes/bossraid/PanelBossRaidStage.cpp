// A summoned raid boss with its attack, skills and rewards. No battle can be started here.
#include "game/combat/units/AttackType.hpp"
#include "game/combat/units/DamageType.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/BossRaidTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/BossRaidRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// Describes the boss in one slot of the raid. The payload is the slot's index, from which Boss
// reads the unit type in the save. The name and the texts behind the attack and skill buttons
// depend on that boss, while the rewards shown are those of a first clear in normal mode.
struct COMPONENT(PanelBossRaidStage, PanelWith<int>) {  // payload: index of the boss's slot
    CHILD(Label, textName);
    CHILD(Button, buttonAttack);
    CHILD(SceneObject, buttonSkills);
    CHILD(UIBaseItems, baseItems);

    void OnCreate(Hook) override {
        buttonAttack->OnClick += {this, &PanelBossRaidStage::HandleOnAttack};
        // Skills are numbered from 1 in the order of the buttons, and the number becomes part of
        // the text key. The second button thus asks for skill_2.
        for (int number = 1; auto& button : buttonSkills->GetAllInChildren<Button>())
            button.OnClick += {this, &PanelBossRaidStage::HandleOnSkill, number++};
    }

    void OnSetData(Hook) override {
        textName->SetText(GameLocalize::GetNameBoss(Boss()));
        baseItems->SetData(BaseData::Instance().BossRaidData().GetReward(ChapterMode::Normal, ClearType::First));
    }

private:
    UnitType Boss() const { return PlayerSave().BossRaidRoamingData().GetBossRaid(data).unitType; }
    // Builds the key from the numeric value of the unit type: a boss with the value 7 gets
    // enemy_7_attack. Renumbering the enum would therefore break the link to the texts.
    std::string BossText(const std::string& what) const {
        return GameLocalize::GetTextTab(fmt::format("enemy_{}_{}", int(Boss()), what), "boss_raid");
    }

    // The damage and attack types are fixed here for all bosses; only the last of the three lines
    // varies with the boss.
    void HandleOnAttack() {
        MenuManager::Instance()->ShowPopupInfo(fmt::format("{}\n{}\n{}", GameLocalize::GetDamageType(DamageType::Magic),
                                                           GameLocalize::GetAttackType(AttackType::Range), BossText("attack")));
    }
    void HandleOnSkill(int number) { MenuManager::Instance()->ShowPopupInfo(BossText(fmt::format("skill_{}", number))); }
};
