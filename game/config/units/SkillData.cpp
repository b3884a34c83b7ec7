/*
 * Builds a unit's skills from three sheets and computes their numbers for a level. Texts and stats
 * find their skill by id and may add it, while upgrade costs go by position and need the skills to
 * be there already. A number comes from the row that GetStat picks for the level, to which
 * GetValue adds the growth per level.
 */
#include "game/config/units/SkillData.hpp"

#include <fmt/core.h>

#include <algorithm>

#include "engine/core/Log.hpp"
#include "game/config/import/CSVHelper.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"

std::string CustomStatSkillItemData::GetValue(int level) const {
    // The value is in percent but the growth is a fraction, hence the factor 100. With value 10
    // and upgrade .02, level 3 shows 10 + 2 * 3 = 16.
    float step = isPercent ? upgrade * 100 : upgrade;
    return fmt::format("{:.6g}", value + step * float(level));
}

void CustomStatSkillItemData::ParseData(const CSVRow& row) {
    CustomStatItemData::ParseData(row);
    upgrade = ParseDataToFloat(row, "upgrade");
}

// The first row of a key stands for level 0, the next for level 1. With three rows, level 1 gives
// the second and level 5 the third. Null if no row has the key.
const CustomStatSkillItemData* SkillItemData::GetStat(CustomStatKeyType key, int level) const {
    const CustomStatSkillItemData* last = nullptr;
    int position = 0;
    for (const CustomStatSkillItemData& row : stats) {
        if (row.key != key) continue;
        last = &row;
        if (position++ == level) break;
    }
    return last;
}

float SkillItemData::GetValue(CustomStatKeyType key, int level) const {
    if (stats.empty()) Log::Error("[Skill] Get stats fail: {} id: {}", NameOf(key), id);
    const CustomStatSkillItemData* row = GetStat(key, level);
    return row ? row->Value() + row->upgrade * float(level) : 0;
}

float SkillItemData::GetRawValue(CustomStatKeyType key, int level) const {
    if (stats.empty()) Log::Error("[Skill] Get stats fail: {} id: {}", NameOf(key), id);
    const CustomStatSkillItemData* row = GetStat(key, level);
    // Logs a missing key only if there are rows at all, so one failure gives one message.
    if (!row && !stats.empty()) Log::Error("[Skill] Error find stat: {} id: {}", NameOf(key), id);
    return row ? row->value : 0;
}

std::vector<CustomStatKeyType> SkillItemData::GetKeys() const {
    std::vector<CustomStatKeyType> keys;
    for (const CustomStatSkillItemData& row : stats)
        if (std::ranges::find(keys, row.key) == keys.end()) keys.push_back(row.key);
    return keys;
}

std::vector<float> SkillItemData::GetDescriptionParams(int level) const {
    std::vector<float> values;
    // GetStat cannot return null here, since the keys come from the same rows.
    for (CustomStatKeyType key : GetKeys())
        if (const CustomStatSkillItemData& row = *GetStat(key, level); row.isParamsLocalize) values.push_back(row.value);
    return values;
}

const BaseItem& SkillItemData::GetItemSpentUpgrade(int level) const {
    // With four costs, level 9 gives the last and level -1 the first. The inner max keeps the
    // bounds of clamp in order for an empty list, where at then throws.
    return *itemSpentUpgrades.at(size_t(std::clamp(level, 0, std::max(0, int(itemSpentUpgrades.size()) - 1))));
}

std::string SkillItemData::Name() const { return GameLocalize::GetTextTab(nameKey, "hero"); }
std::string SkillItemData::Decription() const { return GameLocalize::GetTextTab(descriptionKey, "hero"); }

std::string SkillItemData::GetDecription(int level) const {
    std::vector<std::string> values;  // the placeholder {0} shows the first row, {1} the second
    // A hidden row still adds an empty text, so that later placeholders keep their numbers.
    for (const CustomStatSkillItemData& row : stats) values.push_back(row.isParamsLocalize ? row.GetValue(level) : "");
    return GameLocalize::GetTextTabFormat(descriptionKey, "hero", values);
}

void SkillItemData::RefreshData() {
    // Ids 2 to 7 share three settings in pairs: 2 and 3 read number 1, 4 and 5 number 2, 6 and 7
    // number 3. Other skills keep the level from the sheet.
    if (id < 2 || id > 7) return;
    levelUnlock = GameRemoteConfig::Instance().GetValue(fmt::format("campaign_level_unlock_skill_{}", id / 2), levelUnlock);
}

void SkillItemData::ParseSkillData(const CSVRow& row) {
    nameKey = ParseDataToString(row, "name_key");
    descriptionKey = ParseDataToString(row, "decription_key");
    levelUnlock = ParseDataToInt(row, "level_unlock");
    levelMax = ParseDataToInt(row, "level_max");
    skillTypes.clear();
    for (int i = 0; i < 4; i++)
        if (UISkillType type = ParseData<UISkillType>(row, fmt::format("skill_type_{}", i)); type != UISkillType::none)
            skillTypes.push_back(type);
}

SkillItemData& SkillData::GetSkillData(int id) {
    for (const auto& skill : skills)
        if (skill->id == id) return *skill;
    // The entries are held by pointer, so references given out earlier stay valid when the list
    // grows.
    skills.push_back(std::make_shared<SkillItemData>());
    skills.back()->id = id;
    return *skills.back();
}

std::vector<SkillItemData*> SkillData::GetSkillPassiveShowInGame(const std::vector<int>& ids) {
    std::vector<SkillItemData*> shown;
    for (int id : ids) shown.push_back(&GetSkillData(id));
    return shown;
}

void SkillData::ParseSkillData(const CSVRows& rows) {
    for (const CSVRow& row : rows) GetSkillData(ParseDataToInt(row, "skill_id")).ParseSkillData(row);
}

void SkillData::ParseStatSkillData(const CSVRows& rows) {
    for (const CSVRows& group : CSVHelper::GetListGroupCSV(rows, "skill_id")) {
        SkillItemData& skill = GetSkillData(ParseDataToInt(group.at(0), "skill_id"));
        // Runs once for each group, so all rows of a skill must come in one group, or only the
        // last group would remain.
        skill.stats.clear();
        for (const CSVRow& row : group) skill.stats.emplace_back().ParseData(row);
    }
}

// Row i belongs to the skill at position i, so the sheet must list the skills in the order in
// which they were added. More rows than skills make at throw.
void SkillData::ParseUpgradeSkillData(const CSVRows& rows) {
    for (const auto& skill : skills) skill->itemSpentUpgrades.clear();
    for (size_t i = 0; i < rows.size(); i++)
        for (int level = 0; rows[i].Find(std::to_string(level)); level++)
            skills.at(i)->itemSpentUpgrades.push_back(
                std::make_shared<BaseItem>(ParseDataToInt(rows[i], std::to_string(level)), ItemType::Coin));
}
