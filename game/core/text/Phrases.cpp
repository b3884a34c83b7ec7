/*
 * Leaves word order, spacing and punctuation to texts in the tab "common": values are passed as
 * {0} and {1} in the order of the parameters, and a translation may swap them.
 */
#include "game/core/text/Phrases.hpp"

#include "game/core/text/GameLocalize.hpp"

std::string Phrases::Labelled(Text label, Text value) { return GameLocalize::GetTextFormat("common/labelled", {label, value}); }
std::string Phrases::StatValue(Text value, Text name) { return GameLocalize::GetTextFormat("common/stat_value", {value, name}); }
std::string Phrases::Times(Text quantity) { return GameLocalize::GetTextFormat("common/times", {quantity}); }
std::string Phrases::NameTimes(Text name, Text timesQuantity) {
    return GameLocalize::GetTextFormat("common/name_times", {name, timesQuantity});
}
std::string Phrases::NoValue() { return GameLocalize::GetText("common/no_value"); }
