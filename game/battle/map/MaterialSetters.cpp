/*
 * Sets properties of other objects by name: walks the reflected fields of their components and
 * copies the value over those that match.
 */
#include "game/battle/map/MaterialSetters.hpp"

#include <algorithm>

REGISTER(MaterialColorSetter);
REGISTER(MaterialVectorSetter);

template <class T>
static void SetNamedField(const std::vector<Ref<SceneObject>>& objects, const std::string& name, const T& value) {
    for (const Ref<SceneObject>& object : objects) {
        if (!object) continue;
        // The type must match as well as the name, because the value is copied as raw bytes.
        for (Component* component : object->Components())
            for (const Field& field : component->Class().fields())
                if (field.type == &DataTypeOf<T>::value && name == field.key)
                    std::memcpy(reinterpret_cast<char*>(component) + field.offset, &value, sizeof value);
    }
}

void MaterialColorSetter::SetColor(float time) {
    if (gradient.empty()) return;
    // With three colours, time 0.75 gives place 1.5, halfway between the second and the third. At
    // time 1 the minimum keeps `to` on the last colour.
    float place = Clamp(time, 0, 1) * float(gradient.size() - 1);
    size_t from = size_t(place), to = std::min(from + 1, gradient.size() - 1);
    SetNamedField(materials, colorName, Lerp(gradient[from], gradient[to], place - float(from)));
}

void MaterialVectorSetter::OnUpdate(Hook) { SetNamedField(materials, valueName, Object().Position()); }
