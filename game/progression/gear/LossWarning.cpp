/*
 * Gathers what would be lost into one text and shows it as a question before the destroying
 * callback may run. Ask writes a line for each owned piece that has merits or that GearAdvice
 * wants for a hero, while AskReforge writes one for each endangered sub-stat. Both end in Warn,
 * which goes straight on when the text is empty.
 */
#include "game/progression/gear/LossWarning.hpp"

#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/progression/gear/GearAdvice.hpp"
#include "game/progression/gear/PopupLossesData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/MenuManager.hpp"

// Lists what the player would lose with this piece: its level, stars, runes and so on. Empty for a piece as it was found.
static std::string MeritsOf(const std::shared_ptr<AccessoryItem>& piece) {
    const MainStatUserData& main = piece->mainStats;
    bool isRefined = std::ranges::any_of(piece->subStats, [](auto& stat) { return stat.numberRefining > 0; });
    std::string merits;
    auto add = [&](bool applies, const std::string& merit) {
        if (applies) merits += (merits.empty() ? "" : ", ") + merit;
    };
    // The stored level starts at 0, so a piece with level 0 and some exp is listed as level 1.
    add(piece->level > 0 || piece->exp > 0, GameLocalize::GetLevel(piece->level + 1));
    add(main.promote > 0, GameLocalize::GetTextFormat("gear/loss_stars", {main.promote}));
    add(main.numberPromote > 0, GameLocalize::GetText("gear/loss_promotion"));
    add(isRefined, GameLocalize::GetText("gear/loss_refined"));
    add(!piece->runes.empty(), GameLocalize::GetText("gear/loss_runes"));
    add(piece->HasEquiped(), GameLocalize::GetText("gear/loss_worn"));
    return merits;
}

static void AddLine(std::string& lines, const std::string& line) { lines += (lines.empty() ? "" : "\n") + line; }

static void Warn(const std::string& losses, const Action<>& destroy, const Action<>& usual) {
    if (losses.empty()) usual();
    else MenuManager::Instance()->ShowPanel(popupLosses, PopupLossesData{losses, destroy});
}

// Pieces that the player has not improved come last, since the player must scroll to see the end of a long list.
void LossWarning::Ask(const BaseItems& doomed, const Answer<>& destroy, const Action<>& usual) {
    std::string losses, untouched;
    GearAdvice::Wishes wanted = GearAdvice::Wanted();
    for (const auto& item : doomed) {
        auto piece =
            item && item->type == ItemType::Equipment ? PlayerSave().AccessoryRoamingData().GetEquipment(*item) : nullptr;
        // Items other than equipment, and equipment that the save does not hold, add no line.
        if (!piece) continue;
        std::string merits = MeritsOf(piece);
        // The list is chosen before the advice is added, so an unimproved piece that a hero could
        // use still goes to the end.
        std::string& lines = merits.empty() ? untouched : losses;
        if (wanted.contains(piece))
            merits += (merits.empty() ? "" : ", ") + GameLocalize::GetTextFormat("gear/loss_better", {NameOf(wanted[piece])});
        if (!merits.empty())
            AddLine(lines, Phrases::Labelled(DataUtility::ChangeColor(piece->Name(), piece->GradeType()), merits));
    }
    if (!untouched.empty()) AddLine(losses, untouched);
    Warn(losses, destroy, usual);
}

void LossWarning::AskReforge(const AccessoryItem& piece, Blacksmith::Locks locks, const Answer<>& reforge) {
    std::string losses;
    // Stops at the shorter of the two lists. An unlocked stat refined twice is listed, a locked
    // one is not.
    for (size_t i = 0; i < std::min(piece.subStats.size(), locks.size()); i++)
        if (const SubStatUserData& stat = piece.subStats[i]; !locks[i] && (stat.numberRefining > 0 || !stat.CanRefing()))
            AddLine(losses, stat.GetDecription());
    // Reforge serves as both callbacks, so it runs at once when nothing is listed.
    Warn(losses, reforge, reforge);
}
