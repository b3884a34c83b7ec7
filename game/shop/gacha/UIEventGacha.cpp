/*
 * Fills the banner of one equipment set. SetData finds the event that belongs to the set, writes
 * how many draws are left until each guarantee, and collects the set's pieces for the chosen pool.
 * Refresh then updates the background and the time left and hands the pieces to the list, which
 * asks GetCellView for each row. Tapping a piece opens its details, and the event button opens the
 * rate-up offers.
 */
#include "game/shop/gacha/UIEventGacha.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIEventGachaItem);
REGISTER(UIEventGacha);

void UIEventGachaItem::OnCreate(Hook) {
    button->OnClick += {this, [](UIEventGachaItem& self) {
                            if (self.itemData) MenuManager::Instance()->ShowInfoItem(self.itemData, true);
                        }};
}

void UIEventGachaItem::SetData(const BaseItem& item) {
    // Keeps a copy of its own, because a tap comes long after this call and the argument is only a
    // reference.
    itemData = std::make_shared<BaseItem>(item);
    textName->SetText(item.Name());
    equipmentItemFull->SetData(item);
}

void UIEventGacha::OnCreate(Hook) {
    buttonEvent->OnClick += [] {
        GameAnalytics::ButtonClick("gacha", "gacha_flash_sale");
        MenuManager::Instance()->ShowPanel(PanelType::PanelEventRateUp);
    };
}

void UIEventGacha::SetData(int set, GachaType gachaType) {
    setId = set;
    EventGachaType event = DataUtility::GetEventGachaType(DataUtility::GetEventOnlineTypeFromSet(setId));
    const GachaInsuranceUserData& missed = GachaBanner{TicketType::Skull, gachaType, event}.UserData().gachaInsurances;
    const ConfigConstants& limits = ConfigConstants::Instance();
    textInfo->SetText(GameLocalize::GetTextTab(fmt::format("special_{}", setId), "gacha"));
    // The text shows what remains, not what was missed: with a limit of 50 and 12 misses, it says
    // 38.
    textDesc->SetText(GameLocalize::GetTextFormat("gacha/event_gacha_decs",
                                                  {limits.LimitGachaInsuranceUnique - missed.numberRandomNotUnipue,
                                                   limits.LimitGachaInsuranceLegendary - missed.numberRandomNotLegendary}));
    // Without this, the pieces of the set or pool shown before would stay in the list.
    datas.clear();
    for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>()) {
        // Skips the slot when only one side is about weapons. The weapon pool thus keeps just the
        // weapon slot, and other pools keep all the other slots.
        if ((slot == EquipmentType::Weapon) != (gachaType == GachaType::Weapon)) continue;
        BaseEquipments pieces = BaseData::Instance().AccessoryData().GetSetEquipments(setId, slot);
        datas.insert(datas.end(), pieces.begin(), pieces.end());
    }
    Refresh();
}

void UIEventGacha::Refresh() {
    // Set ids start at 1 and children at 0, so set 1 shows the first background.
    EventBG->ShowOnly(setId - 1);
    EventOnlineRoamingData& events = PlayerSave().EventOnlineRoamingData();
    timeRemain->SetTimeEndIn(events.GetEventData(DataUtility::GetEventOnlineTypeFromSet(setId))->TimeRemain());
    scrollRect->SetSource(*this);
}

CellView& UIEventGacha::GetCellView(RecyclingList& list, int dataIndex, int) {
    UIEventGachaItem& view = list.Take(*cell);
    view.SetData(*datas.at(size_t(dataIndex)));
    return view;
}
