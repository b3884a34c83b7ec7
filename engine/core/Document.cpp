/*
 * Parses both formats with one cursor, `at`, that moves forward through the document's own text.
 * Json reads a single value through the mutual recursion of Value and Pair; Lines keeps a stack of
 * open objects and components, ordered by indentation, and uses the same Pair for their keys.
 * Nodes live in the document's blocks, and their keys and texts are views into its text, which
 * quoted texts overwrite while they are decoded. The first error moves the cursor to the end,
 * which stops the loops, and the root becomes null.
 */
#include "engine/core/Document.hpp"

#include <algorithm>
#include <array>
#include <charconv>
#include <cstring>

// Searches only the values in `first`, not those in `lines`. If a key occurs twice, the earlier
// one wins.
const Node* Node::Find(std::string_view wanted) const {
    for (const Node* node = first; node; node = node->next)
        if (node->key == wanted) return node;
    return nullptr;
}

// Bytes above 127 stay false, so UTF-8 letters can be part of a word without quotes.
static constexpr std::array<bool, 256> endsWord = [] {
    std::array<bool, 256> ends{};
    for (char c : " \t\r\n,:=[]{}\"#") ends[size_t(c)] = true;  // includes the literal's final 0, for the end of the text
    return ends;
}();

struct DocumentParser {
    Document& document;
    char *at, *end;
    int line = 1, depth = 0;

    explicit DocumentParser(Document& document)
        : document(document), at(document.text->data()), end(at + document.text->size()) {}

    // A list to which nodes are appended in constant time.
    struct Chain {
        // The link that receives the next node: at first the owner's `first` or `lines`, later the
        // `next` of the last node.
        Node** tail;
        void Add(Node* node) {
            *tail = node;
            tail = &node->next;
        }
    };

    // Nodes point to each other, so they must not move. A block is therefore never filled beyond
    // its reserved capacity; a new one is started instead, for 16, 64, 256 and then 1024 nodes.
    Node* New(Node::Form form) {
        auto& blocks = document.blocks;
        if (blocks.empty() || blocks.back().size() == blocks.back().capacity()) {
            size_t size = blocks.empty() ? 16 : std::min<size_t>(blocks.back().size() * 4, 1024);
            blocks.emplace_back().reserve(size);
        }
        Node& node = blocks.back().emplace_back();
        node.form = form;
        node.line = line;
        return &node;
    }
    // Keeps only the first error, since later ones may just follow from it. Returns false so that
    // callers can return the call itself.
    bool Fail(const char* what) {
        if (document.error.empty()) document.error = document.file + ":" + std::to_string(line) + ": " + what;
        at = end;
        return false;
    }
    void Skip(bool lines = true) {
        for (; at < end; at++) {
            if (*at == '#') {
                while (at + 1 < end && at[1] != '\n') at++;
            } else if (*at == '\n') {
                // The newline is left for the caller, because it ends a line of the indented
                // format.
                if (!lines) return;
                line++;
            } else if (*at != ' ' && *at != '\t' && *at != '\r' && *at != ',') return;
        }
    }

    static void AppendUtf8(char*& to, unsigned c) {
        if (c < 0x80) {
            *to++ = char(c);
            return;
        }
        if (c < 0x800) *to++ = char(0xC0 | c >> 6);
        else {
            if (c < 0x10000) *to++ = char(0xE0 | c >> 12);
            else {
                *to++ = char(0xF0 | c >> 18);
                *to++ = char(0x80 | (c >> 12 & 63));
            }
            *to++ = char(0x80 | (c >> 6 & 63));
        }
        *to++ = char(0x80 | (c & 63));
    }
    unsigned Hex() {  // reads the four digits after "\u"
        // from_chars leaves this replacement character unchanged if it finds no hexadecimal digit.
        unsigned c = 0xFFFD;
        if (end - at < 5) return c;
        std::from_chars(at + 1, at + 5, c, 16);
        // Stops on the last digit, because the loop in QuotedText steps over it.
        at += 4;
        return c;
    }
    unsigned Unicode() {
        unsigned c = Hex();
        if (c >= 0xD800 && c < 0xDC00 && end - at > 6 && at[1] == '\\' && at[2] == 'u') {
            at += 2;
            unsigned low = Hex();
            c = low >= 0xDC00 && low < 0xE000 ? 0x10000 + ((c - 0xD800) << 10) + (low - 0xDC00) : 0xFFFD;
        }
        // Half of such a pair has no valid UTF-8 form on its own.
        return c >= 0xD800 && c < 0xE000 ? 0xFFFD : c;
    }
    std::string_view QuotedText() {  // decodes in place, since the result is never longer
        char *start = ++at, *to = start;
        for (; at < end && *at != '"'; at++) {
            if (*at == '\n') line++;
            if (*at != '\\' || at + 1 == end) {
                *to++ = *at;
                continue;
            }
            switch (*++at) {
                case 'n': *to++ = '\n'; break;
                case 't': *to++ = '\t'; break;
                case 'r': *to++ = '\r'; break;
                case 'b': *to++ = '\b'; break;
                case 'f': *to++ = '\f'; break;
                case 'u': AppendUtf8(to, Unicode()); break;
                default: *to++ = *at;
            }
        }
        if (at == end) Fail("a text without its closing quote");
        else at++;
        return {start, size_t(to - start)};
    }
    std::string_view Word() {
        if (at < end && *at == '"') return QuotedText();
        char* start = at;
        while (at < end && !endsWord[static_cast<unsigned char>(*at)]) at++;
        return {start, size_t(at - start)};
    }

    Node* Value() {
        Skip();
        if (at == end) {
            Fail("a value is missing");
            return nullptr;
        }
        char open = *at;
        if (open != '[' && open != '{') {
            // Created before the text is read, so that a text of several lines gets the line on
            // which it starts.
            Node* node = New(open == '"' ? Node::Quoted : Node::Word);
            node->text = Word();
            // Reached if a delimiter such as ] stands in place of the value. An empty text in
            // quotes is valid.
            if (node->text.empty() && open != '"') {
                Fail("a value is missing");
                return nullptr;
            }
            return node;
        }
        // Bounds the recursion and so the use of the call stack. A depth above 0 also tells Pair
        // that it is inside brackets.
        if (++depth > 100) {
            Fail("nested too deeply");
            return nullptr;
        }
        Node* node = New(open == '[' ? Node::List : Node::Record);
        Chain inside{&node->first};
        char close = open == '[' ? ']' : '}';
        at++;
        for (Skip(); at < end && *at != close; Skip()) {
            Node* item = open == '[' ? Value() : Pair();
            if (!item) return nullptr;
            inside.Add(item);
        }
        if (at == end) {
            Fail(open == '[' ? "a list without its ]" : "a record without its }");
            return nullptr;
        }
        at++;
        depth--;
        return node;
    }
    Node* Pair() {
        std::string_view key = Word();
        // Inside a record the separator may follow on a later line. At depth 0, in the indented
        // format, it must be on the key's line, so a key without a value is not joined to the next
        // line.
        Skip(depth > 0);
        if (at == end || (*at != ':' && *at != '=')) {
            Fail("expected key=value");
            return nullptr;
        }
        at++;
        Node* value = Value();
        if (value) value->key = key;
        return value;
    }

    struct Open {
        int indent;
        Node* node;
        Chain values, lines;
    };
    // The chains point into nodes, not into the Open itself, so an Open can be moved when the
    // stack grows.
    static Open OpenNode(int indent, Node* node) { return {indent, node, {&node->first}, {&node->lines}}; }

    void Lines(Node* root) {
        std::vector<Open> open{OpenNode(-1, root)};
        while (at < end) {
            char* start = at;
            while (at < end && *at == ' ') at++;
            int indent = int(at - start);
            Skip(false);
            // Blank lines and comments end here, before the stack is touched, so their indentation
            // closes nothing.
            if (at < end && *at == '\n') {
                at++;
                line++;
                continue;
            }
            // Closes what is indented as far as this line or further: a line at 2 closes its
            // sibling at 2, but not the parent at 0. The root stays, with its indent of -1.
            if (at == end) return;
            while (indent <= open.back().indent) open.pop_back();
            // If the innermost open node is a component, the line holds more of its keys and
            // starts no object.
            if (open.back().node->form != Node::Component && *at != '+') {
                Node* node = New(Node::Object);
                node->key = Word();
                if (node->key.empty()) {
                    Fail("a name is missing");
                    return;
                }
                open.back().lines.Add(node);
                open.push_back(OpenNode(indent, node));
            }
            if (!Keys(open, indent)) return;
        }
    }
    // Reads the rest of a line. Pairs go to the innermost open node: in "Name a=1 + Part b=2", a
    // belongs to the object and b to the component.
    bool Keys(std::vector<Open>& open, int indent) {
        // An index rather than a reference, because push_back can move the stack's items.
        size_t owner = open.size() - 1;
        for (Skip(false); at < end && *at != '\n'; Skip(false)) {
            if (*at == '+') {
                if (open[owner].node->form == Node::Component || open[owner].indent < 0)
                    return Fail("a component without its object");
                at++;
                Skip(false);
                Node* node = New(Node::Component);
                node->key = Word();
                if (node->key.empty()) return Fail("a name is missing");
                open[owner].lines.Add(node);
                // Closes the previous component of the same line.
                open.erase(open.begin() + long(owner) + 1, open.end());
                open.push_back(OpenNode(indent, node));
                continue;
            }
            Node* pair = Pair();
            if (!pair) return false;
            open.back().values.Add(pair);
        }
        // If the line also has components, the indented lines below it still belong to the object, not to the last component.
        if (open[owner].indent == indent) open.erase(open.begin() + long(owner) + 1, open.end());
        return true;
    }
};

Document Document::Json(std::string text, std::string file) {
    Document document(std::move(text), std::move(file));
    DocumentParser parser(document);
    document.root = parser.Value();
    parser.Skip();
    if (parser.at != parser.end) parser.Fail("text after the end");
    if (!document.error.empty()) document.root = nullptr;
    return document;
}

Document Document::Lines(std::string text, std::string file) {
    Document document(std::move(text), std::move(file));
    DocumentParser parser(document);
    // The root is an object without a name. An empty text is thus valid here, whereas Json reports
    // a missing value.
    document.root = parser.New(Node::Object);
    parser.Lines(document.root);
    if (!document.error.empty()) document.root = nullptr;
    return document;
}
