/*
 * Turns records into form fields, reads the server's JSON into records, and masks messages for the
 * log. Read parses the text and lets FitsType, FitsList and FitsRecord compare the whole tree with
 * the record's type before anything is written. A refused message therefore leaves the record as
 * it was. Form writes values that are not plain text through Indent, and the Mask functions share
 * MaskedText, which decides by key what is hidden.
 */
#include "game/server/WireFormat.hpp"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

// ---- requests

// Position of the closing quote of the text that begins at start.
static size_t ClosingQuote(std::string_view json, size_t start) {
    // A quote after an odd number of backslashes is escaped and belongs to the text. In "a\" the
    // quote has one before it, so the search goes on; in "a\\" it has two, which are an escaped
    // backslash, so the text ends. The text must be closed, as it is in JSON from WriteJson.
    for (size_t end = json.find('"', start + 1);; end = json.find('"', end + 1)) {
        size_t backslashes = end - 1 - json.find_last_not_of('\\', end - 1);
        if (backslashes % 2 == 0) return end;
    }
}

std::string WireFormat::Indent(std::string_view json) {
    std::string out;
    out.reserve(json.size() + 256);
    size_t depth = 0;
    // Each level is indented by two spaces, so depth must change before this is called.
    auto newLine = [&] { out.append("\n").append(2 * depth, ' '); };
    for (size_t i = 0; i < json.size(); i++) {
        char c = json[i];
        if (c == '"') {
            // Quoted text is copied whole, so that braces, commas and colons within it cause no
            // line breaks.
            size_t end = ClosingQuote(json, i);
            out += json.substr(i, end + 1 - i);
            i = end;
        } else if (json.substr(i, 2) == "{}" || json.substr(i, 2) == "[]") {
            // Empty records and lists stay on one line. The increment here and the one of the loop
            // together skip both characters.
            out += json.substr(i++, 2);
        } else if (c == '}' || c == ']') {
            depth--;
            newLine();
            out += c;
        } else {
            out += c;
            if (c == ':') out += ' ';
            if (c == '{' || c == '[') depth++;
            if (c == '{' || c == '[' || c == ',') newLine();
        }
    }
    return out;
}

HttpFields WireFormat::Form(const FieldList& fields, const void* record) {
    HttpFields form;
    for (const Field& field : fields) {
        // The record's type is unknown here, so each value is found by its offset from the
        // record's start. The fields must therefore belong to the type that the pointer really
        // has.
        const void* value = static_cast<const char*>(record) + field.offset;
        std::string& text = form.emplace_back(field.key, "").second;
        switch (field.type->kind) {
            // Text goes into the form as it is, whereas the default case would put it in quotes as
            // JSON.
            case DataType::Text: text = *static_cast<const std::string*>(value); break;
            case DataType::Bool: text = *static_cast<const bool*>(value) ? "True" : "False"; break;
            case DataType::Shared: text = field.type->get(value) ? "bytes" : ""; break;  // forms never contain hero data
            default: text = Indent(WriteJson(*field.type, value));
        }
    }
    return form;
}

// ---- replies

template <class T> static bool IsWholeNumberText(std::string_view text) {
    // Accepts "5.0" as 5. "5.5" fails because parsing stops before the end, and 3000000000 fails
    // for an int but fits an int64_t.
    if (text.ends_with(".0")) text.remove_suffix(2);
    T number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

static bool IsRealNumberText(std::string_view text) {
    float number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars also accepts "inf" and "nan", which isfinite refuses. Numbers beyond a float's
    // range, such as 1e39, are refused for Double fields too.
    return error == std::errc() && end == text.data() + text.size() && std::isfinite(number);
}

// Declared ahead because lists and records check their parts with it, while it calls their checks
// in turn.
static bool FitsType(const DataType& type, Node& node);

// Refuses very long lists, since two characters of JSON can create a large record.
static bool FitsList(const DataType& element, Node& list) {
    constexpr int mostItems = 10'000;
    int count = 0;
    // The loop holds the link to an item rather than the item, so it can unlink a null entry
    // without tracking the previous one: [1,null,2] becomes [1,2]. Null entries still count, so
    // 10,000 entries pass and 10,001 do not.
    for (Node** item = &list.first; *item;) {
        if (++count > mostItems) return false;
        if ((*item)->IsNull()) *item = (*item)->next;
        else if (FitsType(element, **item)) item = &(*item)->next;
        else return false;
    }
    return true;
}

static bool FitsRecord(const FieldList& fields, Node& record) {
    // Goes by the members that are present. One that no field knows is ignored, and an absent one
    // is no error.
    for (Node* member = record.first; member; member = member->next)
        for (const Field& field : fields)
            if (field.key == member->key && !FitsType(*field.type, *member)) return false;
    return true;
}

static bool FitsType(const DataType& type, Node& node) {
    // Only Text and Word need this. Numbers and Bool are judged by their text alone, so a quoted
    // "5" passes as an Int.
    bool isSingle = node.form == Node::Word || node.form == Node::Quoted;
    switch (type.kind) {
        case DataType::Bool: return node.text == "true" || node.text == "false";
        case DataType::Int:
        case DataType::Enum: return IsWholeNumberText<int>(node.text);
        case DataType::Long: return IsWholeNumberText<int64_t>(node.text);
        case DataType::Float:
        case DataType::Double: return IsRealNumberText(node.text);
        case DataType::Text:
        case DataType::Word: return isSingle;
        case DataType::Shared: return node.IsNull() || FitsType(*type.element, node);
        case DataType::List: return node.IsNull() || (node.form == Node::List && FitsList(*type.element, node));
        // Unlike a list or a shared pointer, a record may not be null. A reply with "data":null is
        // thus refused if Data is a plain record, but accepted if it is a pointer.
        case DataType::Record: return node.form == Node::Record && FitsRecord(type.fields(), node);
        default: return false;
    }
}

bool WireFormat::Read(const DataType& type, void* record, std::string text) {
    Document document = Document::Json(std::move(text), "game server message");
    // Must come before ReadValue: it refuses unfit values and also removes null list entries from
    // the tree.
    if (!document.root || !FitsType(type, *document.root)) return false;
    ReadValue(type, record, *document.root, {document, nullptr, {}, -1, false});
    return true;
}

// ---- the log

static std::string MaskedText(std::string_view key, std::string_view text) {
    // The token has an underscore in JSON and a hyphen among the request headers, so both
    // spellings are needed.
    if (key == "auth_token" || key == "auth-token" || key == "token_created") return "\"***\"";
    // Applies to quoted text. If "data" is a record or a list, MaskedNode goes through its members
    // and masks each by its own key.
    if (key == "data" || key.starts_with("hero_")) return fmt::format("\"<{} characters>\"", text.size());
    return ToJson(std::string(text));
}

static std::string MaskedNode(const Node& node) {
    if (node.form == Node::Quoted) return MaskedText(node.key, node.text);
    // A token without quotes is hidden too, while other numbers and words are shown unchanged.
    if (node.form == Node::Word) return node.key == "auth_token" ? MaskedText(node.key, node.text) : std::string(node.text);
    bool isRecord = node.form == Node::Record;
    std::string out = isRecord ? "{" : "[";
    for (const Node* item = node.first; item; item = item->next) {
        if (item != node.first) out += ',';
        if (isRecord) out += fmt::format("\"{}\":", item->key);
        out += MaskedNode(*item);
    }
    return out + (isRecord ? "}" : "]");
}

std::string WireFormat::Mask(std::string json) {
    // The size is taken before the text is moved into the document, as the last line may need it.
    size_t size = json.size();
    Document document = Document::Json(std::move(json), "game server message");
    bool isRecord = document.root && document.root->form == Node::Record;
    return isRecord ? MaskedNode(*document.root) : fmt::format("<{} characters>", size);  // other text may contain secrets
}

std::string WireFormat::Mask(const HttpFields& fields) {
    std::string out;
    for (const auto& [name, value] : fields)
        out += fmt::format("{}\"{}\":{}", out.empty() ? "" : ",", name, MaskedText(name, value));
    return out.empty() ? "" : "{" + out + "}";
}

// Hides long hexadecimal parts of the path, which may be a server's secret.
std::string WireFormat::MaskUrl(const std::string& url) {
    for (size_t slash = url.find('/'); slash != std::string::npos; slash = url.find('/', slash + 1)) {
        size_t end = url.find_first_not_of("0123456789abcdef", slash + 1);
        if (end != std::string::npos && end - slash > 32) return url.substr(0, slash + 1) + "***" + url.substr(end);
    }
    return url;
}
