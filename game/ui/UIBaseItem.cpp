/*
 * Draws one item in a cell and passes touches on. SetData stores the item and clears the old
 * marks, then Refresh redraws every part from it. Equipment is also looked up in the save, and
 * ShowOwned adds what only an owned piece has: level, wearer, stars and the sign that it is
 * better.
 */
#include "game/ui/UIBaseItem.hpp"

#include "game/config/BaseData.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/RuneType.hpp"
#include "game/records/AccessoryRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/CampaignRoamingData.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIBaseItem);

void UIBaseItem::OnCreate(Hook) { Get<Button>()->OnClick += {this, &UIBaseItem::OnClickButton}; }

void UIBaseItem::SetData(std::shared_ptr<BaseItem> item) {
    data = std::move(item);
    // Must come before Refresh, which may switch this sign on again but does not switch it off for
    // an item that is not owned.
    SetActiveGoUP(false);
    SetActiveClaimAndBlack(false);
    Refresh();
}

void UIBaseItem::Refresh() {
    const BaseData& pictures = BaseData::Instance();
    bool isRune = data && data->type == ItemType::Rune;
    // Equipment and runes are single pieces, so a count of 1 is left out. Other items show their
    // count even at 1.
    bool isPiece = data && (data->type == ItemType::Equipment || isRune);
    icon->SetActive(bool(data));
    bgRune->SetActive(isRune);
    outline->SetActive(isRune);
    textQuantity->SetActive(data && (!isPiece || data->quantity > 1));
    bg->SetSprite(pictures.GetGradeBackground(data ? data->GetGradeType() : GradeType::Common));
    std::shared_ptr<AccessoryItem> owned;
    if (data && data->type == ItemType::Equipment && data->itemId && !IsLocalData)
        owned = BaseRoamingData::Instance()->AccessoryRoamingData().GetEquipment(*data);
    // Runs before the return for an empty cell, so that level, wearer and stars of the previous
    // item vanish there too.
    ShowOwned(owned.get());
    if (!data) return;
    icon->SetSprite(data->Icon());
    textQuantity->SetText(DataUtility::GetFormatCurrencyVeryShort(data->quantity));
    if (!isRune) return;
    auto picture = [&](const char* kind, std::string_view name) {
        return pictures.GetSpriteAtlas("Item", kind + std::string(name));
    };
    bgRune->SetSprite(picture("RuneBG", NameOf(data->GetGradeType())));
    outline->SetSprite(picture("RuneOutline", NameOf(RuneType(data->BranchType()))));
}

// Whether the hero who goes first into battle would gain by it.
static bool IsBetter(const AccessoryItem& piece) {
    BaseRoamingData& save = *BaseRoamingData::Instance();
    UnitType hero = save.CampaignRoamingData().primaryHero;
    // A piece that is already worn, or that this hero cannot use, does not count as better.
    if (piece.HasEquiped() || !DataUtility::CanEquip(piece.GetLocalData().weaponType, hero)) return false;
    return DataUtility::CanShowUpStrength(save.AccessoryRoamingData().GetEquipmentEquiped(piece.EquipmentType(), hero).get(),
                                          &piece);
}

void UIBaseItem::ShowOwned(const AccessoryItem* owned) {
    textLevel->SetActive(owned);
    equiped->SetActive(owned && owned->HasEquiped());
    stars->SetActive(owned && owned->mainStats.promote > 0);
    if (!owned) return;
    // Levels are stored from 0: a stored 0 is shown as 1.
    textLevel->SetText(GameLocalize::GetLevel(owned->level + 1));
    if (owned->HasEquiped()) equiped->SetSprite(BaseData::Instance().GetIconHeroCircel(owned->heroEquipment));
    int star = 0;
    // With promote at 2, the first two children light up and the rest go dark.
    for (SceneObject* each : stars->Children()) each->SetActive(star++ < owned->mainStats.promote);
    SetActiveGoUP(IsBetter(*owned));
}

void UIBaseItem::SetActiveClaimAndBlack(bool isActive) {
    goClaim->SetActive(isActive);
    goBlack->SetActive(isActive);
}

void UIBaseItem::OnClickButton() {
    if (!data) return;
    // The info opens before OnClick runs; CanShowInfo turns off only the info, not the click.
    if (CanShowInfo) MenuManager::Instance()->ShowInfoItem(data, IsLocalData);
    OnClick(*this);
}
