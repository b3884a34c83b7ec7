// Rows that follow a curve are written once:
//     level,maximum_stamina,exp_next_level
//     [0..99],=60 + level,=nice(100 * 1.08 ^ level)
// A cell in brackets makes a row for each of its values, [0..99] or [Common Rare Epic]; with several such cells the last
// changes fastest. A cell after "=" is computed, "=" alone repeats the cell above, {...} in a text is replaced by a
// column or a formula. Columns to the left stand for their number, or for their place in the brackets. Columns that begin
// with "#" are notes, and may help formulas. A name like [0..9] makes ten columns, whose formulas know it as "column".
//     + - * / % ^ ( ) < > =              a comparison gives 1 or 0
//     round(x) round(x|50) floor(x)      to whole numbers, to steps
//     nice(x)                            to three digits: 123456 becomes 123000
//     min(a|b) max(a|b) pick(i|a|b|c)    a for 0, b for 1; the last for all above
#pragma once
#include "game/core/CSVReader.hpp"

CSVRows ReadSheet(const std::string& text);
std::vector<std::string> SheetColumns(const std::string& text);
