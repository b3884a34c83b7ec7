// Base of the screens that work on one piece of equipment (UI/Progression/Anvil): the piece on the left, the inventory on the
// right. The optional payload is the piece to start with.
#pragma once
#include "engine/ui/Label.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/SortType.hpp"
#include "game/progression/UIFlash.hpp"
#include "game/progression/blacksmith/UIBlacksmithIconBackground.hpp"
#include "game/progression/gear/UISlotInventory.hpp"
#include "game/progression/gear/UISortItem.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/inventory/UIInventory.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(PanelAnvil, PanelWith<std::shared_ptr<BaseItem>>) {
    CHILD(UIBaseItem, itemTarget);
    CHILD(UIBlacksmithIconBackground, iconBackground);
    CHILD(SceneObject, normalSlot);  // shown until a piece is chosen
    CHILD(Label, textName);
    CHILD(Label, textRarity);
    CHILD(Label, textStat);
    CHILD(UIFlash, fxAnvil);
    CHILD(UIInventory, inventory);
    CHILD(UISortItem, sortItem);
    CHILD(UISlotInventory, textCount);

    void DropTarget();  // takes the piece off the anvil

    void OnCreate(Hook) override;
    void OnSetData(Hook) override { Begin(); }
    void OnDisable(Hook) override;
    void NewDay() override {}  // the chosen piece stays

protected:
    using Piece = std::shared_ptr<AccessoryItem>;

    // Looks the piece up again at each call, since restoring a save replaces all records while this screen exists.
    Piece Target() const { return Resolve(target); }
    void SetTarget(const std::shared_ptr<BaseItem>& item);
    void ChooseTarget(const std::shared_ptr<BaseItem>& item);  // sets the target, and offers what it can use
    static Piece Resolve(const std::shared_ptr<BaseItem>& item);

    void Refresh();
    // Fills the inventory. Items in `blacks` are drawn dark.
    void FillGrid(std::vector<InventoryType> types, BaseItems blacks, bool isGoToTop);
    void RefreshAll(bool isGoToTop = false);  // refreshes the screen and the inventory
    void OfferNext(bool isGoToTop = false);   // after a choice: refreshes all, and the focus begins anew
    static void Toast(const char* term);

    virtual void Begin();                       // starts with the piece of the payload
    virtual void Show(const Piece& piece) = 0;  // shows the part that differs between the screens; piece may be null
    virtual void InitInventory(bool isGoToTop) = 0;
    virtual void HandleOnClickInventory(UIBaseItem& cell);  // puts the item on the anvil, and highlights its cell
    virtual void HandleOnTargetChange() {}
    virtual void HandleOnSortItem(SortType sort);

    SortType sortType = SortType::RarityDown;

private:
    std::shared_ptr<BaseItem> target;
};
