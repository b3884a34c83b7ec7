// All about a piece of equipment: one that the player owns, or what its kind can be.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/RuneTable.hpp"
#include "game/core/EventDispatcher.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/GameSound.hpp"
#include "game/core/Localization.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/GameData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

static constexpr const char *awake = "72CF3D", *asleep = "8F89B4";

COMPONENT(PopupItemDetails, PanelWith<std::shared_ptr<BaseItem>>) {
    CHILD(UIBaseItem, item);
    CHILD(Label, textName);
    CHILD(Label, textGrade);
    CHILD(Label, textLevel);
    CHILD(Label, textMainStat);
    CHILD(Label, textSubStats);
    CHILD(Label, textSets);
    CHILD(Label, textRunes);
    CHILD(Button, buttonEquipment);
    CHILD(Button, buttonUnequipment);

    void OnCreate(Hook) override {
        buttonEquipment->OnClick += {this, &PopupItemDetails::Wear, true};
        buttonUnequipment->OnClick += {this, &PopupItemDetails::Wear, false};
    }
    void OnSetData(Hook) override {
        owned = data->forceShowLocal ? nullptr : Gear().GetEquipment(*data);
        AccessoryItem piece = owned ? *owned : AccessoryItem(*data);
        const BaseEquipmentItemData& kind = piece.GetLocalData();
        item->IsLocalData = !owned;
        item->SetData(data);
        textName->SetText(DataUtility::ChangeColor(kind.Name(), kind.gradeType));
        textGrade->SetText(DataUtility::GetString(kind.gradeType) + ForWhom(kind.weaponType));
        textLevel->SetActive(bool(owned));
        textLevel->SetText(fmt::format("{} ({:.0f}%)", GameLocalize::GetLevel(piece.level + 1), piece.ExpPercent() * 100));
        textMainStat->SetText(
            fmt::format("{}  {}", piece.mainStats.GetKey(),
                        owned ? piece.mainStats.GetValue() : kind.mainStat.GetValue() + " - " + kind.mainStat.GetMaxValue()));
        UIUtility::SetTextOrHide(*textSubStats, SubStats(piece));
        UIUtility::SetTextOrHide(*textSets, Set(kind.set));
        UIUtility::SetTextOrHide(*textRunes, Sockets(piece));
        bool isWorn = owned && owned->HasEquiped();
        buttonEquipment->SetActive(owned && !isWorn && DataUtility::CanEquip(kind.weaponType, Hero()));
        buttonUnequipment->SetActive(isWorn);
    }
    void HandleOnClose() override { PostEvent(this, EventID::RefreshEquipmentArrowUp); }

private:
    static AccessoryRoamingData& Gear() { return BaseRoamingData::Instance()->AccessoryRoamingData(); }
    UnitType Hero() const { return owned && owned->HasEquiped() ? owned->heroEquipment : GameData::Instance().gearUnitType; }
    static void Add(std::string & lines, const std::string& label, const std::string& text, bool isAwake) {
        if (!lines.empty()) lines += "\n";
        lines += isAwake ? label + DataUtility::ChangeColor(text, awake) : DataUtility::ChangeColor(label + text, asleep);
    }

    static std::string ForWhom(WeaponType type) {
        if (type == WeaponType::All || type == WeaponType::None) return {};
        return " (" + GameLocalize::GetTextTab(fmt::format("only_weapon_{}", int(type)), "equipment") + ")";
    }

    // Each wakes at its level.
    std::string SubStats(const AccessoryItem& piece) const {
        std::string lines;
        for (size_t i = 0; i < piece.subStats.size(); i++) {
            const SubStatUserData& stat = piece.subStats[i];
            std::string text = owned ? fmt::format("+{} {}", stat.GetTotalValue(), stat.GetKey())
                                     : GameLocalize::GetTextTab("random_number", "gear");
            Add(lines, GameLocalize::GetLevel(5 * (int(i) + 1)) + "  ", text, owned && piece.IsActiveSubStat(int(i)));
        }
        return lines;
    }
    std::string Set(int id) const {
        const AccessorySetData* set = BaseData::Instance().AccessoryData().GetSet(id);
        if (!set) return {};
        int worn = owned ? Gear().GetNumberEquipedSet(Hero(), id) : 6;
        std::string lines;
        auto add = [&](int pieces, const std::string& text) {
            Add(lines, GameLocalize::GetTextFormat("gear/set_item", {pieces}) + "  ", text, worn >= pieces);
        };
        for (int tier = 0; tier < 3; tier++) {
            int pieces = 2 * tier + 2;
            if (set->ShowStat(tier)) add(pieces, "+" + set->GetStat(tier).GetValue() + " " + set->GetStat(tier).GetKey());
            if (pieces != set->GetNumberActiveSkill()) continue;
            for (const char* power : {"passive_set_{}", "passive_set_{}_1"})
                if (const std::string* text = Localization::Find("equipment", fmt::format(fmt::runtime(power), id)))
                    add(pieces, *text);
        }
        return lines;
    }
    std::string Sockets(const AccessoryItem& piece) const {
        std::string lines;
        int count = owned ? piece.numberMaxRuneSoket : BaseData::Instance().RuneData().GetMaxSocket(piece.GradeType());
        for (int i = 0; i < count; i++) {
            bool isFull = owned && i < int(piece.runes.size());
            lines += (i > 0 ? "\n" : "") +
                (isFull ? piece.runes[size_t(i)]->GetStatRune("EAA643")
                        : DataUtility::ChangeColor(GameLocalize::GetText("gear/empty_socket"), asleep));
        }
        return lines;
    }

    void Wear(bool isPutOn) {
        UnitType hero = Hero();
        std::shared_ptr<AccessoryItem> worn = isPutOn ? Gear().GetEquipmentEquiped(owned->EquipmentType(), hero) : owned;
        NotificationManager::Instance()->SetDataStat(hero, worn.get(), isPutOn ? owned.get() : nullptr);
        Gear().Equip(*owned, isPutOn ? hero : UnitType::None);
        GameSound::PlaySound(isPutOn ? SoundType::Equipment : SoundType::Unequip);
        Close();
    }

    std::shared_ptr<AccessoryItem> owned;  // none for what the player does not have
};
