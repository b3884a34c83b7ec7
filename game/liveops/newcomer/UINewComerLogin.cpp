// A page of the newcomer hub: a reward for each of the seven days. One button claims all rewards that are due.
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/newcomer/UINewComerPage.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT(UINewComerLoginItem, Component) {
    CHILD(Label, textDay);
    CHILD(Label, textAmount);
    PART(UIBaseItem, baseItem);
    CHILD(SceneObject, goCanClaim);  // despite its name, marks a day that is still to come
    CHILD(SceneObject, goCurrent);

    void SetData(int index, std::shared_ptr<BaseItem> reward, bool canClaim, int claimedDays) {
        textDay->SetText(GameLocalize::ToUpper(GameLocalize::GetDay(index + 1)));
        // Read before the next statement, which moves reward away.
        textAmount->SetText(std::to_string(reward->quantity));
        baseItem->SetData(std::move(reward));
        baseItem->SetActiveQuantity(false);
        baseItem->SetActiveClaimAndBlack(index < claimedDays);
        // Example with claimedDays 2 and canClaim true for indexes 2 and 3: 0 and 1 are claimed, 2
        // is current, 3 has no mark, and those from 4 on are still to come.
        goCanClaim->SetActive(!canClaim && index >= claimedDays);
        goCurrent->SetActive(canClaim && index == claimedDays);
    }
};

struct COMPONENT(UINewComerLogin, UINewComerPage) {
    CHILD(Button, buttonClaim);

    void OnCreate(Hook) override { buttonClaim->OnClick += {this, &UINewComerLogin::Claim}; }

private:
    void Refresh() override {
        buttonClaim->SetInteractable(Record().CanClaimLogin());
        int index = 0;
        // The order of the children gives the day, counted from 0, so logins needs an entry for
        // each of them.
        for (UINewComerLoginItem& day : Object().GetAllInChildren<UINewComerLoginItem>()) {
            day.SetData(index, Table().logins.at(size_t(index)), Record().CanClaimLogin(index), Record().indexLoginClaim);
            index++;
        }
    }
    void Claim() {
        if (!Record().CanClaimLogin()) return;
        BaseItems rewards;
        // Starts at the first unclaimed day and stops before indexDay, or at the end of the table
        // if that comes sooner. With indexLoginClaim 2 and indexDay 4, the rewards at 2 and 3 are
        // collected.
        for (int day = Record().indexLoginClaim; day < std::min(Record().indexDay, int(Table().logins.size())); day++)
            rewards.push_back(Table().logins[size_t(day)]);
        DataUtility::AddData(rewards, "new_commer_login", true, true);
        // Follows the loop because the loop starts from the claim position in the record; marking
        // the days first could leave nothing to collect.
        Record().ClaimAllLogin();
        HandleOnRefresh();
    }
};
