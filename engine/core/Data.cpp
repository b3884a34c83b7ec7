/*
 * Converts JSON text to C++ values and back, and copies values, by walking a DataType that
 * describes them. The readers parse a Document and pass its root to ReadValue, which chooses by
 * kind; lists, maps and records call ReadValue again for their contents. Each level adds a Place
 * that points to its parent, so a fault can name file, line and path. A fault does not throw: it
 * is counted, and the strict and silent readers compare that count before and after. Write and
 * CopyValue walk the same descriptions.
 */
#include "engine/core/Data.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"

// ---- errors

std::string Place::Path() const {
    // Built from the innermost place outwards: "time", then "[2]/time", then "waves[2]/time". An
    // index follows its list without a slash, and a root with neither key nor index adds nothing.
    std::string path;
    for (const Place* place = this; place; place = place->parent) {
        std::string step = place->index >= 0 ? fmt::format("[{}]", place->index) : std::string(place->key);
        if (!step.empty()) path = step + (path.empty() || path[0] == '[' ? "" : "/") + path;
    }
    return path;
}

// Both variables are per thread, so that a file read on one of ContentAhead's threads neither
// silences nor counts the faults of another thread. Faults count even while silent, because
// ReadSilently judges by the count.
static thread_local unsigned faultsSeen = 0;
static thread_local bool isSilent = false;

void Place::Fault(const Node& node, const std::string& what) const {
    faultsSeen++;
    if (isSilent) return;
    std::string text = fmt::format("{}:{}: {}: {}", document.file, node.line, Path(), what);
    if (isContent) Log::Error("{}", text);
    else Log::Warning("{}", text);
}

// Suggests the most similar known word, if the difference may be a typing error.
static std::string DidYouMean(std::string_view word, const std::vector<std::string_view>& known) {
    // Only a distance below this limit is accepted, and a tie keeps the earlier word. For the four
    // letters of "Sped" the limit is 2 + 4 / 3 = 3, so "Speed", one insertion away, is suggested.
    size_t best = 2 + word.size() / 3;
    std::string_view found;
    for (std::string_view other : known) {
        // Edit distance with one row instead of a table: row[j] is the cost of turning the letters
        // of `word` so far into the first j letters of `other`.
        std::vector<size_t> row(other.size() + 1);
        for (size_t j = 0; j < row.size(); j++) row[j] = j;
        for (size_t i = 0; i < word.size(); i++) {
            size_t corner = i;
            row[0] = i + 1;
            for (size_t j = 0; j < other.size(); j++) {
                // `corner` keeps the entry up and to the left, which the row has already
                // overwritten. Setting bit 32 lets ASCII letters match in either case.
                size_t change = corner + ((word[i] | 32) != (other[j] | 32));
                corner = row[j + 1];
                row[j + 1] = std::min({change, row[j] + 1, corner + 1});
            }
        }
        if (row.back() < best) {
            best = row.back();
            found = other;
        }
    }
    return found.empty() ? "" : fmt::format(" (did you mean {}?)", found);
}

void Place::Unknown(const Node& node, std::string_view owner, std::string_view word,
                    const std::vector<std::string_view>& known) const {
    Fault(node, fmt::format("{} has no \"{}\"{}", owner, word, DidYouMean(word, known)));
}

// ---- reading

static ReferenceReader readReference = nullptr;
static void* referenceContext = nullptr;
// Scopes nest: each keeps the reader it replaces and puts it back, so they must end in reverse
// order. With no reader set, a reference is a fault.
ReferenceScope::ReferenceScope(ReferenceReader read, void* context)
    : outerRead(std::exchange(readReference, read)), outerContext(std::exchange(referenceContext, context)) {}
ReferenceScope::~ReferenceScope() {
    readReference = outerRead;
    referenceContext = outerContext;
}

template <class T> static void ReadNumber(void* target, const Node& node, const Place& place) {
    T value{};
    const char *start = node.text.data(), *end = start + node.text.size();
    auto result = std::from_chars(start, end, value);
    if constexpr (std::is_integral_v<T>) {  // accepts "3.0" as 3
        if (result.ec == std::errc() && result.ptr != end) {
            double real = 0;
            result = std::from_chars(start, end, real);
            // The range is checked first, because converting a double beyond int64_t is undefined;
            // NaN fails here too. Then "2.5" is refused because it would become 2, and "3e9" for
            // an int because it does not survive the conversion to T.
            if (!(real > -9e18 && real < 9e18) || double(int64_t(real)) != real || int64_t(T(int64_t(real))) != int64_t(real))
                result.ec = std::errc::invalid_argument;
            else value = T(int64_t(real));
        }
    }
    if (result.ec != std::errc() || result.ptr != end || start == end)
        return place.Fault(node, fmt::format("\"{}\" is not a number", node.text));
    *static_cast<T*>(target) = value;
}

static void ReadEnum(const DataType& type, void* target, const Node& node, const Place& place) {
    const EnumTable& names = type.names();
    std::optional<int> value = names.Parse(node.text);
    // In content the value must also have an entry in the table; in other data, whatever Parse
    // accepts is stored.
    if (value && (!place.isContent || names.Find(*value))) {
        *static_cast<int*>(target) = *value;
        return;
    }
    std::vector<std::string_view> known;
    for (const EnumTable::Entry& entry : names.entries) known.push_back(entry.name);
    place.Unknown(node, names.type, node.text, known);
}

static void ReadList(const DataType& type, void* target, const Node& node, const Place& place) {
    if (node.form != Node::List) return place.Fault(node, "expected a list");
    size_t count = 0;
    for (const Node* item = node.first; item; item = item->next) count++;
    // Emptying the list first keeps former elements from showing through where an item is null or
    // leaves fields out.
    type.resize(target, 0);
    type.resize(target, count);
    DataType::Items items = type.items(target);
    Place here{place.document, &place, {}, 0, place.isContent};
    // One Place serves all items, its index moving along. If the target holds fewer elements than
    // the file lists, the bound stops the loop and the surplus is dropped without a fault.
    for (const Node* item = node.first; item && size_t(here.index) < items.count; item = item->next, here.index++)
        ReadValue(*type.element, items.data + type.element->size * size_t(here.index), *item, here);
}

static void ReadMap(const DataType& type, void* target, const Node& node, const Place& place) {
    if (node.form != Node::Record) return place.Fault(node, "expected a record");
    type.clear(target);
    for (const Node* item = node.first; item; item = item->next) {
        Place here = place.Below(item->key);
        if (void* value = type.at(target, item->key)) ReadValue(*type.element, value, *item, here);
        else here.Fault(*item, "this key does not fit");
    }
}

static bool IsCalled(std::string_view key, const char* name) {  // keys are short, so this is faster than a library call
    for (char c : key)
        if (!*name || c != *name++) return false;
    // Both must end together, so the key "hp" does not match a field "hpMax".
    return !*name;
}

static void ReadRecord(const DataType& type, void* target, const Node& node, const Place& place) {
    if (node.form == Node::Record) {
        const FieldList& fields = type.fields();
        size_t next = 0;  // index of the field that is expected next: WriteJson writes fields in order of declaration
        for (const Node* item = node.first; item; item = item->next) {
            // With fields a, b, c, d and keys a, c, d, only c needs the search in ReadField;
            // `next` then becomes 3, and d matches at once. An unknown key leaves `next` as it is,
            // and a field that the file does not mention keeps its value.
            if (next < fields.size() && IsCalled(item->key, fields[next].key)) {
                const Field& field = fields[next++];
                ReadValue(*field.type, static_cast<char*>(target) + field.offset, *item, place.Below(field.key));
            } else {
                ReadField(fields, type.name(), target, *item, place);
                for (size_t i = 0; i < fields.size(); i++)
                    if (fields[i].key == item->key) next = i + 1;
            }
        }
        return;
    }
    if (node.form != Node::List) return place.Fault(node, "expected a record");
    auto field = type.fields().begin();  // a list without keys contains the values of all fields, in order of declaration
    for (const Node* item = node.first; item; item = item->next, ++field) {
        // Fewer values than fields are accepted and leave the remaining fields unchanged. One too
        // many is a fault, but the values before it are already stored.
        if (field == type.fields().end())
            return place.Fault(*item, fmt::format("{} has only {} values", type.name(), type.fields().size()));
        ReadValue(*field->type, static_cast<char*>(target) + field->offset, *item, place.Below(field->key));
    }
}

void ReadField(const FieldList& fields, std::string_view owner, void* object, const Node& node, const Place& place) {
    for (const Field& field : fields)
        if (field.key == node.key)
            return ReadValue(*field.type, static_cast<char*>(object) + field.offset, node, place.Below(field.key));
    // Outside content, unknown keys are skipped, so a save still loads after one of its fields was
    // removed from the class.
    if (!place.isContent) return;
    std::vector<std::string_view> known;
    for (const Field& field : fields) known.push_back(field.key);
    place.Unknown(node, owner, node.key, known);
}

void ReadValue(const DataType& type, void* target, const Node& node, const Place& place) {
    // A null in the file leaves the member's default, except that it empties texts and shared pointers.
    if (node.IsNull() && type.kind != DataType::Text) {
        bool isGap = place.index >= 0 && !place.isContent;  // in lists from saves and servers, null stands for a default value
        // A gap gives the pointer a record to hold, while any other null empties it.
        if (type.kind == DataType::Shared) type.make(target, isGap);
        return;
    }
    switch (type.kind) {
        case DataType::List: return ReadList(type, target, node, place);
        case DataType::Map: return ReadMap(type, target, node, place);
        case DataType::Shared: return ReadValue(*type.element, type.make(target, true), node, place);
        case DataType::Record: return ReadRecord(type, target, node, place);
        default: break;
    }
    // The remaining kinds hold one value. Quoted and plain words are treated alike, so a quoted
    // "5" can also fill a number.
    if (node.form != Node::Word && node.form != Node::Quoted) return place.Fault(node, "expected a single value");
    switch (type.kind) {
        case DataType::Bool: {
            std::string word = LowerCase(node.text);
            if (word != "true" && word != "false" && word != "1" && word != "0")
                return place.Fault(node, "expected true or false");
            *static_cast<bool*>(target) = word == "true" || word == "1";
            break;
        }
        case DataType::Int: return ReadNumber<int>(target, node, place);
        case DataType::Long: return ReadNumber<int64_t>(target, node, place);
        case DataType::Float: return ReadNumber<float>(target, node, place);
        case DataType::Double: return ReadNumber<double>(target, node, place);
        case DataType::Enum: return ReadEnum(type, target, node, place);
        case DataType::Word:
            if (!type.parse(target, node.text)) place.Fault(node, fmt::format("\"{}\" is no {}", node.text, type.name()));
            break;
        case DataType::Text: *static_cast<std::string*>(target) = node.IsNull() ? std::string_view() : node.text; break;
        case DataType::Reference:
            if (readReference) readReference(referenceContext, target, type, node, place);
            else place.Fault(node, "a reference can only stand in a template");
            break;
        default: break;
    }
}

// True means that the text could be parsed, not that all values fitted: faults in them are only
// logged as warnings.
bool ReadJson(const DataType& type, void* value, std::string text, std::string_view name) {
    Document document = Document::Json(std::move(text), std::string(name));
    if (document.root) ReadValue(type, value, *document.root, {document, nullptr, {}, -1, false});
    else Log::Warning("{}", document.error);
    return document.root;
}

// Returns false after any fault, unlike ReadJson, though the value may then be partly filled.
// Unknown keys do not count, since the place is not content.
bool ReadJsonStrictly(const DataType& type, void* value, std::string text, std::string_view name) {
    Document document = Document::Json(std::move(text), std::string(name));
    if (!document.root) Log::Warning("{}", document.error);
    if (!document.root || document.root->IsNull()) return false;
    unsigned before = faultsSeen;
    Place place{document, nullptr, {}, -1, false};
    bool isRecord = type.kind == DataType::Record || type.kind == DataType::Shared;
    // ReadRecord would accept a list as the field values in order, so the outermost form is
    // checked here. Records further down may still be lists.
    if (isRecord && document.root->form != Node::Record) place.Fault(*document.root, "expected a record");
    else ReadValue(type, value, *document.root, place);
    return faultsSeen == before;
}

bool ReadContent(const DataType& type, void* value, const std::string& path) {
    std::optional<std::string> text = Content::Read(path);
    // A missing file returns false without a message, while one that cannot be parsed is logged
    // below.
    if (!text) return false;
    Document document = Document::Json(std::move(*text), path);
    if (document.root) ReadValue(type, value, *document.root, {document});
    else Log::Error("{}", document.error);
    return document.root;
}

// Expects the full path of a file, not one to search for in the content folders. Any fault makes
// the result false, so that the caller can read the file again in the way that reports it.
bool ReadSilently(const DataType& type, void* value, const std::string& file) {
    std::optional<std::string> text = ReadFile(file);
    if (!text) return false;
    Document document = Document::Json(std::move(*text), file);
    unsigned before = faultsSeen;
    isSilent = true;
    if (document.root) ReadValue(type, value, *document.root, {document});
    isSilent = false;
    return document.root && faultsSeen == before;
}

// ---- writing

template <class T> static void WriteNumber(const void* value, std::string& out) {
    T number = *static_cast<const T*>(value);
    if constexpr (std::is_floating_point_v<T>)
        if (!(number - number == 0)) number = 0;  // JSON cannot store infinity or NaN
    // Without a precision, to_chars writes the shortest text that reads back as the same number.
    // Even -2.2250738585072014e-308 takes only 24 characters.
    char text[40];
    out.append(text, std::to_chars(text, text + sizeof text, number).ptr);
}

static void WriteText(std::string_view text, std::string& out) {
    // Reserves enough for a long text, so that appending the closing quote does not reallocate the string.
    if (text.size() > 4096) out.reserve(out.size() + text.size() + 256);
    out += '"';
    for (size_t i = 0; i < text.size(); i++) {
        unsigned char c = text[i];
        if (c == '"' || c == '\\') {
            out += '\\';
            out += char(c);
        } else if (c < 0x20) out += fmt::format("\\u{:04x}", c);
        else if (c < 0x80) {  // copies a run of plain characters in one step, which is faster for long texts such as backups
            // Seen as signed, bytes from 0x80 are negative, so one comparison ends the run at
            // control characters and at UTF-8 sequences alike.
            const char *start = text.data() + i, *end = text.data() + text.size(), *at = start;
            while (at < end && static_cast<signed char>(*at) >= 0x20 && *at != '"' && *at != '\\') at++;
            out.append(start, size_t(at - start));
            i += size_t(at - start) - 1;
        } else {  // copies complete UTF-8 sequences, and replaces all invalid bytes
            // The first byte gives the length, and 0 means that it cannot start a sequence. C3 A9
            // has length 2 and is copied whole; in C3 followed by "a", only C3 is replaced, and
            // the "a" is then handled as plain text.
            size_t length = c >= 0xC2 && c < 0xE0 ? 2 : c >= 0xE0 && c < 0xF0 ? 3 : c >= 0xF0 && c < 0xF5 ? 4 : 0;
            size_t good = 1;
            while (good < length && i + good < text.size() && (text[i + good] & 0xC0) == 0x80) good++;
            if (length && good == length) {
                out += text.substr(i, length);
                i += length - 1;
            } else out += "\xEF\xBF\xBD";
        }
    }
    out += '"';
}

static void Write(const DataType& type, const void* value, std::string& out) {
    switch (type.kind) {
        case DataType::Bool: out += *static_cast<const bool*>(value) ? "true" : "false"; break;
        case DataType::Int:
        // Enums must have the size of an int, since ReadEnum and this line access them as one.
        case DataType::Enum: WriteNumber<int>(value, out); break;
        case DataType::Long: WriteNumber<int64_t>(value, out); break;
        case DataType::Float: WriteNumber<float>(value, out); break;
        case DataType::Double: WriteNumber<double>(value, out); break;
        case DataType::Text: WriteText(*static_cast<const std::string*>(value), out); break;
        case DataType::Word: WriteText(type.print(value), out); break;
        case DataType::List: {
            DataType::Items items = type.items(const_cast<void*>(value));
            out += '[';
            for (size_t i = 0; i < items.count; i++) {
                if (i) out += ',';
                Write(*type.element, items.data + i * type.element->size, out);
            }
            out += ']';
            break;
        }
        case DataType::Map: {
            struct Entries {
                const DataType& element;
                std::string& out;
                bool isFirst = true;
            } entries{*type.element, out};
            out += '{';
            // The callback captures nothing, so the output and the state of the comma travel
            // through the context pointer.
            type.each(const_cast<void*>(value), &entries, [](void* context, std::string_view key, void* item) {
                Entries& entries = *static_cast<Entries*>(context);
                if (!std::exchange(entries.isFirst, false)) entries.out += ',';
                WriteText(key, entries.out);
                entries.out += ':';
                Write(entries.element, item, entries.out);
            });
            out += '}';
            break;
        }
        case DataType::Shared:
            if (void* record = type.get(value)) Write(*type.element, record, out);
            else out += "null";
            break;
        case DataType::Record: {
            out += '{';
            for (const Field& field : type.fields()) {
                // No written value ends in "{", not even an empty record, so this finds the first
                // field without a counter.
                if (out.back() != '{') out += ',';
                out += '"';
                out += field.key;
                out += "\":";
                Write(*field.type, static_cast<const char*>(value) + field.offset, out);
            }
            out += '}';
            break;
        }
        // When read back, this null leaves the reference as it is and needs no ReferenceScope.
        case DataType::Reference: out += "null"; break;
    }
}

std::string WriteJson(const DataType& type, const void* value) {
    std::string out;
    Write(type, value, out);
    return out;
}

// ---- copying

void CopyValue(const DataType& type, void* to, const void* from) {
    switch (type.kind) {
        case DataType::Text: *static_cast<std::string*>(to) = *static_cast<const std::string*>(from); break;
        case DataType::Word: type.copy(to, from); break;
        case DataType::List: {
            DataType::Items source = type.items(const_cast<void*>(from));
            // The size is set before `items` is called, because resizing can move the elements.
            type.resize(to, source.count);
            DataType::Items copy = type.items(to);
            for (size_t i = 0; i < source.count; i++)
                CopyValue(*type.element, copy.data + i * type.element->size, source.data + i * type.element->size);
            break;
        }
        case DataType::Map: {
            struct Copy {
                const DataType& type;
                void* to;
            } copy{type, to};
            type.clear(to);
            type.each(const_cast<void*>(from), &copy, [](void* context, std::string_view key, void* item) {
                Copy& copy = *static_cast<Copy*>(context);
                CopyValue(*copy.type.element, copy.type.at(copy.to, key), item);
            });
            break;
        }
        case DataType::Shared:
            // Copies the contents into a record that `make` supplies for the target, instead of
            // letting both pointers share one. A null source empties the target.
            if (void* record = type.get(from)) CopyValue(*type.element, type.make(to, true), record);
            else type.make(to, false);
            break;
        case DataType::Record:
            for (const Field& field : type.fields())
                CopyValue(*field.type, static_cast<char*>(to) + field.offset, static_cast<const char*>(from) + field.offset);
            break;
        // Numbers, bools, enums and references are copied as plain bytes.
        default: std::copy_n(static_cast<const char*>(from), type.size, static_cast<char*>(to));
    }
}
