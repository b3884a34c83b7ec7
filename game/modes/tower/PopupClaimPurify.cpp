// Asks for confirmation before all tower keys are spent on purifying.
#include "game/config/BaseData.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/modes/tower/TowerRules.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// Shows the number of cleared floors, the keys at stake and a preview of the rewards, and purifies
// when the button is pressed. OnSetData changes nothing in the save; HandleOnConfirm does so
// through TowerRules::Purify.
struct COMPONENT(PopupClaimPurify, IBasePanel) {
    CHILD(Label, textDecription);
    CHILD(UIBaseItems, items);
    CHILD(Button, buttonConfirm);

    void OnCreate(Hook) override { buttonConfirm->OnClick += {this, &PopupClaimPurify::HandleOnConfirm}; }
    void OnSetData(Hook) override {
        textDecription->SetText(GameLocalize::GetTextFormat(
            "tower/noti_purify_dectiontion", {TowerRules::FloorAvailable(), int(PlayerSave().CurrencyRoammingData().towerKey)}));
        if (Table().CanClaimPurifyReward()) items->SetData(Table().GetPurifyReward(false));
    }

private:
    static const TowerTable& Table() { return BaseData::Instance().TowerData(); }

    void HandleOnConfirm() {
        Ref<MenuManager> menu = MenuManager::Instance();
        // Checked again at the moment of confirming, so that no keys are spent when there is
        // nothing to claim.
        if (!Table().CanClaimPurifyReward()) return menu->ShowNotification(GameLocalize::GetText("tower/noti_purify_none"));
        // The rewards are granted here. This popup then closes before the next one opens, which
        // shows the returned items.
        BaseItems rewards = TowerRules::Purify();
        Close(true);
        menu->ShowPopupGetReward(rewards);
    }
};
