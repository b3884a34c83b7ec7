// A page of the newcomer hub: rewards for account levels.
#include "engine/ui/Button.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/newcomer/UINewComerPage.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"

struct COMPONENT(UINewComerLevelUpItem, Component) {
    CHILD(Button, buttonClick);
    CHILD(Label, textLevel);
    CHILD(Label, textName);
    CHILD(Label, textReward);
    CHILD(SceneObject, goClaimed);
    CHILD(SceneObject, goLock);
    CHILD(SceneObject, goCurrent);
    FIELD(Tint, colorLit);
    FIELD(Tint, colorDim);

    void SetData(int index, const BaseItem& reward, bool isClaimed) {
        int step = ConfigConstants::Instance().NewComerLevelUp;
        // The saved level is raised by one before it is compared with the steps.
        int level = PlayerSave().AccountRoamingData().level + 1;
        // Item 0 needs one step, item 1 two steps, and so on. With a step of 5 and level 12, the
        // items for 5 and 10 are open and the one for 15 is locked.
        bool isLocked = level < step * (index + 1);
        // Whole division finds the highest item reached: 12 / 5 = 2, so index 1 (level 10) is
        // current. Below the first step the result is 0 and no item is current. The step must not
        // be 0.
        bool isCurrent = level / step == index + 1;
        textLevel->SetText(GameLocalize::ToUpper(GameLocalize::GetLevelNone(step * (index + 1))));
        textLevel->color = isCurrent ? colorLit : colorDim;
        textReward->color = isLocked ? colorDim : colorLit;
        textName->SetText(GameLocalize::GetAmount(reward));
        goCurrent->SetActive(isCurrent);
        goLock->SetActive(isLocked);
        // A reached item shows either the claim button or the claimed mark; a locked one shows
        // neither.
        buttonClick->SetActive(!isLocked && !isClaimed);
        goClaimed->SetActive(!isLocked && isClaimed);
    }
};

struct COMPONENT(UINewComerLevelUp, UINewComerPage) {
    void OnCreate(Hook) override {
        // The order of the children sets each item's index, and with it the level and the reward.
        // levelUps must have an entry for each child.
        items = Object().GetAllInChildren<UINewComerLevelUpItem>();
        for (int index = 0; index < items.Count(); index++)
            items[index].buttonClick->OnClick += {this, &UINewComerLevelUp::Claim, index};
    }

private:
    void Refresh() override {
        for (int index = 0; index < items.Count(); index++)
            items[index].SetData(index, *Table().levelUps.at(size_t(index)), Record().IsClaimLevelUp(index));
    }
    void Claim(int index) {
        // Asks the record again, so a second tap on a reward that is already claimed grants
        // nothing.
        if (!Record().CanClaimLevelUp(index)) return;
        DataUtility::AddData(*Table().levelUps[size_t(index)], "new_commer_login", true, true);
        Record().ClaimLevelUp(index);
        HandleOnRefresh();
    }

    Refs<UINewComerLevelUpItem> items;
};
