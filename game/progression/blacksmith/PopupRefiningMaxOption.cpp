// Refines a piece by as many steps as the player can pay for.
#include "engine/ui/Label.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SubStatUserData.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

// Previews the progress and the price of all the steps that can be made now, and carries them out
// in one go. On success it closes and posts RefreshPanelRefining, to which PanelRefining listens
// in order to redraw.
struct COMPONENT(PopupRefiningMaxOption, PanelWith<std::shared_ptr<AccessoryItem>>) {
    CHILD(UIBaseItem, itemTarget);
    CHILD(Label, textStat);
    CHILD(Label, textStatNext);
    CHILD(UIQuantityResource, quantityMagicDust);
    CHILD(UIQuantityResource, quantityGold);
    CHILD(Button, buttonRefine);

    void OnCreate(Hook) override { buttonRefine->OnClick += {this, &PopupRefiningMaxOption::Refine}; }
    void OnSetData(Hook) override {
        itemTarget->SetData(data);
        // Progress divides by the number of sub-stats, so an empty list must not get past this
        // line.
        if (!data || data->subStats.empty()) return;
        int steps = Blacksmith::GetNumberCanRefining(*data);
        int done = 0;
        for (const SubStatUserData& stat : data->subStats) done += stat.NumberRefining();
        textStat->SetText(Progress(done));
        textStatNext->SetText(Progress(done + steps));
        BaseItems price = Blacksmith::GetRefiningPrice(*data, steps);
        quantityMagicDust->SetData(*price.at(0), false);
        quantityGold->SetData(*price.at(1), false);
    }

private:
    std::string Progress(int steps) const {
        float all = float(SubStatUserData::MaxNumberRefining()) * float(data->subStats.size());
        // The share is rounded to four decimals before it becomes a percentage, so one third of
        // the steps gives 0.3333 and reads as 33.33%.
        return fmt::format("{:.5g}%", MathUtility::Round(float(steps) / all, 4) * 100);
    }
    void Refine() {
        // The payload only identifies the piece; the refining is done on the one found in the
        // save.
        std::shared_ptr<AccessoryItem> piece = data ? PlayerSave().AccessoryRoamingData().GetEquipment(*data) : nullptr;
        // Checking the price of one step is enough, since the number of steps is worked out again
        // afterwards.
        if (!piece || !DataUtility::CanSpentDataShowPopup(Blacksmith::GetRefiningPrice(*piece, 1))) return;
        if (!Blacksmith::Refine(*piece, Blacksmith::GetNumberCanRefining(*piece))) return;
        Close();
        PostEvent(this, EventID::RefreshPanelRefining);
    }
};
