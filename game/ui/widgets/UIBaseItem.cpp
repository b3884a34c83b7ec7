#include "game/ui/widgets/UIBaseItem.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/ConfigConstants.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/GameData.hpp"
#include "game/items/RuneType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupItemSelectTypeData.hpp"

REGISTER(UIBaseItem);

void UIBaseItem::OnCreate(Hook) {
    Get<Button>()->OnClick += {this, &UIBaseItem::OnClickButton};
    Hear(EventID::RefreshEquipmentArrowUp, {this, &UIBaseItem::Refresh});
    GameData::Instance().OnClearLightItems += {*fxHighLight, [](SceneObject& light) { light.SetActive(false); }};
}

void UIBaseItem::SetData(std::shared_ptr<BaseItem> item, const std::string& source, int row, int column) {
    data = std::move(item);
    dataSelect = nullptr;
    bool isChoice = data && !source.empty() && IsItemSelect(data->type);
    keySelect = isChoice ? DataUtility::GetKeyItemSelect(source, row, column) : "";
    selectGo->SetActive(isChoice);
    if (isChoice) FindChoice();
    SetActiveGoUP(false);
    SetActiveClaimAndBlack(false);
    goBlack->SetActive(data && data->isBlack);
    Refresh();
}

// The great sets of events have a border of their own.
static bool HasBorder(const BaseItem& piece) {
    auto kind = BaseData::Instance().AccessoryData().GetEquipment(piece);
    return kind && std::ranges::count(ConfigConstants::Instance().ListSetEquipmentBorder, kind->set);
}

// What chance or the player turns into a piece has its grade already.
static GradeType FrameOf(const BaseItem& item) {
    using enum ItemType;
    if (IsUltimateProSelect(item.type)) return GradeType::Ultimate;
    switch (item.type) {
        case RandomRune:
        case RandomEquipment:
        case RandomEquipmentType:
        case RuneSelection:
        case WeaponSelection:
        case EquipmentsSelectionNotWeapon: return GradeType(item.id);
        default: return item.GetGradeType();
    }
}

void UIBaseItem::Refresh() {
    const std::shared_ptr<BaseItem>& item = dataSelect ? dataSelect : data;
    bool isRune = item && item->type == ItemType::Rune, isEquipment = item && item->type == ItemType::Equipment;
    for (Image* each : {&*bg, &*icon}) each->SetActive(bool(item));
    for (Image* each : {&*bgRune, &*outline}) each->SetActive(isRune);
    textQuantity->SetActive(item && item->quantity > 1);
    fxHighLight->SetActive(item && GameData::Instance().IsHightItem(*item));
    if (textName) textName->SetText(item ? item->Name() : "");
    std::shared_ptr<AccessoryItem> owned;
    if (isEquipment && item->itemId && !IsLocalData)
        owned = BaseRoamingData::Instance()->AccessoryRoamingData().GetEquipment(*item);
    ShowOwned(owned.get());
    goBorderSet->SetActive(isEquipment && HasBorder(*item));
    if (!item) return;
    const BaseData& pictures = BaseData::Instance();
    bg->SetSprite(pictures.GetGradeBackground(FrameOf(*item)));
    icon->SetSprite(item->Icon());
    textQuantity->SetText(DataUtility::GetFormatCurrencyVeryShort(item->quantity));
    if (!isRune) return;
    auto picture = [&](const char* kind, std::string_view name) {
        return pictures.GetSpriteAtlas("Item", kind + std::string(name));
    };
    bgRune->SetSprite(picture("RuneBG", NameOf(item->GetGradeType())));
    outline->SetSprite(picture("RuneOutline", NameOf(RuneType(item->branchType))));
    auto rune = BaseRoamingData::Instance()->RuneRoamingData().GetRune(*item);
    equiped->SetActive(rune && rune->IsEquiped());
    equiped->SetSprite(pictures.GetSpriteAtlas("Sign", "Check"));
}

// Whether the hero who goes first into battle would gain by it.
static bool IsBetter(const AccessoryItem& piece) {
    BaseRoamingData& save = *BaseRoamingData::Instance();
    UnitType hero = save.CampaignRoamingData().primaryHero;
    if (piece.HasEquiped() || !DataUtility::CanEquip(piece.GetLocalData().weaponType, hero)) return false;
    return DataUtility::CanShowUpStrength(save.AccessoryRoamingData().GetEquipmentEquiped(piece.EquipmentType(), hero).get(),
                                          &piece);
}

void UIBaseItem::ShowOwned(const AccessoryItem* owned) {
    textLevel->SetActive(owned);
    equiped->SetActive(owned && owned->HasEquiped());
    stars->SetActive(owned && owned->mainStats.promote > 0);
    if (!owned) return;
    textLevel->SetText(GameLocalize::GetLevel(owned->level + 1));
    if (owned->HasEquiped()) equiped->SetSprite(BaseData::Instance().GetIconHeroCircel(owned->heroEquipment));
    int star = 0;
    for (SceneObject* each : stars->Children()) each->SetActive(star++ < owned->mainStats.promote);
    SetActiveGoUP(IsBetter(*owned));
}

void UIBaseItem::SetActiveClaimAndBlack(bool isActive) {
    goClaim->SetActive(isActive);
    goBlack->SetActive(isActive);
}

// ---- a reward of the player's choice

static EquipmentSelectRoamingData& Choices() { return BaseRoamingData::Instance()->EquipmentSelectRoamingData(); }

// The best ones propose something at once.
void UIBaseItem::FindChoice() {
    if (const BaseItem* kept = Choices().GetItem(keySelect)) {
        if (kept->quantity > 0) dataSelect = std::make_shared<BaseItem>(*kept);
    } else if (IsUltimateProSelect(data->type)) {
        bool isWeapon = IsWeaponSelect(data->type);
        dataSelect = DataUtility::GetDataAutoSelect(*data, isWeapon ? EquipmentType::Weapon : EquipmentType::Helm);
        if (dataSelect) Choices().SetItem(keySelect, *dataSelect);
    }
}
void UIBaseItem::Choose(const BaseItem& choice) {
    dataSelect = std::make_shared<BaseItem>(choice);
    Choices().SetItem(keySelect, choice);
    Refresh();
}

void UIBaseItem::OnClickButton() {
    if (!data) return;
    bool isHero = data->type == ItemType::ExpHeroSelect;
    if (!keySelect.empty())
        MenuManager::Instance()->ShowPanel(isHero ? PanelType::PopupExpHeroSelect : PanelType::PopupItemSelectType,
                                           PopupItemSelectTypeData{data, dataSelect, {this, &UIBaseItem::Choose}});
    else if (CanShowInfo) MenuManager::Instance()->ShowInfoItem(data, IsLocalData);
    OnClick(*this);
}
