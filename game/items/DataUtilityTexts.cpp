// Formats colours, numbers and times.
#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include "engine/core/Log.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/server/GameClientCode.hpp"

// The colour comes without its leading #, which is added here.
std::string DataUtility::ChangeColor(std::string_view text, std::string_view color) {
    return fmt::format("<color=#{}>{}</color>", color, text);
}
std::string DataUtility::ChangeColor(std::string_view text, GradeType gradeType) {
    return ChangeColor(text, ConfigConstants::Instance().ColorOf(gradeType));
}
std::string DataUtility::GetString(GradeType gradeType) { return ChangeColor(GameLocalize::GetGradeName(gradeType), gradeType); }

// ---- numbers

static std::string Shorten(int value, int firstThousands, int firstMillions) {
    // The division cuts off and does not round: 123,999 becomes 123K. Negative values lie below
    // each limit and are written in full.
    if (value < firstThousands) return std::to_string(value);
    return value < firstMillions ? fmt::format("{}K", value / 1000) : fmt::format("{}M", value / 1'000'000);
}
// Stays exact up to 99,999, then counts in K up to 99999K; 100,000,000 is 100M.
std::string DataUtility::GetFormatCurrency(int value) { return Shorten(value, 100'000, 100'000'000); }
std::string DataUtility::GetFormatCurrencyShort(int value) { return Shorten(value, 10'000, 10'000'000); }
std::string DataUtility::GetFormatCurrencyShort2(int value) { return Shorten(value, 1000, 1'000'000); }
std::string DataUtility::GetFormatCurrencyVeryShort(int value) {
    // Both limits are one million, so K never appears: 999,999 is written in full and 2,000,000 is
    // 2M. Other values get one decimal, rounded: 2,960,000 gives 3.0M.
    if (value < 1'000'000 || value % 1'000'000 == 0) return Shorten(value, 1'000'000, 1'000'000);
    return fmt::format("{:.1f}M", value / 1e6);
}
std::string DataUtility::GetFormatValue(float value, bool isPercent) {
    // A percentage comes in as a share, so 0.125 gives 12.5%. Other values are rounded first,
    // because the format alone would turn 2.5 into 2 instead of 3.
    return isPercent ? fmt::format("{:.1f}%", value * 100) : fmt::format("{:.0f}", std::round(value));
}

std::vector<std::string> DataUtility::ConvertFloatToString(const std::vector<float>& values) {
    std::vector<std::string> texts;
    for (float value : values) texts.push_back(fmt::format("{:.7g}", value));
    return texts;
}

// Changes only the digits before the last separator: in 1,200.50, the 1,200. Their own separators are dropped.
std::string DataUtility::ChangePriceLocal(const std::string& localPriceString, float percentChange) {
    constexpr const char* digits = "0123456789";
    // Without any digit, first becomes the length of the text. Then substr gives an empty number
    // instead of throwing, and the parse below fails.
    size_t first = std::min(localPriceString.find_first_of(digits), localPriceString.size());
    std::string number = localPriceString.substr(first, localPriceString.find_last_of(digits) + 1 - first);
    std::string whole = number.substr(0, number.find_last_not_of(digits));
    // Taken before the separators go, because replace must cover them as well. In $1,200.50 the
    // length is 5, and a raise of 10 percent gives $1320.50.
    size_t length = whole.size();
    std::erase_if(whole, [](char letter) { return letter == ',' || letter == '.'; });
    int value = 0;
    // Anything but digits, commas and points between the first and last digit, such as a space,
    // makes the price unreadable. So does a number too large for int. The text then comes back
    // unchanged.
    bool isNumber = number.find_first_not_of("0123456789,.") == number.npos;
    if (!isNumber || std::from_chars(whole.data(), whole.data() + whole.size(), value).ec != std::errc()) {
        Log::Error("[DataUtility] \"{}\" is not a price", localPriceString);
        return localPriceString;
    }
    double raised = std::nearbyint((double(percentChange) / 100 + 1) * value);
    return std::string(localPriceString).replace(first, length, fmt::format("{:.0f}", raised));
}

bool DataUtility::IsSuccess(GameClientCode code) { return code == GameClientCode::SUCCESS; }

std::string DataUtility::Owened(const BaseItem& item, std::string_view color) {
    return GameLocalize::GetOwened(PlayerSave().CurrencyRoammingData().GetQuantityCurrency(item), color);
}

std::string DataUtility::GetTimeAgo(int64_t time) {
    // The time is in seconds, and units are cut off, not rounded: 7,199 seconds are 1 hour, and
    // less than a minute is 0 minutes.
    int64_t seconds = GameSetup::Time().NowInSeconds() - time;
    auto ago = [](int64_t count, const char* format) {
        return GameLocalize::TimeAgo(LowerCase(GameLocalize::GetTextTabFormat(format, "common", {count})));
    };
    if (seconds >= 86400) return ago(seconds / 86400, "days_format");
    return seconds >= 3600 ? ago(seconds / 3600, "hour_format") : ago(seconds / 60, "minute_format");
}

// Turns points into the filled share of a bar with one stretch per step. The points of the steps
// must rise, and widths, if given, needs a value for each step, or at() throws.
float DataUtility::GetFillAmount(const std::vector<NewComerGachaData>& steps, int userPoint, std::vector<float> widths) {
    if (widths.empty() && !steps.empty()) {
        widths.assign(steps.size(), 1 / float(steps.size()));
        // The first stretch is half as wide as the others. Two steps get 0.25 and 0.5, so with
        // steps at 10 and 30, 20 points fill 0.25 + 0.5 * 10 / 20 = 0.5.
        widths[0] /= 2;
    }
    float filled = 0;
    int from = 0;
    for (size_t i = 0; i < steps.size(); from = steps[i++].point) {
        if (userPoint < steps[i].point) return filled + widths.at(i) * float(userPoint - from) / float(steps[i].point - from);
        filled += widths.at(i);
    }
    // The default widths add up to less than 1, so a player past the last step gets a full bar
    // here. No steps also give 1.
    return 1;
}
