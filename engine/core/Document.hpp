// Parses text files into trees of values: JSON, and the indented format of templates. Every value knows its line.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Nodes refer to the document's text, so the document must outlive them.
struct Node {
    enum Form : char { Word, Quoted, List, Record, Object, Component } form = Word;
    int line = 0;
    std::string_view key, text;
    Node *first = nullptr, *next = nullptr;  // first: the first value inside; next: the next value in the same list
    Node* lines = nullptr;                   // components and child objects of an object
    const Node* Find(std::string_view key) const;
    bool IsNull() const { return form == Word && text == "null"; }
};

class Document {
public:
    // Reads JSON with relaxed rules: words need no quotes, "=" can replace ":", commas are optional, and "#" starts a comment.
    static Document Json(std::string text, std::string file);
    // Name key=value ...         an object; indented lines below belong to it
    //   + Component key=value    components of the object, on lines of their own or after its keys
    //       key=value            more keys of that component
    //   Child key=value          child objects
    static Document Lines(std::string text, std::string file);

    const std::string file;
    std::string error;     // message with file and line; empty if there is no error
    Node* root = nullptr;  // null after an error

private:
    friend struct DocumentParser;
    Document(std::string text, std::string file) : file(std::move(file)), text(std::make_unique<std::string>(std::move(text))) {}
    std::unique_ptr<std::string> text;  // a pointer, so that moving the document does not move the text
    std::vector<std::vector<Node>> blocks;
};
