// Sets runes into equipment and takes them out again, and fuses three equal runes into one of the next grade.
#include "engine/ui/Button.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Tabs.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SortType.hpp"
#include "game/progression/UIFlash.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"
#include "game/progression/blacksmith/PanelAnvil.hpp"
#include "game/progression/blacksmith/PopupExtractRuneData.hpp"
#include "game/progression/blacksmith/RuneTabType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Runs two tabs over one inventory list, with runeTab deciding what is listed and what a click
// does. On the Equip tab a click first chooses a piece and then offers runes for its sockets,
// while a click on a socket opens the extraction popup. On the Fuse tab clicks fill the three
// slots of itemSelects, and StartFusion waits for a delay before FinishFusion makes the new rune.
// Init clears both tabs, so a change of tab or a disabled panel also ends a fusion in progress.
static std::string RuneStatLine(const std::string& name, const std::string& value) {
    return Phrases::Labelled(name, DataUtility::ChangeColor(value, "EAA643"));
}

// One socket of the chosen piece.
struct COMPONENT(UIRuneItem, Component) {
    CHILD(UIBaseItem, item);
    CHILD(Label, textRuneName);
    CHILD(Label, textRuneStat);
    CHILD(SceneObject, goRune);
    CHILD(SceneObject, goEmpty);
    CHILD(SceneObject, goClosed);
    CHILD(UIFlash, goFX);
    CHILD(UIFlash, goFxDestroy);

    // Exactly one of the three objects is active. A locked socket shows as closed even if a rune
    // is passed, otherwise the rune decides between filled and empty.
    void SetData(const std::shared_ptr<BaseItem>& rune, bool isLocked) {
        goRune->SetActive(rune && !isLocked);
        goEmpty->SetActive(!rune && !isLocked);
        goClosed->SetActive(isLocked);
        item->SetData(isLocked ? nullptr : rune);
        // The lookup may give null, and then both labels are blanked so that no text from an
        // earlier rune remains.
        auto kind = rune ? BaseData::Instance().AccessoryData().GetRuneData(*rune) : nullptr;
        textRuneName->SetText(kind ? rune->Name() : "");
        textRuneStat->SetText(kind ? RuneStatLine(kind->stat.GetKey(), kind->stat.GetValue()) : "");
    }
};

SCREEN_ENTRY(PanelRune, .feature = UnlockFeatureType::Rune);

struct COMPONENT(PanelRune, PanelAnvil) {
    CHILD(Tabs, tabs);
    FIELD(std::vector<Ref<SceneObject>>, goEquips);  // objects that belong to the Equip tab
    CHILD(SceneObject, goFuse);
    FIELD(std::vector<Ref<UIRuneItem>>, runeItems);
    FIELD(std::vector<Ref<UIBaseItem>>, itemFuses);
    CHILD(Button, buttonFuse);
    CHILD(SceneObject, bgFuseActive);
    CHILD(SceneObject, fxFuse);
    // The wait between StartFusion and FinishFusion.
    FIELD(float, timeFuse, 1.5f);

    void OnCreate(Hook) override {
        tabs->OnTap += {this, &PanelRune::HandleOnTab};
        buttonFuse->OnClick += {this, &PanelRune::StartFusion};
        for (size_t i = 0; i < runeItems.size(); i++)
            runeItems[i]->item->OnClick += {this, &PanelRune::HandleOnClickRuneEquiped, i};
        for (size_t i = 0; i < itemFuses.size(); i++) itemFuses[i]->OnClick += {this, &PanelRune::HandleOnClickItemFuse, i};
        // The list receives the chosen runes as they stand, with null entries for free slots.
        inventory->OnAskSpentDatas += {this, [](PanelRune& self, BaseItems& spent) { spent = self.itemSelects; }};
    }
    void OnEnable(Hook) override { RefreshAll(); }
    // Blacksmith::Fuse runs only at the end of the delay, so a fusion cut short here has not used
    // up its runes.
    void OnDisable(Hook) override { Init(); }

private:
    using Item = std::shared_ptr<BaseItem>;

    void Begin() override {
        // Init drops the target, so it must run before the piece passed in by the caller is set.
        Init();
        SetTarget(data);
        RefreshAll();
    }
    // Empties both tabs, and cancels a running fusion.
    void Init() {
        SetTarget(nullptr);
        // The list must stay three long, since other methods index the slots and compare the count
        // with 3.
        itemSelects.assign(3, nullptr);
        fusion = {};
        canFuse = true;
    }
    void HandleOnTab(int index) {
        // This tab only gives a notice. The tab bar is put back to the current tab, and because
        // Init is not reached, the target, the selection and a running fusion survive.
        if (RuneTabType(index) == RuneTabType::LevelUp) {
            tabs->Choose(int(runeTab));
            return NotificationManager::Instance()->CommingSoon();
        }
        // InitInventory and Show choose their contents by runeTab, so it changes before the
        // refresh.
        runeTab = RuneTabType(index);
        Init();
        RefreshAll();
    }

    void InitInventory(bool isGoToTop) override {
        bool isFusing = runeTab == RuneTabType::Fuse;
        // Equipment is listed only while the Equip tab has no target. In the other cases the list
        // holds runes.
        if (!isFusing && !Target()) return FillGrid({InventoryType::AllEquipment}, {}, isGoToTop);
        BaseItems blacks;
        // Fusing marks the runes that do not fit the current selection, while equipping marks
        // those already in a piece.
        for (const auto& rune : PlayerSave().RuneRoamingData().runes)
            if (isFusing ? !CanJoinFusion(*rune) : rune->IsEquiped()) blacks.push_back(rune);
        FillGrid({InventoryType::Runes}, std::move(blacks), isGoToTop);
    }

    void Show(const Piece& piece) override {
        for (const Ref<SceneObject>& part : goEquips) part->SetActive(runeTab == RuneTabType::Equip);
        goFuse->SetActive(runeTab == RuneTabType::Fuse);
        if (piece) textStat->SetText(RuneStatLine(piece->mainStats.GetKey(), piece->mainStats.GetValue()));
        // With a limit of 2, sockets 0 and 1 are open and the rest are closed. Without a piece
        // they are all closed.
        for (int i = 0; i < int(runeItems.size()); i++)
            runeItems[size_t(i)]->SetData(piece ? piece->GetRune(i) : nullptr, !piece || i >= piece->GetNumberRuneLimit());

        for (size_t i = 0; i < itemFuses.size(); i++) itemFuses[i]->SetData(itemSelects.at(i));
        bgFuseActive->SetActive(CountItemSlect() == 3);
        buttonFuse->SetInteractable(CountItemSlect() == 3);
        // The focus begins at the main button, "Fuse", or at the runes; also during a fusion, which a press on a tab would
        // cancel.
        Get<Canvas>()->first = CountItemSlect() == 3 && canFuse ? nullptr : &inventory->Object();
        fxFuse->SetActive(!canFuse);
    }

    void HandleOnClickInventory(UIBaseItem& cell) override {
        Item item = cell.data;
        // This can be null, for instance for a piece of equipment, so both branches that use the
        // rune test it first.
        std::shared_ptr<RuneUserData> rune = PlayerSave().RuneRoamingData().GetRune(*item);
        if (runeTab == RuneTabType::Fuse) {
            if (rune) AddToFusion(rune);
        } else if (item->type == ItemType::Equipment) {
            sortType = SortType::RarityDown;
            ChooseTarget(item);
        } else if (rune && !rune->IsEquiped()) {
            // The rune is bound to the callback, so the answer applies to the item that was
            // clicked.
            MenuManager::Instance()->ShowPopupYesNoItem(item, GameLocalize::GetText("blacksmith/popup_equip_rune_desc"),
                                                        {this, &PanelRune::EquipRune, item}, true);
        }
    }

    // ---- sockets

    void EquipRune(Item rune) {
        // The target is read again, because the player's answer comes later than the click.
        Piece piece = Target();
        if (!piece) return;
        // A piece that holds no runes and still refuses one gets the message that it cannot take
        // any; otherwise it is full.
        if (!piece->CanAddRune())
            return Toast(piece->runes.empty() ? "blacksmith/rune_cannot_equip" : "blacksmith/rune_cannot_equip_more");
        if (!Blacksmith::EquipRune(*piece, *rune)) return;
        Focus::LetGo();  // it is not free to take the rune out again
        OfferNext();
        // The size already counts the new rune. After the second rune it is 2, so the effect plays
        // on socket 1. The check skips the effect if there are more runes than socket widgets.
        if (piece->runes.size() <= runeItems.size()) runeItems[piece->runes.size() - 1]->goFX->Play();
    }
    void HandleOnClickRuneEquiped(size_t socket) {
        Item rune = runeItems[socket]->item->data;
        MenuManager::Instance()->ShowPanel(
            PanelType::PopupExtractRune,
            PopupExtractRuneData{rune, {this, &PanelRune::DeleteRune, rune, socket}, {this, &PanelRune::ExtractRune, rune}});
    }
    // The rune decides what is destroyed, and the socket only tells where the effect plays.
    void DeleteRune(Item rune, size_t socket) {
        if (!Target() || !Blacksmith::DeleteRune(*Target(), *rune)) return;
        runeItems[socket]->goFxDestroy->Play();
        OfferNext();
    }
    void ExtractRune(Item rune) {
        if (Target() && Blacksmith::ExtractRune(*Target(), *rune)) OfferNext();
    }

    // ---- fusion

    int CountItemSlect() const {
        return int(std::ranges::count_if(itemSelects, [](const Item& each) { return bool(each); }));
    }
    // A rune fits if it is free, below the Ultimate grade, and has the same ID as each chosen rune
    // without being one of them. With all slots empty the last test passes, so the first choice
    // sets the ID for the other two.
    bool CanJoinFusion(const RuneUserData& rune) const {
        if (rune.IsEquiped() || GradeType(rune.id) >= GradeType::Ultimate) return false;
        return std::ranges::all_of(itemSelects,
                                   [&](const Item& each) { return !each || (each->IsSameID(rune) && !each->IsSame(rune)); });
    }
    void AddToFusion(const std::shared_ptr<RuneUserData>& rune) {
        // The first free slot is filled, so a gap left by a removed rune closes before later slots
        // are used.
        auto empty = std::ranges::find(itemSelects, nullptr);
        if (empty == itemSelects.end() || !CanJoinFusion(*rune)) return;
        *empty = rune;
        if (CountItemSlect() == 1) return OfferNext(true);  // the runes that fit the first one now lead the list
        // The second and third rune do not change which ID fits, so marking this one cell is
        // enough and the list need not be rebuilt.
        inventory->SetBlackColor(*rune, true);
        Refresh();
        Focus::Begin(CountItemSlect() == 3 ? nullptr : inventory->ButtonAfter(*rune));
    }
    void HandleOnClickItemFuse(size_t slot) {
        // The slots are frozen during a fusion, which has already been given its runes.
        if (!canFuse) return;
        itemSelects.at(slot) = nullptr;
        OfferNext();
    }
    void StartFusion() {
        // The three slots stay filled during the delay, so canFuse is what stops a second press
        // from starting another fusion.
        if (!canFuse || CountItemSlect() != 3) return;
        // Must change before Refresh, since Show turns on the fusion effect by this flag.
        canFuse = false;
        Focus::LetGo();  // now, since the focus may have moved on when the runes are taken
        GameSound::PlaySound(SoundType::Fuse);
        Refresh();
        // The routine is kept so that Init can cancel it by overwriting it.
        fusion = Delay(timeFuse, {this, &PanelRune::FinishFusion, itemSelects});
    }
    void FinishFusion(BaseItems runes) {
        Item made = Blacksmith::Fuse(runes);
        // The slots are emptied and the panel is released even when no rune was made. Both happen
        // before OfferNext, so that the redraw shows the idle state.
        itemSelects.assign(3, nullptr);
        canFuse = true;
        OfferNext();
        if (made) MenuManager::Instance()->ShowPanel(PanelType::PopupRuneFuseComplete, made);
    }

    RuneTabType runeTab = RuneTabType::Equip;
    // A null entry is a free slot.
    BaseItems itemSelects = BaseItems(3);
    bool canFuse = true;
    Routine fusion;
};
