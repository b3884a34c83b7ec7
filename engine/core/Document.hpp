// Text files as trees of values: JSON, and the indented lines of templates. Every value knows its line.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Views into the document's text; a document must outlive its nodes' readers.
struct Node {
    enum Form : char { Word, Quoted, List, Record, Object, Component } form = Word;
    int line = 0;
    std::string_view key, text;
    Node *first = nullptr, *next = nullptr;  // values inside; the value after this one
    Node* lines = nullptr;                   // of an object: its components and the objects below it
    const Node* Find(std::string_view key) const;
    bool IsNull() const { return form == Word && text == "null"; }
};

class Document {
public:
    // In content, words need no quotes, "=" stands for ":", commas may be left out and "#" begins a comment.
    static Document Json(std::string text, std::string file);
    // Name key=value ...         an object; what is indented below it belongs to it
    //   + Component key=value    its components, on lines of their own or after its keys
    //       key=value            more keys of that component
    //   Child key=value          objects below it
    static Document Lines(std::string text, std::string file);

    const std::string file;
    std::string error;     // with file and line; empty when the text is sound
    Node* root = nullptr;  // null when it is not

private:
    friend struct DocumentParser;
    Document(std::string text, std::string file) : file(std::move(file)), text(std::make_unique<std::string>(std::move(text))) {}
    std::unique_ptr<std::string> text;  // where moving the document does not move it
    std::vector<std::vector<Node>> blocks;
};
