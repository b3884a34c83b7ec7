/*
 * Writes the bonuses of a pair of heroes, one label each, coloured by whether the pair has reached
 * the level that the bonus needs. SetData finds the pair in the linking table and compares each
 * bonus with the heroes' levels. The stage variant adds a button that opens the list of all pairs.
 */
#include "game/ui/linking/UILinking.hpp"

#include "engine/ui/Button.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/LinkingTable.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/FillCells.hpp"

REGISTER(UILinking);

void UILinking::SetData(UnitType unitPrimary, UnitType unitSecondary) {
    bool isPair = unitPrimary != UnitType::None && unitSecondary != UnitType::None;
    // With either hero missing, the whole block of labels is hidden.
    textStats->SetActive(isPair);
    const LinkingData* pair = isPair ? BaseData::Instance().LinkingData().GetLinkingData(unitPrimary, unitSecondary) : nullptr;
    if (!pair) return;
    UnitRoamingData& heroes = PlayerSave().UnitRoamingData();
    // The lower level counts: heroes at 12 and 7 give 7, so a bonus for level 10 keeps the
    // inactive colours.
    int level = std::min(heroes.GetUnit(unitPrimary)->level, heroes.GetUnit(unitSecondary)->level);
    FillCells<Label>(*textStats, pair->stats.size(), [&](Label& line, size_t i) {
        const LinkingStateData& step = pair->stats[i];
        line.SetText(level >= step.level ? step.GetString(colorActive, colorStatActive)
                                         : step.GetString(colorDeactive, colorStatDeactive));
    });
}

// The bonuses of the team on a stage's screen, with a button for the list of all pairs.
struct COMPONENT(UIStageLinking, UILinking) {
    CHILD(Button, buttonLinking);

    void OnCreate(Hook) override {
        buttonLinking->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PopupLinking); };
    }
};
