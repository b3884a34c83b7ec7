/*
 * Advances one value in each tick and writes it straight into the image's members, which it finds
 * by name in the image's field list.
 */
#include "engine/ui/Image.hpp"

// Cycles float fields of an image, such as "grey" or "amount", from 0 to 1.
struct COMPONENT(globalFloatShader, Component) {
    FIELD(std::vector<std::string>, names);
    PART(Image, meshRenderer);
    FIELD(float, speed);  // change per tick
    FIELD(float, value);

    void OnSetReference(Hook) override {
        // Wrong names are reported here, since OnUpdate skips them silently.
        for (const std::string& name : names)
            if (!FindField(name)) Log::Error("{}: an image has no float field \"{}\"", Name(), name);
    }
    void OnUpdate(Hook) override {
        if (!meshRenderer) return;
        value += speed;
        // The excess is dropped: from 0 with a speed of 0.3, the values are 0.3, 0.6, 0.9 and 0
        // again.
        if (value > 1) value = 0;
        for (const std::string& name : names)
            if (const Field* field = FindField(name))
                std::memcpy(reinterpret_cast<char*>(meshRenderer.Get()) + field->offset, &value, sizeof value);
    }

private:
    // Fields of other types must not match, because OnUpdate copies the bytes of a float to the
    // field's offset.
    static const Field* FindField(const std::string& name) {
        for (const Field& field : FieldsOf<Image>())
            if (field.key == name && field.type->kind == DataType::Float) return &field;
        return nullptr;
    }
};
