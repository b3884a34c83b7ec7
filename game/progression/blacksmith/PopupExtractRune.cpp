// Asks whether to destroy a socketed rune, or to pay gems for taking it out intact.
#include "game/config/ConfigConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/progression/blacksmith/PopupExtractRuneData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Shows the rune and turns a press on either button into the matching callback of the payload. The
// popup changes no rune itself, and leaves that to whoever opened it.
struct COMPONENT(PopupExtractRune, PanelWith<PopupExtractRuneData>) {
    CHILD(UIBaseItem, item);
    CHILD(Label, textDecription);
    CHILD(Button, buttonDelete);
    CHILD(Button, buttonExtract);

    void OnCreate(Hook) override {
        // The callback goes to Close and is not called here directly.
        buttonDelete->OnClick += {this, [](PopupExtractRune& self) { self.Close(false, self.data.onDelete); }};
        buttonExtract->OnClick += {this, [](PopupExtractRune& self) { self.Close(false, self.data.onExtract); }};
    }
    void OnSetData(Hook) override {
        item->SetData(data.rune);
        // Without a rune the name in the text is left empty.
        textDecription->SetText(GameLocalize::GetTextFormat("blacksmith/extract_desc", {data.rune ? data.rune->Name() : ""}));
        buttonExtract->SetText(
            GameLocalize::GetTextFormat("blacksmith/extract_format", {ConfigConstants::Instance().GemExtractRune}));
    }
};
