// The card of a piece of equipment (UI/Progression/ItemCard): name, grade, level, stats, set bonuses and sockets.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/events/EventListener.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"
#include "game/progression/gear/UIEquipmentRune.hpp"
#include "game/ui/PanelType.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIBaseItemDetails, EventListener) {
    CHILD(Image, background);  // has the colour of the grade
    CHILD(UIBaseItem, uIBaseItem);
    CHILD(Label, textName);
    CHILD(Label, textGrade);
    CHILD(Label, textItemLevel);
    CHILD(Label, textMainStatKey);
    CHILD(Label, textMainStat);
    CHILD(SceneObject, imageUp);  // shown when the item is stronger than the worn piece
    CHILD(SceneObject, imageDown);
    FIELD(std::vector<Ref<Label>>, textSubStats);
    CHILD(SceneObject, goTextSet);
    FIELD(std::vector<Ref<Label>>, textSets);  // bonuses for 2, 4 and 6 pieces, then two passive skills
    CHILD(SceneObject, goTextRunes);
    FIELD(std::vector<Ref<UIEquipmentRune>>, runes);
    FIELD(std::string, colorTextStatActive, "72CF3D");
    FIELD(std::string, colorTextActive, "FFFAF0");
    FIELD(std::string, colorTextDeactive, "9C96C0");

    // host is the popup around the card; record is the owned piece, or null to look it up in the player's inventory; worn is
    // the hero's equipment, for counting set pieces.
    virtual void SetData(std::shared_ptr<BaseItem> data, PanelType host, std::shared_ptr<AccessoryItem> record,
                         AccessoryItems worn);
    virtual void Refresh();

protected:
    virtual void RefreshUpDown() { ShowArrows(false, false); }
    void ShowArrows(bool isUp, bool isDown);
    void SetSubStat(size_t index, const std::string& value, const std::string& range);
    void SetEquipment(bool forceMax);     // shows the set's bonuses; forceMax: as if all six pieces were worn
    void SetRune(bool isLocalEquipment);  // shows the sockets; isLocalEquipment: as many as a new piece can have

    std::shared_ptr<BaseItem> baseItem;
    std::shared_ptr<AccessoryItem> userData;  // set by subclasses before they call SetData of this class
    AccessoryItems equipeds;
    PanelType panelType = PanelType::none;

private:
    void SetLine(Label& line, bool isActive, const std::string& label, const std::string& value, const std::string& note = {});
};
