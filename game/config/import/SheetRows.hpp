// Expands the short forms of design sheets, in which one row describes a whole curve:
//     level,maximum_stamina,exp_next_level
//     [0..99],=60 + level,=nice(100 * 1.08 ^ level)
// - A cell in brackets, [0..99] or [Common Rare Epic], gives one row for each value. With several such cells, the last
//   changes fastest.
// - A cell "=..." is a formula; "=" alone repeats the cell above. {...} inside a text is replaced by a column or a formula.
// - In formulas, the name of a column to the left stands for the number in that column. A word in brackets counts as its
//   position there, from 0: Epic in [Common Rare Epic] is 2.
// - Columns that begin with "#" are notes; formulas may use them.
// - A column name like [0..9] makes ten columns, "0" to "9". In their formulas, "column" stands for that number.
// Operators and functions. "|" separates arguments, because a comma would end the cell:
//     + - * / % ^ ( ) < > =              a comparison gives 1 or 0
//     round(x) round(x|50) floor(x)      to a whole number; with 50, to a multiple of 50
//     nice(x)                            to three digits: 123456 becomes 123000
//     min(a|b) max(a|b) pick(i|a|b|c)    pick: a if i is 0, b if i is 1; the last if i is higher
#pragma once
#include "game/core/CSVReader.hpp"

CSVRows ReadSheet(const std::string& text);
std::vector<std::string> SheetColumns(const std::string& text);
