// Raises a piece's level with stones and spare equipment.
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SortType.hpp"
#include "game/progression/UIFlash.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"
#include "game/progression/blacksmith/PanelAnvil.hpp"
#include "game/progression/gear/LossWarning.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupYesNoData.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// `spents` drives this screen: clicks and AutoFill add to it, Show previews level and price from
// it, and Enhance uses it up. The inventory mirrors it, because a chosen stone is taken off its
// stack and a chosen piece turns black. Both must therefore change together, as in AddSpentItem
// and HandleClickSpentItem.
struct COMPONENT(PanelEnhance, PanelAnvil) {
    CHILD(SceneObject, goLevel);
    CHILD(Label, textStatPlus);
    CHILD(Label, textLevelNow);
    CHILD(Label, textLevelPlus);
    CHILD(Label, textLevelBar);
    CHILD(ProgressBar, levelBar);
    CHILD(ProgressBar, levelBarFake);  // the level that the chosen materials would give
    CHILD(SceneObject, slotSpents);
    CHILD(Button, buttonEnhance);
    CHILD(Button, buttonAutoEnhance);
    CHILD(UIFlash, FXLevelUp);
    FIELD(float, timeshowFXLevelUp, 0.3f);
    FIELD(std::string, colorFake, "8DF07A");

    void OnCreate(Hook) override {
        buttonEnhance->OnClick += {this, &PanelEnhance::HandleOnEnhance};
        buttonAutoEnhance->OnClick += {this, &PanelEnhance::AutoFill};
        for (UIBaseItem& slot : slotSpents->GetAllInChildren<UIBaseItem>())
            slot.OnClick += {this, &PanelEnhance::HandleClickSpentItem};
        inventory->OnAskSpentDatas += {this, [](PanelEnhance& self, BaseItems& spent) { spent = self.spents; }};
    }

private:
    using Item = std::shared_ptr<BaseItem>;
    // Counts single units, since each stone takes an entry of its own in `spents`.
    static constexpr size_t materialLimit = 15;
    static int MaxLevel() { return ConfigConstants::Instance().MaxLevelEquipment; }

    void HandleOnTargetChange() override { spents.clear(); }
    // The requested order is not used, because InitInventory sets sortType by whether a piece is
    // chosen.
    void HandleOnSortItem(SortType) override {
        spents.clear();
        RefreshAll();
    }
    // Until a piece is chosen, the inventory shows the best pieces first; afterwards, the cheapest materials.
    void InitInventory(bool isGoToTop) override {
        Piece piece = Target();
        sortType = piece ? SortType::RarityUp : SortType::RarityDown;
        // The chosen piece is passed as black, which keeps it from being picked as its own
        // material.
        if (piece) FillGrid({InventoryType::EnhanceStone, InventoryType::AllEquipmentIgnoreEquiped}, {piece}, isGoToTop);
        else FillGrid({InventoryType::AllEquipment}, {}, isGoToTop);
    }

    void Show(const Piece& piece) override {
        size_t index = 0;
        // Runs over all slots, so those beyond the end of `spents` are emptied.
        for (UIBaseItem& slot : slotSpents->GetAllInChildren<UIBaseItem>()) {
            slot.SetData(index < spents.size() ? spents[index] : nullptr);
            index++;
        }
        int exp = Blacksmith::GetExp(spents);
        goLevel->SetActive(bool(piece));
        textStatPlus->SetActive(false);
        // A piece with `awaken` of 0 or more gets no button, whatever its level.
        buttonEnhance->SetActive(piece && piece->awaken == -1 && exp > 0 && !piece->IsMaxLevel());
        buttonEnhance->SetText(
            fmt::format("{} - {}", GameLocalize::GetText("blacksmith/enhance"), Blacksmith::GetGoldEnhane(spents)));
        // The lines above also run without a piece, to hide what belonged to the last one.
        // ShowLevel and ShowBar need a piece.
        if (!piece) return;
        ShowLevel(*piece, exp);
        ShowBar(*piece, exp);
    }
    void ShowLevel(const AccessoryItem& piece, int exp) {
        int projected = Blacksmith::GetProjectedLevel(piece, spents);
        // The gain is used as it is, while ValuePromote is multiplied by 100 for a percent stat.
        // With an upgrade of 1.5, a rise from level 4 to 7 and a ValuePromote of 0.02, the text is
        // 4.5 + 2 = "6.5%".
        float gain = piece.GetLocalData().upgrade * float(projected - piece.level);
        bool isPercent = piece.mainStats.IsPercent();
        textStatPlus->SetActive(gain > 0);
        textStatPlus->SetText(
            fmt::format("{:.6g}{}", gain + piece.mainStats.ValuePromote() * (isPercent ? 100 : 1), isPercent ? "%" : ""));

        // Levels are stored from 0 and shown from 1. With a MaxLevel of 49, a stored level of 9
        // reads "10/50", or "10+1" once `awaken` is 0.
        std::string suffix = piece.awaken < 0 ? fmt::format("/{}", MaxLevel() + 1) : fmt::format("+{}", piece.awaken + 1);
        textLevelNow->SetText(fmt::format("{} {}{}", GameLocalize::GetText("common/level_none"), piece.level + 1, suffix));
        textLevelPlus->SetActive(exp > 0);
        textLevelPlus->SetText(
            fmt::format("{}{}{}", projected + 1, suffix, piece.awaken < 0 ? fmt::format(" ({}) EXP", exp) : ""));
    }
    void ShowBar(const AccessoryItem& piece, int exp) {
        float share = piece.ExpPercent();
        std::string text = fmt::format("{:.0f}%", share * 100);
        float more = 0;
        if (exp > 0 && !piece.IsMaxLevel()) {
            // Can exceed 1 when the materials cover more than one level. 500 experience against a
            // need of 400 gives 1.25, so a bar at 40% reads "40% + 125 %" and the fake bar gets
            // 1.65.
            more = MathUtility::Round(float(exp) / float(piece.GetExpNeedNextLevel()), 2);
            text += DataUtility::ChangeColor(fmt::format(" + {:.0f} %", more * 100), colorFake);
        }
        textLevelBar->SetText(text);
        levelBar->SetValue(share, share > levelBar->value);  // animated only upwards: a falling bar would look like a loss
        levelBarFake->SetValue(share + more, false);
    }

    // ---- materials

    bool IsProjectedMax() const {
        Piece piece = Target();
        // No target counts as the maximum, so HasRoom is false without a piece and nothing can be
        // added.
        return !piece || Blacksmith::GetProjectedLevel(*piece, spents) >= MaxLevel();
    }
    bool HasRoom() const { return spents.size() < materialLimit && !IsProjectedMax(); }
    static bool IsAvailable(const Item& item) { return item && !item->isBlack && item->quantity > 0; }
    static bool IsPrecious(const BaseItem& item) {
        return item.type == ItemType::Equipment && item.GetGradeType() >= GradeType::Legendary;
    }
    static bool HoldsRunes(const Item& item) {
        // Runes are kept in the equipment record, not in the inventory's item, hence the lookup.
        // Stones resolve to null and hold none.
        Piece piece = Resolve(item);
        return piece && !piece->runes.empty();
    }

    // The first click chooses the piece, and later ones choose materials. A material with runes
    // brings up the rune popup first, then Offer asks about a precious one, and AddAndRefresh
    // comes last.
    void HandleOnClickInventory(UIBaseItem& cell) override {
        Item item = cell.data;
        if (!IsAvailable(item)) return;
        if (!Target()) return ChooseTarget(item);
        if (spents.size() >= materialLimit) return Toast("common/full_slot");
        if (IsProjectedMax()) return Toast("common/equipment_max_level");
        if (HoldsRunes(item)) MenuManager::Instance()->ShowPopupDeleteEquipmentEquipedRune({this, &PanelEnhance::Offer, item});
        else Offer(item);
    }
    void Offer(Item item) {
        if (IsPrecious(*item)) MenuManager::Instance()->EnhanceItem(*item, {this, &PanelEnhance::AddAndRefresh, item});
        else AddAndRefresh(item);
    }
    void AddAndRefresh(Item item) {
        // Checked again because a popup may have been open since the click, and the item or the
        // last free slot may be gone by now.
        if (IsAvailable(item) && HasRoom()) AddSpentItem(*item);
        Refresh();
    }
    // `entry` is the inventory's own item, so its quantity must be read after the decrement. A
    // stack of 3 stays usable for two picks and turns black at the third, which also ends the loop
    // over stones in AutoFill.
    void AddSpentItem(const BaseItem& entry) {
        bool isStack = entry.type != ItemType::Equipment;
        if (isStack) inventory->AddQuantityItem(entry, -1);
        if (!isStack || entry.quantity == 0) inventory->SetBlackColor(entry, true);
        // A separate item with quantity 1, so later changes to the stack do not alter what was
        // chosen.
        spents.push_back(std::make_shared<BaseItem>(entry.id, 1, entry.type, entry.itemId, entry.branchType));
    }
    void HandleClickSpentItem(UIBaseItem& slot) {
        // Equal stones are interchangeable, so the first match may be a different entry from the
        // one pressed.
        auto chosen = std::ranges::find_if(spents, [&](const Item& each) { return each->IsSame(*slot.data); });
        if (chosen == spents.end()) return;
        inventory->SetBlackColor(**chosen, false);
        if ((*chosen)->type != ItemType::Equipment) inventory->AddQuantityItem(**chosen, 1);
        // Erased last, because this invalidates `chosen`, which the lines above still use.
        spents.erase(chosen);
        Refresh();
    }

    // Takes the best stones first, then the cheapest equipment. The player is asked about each precious piece.
    void AutoFill() {
        if (!Target()) return Toast("blacksmith/select_item_null");
        BaseItems cells = inventory->datas, precious;
        // Remembers how many were chosen before, so the end can tell whether anything was added.
        size_t chosen = spents.size();
        // The inventory is sorted by rising rarity while a piece is chosen, so going backwards
        // meets the best stones first.
        for (auto stone = cells.rbegin(); stone != cells.rend(); ++stone)
            while (IsAvailable(*stone) && (*stone)->type == ItemType::EnhancementStones && HasRoom()) AddSpentItem(**stone);
        for (const Item& item : cells) {
            // Precious pieces that still await an answer take up slots here, but they do not count
            // towards the projected level until they are accepted.
            if (spents.size() + precious.size() >= materialLimit || IsProjectedMax()) break;
            if (!IsAvailable(item) || item->type != ItemType::Equipment) continue;
            if (IsPrecious(*item)) precious.push_back(item);
            else AddSpentItem(*item);
        }
        if (spents.size() == chosen && precious.empty())
            Toast(IsProjectedMax()              ? "common/equipment_max_level"
                      : chosen >= materialLimit ? "common/full_slot"
                                                : "blacksmith/nothing_to_add");
        Refresh();
        AskInTurn(precious);
    }
    // All questions use the same popup, so the next one waits for the answer.
    void AskInTurn(BaseItems waiting) {
        // Each question takes one item off the list, so the chain ends. It also ends early once an
        // accepted piece fills the slots or reaches the top level.
        if (waiting.empty() || !HasRoom()) return;
        Item item = waiting.front();
        waiting.erase(waiting.begin());
        // Delay puts the next question off instead of opening it inside this popup's callback. The
        // list is already without its first item here, so nothing is asked twice.
        Action<> next{this, [](PanelEnhance& self, BaseItems& rest) { self.Delay(0, {self, &PanelEnhance::AskInTurn, rest}); },
                      waiting};
        MenuManager::Instance()->ShowPanel(
            PanelType::PopupYesNo, PopupYesNoData{GameLocalize::EnhanceItem(*item), {this, &PanelEnhance::AddAndRefresh, item}},
            {}, next);
    }

    // ---- enhancing

    bool CanEnhance() const {
        // Shows a toast if there is no piece or it is at its top level, and leaves missing coins
        // to the popup. Materials that give no experience are refused without a message.
        Piece piece = Target();
        if (!piece || piece->IsMaxLevel()) {
            Toast(piece ? "common/equipment_max_level" : "blacksmith/select_item_null");
            return false;
        }
        return DataUtility::CanSpentDataShowPopup(BaseItem(Blacksmith::GetGoldEnhane(spents), ItemType::Coin)) &&
            Blacksmith::GetExp(spents) > 0;
    }
    void HandleOnEnhance() {
        auto ask = [](PanelEnhance& self) {
            bool usesGear = std::ranges::any_of(self.spents, [](const Item& each) { return each->type == ItemType::Equipment; });
            MenuManager::Instance()->ShowPopupEnhance({self, &PanelEnhance::Enhance}, usesGear);
        };
        if (CanEnhance()) LossWarning::Ask(spents, {this, &PanelEnhance::Enhance}, {this, ask});
    }
    void Enhance() {
        // Checked a second time, since the questions stay open for a while and the piece or the
        // wallet can change meanwhile.
        if (!CanEnhance()) return;
        Piece piece = Target();
        int levelBefore = piece->level;
        GameSound::PlaySound(SoundType::Upgrade);
        // Empties `spents` in the same step, so that RefreshAll does not draw or count the used-up
        // materials again.
        Blacksmith::Enhance(*piece, std::exchange(spents, {}));
        RefreshAll();
        fxAnvil->Play();
        // The level effect follows the anvil's after a short delay, and only if a level was
        // gained.
        if (piece->level > levelBefore) Delay(timeshowFXLevelUp, {*FXLevelUp, &UIFlash::Play});
    }

    BaseItems spents;  // the chosen materials, each with quantity 1
};
