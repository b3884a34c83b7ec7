// A yes-no question. Closing it means no. PopupYesNoTitle adds a title, PopupYesNoItem the item in question.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/popups/PopupYesNoData.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT(PopupYesNo, PanelWith<PopupYesNoData>) {
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(Button, buttonYes);
    FIELD(Ref<UIBaseItem>, item);
    FIELD(Ref<Label>, textDecription2);  // describes what a rune does

    // Yes goes through HandleOnYes; a close by other means reaches HandleOnClose and counts as no.
    void OnCreate(Hook) override { buttonYes->OnClick += {this, &PopupYesNo::HandleOnYes}; }

    void OnSetData(Hook) override {
        // An empty string counts as left out, so a caller passes only the texts that differ from
        // the usual ones.
        auto orUsual = [](const std::string& text, const char* term) {
            return text.empty() ? GameLocalize::GetText(term) : text;
        };
        textDecription->SetText(data.decription);
        buttonYes->SetText(orUsual(data.yes, "common/yes"));
        buttonClose->SetText(orUsual(data.no, "common/no"));
        textTitle->SetText(orUsual(data.title, "common/notice"));
        // Only a layout with an item view gets here. ShowItem uses textDecription2 without a
        // check, so such a layout has to set that field too.
        if (item) ShowItem();
    }

    void HandleOnYes() {
        // Emptied before closing, because HandleOnClose calls actionNo; otherwise a yes would run
        // both actions.
        data.actionNo = {};
        Close(false, data.actionYes);
    }
    void HandleOnClose() override { data.actionNo(); }

private:
    void ShowItem() {
        item->SetData(data.item);
        bool isRune = data.item && data.item->type == ItemType::Rune;
        // Stays null for no item, for an item that is not a rune, or when the caller has not asked
        // for a description. The text is then empty and its label is hidden.
        auto rune = isRune && data.showInfoItem ? BaseData::Instance().AccessoryData().GetRuneData(*data.item) : nullptr;
        std::string text;
        if (rune)
            text = data.item->Name() + "\n" +
                Phrases::Labelled(rune->stat.GetKey(), DataUtility::ChangeColorGreen(rune->stat.GetValue()));
        UIUtility::SetTextOrHide(*textDecription2, text);
    }
};
