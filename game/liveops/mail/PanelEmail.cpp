// The mailbox, where the player reads mails and claims their items.
#include "engine/ui/RecyclingList.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/liveops/EmailTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/TimeManager.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EmailRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

struct COMPONENT(UIEmailItem, CellView) {
    PART(Button, buttonClick);
    CHILD(Label, textTitle);
    CHILD(Label, textDate);

    void SetData(int index, const EmailUserData& mail, bool isSelected, Action<> onClick) {
        textTitle->SetText(std::to_string(index));
        textDate->SetText(TimeManager::FormatSecondsToYYYYMMDD(mail.time));
        buttonClick->SetChosen(isSelected);
        // Assigned and not added with +=, because the list reuses its cells: a cell would
        // otherwise keep the handlers of mails it showed earlier.
        buttonClick->OnClick = std::move(onClick);
    }
};

// The list and the open letter are both drawn from the mail record and indexSelect. A tap on a row
// changes the index, a claim changes the record, and both then call Refresh, which redraws the two
// together.
struct COMPONENT(PanelEmail, IBasePanel, ICellSource) {
    CHILD(SceneObject, Box);
    CHILD(SceneObject, Letter);
    CHILD(SceneObject, Empty);
    CHILD(RecyclingList, scrollRect);
    CHILD(Label, textSubject);
    CHILD(Label, textDecription);
    CHILD(UIBaseItems, itemRewards);
    CHILD(Button, buttonClaim);
    FIELD(Ref<const UIEmailItem>, row);
    FIELD(float, rowHeight, 155);

    void OnCreate(Hook) override { buttonClaim->OnClick += {this, &PanelEmail::Claim}; }
    void OnSetData(Hook) override { Refresh(); }

    int GetNumberOfCells(RecyclingList&) override { return int(Mail().emails.size()); }
    float GetCellViewSize(RecyclingList&, int) override { return rowHeight; }
    CellView& GetCellView(RecyclingList& list, int index, int) override {
        UIEmailItem& view = list.Take(*row);
        view.SetData(index, *Mail().emails[size_t(index)], index == indexSelect, {this, &PanelEmail::Select, index});
        return view;
    }

private:
    static EmailRoamingData& Mail() { return PlayerSave().EmailRoamingData(); }
    EmailUserData& Selected() const { return *Mail().emails.at(size_t(indexSelect)); }
    // The definition of the selected mail. Null for an empty mailbox, or if this version does not know that kind of mail.
    std::shared_ptr<EmailItemData> Selection() const {
        // The bound is checked before Selected() is called, as that needs a valid index and an
        // empty mailbox has none.
        return indexSelect < int(Mail().emails.size()) ? BaseData::Instance().EmailData().GetEmail(Selected().emailType)
                                                       : nullptr;
    }

    void Refresh() {
        // The panel becomes the list's source on the first call. Later calls reload it, so that
        // the rows show the new selection.
        if (scrollRect->HasSource()) scrollRect->Reload(true);
        else scrollRect->SetSource(*this);
        bool isEmpty = Mail().emails.empty();
        Box->SetActive(!isEmpty);
        Letter->SetActive(!isEmpty);
        Empty->SetActive(isEmpty);
        std::shared_ptr<EmailItemData> letter = Selection();
        textSubject->SetActive(bool(letter));
        textDecription->SetActive(bool(letter));
        itemRewards->SetActive(bool(letter));
        // letter is tested first, so Selected() is not reached with an empty mailbox.
        buttonClaim->SetActive(letter && !Selected().claimed);
        // A mail of an unknown kind stops here: Letter is still shown, but its texts, rewards and
        // claim button are hidden.
        if (!letter) return;
        textSubject->SetText(GameLocalize::GetTextTab(letter->keyTitle, "email") + std::to_string(indexSelect));
        textDecription->SetText(GameLocalize::GetTextTab(letter->keyDecription, "email") + std::to_string(indexSelect));
        itemRewards->SetData(letter->items);
    }
    void Select(int index) {
        indexSelect = index;
        Refresh();
    }
    void Claim() {
        // Sets the flag and tests its old value in one step, so a second call for the same mail
        // gives nothing. Selection() is not null below, because Refresh shows the button only for
        // a mail that has a definition.
        if (std::exchange(Selected().claimed, true)) return;
        DataUtility::AddData(Selection()->items, "email", true, true);
        // Comes after both the flag and AddData, so that the save covers the whole claim.
        Mail().SaveData(false, false);
        Refresh();
    }

    int indexSelect = 0;
};
