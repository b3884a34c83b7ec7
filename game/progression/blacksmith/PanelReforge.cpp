// Rolls a piece's sub-stats again, except those that the player has locked.
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/ReforgeTable.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SubStatUserData.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"
#include "game/progression/blacksmith/PanelAnvil.hpp"
#include "game/progression/gear/LossWarning.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

// Shows the target's sub-stats with a lock on each and rolls the unlocked ones again. Two members
// indexed by row carry the state: statLocks says which rows stay, and substatOlds holds the values
// from before a roll; both are cleared when the target changes. A click on the button checks the
// price and asks for confirmation, and only then does Reforge roll, record the old values and
// redraw.
struct COMPONENT(UIReforgeSubStat, Component) {
    CHILD(Image, icon);
    CHILD(Label, textKey);
    CHILD(Label, textValue);

    void SetData(const SubStatUserData& stat) {
        icon->SetSprite(BaseData::Instance().GetIconStat(GamePlayUtility::GetStatType(stat.Key())));
        textKey->SetText(stat.GetKey());
        textValue->SetText("+" + stat.GetTotalValue());
    }
};

struct COMPONENT(UIReforgeStat, Component) {
    CHILD(UIReforgeSubStat, subStatNotChange);
    CHILD(SceneObject, goStatNew);
    CHILD(UIReforgeSubStat, subStatChange1);
    CHILD(UIReforgeSubStat, subStatChange2);
    CHILD(Button, buttonLock);
    CHILD(SceneObject, goLock);
    CHILD(SceneObject, goUnlock);

    // `before` is the value before this row's last roll. It is empty until the piece has been reforged.
    void SetData(bool isLocked, const SubStatUserData& current, const std::optional<SubStatUserData>& before) {
        // An unlocked row that has been rolled shows the old and new values side by side. A locked
        // or never rolled row shows a single value.
        bool showsChange = before && !isLocked;
        buttonLock->SetChosen(isLocked);
        goLock->SetActive(isLocked);
        goUnlock->SetActive(!isLocked);
        goStatNew->SetActive(showsChange);
        subStatNotChange->SetActive(!showsChange);
        subStatNotChange->SetData(current);
        subStatChange1->SetData(before.value_or(current));
        subStatChange2->SetData(current);
    }
};

SCREEN_ENTRY(PanelReforge, .feature = UnlockFeatureType::Reforge);

struct COMPONENT(PanelReforge, PanelAnvil) {
    FIELD(std::vector<Ref<UIReforgeStat>>, reforgeStats);
    CHILD(SceneObject, goLockSubStat);
    CHILD(UIQuantityResource, quantityResourceReforceStone);
    CHILD(UIQuantityResource, quantityResourceGold);
    CHILD(Button, buttonChange);

    void OnCreate(Hook) override {
        buttonChange->OnClick += {this, &PanelReforge::HandleOnReforge};
        // The row index is bound to the handler and doubles as the bit that the click flips in
        // statLocks.
        for (size_t i = 0; i < reforgeStats.size(); i++)
            reforgeStats[i]->buttonLock->OnClick += {this, &PanelReforge::HandleOnClickLockStat, i};
        Hear(EventID::RefreshPanelReforge, {this, &PanelReforge::Refresh});
    }

private:
    // Locks and old values belong to the rows of one piece. Kept for the next one, they would lock
    // and compare unrelated sub-stats.
    void HandleOnTargetChange() override {
        statLocks.reset();
        substatOlds = {};
    }
    void InitInventory(bool isGoToTop) override { FillGrid({InventoryType::AllEquipment}, {}, isGoToTop); }
    void HandleOnClickLockStat(size_t row) {
        // The redraw also updates the price, which depends on the number of locks.
        statLocks.flip(row);
        Refresh();
    }

    // The price of a roll; empty when nothing can be rolled.
    BaseItems GetItemSpent(const Piece& piece) const {
        // With three sub-stats and three locks nothing is left to roll. A piece without sub-stats
        // ends here too, since 0 >= 0.
        if (!piece || statLocks.count() >= piece->subStats.size()) return {};
        return BaseData::Instance().ReforgeData().GetItemSpent(piece->GradeType(), int(statLocks.count()));
    }

    void Show(const Piece& piece) override {
        size_t count = piece ? piece->subStats.size() : 0;
        goLockSubStat->SetActive(count > 0);
        // substatOlds has four entries and at() throws beyond them, so a piece may have at most
        // four sub-stats.
        FillCells(reforgeStats, count,
                  [&](UIReforgeStat& row, size_t i) { row.SetData(statLocks[i], piece->subStats[i], substatOlds.at(i)); });
        BaseItems price = GetItemSpent(piece);
        // Without a price the two widgets still get an item of their own type, and the button is
        // switched off below.
        quantityResourceReforceStone->SetData(price.empty() ? BaseItem(ItemType::ReforgingStone) : *price.at(0), false);
        quantityResourceGold->SetData(price.empty() ? BaseItem(ItemType::Coin) : *price.at(1), false);
        buttonChange->SetInteractable(!price.empty());
    }

    void HandleOnReforge() {
        Piece piece = Target();
        if (piece && DataUtility::CanSpentDataShowPopup(GetItemSpent(piece)))
            LossWarning::AskReforge(*piece, statLocks, {this, &PanelReforge::Reforge});
    }
    void Reforge() {
        Piece piece = Target();
        if (!piece) return;
        // The copy has to be made before the roll, because Blacksmith::Reforge is given the live
        // piece.
        std::vector<SubStatUserData> before = piece->subStats;
        if (!Blacksmith::Reforge(*piece, statLocks, GetItemSpent(piece))) return;
        // A locked row keeps the value from before its own last roll. If it went from 5 to 8 and
        // was then locked while others rolled, unlocking it shows 5 and 8 again. A locked row with
        // nothing recorded yet takes its present value.
        for (size_t i = 0; i < std::min(before.size(), substatOlds.size()); i++)
            if (!statLocks[i] || !substatOlds[i]) substatOlds[i] = before[i];
        GameSound::PlaySound(SoundType::Upgrade);
        fxAnvil->Play();
        Refresh();
    }

    Blacksmith::Locks statLocks;
    std::array<std::optional<SubStatUserData>, 4> substatOlds;
};
