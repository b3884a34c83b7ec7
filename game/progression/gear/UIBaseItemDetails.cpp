/*
 * Fills the parts that the equipment cards have in common and offers helpers for the rest. SetData
 * stores its arguments and calls the virtual Refresh, so a subclass's override runs; that override
 * calls Refresh of this class for the header, then writes the stat values with SetSubStat,
 * SetEquipment and SetRune. All of them read userData, which therefore has to be set first.
 */
#include "game/progression/gear/UIBaseItemDetails.hpp"

#include "engine/ui/ScrollView.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/RuneTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/BaseEquipmentItemData.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/widgets/FillCells.hpp"

void UIBaseItemDetails::SetData(std::shared_ptr<BaseItem> data, PanelType host, std::shared_ptr<AccessoryItem>,
                                AccessoryItems worn) {
    baseItem = std::move(data);
    panelType = host;
    equipeds = std::move(worn);
    // Empty slots may arrive as null; they are dropped so that the count of set pieces sees real
    // pieces alone.
    std::erase(equipeds, nullptr);
    Refresh();
    Object().GetInChildren<ScrollView>()->SetOffset(0);  // the card of the previous piece may have been scrolled
}

// Dereferences userData at once, so an override has to return early when there is no record. The
// value of the main stat and the texts of the sub-stats are left to the subclass.
void UIBaseItemDetails::Refresh() {
    const BaseEquipmentItemData& localData = userData->GetLocalData();
    RefreshUpDown();
    // A grade below Common is raised to Common before the border is looked up.
    background->SetSprite(BaseData::Instance().GetSkinBorder(std::max(localData.gradeType, GradeType::Common)));
    uIBaseItem->SetData(baseItem, {}, 0, 0, userData);

    std::string name = userData->IsKnown() ? localData.Name() : "";
    // An unknown piece has its name blanked above, so it gets the same placeholder as a piece
    // whose name is empty.
    textName->SetText(DataUtility::ChangeColor(name.empty() ? "Item Name null" : name, localData.gradeType));
    std::string grade = localData.GradeName();
    if (localData.weaponType != WeaponType::All && localData.weaponType != WeaponType::None) {
        std::string only = GameLocalize::GetTextTab(fmt::format("only_weapon_{}", int(localData.weaponType)), "equipment");
        grade += DataUtility::ChangeColor(" (" + only + ")", GradeType::Rare);
    }
    textGrade->SetText(grade);
    textMainStatKey->SetText(userData->mainStats.GetKey());
    // Levels are stored from 0 but shown from 1: a stored level of 4 reads Lv:5, and the maximum
    // is shifted in the same way.
    textItemLevel->SetText(fmt::format("Lv:{}/{} ({:.6g}%)", userData->level + 1,
                                       ConfigConstants::Instance().MaxLevelEquipment + 1, userData->ExpPercent() * 100));
    // Rows are reused between pieces, so those beyond this piece's number of sub-stats must be
    // hidden.
    for (size_t i = 0; i < textSubStats.size(); i++) textSubStats[i]->SetActive(i < userData->subStats.size());
}

void UIBaseItemDetails::ShowArrows(bool isUp, bool isDown) {
    imageUp->SetActive(isUp);
    imageDown->SetActive(isDown);
}

void UIBaseItemDetails::SetLine(Label& line, bool isActive, const std::string& label, const std::string& value,
                                const std::string& note) {
    // An inactive line uses one dim colour for label, value and note, and its image is darkened to
    // 0.6; an active one highlights the value.
    const std::string& plain = isActive ? colorTextActive : colorTextDeactive;
    line.SetText(DataUtility::ChangeColor(label, plain) +
                 DataUtility::ChangeColor(" " + value, isActive ? colorTextStatActive : colorTextDeactive) +
                 DataUtility::ChangeColor(note, plain));
    float brightness = isActive ? 1 : 0.6f;
    line.Object().GetInChildren<Image>()->color = Color{brightness, brightness, brightness, 1};
}

void UIBaseItemDetails::SetSubStat(size_t index, const std::string& value, const std::string& range) {
    if (index >= textSubStats.size()) return;
    // The label shows a level in steps of five: index 0 reads Lv 5 and index 3 reads Lv 20.
    SetLine(*textSubStats[index], userData->IsActiveSubStat(int(index)), fmt::format("Lv {}:", 5 * (index + 1)), value, range);
}

void UIBaseItemDetails::SetEquipment(bool forceMax) {
    const AccessorySetData* set = BaseData::Instance().AccessoryData().GetSet(userData->GetLocalData().set);
    goTextSet->SetActive(set);
    // Without a set the whole block is hidden, so its lines may keep old text.
    if (!set) return;

    int worn = forceMax ? 6 : DataUtility::GetNumberEquipedSet(equipeds, set->id);
    // Fills one line, or hides it if the text is empty. With 4 worn pieces, the lines for 2 and 4
    // are lit and the one for 6 stays dim.
    auto show = [&](int line, int pieces, const std::string& text) {
        Label& label = *textSets[size_t(line)];
        label.SetActive(!text.empty());
        // The passive skills (lines 3 and 4) stand below the stat bonus that needs the same number of worn pieces.
        label.Object().SetSiblingIndex(line < 3 ? line : pieces / 2 + line - 4);
        SetLine(label, worn >= pieces, GameLocalize::GetTextFormat("gear/set_item", {pieces}), text);
    };
    for (int tier = 0; tier < 3; tier++) {
        const CustomStatItemData& stat = set->GetStat(tier);
        // Tiers 0, 1 and 2 need 2, 4 and 6 pieces; a stat that the set does not show gives an
        // empty text.
        show(tier, 2 * tier + 2, set->ShowStat(tier) ? Phrases::StatValue("+" + stat.GetValue(), stat.GetKey()) : "");
    }
    auto passive = [&](const char* suffix) {
        const std::string* text = Localization::Find("equipment", fmt::format("passive_set_{}{}", set->id, suffix));
        return text ? *text : "";
    };
    bool hasSecond = std::ranges::count(ConfigConstants::Instance().ListSetEquipment2Passive, set->id);
    show(3, set->GetNumberActiveSkill(), passive(""));
    show(4, set->GetNumberActiveSkill(), hasSecond ? passive("_1") : "");
}

void UIBaseItemDetails::SetRune(bool isLocalEquipment) {
    int count =
        isLocalEquipment ? BaseData::Instance().RuneData().GetMaxSocket(userData->GradeType()) : userData->GetNumberRuneLimit();
    goTextRunes->SetActive(count > 0);
    // A null rune makes the line show an empty socket, which is all a general card can show.
    FillCells(runes, size_t(count),
              [&](UIEquipmentRune& line, size_t i) { line.SetData(isLocalEquipment ? nullptr : userData->GetRune(int(i))); });
}
