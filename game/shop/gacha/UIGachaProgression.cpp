/*
 * Shows how far the used tickets have come along a banner's milestones and pays the rewards that
 * are due. The base class draws the count, lets the derived class draw its milestones through
 * Show, and pays a moment later. Each payment leads to another Refresh, until nothing is left to
 * pay. One version shows chests, the other shows items, one of which the player chooses.
 */
#include "game/shop/gacha/UIGachaProgression.hpp"

#include "engine/ui/Button.hpp"
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseChest.hpp"

REGISTER(UIGachaProgression);
REGISTER(UIGachaProgressionEvent);

void UIGachaProgressionBase::SetData(const GachaBanner& shown) {
    banner = shown;
    Refresh();
}

void UIGachaProgressionBase::Refresh() {
    // Drops a payment check that is still waiting, so repeated refreshes leave only one.
    CancelInvoke();
    Invoke(&UIGachaProgressionBase::ShowPopupReward, 0.1);
    int used = banner.UserData().usedTicket;
    // The last milestone gives the total, so a banner needs at least one.
    textProgression->SetText(fmt::format("{}/{}", used, banner.Milestones().back().point));
    Show(used);
}

void UIGachaProgressionBase::ShowPopupReward() {
    if (banner.PayMilestones()) Refresh();
}

// ---- chests

void UIGachaProgression::OnCreate(Hook) {
    for (int i = 0; SceneObject* chest = items->Child(i); i++)
        chest->Get<Button>()->OnClick += {this, &UIGachaProgression::ShowReward, i};
}

void UIGachaProgression::Show(int used) {
    const std::vector<NewComerGachaData>& milestones = banner.Milestones();
    progression->SetValue(float(used) / float(milestones.back().point), false);
    FillCells<UIBaseChest>(*items, milestones.size(), [&](UIBaseChest& chest, size_t i) {
        chest.Object().Find("textPoint")->Get<Label>()->SetText(std::to_string(milestones[i].point));
        // Reaching the exact number is enough: with 10 tickets used, a milestone at 10 is already
        // claimed.
        chest.SetData(used < milestones[i].point ? ChestType::Lock : ChestType::Claimed);
    });
}

void UIGachaProgression::ShowReward(int index) {
    iItemRewardInfo->ShowAt(*items->Child(index)->Get<Widget>(),
                            DataUtility::Clone({banner.Milestones().at(size_t(index)).reward}));
}

// ---- items

struct COMPONENT(UIProgressionItem, Component) {
    CHILD(Label, textPoint);
    CHILD(Label, textQuantity);
    CHILD(SceneObject, goClaimed);
    CHILD(SceneObject, goCurrent);
    CHILD(UIBaseItem, item);

    void SetData(int point, const BaseItem& itemReward, bool isClaimed, bool isCurrent, const std::string& source) {
        textPoint->SetText(std::to_string(point));
        textPoint->SetActive(!isClaimed);
        // The item's own quantity is hidden because textQuantity shows it in short form.
        item->SetActiveQuantity(false);
        item->SetData(std::make_shared<BaseItem>(itemReward), source);
        textQuantity->SetText(DataUtility::GetFormatCurrencyVeryShort(itemReward.quantity));
        goClaimed->SetActive(isClaimed);
        goCurrent->SetActive(isCurrent);
    }
};

void UIGachaProgressionEvent::OnCreate(Hook) {
    ChosenItem().OnSelectItem += {this, &UIGachaProgressionEvent::Refresh};  // also pays the reward that waited for the choice
}

void UIGachaProgressionEvent::Show(int used) {
    const std::vector<NewComerGachaData>& milestones = banner.Milestones();
    progression->SetValue(DataUtility::GetFillAmount(milestones, used, fillAmountLevel), false);
    // Counts the milestones reached, which works as an index only while their points rise. For
    // points 10, 20 and 30 with 20 used, it is 2: the first two cells are claimed and the second
    // is current. Below the first milestone no cell is current.
    size_t reached = size_t(std::ranges::count_if(milestones, [&](const NewComerGachaData& each) { return each.point <= used; }));
    bool isWeapon = banner.gachaType == GachaType::Weapon;
    // Takes the place of the table's reward at the chosen milestone.
    BaseItem choice(DataUtility::GetSetId(banner.eventGachaType), 1,
                    isWeapon ? ItemType::WeaponUltimateProSelection : ItemType::EquipmentUltimateProSelection, 0, -1);
    FillCells<UIProgressionItem>(*items, milestones.size(), [&](UIProgressionItem& cell, size_t i) {
        cell.SetData(milestones[i].point, i == chosenMilestone ? choice : *milestones[i].reward, i < reached, i + 1 == reached,
                     banner.ChoiceSource());
    });
}

// Does the same as a press on the item's button. A selection then comes back through OnSelectItem
// to Refresh, which schedules the payment again.
void UIGachaProgressionEvent::AskForChoice() { ChosenItem().OnClickButton(); }
