// Shows the rune that a fusion has made.
#include "engine/ui/Label.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Passes the item to the icon first, null included, and then writes the text: the item's name on
// one line, and below it the rune's stat with its value in green.
struct COMPONENT(PopupRuneFuseComplete, PanelWith<std::shared_ptr<BaseItem>>) {
    CHILD(UIBaseItem, baseItem);
    CHILD(Label, textDecription);

    void OnSetData(Hook) override {
        baseItem->SetData(data);
        auto kind = data ? BaseData::Instance().AccessoryData().GetRuneData(*data) : nullptr;
        // Without an item, or when it has no rune data, the text keeps what it held before.
        if (!kind) return;
        textDecription->SetText(data->Name() + "\n" +
                                Phrases::Labelled(kind->stat.GetKey(), DataUtility::ChangeColorGreen(kind->stat.GetValue())));
    }
};
