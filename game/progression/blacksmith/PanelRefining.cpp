// Moves a piece's sub-stats towards their maximum, step by step, for magic dust and coins.
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/constants/StatType.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SubStatUserData.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"
#include "game/progression/blacksmith/PanelAnvil.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

// Lists the refinable gear and, for the target piece, shows one row per sub-stat with the price of
// a single step. Both buttons first pass CanPayOneStep. One then refines on the spot, while the
// other opens a popup that reports back through the RefreshPanelRefining event. Both ways end in
// HandleOnRefined, which redraws the panel, plays the effects and announces a piece with nothing
// left to refine.
struct COMPONENT(UIRefiningItemStat, Component) {
    CHILD(ProgressBar, imageProgression);
    CHILD(Image, icon);
    CHILD(Label, textKey);
    CHILD(SceneObject, levelMax);

    void SetData(const SubStatUserData& stat, bool isActive, int levelRequired) {
        icon->SetSprite(BaseData::Instance().GetIconStat(isActive ? GamePlayUtility::GetStatType(stat.Key()) : StatType::None));
        // A locked row shows the level that opens it in place of its values. The text adds one, so
        // levelRequired must be one below the level to be shown.
        textKey->SetText(isActive ? fmt::format("{} (+{}/+{})", stat.GetKey(), stat.GetTotalValue(), stat.GetMaxValue())
                                  : GameLocalize::GetTextFormat("blacksmith/refining_lock", {levelRequired + 1}));
        imageProgression->SetValue(stat.GetRefiningPercent());
        levelMax->SetActive(!stat.CanRefing());
    }
};

struct COMPONENT(PanelRefining, PanelAnvil) {
    CHILD(SceneObject, goRefining);  // contains the rows and the price
    FIELD(std::vector<Ref<UIRefiningItemStat>>, refiningItemStats);
    CHILD(UIQuantityResource, quantityMagicDust);
    CHILD(UIQuantityResource, quantityGold);
    CHILD(Button, buttonOption);
    CHILD(Button, buttonOptionMax);

    void OnCreate(Hook) override {
        buttonOption->OnClick += {this, &PanelRefining::RefineOnce};
        buttonOptionMax->OnClick += {this, &PanelRefining::OpenRefineMany};
        Hear(EventID::RefreshPanelRefining, {this, &PanelRefining::HandleOnRefined});
    }

private:
    void InitInventory(bool isGoToTop) override {
        BaseItems blacks;
        for (const Piece& each : PlayerSave().AccessoryRoamingData().GetEquipments())
            if (!each->CanRefinging()) blacks.push_back(each);
        FillGrid({InventoryType::AllEquipment}, std::move(blacks), isGoToTop);
    }

    void Show(const Piece& piece) override {
        // A finished piece keeps its rows and price on screen, and only the two buttons disappear.
        bool canRefine = piece && !piece->GetSubCanRefining().empty();
        goRefining->SetActive(bool(piece));
        buttonOption->SetActive(canRefine);
        buttonOptionMax->SetActive(canRefine);
        if (!piece) return;
        // The order of the list matters: magic dust comes first and coins second, and at() throws
        // if either is missing.
        BaseItems price = Blacksmith::GetRefiningPrice(*piece, 1);
        quantityMagicDust->SetData(*price.at(0), true);
        quantityGold->SetData(*price.at(1), false);
        FillCells(refiningItemStats, piece->subStats.size(), [&](UIRefiningItemStat& row, size_t i) {
            // Row 0 passes 4 and reads as level 5, row 1 passes 9 and reads as 10, row 3 passes 19
            // and reads as 20.
            row.SetData(piece->subStats[i], piece->IsActiveSubStat(int(i)), 4 + 5 * int(i));
        });
    }

    // The price is worked out only for an existing piece, so callers may use Target() without a
    // further check once this returns true.
    bool CanPayOneStep() const {
        Piece piece = Target();
        if (!piece) Toast("blacksmith/select_item_null");
        return piece && DataUtility::CanSpentDataShowPopup(Blacksmith::GetRefiningPrice(*piece, 1));
    }
    void RefineOnce() {
        if (CanPayOneStep() && Blacksmith::Refine(*Target(), 1)) HandleOnRefined();
    }
    void OpenRefineMany() {
        // One affordable step is enough to open the popup, which works out the number of steps
        // itself.
        if (CanPayOneStep()) MenuManager::Instance()->ShowPanel(PanelType::PopupRefiningMaxOption, Target());
    }
    void HandleOnRefined() {
        RefreshAll();
        Piece piece = Target();
        if (!piece) return;
        GameSound::PlaySound(SoundType::Upgrade);
        fxAnvil->Play();
        // DropTarget is handed over as a callback and not called here.
        if (piece->GetSubCanRefining().empty())
            MenuManager::Instance()->ShowPanel(PanelType::PopupRefiningCompelteMax, piece, {}, {this, &PanelAnvil::DropTarget});
    }
};
