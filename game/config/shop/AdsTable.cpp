/*
 * Holds the placements of video ads with their limits and rewards, and the coin bonus for videos
 * after victories. Several rows of the "Places" sheet can describe one placement: each adds an
 * item to one of its videos. Lookups go through the lists in order and give null, or an empty
 * reward, if nothing fits.
 */
#include "game/config/shop/AdsTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/items/DataUtility.hpp"

SHEETS(AdsTable, ParseData, "Places");
SHEETS(AdsTable, ParseCampaignData, "Victories");

BaseItems AdsData::GetReward(int index) const {
    return index >= 0 && index < int(itemRewards.size()) ? itemRewards[size_t(index)] : BaseItems();
}
int64_t AdsData::GetTimeRemain() const {
    const TimeManager& time = GameSetup::Time();
    // A limit of any type other than Day runs until the end of the week.
    return limitType == LimitType::Day ? time.TimeRemainOfDaySeconds() : time.TimeRemainEndOfWeekSeconds();
}

std::shared_ptr<AdsData> AdsTable::GetAdsData(TriggerAdsType adsType) const {
    for (const auto& place : datas)
        if (place->adsType == adsType) return place;
    return nullptr;
}
// The pointer leads into campaignDatas, so do not keep it while the sheet is parsed again.
const AdsCampaignData* AdsTable::GetCampaignData(int chapterId, ChapterMode chapterMode) const {
    for (const AdsCampaignData& row : campaignDatas)
        if (row.chapterId == chapterId && row.chapterMode == chapterMode) return &row;
    return nullptr;
}

// ---- the sheets

void AdsData::ParseData(const CSVRow& row) {
    // The limits are written by each row of a placement, so its last row decides.
    numberLimitPerDay = ParseDataToInt(row, "number_limit_per_day");
    limitType = ::ParseData<LimitType>(row, "limit_type");
    BaseItem reward;
    reward.ParseData(row);
    // A row without a reward still sets the limits above.
    if (reward.quantity < 1) return;
    // Videos count from 0, and rows with the same index add to the same video. If index 2 comes
    // first, three lists are made, and the first two stay empty until their rows arrive.
    size_t video = size_t(ParseDataToInt(row, "index"));
    if (itemRewards.size() <= video) itemRewards.resize(video + 1);
    itemRewards[video].push_back(std::make_shared<BaseItem>(reward));
}
void AdsTable::ParseData(const CSVRows& rows) {
    datas.clear();
    // Rows with the same trigger share one entry, which is created at the first of them.
    for (const CSVRow& row : rows)
        GetOrCreate(datas, &AdsData::adsType, ::ParseData<TriggerAdsType>(row, "trigger_ads_type")).ParseData(row);
}
void AdsTable::ParseCampaignData(const CSVRows& rows) {
    campaignDatas.clear();
    for (const CSVRow& row : rows)
        campaignDatas.push_back({ParseDataToInt(row, "chapter_id"), ::ParseData<ChapterMode>(row, "chapter_mode"),
                                 ParseDataToInt(row, "bonus_coin")});
}

CONTENT_CHECK([] {
    AdsTable& table = BaseData::Instance().AdsData();
    for (TriggerAdsType type : DataUtility::EnumToList<TriggerAdsType>()) {
        auto place = table.GetAdsData(type);
        // Saves only count the videos of the current day, so each placement needs a daily limit.
        if (!place || place->numberLimitPerDay < 1 || place->limitType != LimitType::Day) {
            Log::Error("Data/AdsData: {} has no videos for each day", NameOf(type));
            // The tests below use place, which may be null here.
            continue;
        }
        // This also holds for a placement without any item rewards, which is allowed. Otherwise no
        // video may be empty and their number must equal the limit: 3 videos a day need 3 rewards.
        bool isPaid = std::ranges::none_of(place->itemRewards, &BaseItems::empty);
        if (!isPaid || (!place->itemRewards.empty() && int(place->itemRewards.size()) != place->numberLimitPerDay))
            Log::Error("Data/AdsData: {} does not pay for each video", NameOf(type));
    }
    for (const AdsCampaignData& row : table.campaignDatas)
        if (row.bonusCoin < 2) Log::Error("Data/AdsData: a video adds nothing to chapter {}", row.chapterId);
});
