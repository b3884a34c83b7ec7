/*
 * Turns text files into trees of scene objects, keeps one tree per path, and copies these trees.
 * Load parses the file, has TemplateBuilder build the tree line by line, enters it in Loaded, and
 * only then lets Finish set the references noted on the way. Copying takes two passes: CopyTree
 * makes the objects and numbers them, then CopyFields fills in values and turns references towards
 * the copies. Building relies on copying too, since "use" starts from a copy of another template.
 */
#include "engine/core/Templates.hpp"

#include <algorithm>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"

// Owns the templates until Forget. A null entry stands for a file that could not be used, or a
// template still being built.
static std::map<std::string, SceneObject*>& Loaded() {
    static std::map<std::string, SceneObject*> loaded;
    return loaded;
}

static std::vector<ComponentClass*>& ClassesOnLines() {
    static std::vector<ComponentClass*> classes;
    return classes;
}
bool Templates::AllowOnLine(ComponentClass& type) {
    ClassesOnLines().push_back(&type);
    return true;
}

// ---- reading

class TemplateBuilder {
public:
    explicit TemplateBuilder(const Document& document) : document(document) {}

    SceneObject* Build(const Node& line, const std::string& name) {
        // References are only noted here, because their target may stand further down in the file.
        // The notes point into the document and into component fields, so both must stay in place
        // until Finish is done.
        ReferenceScope references(
            [](void* self, void* reference, const DataType& type, const Node& node, const Place& place) {
                static_cast<TemplateBuilder*>(self)->references.push_back({reference, &type, &node, place.Path()});
            },
            this);
        Place place{document};
        if (line.key != name) place.Fault(line, fmt::format("a template's first object bears the name of its file, {}", name));
        root = &Start(line, name, place);
        AddLines(*root, line, place);
        return root;
    }

    // Sets references last, when the whole tree exists and other templates can refer to this one. Calls Wire again after
    // SetReference, which may add components.
    void Finish() {
        for (const Reference& reference : references) Resolve(reference);
        // Counts by index and asks for the size each time, because a hook may add components to
        // the object being visited; these get their turn as well.
        auto forAll = [&](auto&& visit) {
            root->ForAll([&](const SceneObject& object) {
                for (size_t i = 0; i < object.components.size(); i++) visit(*object.components[i]);
            });
        };
        forAll([](Component& each) { each.Wire(); });
        forAll([](Component& each) { each.Run(Hook::SetReference); });
        forAll([&](Component& each) {
            std::string missing = each.Wire();
            if (!missing.empty())
                Log::Error("{}: {}/{}: no fitting child \"{}\"", document.file, each.Name(), each.type->name, missing);
        });
    }

private:
    struct Reference {
        void* link;
        const DataType* type;
        const Node* node;
        std::string path;
    };

    SceneObject& Start(const Node& line, const std::string& name, const Place& place) {
        const Node* use = line.Find("use");
        // Load also gives null for a template still being built. If A uses B and B uses A, the
        // inner Load of A finds the null entry, so the circle ends in a fault, not in endless
        // recursion.
        const SceneObject* from = use ? Templates::Load(std::string(use->text)) : nullptr;
        if (use && !from)
            place.Below(name).Fault(*use, fmt::format("there is no template \"{}\", or it uses this one", use->text));
        SceneObject& object = from ? Templates::CopyDetached(*from) : *new SceneObject;
        object.name = name;
        return object;
    }

    void AddLines(SceneObject& object, const Node& line, const Place& place) {
        Place here = place.Below(object.name);
        for (const Node* pair = line.first; pair; pair = pair->next) ReadOnLine(object, *pair, here);

        for (const Node* below = line.lines; below; below = below->next) {
            if (below->form == Node::Component) AddComponent(object, *below, here);
            else AddChild(object, *below, here);
        }
    }

    // Searches the object's own settings first, then the classes in the order of their AllowOnLine
    // calls. `known` grows with each list; since the earlier lists had no match, a hit belongs to
    // the newest one. A component is added only when one of its keys turns up.
    void ReadOnLine(SceneObject& object, const Node& pair, const Place& place) {
        std::vector<std::string_view> known{"use"};  // Start has already read the key "use"
        if (pair.key == known[0]) return;
        auto has = [&](const FieldList& fields) {
            for (const Field& field : fields) known.push_back(field.key);
            return std::find(known.begin(), known.end(), pair.key) != known.end();
        };
        // Field offsets count from the start of ObjectSettings, which need not be the start of
        // SceneObject, so the pointer is converted first.
        ObjectSettings* settings = &object;
        if (has(FieldsOf<ObjectSettings>())) return ReadField(FieldsOf<ObjectSettings>(), "an object", settings, pair, place);
        for (ComponentClass* type : ClassesOnLines())
            if (has(type->fields())) return ReadField(type->fields(), type->name, &GetOrAdd(object, *type), pair, place);
        place.Unknown(pair, "an object", pair.key, known);
    }

    // A child that came with a copied template, or from an earlier line with the same key, is
    // extended instead of doubled.
    void AddChild(SceneObject& object, const Node& line, const Place& place) {
        SceneObject* child = nullptr;
        for (SceneObject* known : object.children)
            if (known->name == line.key) child = known;
        if (!child) {
            child = &Start(line, std::string(line.key), place);
            child->parent = &object;
            object.children.push_back(child);
        }
        AddLines(*child, line, place);
    }

    void AddComponent(SceneObject& object, const Node& line, const Place& place) {
        ComponentClass* type = ComponentClass::Find(line.key);
        if (!type) return place.Unknown(line, "the game", line.key, ComponentClass::Names());
        Component& component = GetOrAdd(object, *type);
        Place here = place.Below(type->name);
        for (const Node* pair = line.first; pair; pair = pair->next)
            ReadField(type->fields(), type->name, &component, *pair, here);
    }

    static Component& GetOrAdd(SceneObject& object, ComponentClass& type) {
        for (Component* known : object.components)
            if (known->type == &type) return *known;
        return object.Add(type);
    }

    // The link may want the object itself or one of its components, so refer is tried on each in
    // order until a class fits. For a reference to a Goblin, on an object with SkeletonAnimation
    // and Goblin, two attempts fail and the third sets the link.
    void Resolve(const Reference& reference) {
        std::string name(reference.node->text);
        const SceneObject* target = nullptr;
        if (reference.type->isTemplate) target = Templates::Load(name);
        else target = name == root->name ? root : root->Find(name);
        bool isFitting = target && reference.type->refer(reference.link, const_cast<SceneObject*>(target));
        for (size_t i = 0; target && !isFitting && i < target->components.size(); i++)
            isFitting = reference.type->refer(reference.link, target->components[i]);
        if (isFitting) return;
        Log::Error(
            "{}:{}: {}: {}", document.file, reference.node->line, reference.path,
            target ? fmt::format("\"{}\" has no {}", name, reference.type->name()) : fmt::format("there is no \"{}\"", name));
    }

    const Document& document;
    SceneObject* root = nullptr;
    std::vector<Reference> references;
};

// A missing file leaves no entry, so the next call looks for it again. An unusable file is entered
// as null, so its error is logged once until Forget.
const SceneObject* Templates::Load(const std::string& path) {
    if (auto found = Loaded().find(path); found != Loaded().end()) return found->second;
    std::optional<std::string> text = Content::Read(path + ".txt");
    if (!text) return nullptr;
    Document document = Document::Lines(std::move(*text), path + ".txt");
    if (!document.root || !document.root->lines || document.root->lines->next) {
        Log::Error("{}", document.root ? path + ".txt: a template has one first object" : document.error);
        return Loaded()[path] = nullptr;
    }
    Loaded()[path] = nullptr;  // so that templates that use each other are reported
    TemplateBuilder builder(document);
    // In "Units/Goblin" the slash is at 5, so the name starts at 6. Without a slash, npos + 1 is 0
    // and the whole path is the name.
    SceneObject* root = builder.Build(*document.root->lines, path.substr(path.rfind('/') + 1));
    // Must come before Finish, where resolving may load a template that refers back to this one:
    // it needs only the address, not finished links.
    Loaded()[path] = root;
    builder.Finish();
    return root;
}

void Templates::Forget() {
    for (auto& [path, object] : Loaded()) delete object;
    Loaded().clear();
}

// ---- copying

SceneObject& Templates::CopyTree(const SceneObject& from, std::vector<Living*>& parts) {
    // `order` in the original becomes the index of its copy in `parts`: an object with two
    // components and a child gives 0, 1, 2 and 3. The numbers are written into the template itself
    // and hold until its next copy, so CopyFields must run before that.
    SceneObject& to = *new SceneObject;
    const_cast<SceneObject&>(from).order = uint32_t(parts.size());
    parts.push_back(&to);
    to.name = from.name;
    static_cast<ObjectSettings&>(to) = from;
    to.components.reserve(from.components.size());
    to.children.reserve(from.children.size());
    for (Component* component : from.components) {
        component->order = uint32_t(parts.size());
        Component* copy = component->type->make();
        copy->object = &to;
        copy->type = component->type;
        copy->enabled = component->enabled;
        to.components.push_back(copy);
        parts.push_back(copy);
    }
    for (SceneObject* child : from.children) {
        to.children.push_back(&CopyTree(*child, parts));
        to.children.back()->parent = &to;
    }
    return to;
}

// Where a copied field refers to an object of the template, makes it refer to that object's copy.
static void Redirect(const DataType& type, void* value, const std::vector<Living*>& parts, uint32_t (*orderOf)(const Living&)) {
    switch (type.kind) {
        case DataType::Reference: {
            Link& link = *static_cast<Link*>(value);
            // Template links keep their target, which lies in another tree with its own numbers.
            // Any other target must be inside the copied tree, or its order would pick a wrong
            // entry.
            if (Living* target = link.Target(); target && !type.isTemplate) link = Link(*parts[orderOf(*target)]);
            break;
        }
        case DataType::List: {
            DataType::Items items = type.items(value);
            for (size_t i = 0; i < items.count; i++) Redirect(*type.element, items.data + i * type.element->size, parts, orderOf);
            break;
        }
        case DataType::Record:
            for (const Field& field : type.fields())
                Redirect(*field.type, static_cast<char*>(value) + field.offset, parts, orderOf);
            break;
        default: break;
    }
}

// Needs the complete `parts`, since the first component may refer to the last child. CopyTree gave
// both trees the same shape, so equal indices belong together.
void Templates::CopyFields(const SceneObject& from, SceneObject& to, const std::vector<Living*>& parts) {
    for (size_t i = 0; i < from.components.size(); i++) {
        const char* source = reinterpret_cast<const char*>(from.components[i]);
        char* copy = reinterpret_cast<char*>(to.components[i]);
        for (const ComponentClass::CopyStep& step : from.components[i]->type->GetPlan().copySteps) {
            // A step with a type is a value that needs a real copy and perhaps new links; one
            // without is a run of plain bytes.
            if (step.type) {
                CopyValue(*step.type, copy + step.offset, source + step.offset);
                Redirect(*step.type, copy + step.offset, parts, [](const Living& part) { return part.order; });
            } else {
                std::memcpy(copy + step.offset, source + step.offset, step.size);
            }
        }
    }
    for (size_t i = 0; i < from.children.size(); i++) CopyFields(*from.children[i], *to.children[i], parts);
}

SceneObject& Templates::CopyDetached(const SceneObject& from) {
    std::vector<Living*> parts;
    parts.reserve(64);
    SceneObject& copy = CopyTree(from, parts);
    CopyFields(from, copy, parts);
    return copy;
}

SceneObject& Templates::Copy(const SceneObject& from, SceneObject& parent) {
    SceneObject& copy = CopyDetached(from);
    copy.SetParent(parent);
    return copy;
}

SceneObject& Templates::Spawn(const SceneObject& from, SceneObject& parent) {
    SceneObject& copy = CopyDetached(from);
    // Must be off before SetParent, which could otherwise switch the copy on before the caller has
    // set its data.
    copy.active = false;
    copy.SetParent(parent);
    if (copy.IsInScene()) copy.CreateComponents(true);
    return copy;
}
