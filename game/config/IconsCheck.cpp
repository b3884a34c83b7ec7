// The content check of icons: every sprite that the game can ask for must exist.
#include "engine/core/Log.hpp"
#include "engine/drawing/Sprite.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/LanguageTable.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/units/EffectType.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/RuneType.hpp"
#include "game/items/TicketType.hpp"

namespace {

// A null sprite stands for a lookup that found nothing; `what` serves only to name the picture in
// the message.
void Need(const Sprite* sprite, const std::string& what) {
    if (!sprite) Log::Error("there is no picture for {}", what);
}

// Covers the pictures found by a hero's name and those found by its skill ids. CheckIcons calls it
// just for units that have a table with skills in battle, so other units are not held to this
// list.
void CheckHero(UnitType hero) {
    const std::string& name = NameOf(hero);
    BaseData& data = BaseData::Instance();
    for (const char* icon : {"attack", "class", "icon", "icon_2", "icon_2_bw", "icon_circle", "icon_circle_bw"})
        Need(data.GetIconBaseHero(hero, icon), name + " " + icon);
    Need(data.GetBackgroundHero(hero), name + " background");
    Need(data.GetBackgroundPassiveHero(hero), name + " background of passives");
    // The weapon's plain look is kept in the Skin atlas under the hero's name plus "_Default",
    // apart from the skins that CheckIcons goes through by id.
    Need(data.GetSpriteAtlas("Skin", name + "_Default"), name + "'s weapon without a skin");
    UnitTable* table = data.UnitData(hero);
    if (!table) return;
    for (const auto& skill : table->unitData.skillsData.skills) {
        if (skill->id >= 2000) continue;  // skills that finish off bosses, which no screen lists
        Need(data.GetIconSkillHero(hero, skill->id), skill->nameKey);
        Need(data.GetIconSkillHeroBW(hero, skill->id), skill->nameKey + " in grey");
    }
    // Passive skills are checked without an id limit and without a grey variant.
    for (const auto& skill : table->unitData.passiveSkillsData.skills)
        Need(data.GetIconSkillPassiveHero(hero, skill->id), skill->nameKey);
}

// The branch carries the rune type or the equipment slot for items that have one, and stays 0 for
// the rest.
void CheckItem(int id, ItemType type, int branch = 0) {
    BaseItem item(id, 1, type, 0, branch);
    const Sprite* icon = BaseData::Instance().GetIcon(item);
    // GetIcon can answer with the general picture info_icon, which says nothing about the item, so
    // that answer is turned into null and reported like a missing icon.
    Need(icon == BaseData::Instance().GetSpriteAtlas("Gacha", "info_icon") ? nullptr : icon, item.GetLog());
}

void CheckItems() {
    // The items in this loop carry their grade in the id, hence the casts.
    for (GradeType grade : ValuesOf<GradeType>()) {
        if (grade == GradeType::None) continue;
        for (ItemType type : {ItemType::RandomRune, ItemType::RandomEquipment, ItemType::EnhancementStones})
            CheckItem(int(grade), type);
        // Pieces are looked up with branch -1 as well as with each real slot below.
        CheckItem(int(grade), ItemType::EquipmentPiece, -1);
        for (EquipmentType slot : ValuesOf<EquipmentType>())
            if (slot != EquipmentType::None)
                for (ItemType type :
                     {ItemType::EquipmentPiece, ItemType::RandomEquipmentType, ItemType::EquipmentsSelectionNotWeapon})
                    CheckItem(int(grade), type, int(slot));
    }
    for (RuneType rune : ValuesOf<RuneType>()) CheckItem(0, ItemType::Rune, int(rune));
    // Equipment and skins are left out because they need a real id instead of 0; CheckIcons takes
    // those ids from their tables.
    for (ItemType type : ValuesOf<ItemType>())
        if (type != ItemType::None && type != ItemType::Equipment && type != ItemType::Skin) CheckItem(0, type);
    // GetIconDetail receives the whole item, quantity included, so each ticket is tried in several
    // amounts.
    for (TicketType ticket : ValuesOf<TicketType>())
        for (int quantity : {1, 2, 3, 5, 7, 10})
            if (BaseItem item(int(ticket), quantity, ItemType::Ticket); ticket != TicketType::None)
                Need(BaseData::Instance().GetIconDetail(item), item.GetLog());
    // Tripling samples small and large amounts in few steps: 1, 3, 9 and so on up to 4782969. The
    // next value, 14348907, ends the loop and still fits an int.
    for (ItemType type : {ItemType::Gem, ItemType::Coin})
        for (int quantity = 1; quantity <= 10000000; quantity *= 3)
            Need(BaseData::Instance().GetIconDetail(BaseItem(quantity, type)), NameOf(type) + " " + std::to_string(quantity));
}

void CheckIcons() {
    BaseData& data = BaseData::Instance();
    for (UnlockFeatureType feature : ValuesOf<UnlockFeatureType>()) Need(data.GetUnlockFeatured(feature), NameOf(feature));
    for (EffectType effect : ValuesOf<EffectType>())
        if (int(effect) > 0) Need(data.GetEffectIcon(effect), "the effect " + NameOf(effect));
    for (GradeType grade : ValuesOf<GradeType>()) {
        if (grade == GradeType::None) continue;
        Need(data.GetGradeBackground(grade), "the slot of " + NameOf(grade));
        Need(data.GetSkinBorder(grade), "the border of " + NameOf(grade));
    }
    for (const std::string& country : data.LanguageData().listCountryCode)
        Need(data.GetSpriteAtlas("Country", country), "the country " + country);
    for (const AvatarItemData& avatar : data.LanguageData().avatar) Need(SpriteRef::Find(avatar.sprite), avatar.sprite);
    Need(data.GetIconHeroDie(), "a dead hero");
    for (UnitType unit : ValuesOf<UnitType>()) {
        // This test and the next are independent: a unit numbered 1000 or more needs an enemy
        // icon, and if it also has skills in battle it must pass CheckHero too.
        if (int(unit) >= 1000) Need(data.GetIconEnemy(unit), NameOf(unit));
        if (UnitTable* table = data.UnitData(unit); table && !table->unitData.skillsInBattle.empty()) CheckHero(unit);
    }
    for (const SkinData& skin : data.SkinData().skins) CheckItem(skin.id, ItemType::Skin);
    for (const auto& piece : data.AccessoryData().equipments) CheckItem(piece->id, ItemType::Equipment);
    CheckItems();
}
// The initialiser does the work: it hands the function itself, not its result, to ContentCheck
// while static objects are being set up.
const bool areIconsChecked = ContentCheck::Add(CheckIcons);

}  // namespace
