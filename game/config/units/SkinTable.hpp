// Heroes' skins: costumes and weapon skins, with the bonuses of equipping them.
#pragma once
#include "game/core/constants/UnitType.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/GradeType.hpp"
#include "game/items/SkinType.hpp"

class SkinData {
public:
    FIELD(int, id);
    FIELD(UnitType, unitType);
    FIELD(GradeType, gradeType);
    FIELD(SkinType, skinType);
    FIELD(std::string, title_key);
    FIELD(std::vector<CustomStatItemData>, stat);

    std::string GetTitle() const;

    void ParseData(const CSVRow& row);
};

class SkinTable {
public:
    FIELD(std::vector<SkinData>, skins);

    const SkinData* GetSkin(int id) const;
    std::vector<const SkinData*> GetSkins(UnitType unitType, SkinType skinType) const;
    SkinData& GetOrCreateSkin(int id);

    void ParseData(const std::vector<CSVRow>& rows);  // a row for each stat of a skin
};
