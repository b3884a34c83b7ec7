// Shows the heroes of a player in the ranking, with their equipment.
#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/progression/gear/UIGearCharacter.hpp"
#include "game/progression/gear/UIItemDetails.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

// Hero 0 is shown first, and each change of hero goes through HandleOnChangeUnit, which replaces
// the equipment list that later clicks are matched against.
struct COMPONENT(PopupRankHeroInfo, PanelWith<RankedPlayer>) {
    CHILD(Label, textPlayer);
    CHILD(Image, imageCoutry);
    CHILD(Image, imageRank);
    CHILD(UIGearCharacter, gearCharacter);
    CHILD(UIItemDetails, itemDetails);
    CHILD(Button, buttonDetails);

    void OnCreate(Hook) override {
        buttonDetails->OnClick += {this, &PopupRankHeroInfo::ShowAccount};
        gearCharacter->onChangeUnit += {this, &PopupRankHeroInfo::HandleOnChangeUnit};
    }

    void OnSetData(Hook) override {
        // Without a player the popup fills in nothing and selects no hero.
        if (!data) return;
        buttonDetails->SetActive(PlayerSave().AnalyticsRoamingData().canShowOperator);
        textPlayer->SetText(data->name);
        imageCoutry->SetSprite(BaseData::Instance().GetCountry(data->countryCode));
        imageRank->SetSprite(RankIcon());
        // Uses the same path as a change made by the player, so the equipment and details are
        // filled in one place.
        HandleOnChangeUnit(0);
    }

private:
    const Sprite* RankIcon() const {
        // Outside the arena the icon follows from the position in the ranking. In the arena it
        // comes from the player's arena data, taken from the ranking entry with the same id if
        // there is one, else from the record passed to the popup.
        if (data->OnlineType != EventOnlineType::Arena) return SurvivalService::GetSpriteIcon(data->Index);
        RankedPlayer listed = ArenaService::Instance().GetDataPlayerInRank(data->playerId);
        return (listed ? listed : data)->GetArenaLocalData().GetIconRank();
    }

    // The index is a position in GetUnits() and must lie within it, as at() throws otherwise.
    void HandleOnChangeUnit(int indexUnit) {
        std::vector<BaseUserServerData::Hero> heroes = data->GetUnits();
        std::vector<UnitType> types;
        for (const auto& hero : heroes) types.push_back(hero->unitType);
        // Stored before the character view is filled, because HandleOnClickEquipment looks up the
        // clicked piece in this field.
        equipments = heroes.at(size_t(indexUnit))->equipments;
        gearCharacter->SetData(types, equipments, {this, &PopupRankHeroInfo::HandleOnClickEquipment}, indexUnit, heroes);
        // Slots may be empty, so the details open on the first piece that is present: with null,
        // null, ring, the ring is shown. If all slots are empty, the details are hidden.
        auto first = std::ranges::find_if(equipments, [](const auto& piece) { return piece != nullptr; });
        if (first != equipments.end()) itemDetails->SetData(*first, PanelType::PopupItemDetails, *first, equipments);
        itemDetails->SetActive(first != equipments.end());
    }

    void HandleOnClickEquipment(const std::shared_ptr<AccessoryItem>& item) {
        // The clicked item is matched with IsSame and not by pointer, so another object for the
        // same piece is found too. A null item matches nothing, and the click is ignored.
        auto worn = std::ranges::find_if(equipments, [&](const auto& piece) { return item && piece && piece->IsSame(*item); });
        if (worn == equipments.end()) return;
        (*worn)->CheckAndInitSubstat();
        // Passes both the clicked item and the matching worn piece, whose substats have been
        // checked just before.
        itemDetails->SetData(item, PanelType::PopupItemDetails, *worn, equipments);
    }

    void ShowAccount() { MenuManager::Instance()->ShowPanel(PanelType::PopupOperatorAccountInfo, data->playerId); }

    AccessoryItems equipments;  // equipment of the hero that is shown
};
