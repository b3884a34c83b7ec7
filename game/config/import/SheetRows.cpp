/*
 * Expands a compact design sheet into plain rows. ReadSheet first resolves "=" cells and bracketed
 * headers, then RowWriter goes through the columns from left to right, multiplying the row for
 * each bracketed list and replacing formulas by their results. Formula computes these from the
 * numbers of the columns handled so far, so a formula can refer to columns on its left but not on
 * its right. Faults in a formula surface as invalid_argument, to which ReadSheet adds the place of
 * the row.
 */
#include "game/config/import/SheetRows.hpp"

#include <fmt/core.h>

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <stdexcept>

namespace {

// Rounds to four decimals, which hides the noise of binary fractions: 0.1 + 0.2 gives "0.3". Whole
// numbers below 1e15 are written as integers, so 2.00001 gives "2".
std::string NumberText(double value) {
    double rounded = std::nearbyint(value * 10000) / 10000;
    return rounded == std::floor(rounded) && std::abs(rounded) < 1e15 ? fmt::format("{}", int64_t(rounded))
                                                                      : fmt::format("{}", rounded);
}

using Numbers = std::map<std::string, double>;

// A recursive descent parser that computes while it reads. Each method handles one strength of
// operator and calls the next stronger one for its operands: Compare, Sum, Product, Power, Single.
// The text and the columns are not copied and must outlive the object.
class Formula {
public:
    Formula(std::string_view text, const Numbers& columns) : text(text), columns(columns) {}
    double Compute() {
        double value = Compare();
        // Text left over after a complete expression is an error, as in "2 3".
        if (!Peek().empty()) Fail();
        return value;
    }

private:
    std::string_view text;
    const Numbers& columns;
    size_t at = 0;

    [[noreturn]] void Fail() { throw std::invalid_argument(fmt::format("\"{}\" is wrong from \"{}\" on", text, Peek())); }
    std::string_view Peek() {
        while (at < text.size() && text[at] == ' ') at++;
        return text.substr(at);
    }
    char Take(std::string_view signs) {  // returns the next character if it is one of these, else 0
        std::string_view rest = Peek();
        if (rest.empty() || signs.find(rest[0]) == std::string_view::npos) return 0;
        at++;
        return rest[0];
    }

    // Yields 1 or 0, so a comparison can serve as a factor: (level>5)*10. The signs are single
    // characters, and "<=" fails at the "=". A chain such as 1<2<3 needs parentheses.
    double Compare() {
        double value = Sum();
        char sign = Take("<>=");
        if (!sign) return value;
        double other = Sum();
        return sign == '<' ? value < other : sign == '>' ? value > other : value == other;
    }
    double Sum() {
        double value = Product();
        while (char sign = Take("+-")) value += sign == '+' ? Product() : -Product();
        return value;
    }
    double Product() {
        double value = Power();
        while (char sign = Take("*/%")) {
            double other = Power();
            // fmod keeps the sign of the left operand: -7 % 3 is -1.
            value = sign == '*' ? value * other : sign == '/' ? value / other : std::fmod(value, other);
        }
        return value;
    }
    // The minus is taken before the power, so -2^2 is -4. The exponent calls Power again, which
    // groups from the right, 2^3^2 being 2^9 = 512, and also allows 2^-1.
    double Power() {
        if (Take("-")) return -Power();
        double value = Single();
        return Take("^") ? std::pow(value, Power()) : value;
    }
    double Single() {
        if (Take("(")) {
            double value = Compare();
            if (!Take(")")) Fail();
            return value;
        }
        std::string_view rest = Peek();
        // Anything that starts with a digit is read as a number, so a column named 3 cannot be
        // referred to by its name.
        if (!rest.empty() && (std::isdigit(rest[0]) || rest[0] == '.')) {
            double number = 0;
            auto [end, error] = std::from_chars(rest.data(), rest.data() + rest.size(), number, std::chars_format::fixed);
            if (error != std::errc()) Fail();
            at += size_t(end - rest.data());
            return number;
        }
        size_t length = 0;
        while (length < rest.size() && (std::isalnum(rest[length]) || rest[length] == '_' || rest[length] == '#')) length++;
        std::string name(rest.substr(0, length));
        // A column wins over a function of the same name.
        if (auto column = columns.find(name); column != columns.end()) {
            at += length;
            return column->second;
        }
        at += length;
        if (length == 0 || !Take("(")) {
            at -= length;
            Fail();
        }
        // At least one argument is required, which Call relies on when it reads values[0].
        std::vector<double> values = {Compare()};
        while (Take(",")) values.push_back(Compare());
        if (!Take(")")) Fail();
        return Call(name, values);
    }
    double Call(const std::string& name, const std::vector<double>& values) {
        double value = values[0];
        if (name == "round") {
            double step = values.size() > 1 ? values[1] : 1;
            // round(17, 5) gives 3 * 5 = 15. In the default rounding mode halves go to the even
            // neighbour, so round(25, 10) is 20.
            return std::nearbyint(value / step) * step;
        }
        if (name == "floor") return std::floor(value);
        if (name == "min") return *std::min_element(values.begin(), values.end());
        if (name == "max") return *std::max_element(values.begin(), values.end());
        // The first argument chooses among the others, counted from 0, and is clamped and cut to a
        // whole number: pick(1, 10, 20, 30) is 20, and pick(9, 10, 20, 30) is 30.
        if (name == "pick" && values.size() > 1) return values[size_t(std::clamp(value, 0.0, double(values.size() - 2))) + 1];
        if (name == "nice") {
            // Keeps three leading digits: 12345 has a step of 100 and becomes 12300. Below 1000
            // the step is 1. The inner max keeps the logarithm defined for 0.
            double step = std::pow(10, std::max(0.0, std::floor(std::log10(std::max(1.0, std::abs(value)))) - 2));
            return std::nearbyint(value / step) * step;
        }
        throw std::invalid_argument(fmt::format("\"{}\" has no \"{}\"", text, name));
    }
};

// Values of a cell in brackets: "[Common Rare]", "[0..2]"
std::vector<std::string> Values(std::string_view cell) {
    std::vector<std::string> values;
    for (size_t at = 1; at < cell.size();) {
        size_t end = std::min(cell.find_first_of(" ]", at), cell.size());
        std::string word(cell.substr(at, end - at));
        at = end + 1;
        int first, last;
        // A range includes both ends, and one that runs backwards gives no values. Words that are
        // not a range are kept as they are.
        if (std::sscanf(word.c_str(), "%d..%d", &first, &last) == 2)
            for (int value = first; value <= last; value++) values.push_back(std::to_string(value));
        else if (!word.empty()) values.push_back(word);
    }
    return values;
}

// Both members refer to objects of the caller, and finished rows are appended to its list.
class RowWriter {
public:
    RowWriter(const std::vector<std::string>& columns, CSVRows& rows) : columns(columns), rows(rows) {}

    // Expands the cells from this column on, and writes the resulting rows.
    void Write(CSVRow row, Numbers numbers, size_t column = 0) {
        // Lists in two columns combine: two values and three values make six rows, with the column
        // further right changing fastest.
        for (; column < columns.size(); column++) {
            const std::string& name = columns[column];
            auto cell = row.find(name);
            if (cell == row.end()) break;
            // Lets one formula serve several numbered columns: under the header [1..3],
            // "=column*10" gives 10, 20 and 30.
            if (std::isdigit(name[0])) numbers["column"] = std::atof(name.c_str());
            if (cell->second.starts_with('[')) {
                double place = 0;
                for (const std::string& value : Values(cell->second)) {
                    cell->second = value;
                    // Formulas see a word as its place in the list, 0 for Common in "[Common
                    // Rare]". For a number, Know then replaces the place by the value itself, so
                    // "[5..7]" counts as 5, 6 and 7.
                    numbers[name] = place++;
                    Know(row, name, numbers);
                    // Row and numbers are passed by value, so what one branch computes does not
                    // leak into the next. The call writes the rows, hence the return after the
                    // loop.
                    Write(row, numbers, column + 1);
                }
                return;
            }
            if (cell->second.starts_with('='))
                cell->second = NumberText(Formula(std::string_view(cell->second).substr(1), numbers).Compute());
            else Fill(cell->second, row, numbers);
            Know(row, name, numbers);
        }
        rows.push_back(std::move(row));
    }

private:
    const std::vector<std::string>& columns;
    CSVRows& rows;

    static void Know(const CSVRow& row, const std::string& name, Numbers& numbers) {
        const std::string& text = row.at(name);
        double value;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        // Text that is not a number as a whole is passed over, which leaves a list word's place
        // untouched.
        if (error == std::errc() && end == text.data() + text.size()) numbers[name] = value;
    }
    static void Fill(std::string& text, const CSVRow& row, const Numbers& numbers) {
        for (size_t start = 0; (start = text.find('{', start)) != std::string::npos;) {
            size_t end = text.find('}', start);
            if (end == std::string::npos) return;
            std::string inner = text.substr(start + 1, end - start - 1);
            auto column = row.find(inner);
            // A column's text comes first, and anything else is computed: with an id of 7, "{id}"
            // gives 7 and "{id+1}" gives 8. A column further right supplies its text before
            // expansion.
            std::string value = column != row.end() ? column->second : NumberText(Formula(inner, numbers).Compute());
            text.replace(start, end + 1 - start, value);
            // Continues behind the inserted text, so braces within it are not expanded again.
            start += value.size();
        }
    }
};

}  // namespace

// A header such as "[1..3]" stands for the columns 1, 2 and 3, in its place among the others.
std::vector<std::string> SheetColumns(const std::string& text) {
    std::vector<std::string> columns;
    for (const std::string& name : CSVReader::Columns(text))
        if (name.starts_with('[')) std::ranges::copy(Values(name), std::back_inserter(columns));
        else columns.push_back(name);
    return columns;
}

CSVRows ReadSheet(const std::string& text) {
    std::vector<std::string> columns = SheetColumns(text);
    CSVRows rows;
    std::map<std::string, std::string> above;  // for "=": the last non-empty cell of each column
    for (CSVRow& row : CSVReader::Read(text)) {
        // Copies the cell as written, before any expansion, so a repeated formula is computed anew
        // with the numbers of its own row. Blank cells stay blank and do not interrupt the
        // repetition.
        for (auto& [column, cell] : row)
            if (cell == "=") cell = above[column];
            else if (!cell.empty()) above[column] = cell;
        // Iterates over a copy, because the loop removes and adds columns in the row itself.
        for (const auto& [column, cell] : CSVRow(row))
            if (column.starts_with('[')) {
                row.erase(column);
                for (const std::string& name : Values(column)) row[name] = cell;
            }
        try {
            // Each sheet row starts without known numbers, so formulas cannot reach into other
            // rows.
            RowWriter(columns, rows).Write(row, {});
        } catch (const std::invalid_argument& fault) {
            throw std::invalid_argument(fmt::format("{}: {}", row.place, fault.what()));
        }
    }
    return rows;
}
