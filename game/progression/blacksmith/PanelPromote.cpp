// Adds a star to a piece, with some chance of failure. It costs a second piece of the same kind and coins.
#include "engine/ui/Button.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/BlacksmithTable.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/MainStatUserData.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"
#include "game/progression/blacksmith/PanelAnvil.hpp"
#include "game/progression/blacksmith/PopupPromoteNotiData.hpp"
#include "game/progression/gear/LossWarning.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// The first click chooses the piece, the second a duplicate as `material`, and the button then
// leads through HandleOnPromote to Promote and ShowResult. Changing the target clears the
// material, so a duplicate never stays chosen for another piece. Show redraws everything from
// these two, and looks both up in the records again.
struct COMPONENT(PanelPromote, PanelAnvil) {
    CHILD(UIBaseItem, itemSpent);
    CHILD(UIBaseItem, itemNext);  // the piece as it would be after a success
    CHILD(SceneObject, goPromoteNotMax);
    CHILD(SceneObject, goPromoteMax);
    CHILD(SceneObject, normalMat);
    CHILD(SceneObject, goFXMaterial);
    CHILD(SceneObject, goFXPromote);
    CHILD(Label, textStatCurrent);
    CHILD(Label, textStatNext);
    CHILD(Label, textSuccessRate);
    CHILD(Label, textFailureRate);
    CHILD(Label, textRequires);
    CHILD(Button, buttonPromote);
    FIELD(float, timeDisableFXPromote, 2);

    void OnCreate(Hook) override {
        buttonPromote->OnClick += {this, &PanelPromote::HandleOnPromote};
        // Bound to a null piece, so a press on the slot takes the material out again.
        itemSpent->OnClick += {this, &PanelPromote::SetMaterial, Piece()};
        inventory->OnAskSpentDatas += {this, [](PanelPromote& self, BaseItems& spent) { spent.push_back(self.material); }};
    }
    // The screen may have been closed before ShowResult could switch the effect off.
    void OnEnable(Hook) override { goFXPromote->SetActive(false); }

private:
    void Begin() override {
        Piece piece = Resolve(data);
        // A piece that cannot be promoted is not put on the anvil, and the screen starts empty
        // instead.
        SetTarget(piece && piece->CanPromote() ? piece : nullptr);
        RefreshAll(true);
    }
    void HandleOnTargetChange() override { material = nullptr; }
    void InitInventory(bool isGoToTop) override {
        Piece piece = Target();
        // Collects the items to draw dark. Without a piece, these are the ones that cannot be
        // promoted. With a piece, they are all except its duplicates, and once a material is
        // chosen, all of them, as only one is needed.
        BaseItems blacks;
        for (const Piece& each : PlayerSave().AccessoryRoamingData().GetEquipments())
            if (piece ? material || !Blacksmith::IsPromoteMaterial(*piece, *each) : !each->CanPromote()) blacks.push_back(each);
        FillGrid({InventoryType::AllEquipment}, std::move(blacks), isGoToTop);
    }

    void Show(const Piece& piece) override {
        Piece spent = Resolve(material);
        // Begin and the inventory refuse such a piece, but one can reach its last star while it is
        // on the anvil.
        bool isMax = piece && !piece->CanPromote();
        // Stays null until both piece and material are there, or if there is no next star. The
        // rates and the price are shown only with a row.
        const PromoteSuccessRateData* row = piece && spent ? Blacksmith::GetPromote(*piece, spent.get()) : nullptr;
        goPromoteMax->SetActive(isMax);
        goPromoteNotMax->SetActive(!isMax);
        buttonPromote->SetActive(!isMax);
        buttonPromote->SetStyle(StyleRef<ButtonStyle>::Find(row ? "primary" : "secondary"));  // highlighted if usable
        // The focus begins at the duplicates. Without any, it begins at the piece, which a press takes off the anvil.
        if (!spent) Get<Canvas>()->first = inventory->HasChoice() ? &inventory->Object() : &itemTarget->Object();
        itemSpent->SetData(spent);
        itemNext->SetData(piece);
        normalMat->SetActive(!spent);
        goFXMaterial->SetActive(bool(spent));
        textStatCurrent->SetActive(bool(piece));
        textStatNext->SetActive(bool(piece));
        textRequires->SetActive(piece && !spent);
        textSuccessRate->SetActive(row);
        textFailureRate->SetActive(row);
        buttonPromote->SetText(GameLocalize::GetText("blacksmith/promote") +
                               (row ? " - " + DataUtility::GetFormatCurrencyShort2(row->GoldSpent) : ""));
        if (!piece) return;

        const MainStatUserData& stat = piece->mainStats;
        // Kept within the limit, so a finished piece previews its own stars: with a limit of 5,
        // min(5 + 1, 5) is 5.
        int next = std::min(stat.promote + 1, ConfigConstants::Instance().LimitPromote);
        itemNext->SetPromote(next);
        textStatCurrent->SetText(Phrases::StatValue("(" + stat.GetValue() + ")", stat.GetKey()));
        textStatNext->SetText(Phrases::StatValue("(" + stat.GetValuePromote(next) + ")", stat.GetKey()));
        textRequires->SetText(GameLocalize::GetTextFormat("blacksmith/promote_requires",
                                                          {DataUtility::ChangeColorRed(piece->GetLocalData().Name())}));
        if (!row) return;
        // The same call as in Blacksmith::Promote, so the chance shown is the one that is rolled.
        std::string chance = fmt::format("{:g}%", stat.GetTotalSuccessRate(spent->mainStats.promote));
        textSuccessRate->SetText(
            Phrases::Labelled(GameLocalize::GetText("common/success_rate"), DataUtility::ChangeColorGreen(chance)));
        textFailureRate->SetText(
            "(" +
            Phrases::Labelled(GameLocalize::GetText("blacksmith/failure_uprate"),
                              DataUtility::ChangeColorGreen(fmt::format("+{:g}%", row->SuccessPercentIncrease))) +
            ")");
    }

    void HandleOnClickInventory(UIBaseItem& cell) override {
        Piece piece = Target(), tapped = Resolve(cell.data);
        if (!tapped || !tapped->CanPromote()) return;
        if (!piece) return ChooseTarget(tapped);
        // Follows the same rule as the dark cells in InitInventory. The two must stay in step, or
        // a bright cell would ignore clicks.
        if (!piece->CanPromote() || material || !Blacksmith::IsPromoteMaterial(*piece, *tapped)) return;
        // A duplicate with runes gets the rune popup, even if it is also worn. A worn one without
        // runes needs a confirmation, and any other is added at once.
        Action<> add{this, &PanelPromote::AddMaterial, tapped};
        if (!tapped->runes.empty())
            MenuManager::Instance()->ShowPopupDeleteEquipmentEquipedRune({this, &PanelPromote::SetMaterial, tapped});
        else if (tapped->HasEquiped()) MenuManager::Instance()->EnhanceItem(*tapped, add);
        else add();
    }
    // The grid is not reloaded: only the material's cell turns black.
    void AddMaterial(Piece piece) {
        material = piece;
        inventory->SetBlackColor(*piece, true);
        Refresh();
        Focus::Begin();  // at "Promote"
    }
    // Unlike AddMaterial, this fills the inventory again, so the dark cells are worked out anew.
    // That is needed when the material is taken out or has been used up.
    void SetMaterial(Piece piece) {
        material = std::move(piece);
        OfferNext();
    }

    void HandleOnPromote() {
        // The button is visible even while something is missing, so each missing part gets its own
        // message.
        Piece piece = Target(), spent = Resolve(material);
        if (!piece) return Toast("blacksmith/select_item_null");
        if (!spent) return Toast("common/material_null");
        const PromoteSuccessRateData* row = Blacksmith::GetPromote(*piece, spent.get());
        // Blacksmith::Promote uses the row without testing it and does not check the price, so
        // both must be settled here.
        if (!row || !DataUtility::CanSpentDataShowPopup(BaseItem(row->GoldSpent, ItemType::Coin))) return;
        LossWarning::Ask({spent}, {this, &PanelPromote::Promote});
    }
    void Promote() {
        // These shared pointers keep both pieces alive during the call below, which takes them by
        // reference and removes the material from the records.
        Piece piece = Target(), spent = Resolve(material);
        // Blacksmith::Promote returns nothing, so success is read from the star count: 2 before
        // and 3 after means it worked.
        int starsBefore = piece->mainStats.promote;
        GameSound::PlaySound(SoundType::Upgrade);
        Blacksmith::Promote(*piece, *spent);
        SetMaterial(nullptr);
        fxAnvil->Play();
        goFXPromote->SetActive(true);
        // Looked up after the attempt, so it matches the piece's present stars. The material is
        // gone, hence null. At the last star there is no row, and the popup gets 0.
        const PromoteSuccessRateData* nextRow = Blacksmith::GetPromote(*piece, nullptr);
        PopupPromoteNotiData result{piece, piece->mainStats.promote > starsBefore, nextRow ? nextRow->SuccessPercentIncrease : 0};
        // The result is bound now, so the popup reports this attempt even if another piece is on
        // the anvil by then.
        Delay(timeDisableFXPromote, {this, &PanelPromote::ShowResult, result});
    }
    void ShowResult(const PopupPromoteNotiData& result) {
        goFXPromote->SetActive(false);
        Focus::Begin();  // the effect has covered "Promote" until now
        MenuManager::Instance()->ShowPanel(PanelType::PopupPromoteNoti, result);
    }

    Piece material;
};
