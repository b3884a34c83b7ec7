/*
 * Builds the list of skins from sheet rows and finds skins by id, or by unit and skin type. Rows
 * with the same id are merged into one skin: each row adds a stat, while the other values are
 * those of the last row read. Searches scan the list and return pointers into it, which a later
 * ParseData or an added skin can make invalid.
 */
#include "game/config/units/SkinTable.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

SHEETS(SkinTable, ParseData, "Skins");

std::string SkinData::GetTitle() const { return GameLocalize::GetTextTab(title_key, "skin"); }

void SkinData::ParseData(const CSVRow& row) {
    // The leading :: is needed because the member ParseData hides the global template of the same
    // name.
    unitType = ::ParseData<UnitType>(row, "unit_type");
    gradeType = ::ParseData<GradeType>(row, "grade_type");
    skinType = ::ParseData<SkinType>(row, "skin_type");
    title_key = ParseDataToString(row, "title_key");
    stat.emplace_back().ParseData(row);
}

const SkinData* SkinTable::GetSkin(int id) const {
    for (const SkinData& skin : skins)
        if (skin.id == id) return &skin;
    return nullptr;
}

std::vector<const SkinData*> SkinTable::GetSkins(UnitType unitType, SkinType skinType) const {
    std::vector<const SkinData*> found;
    for (const SkinData& skin : skins)
        if (skin.unitType == unitType && skin.skinType == skinType) found.push_back(&skin);
    return found;
}

SkinData& SkinTable::GetOrCreateSkin(int id) {
    for (SkinData& skin : skins)
        if (skin.id == id) return skin;
    // Adding a skin may move the list and end references to other skins. ParseData finishes with
    // each reference before it asks for the next.
    skins.push_back({id});
    return skins.back();
}

void SkinTable::ParseData(const CSVRows& rows) {
    skins.clear();
    for (const CSVRow& row : rows) GetOrCreateSkin(ParseDataToInt(row, "id")).ParseData(row);
}

TEXT_CHECK([] {
    for (const SkinData& skin : BaseData::Instance().SkinData().skins) {
        skin.GetTitle();
        for (const CustomStatItemData& row : skin.stat) row.GetKey();
    }
});
