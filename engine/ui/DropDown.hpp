// A button that shows the chosen option, and opens the list of all options.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(DropDown, Button) {
    using Words = std::vector<std::string>;
    FIELD(Words, options);
    FIELD(int, chosen);

    Action<int> OnChange;

    void SetOptions(Words words);
    void Choose(int index);
    std::string Caption() const { return chosen >= 0 && chosen < int(options.size()) ? options[size_t(chosen)] : ""; }
    void Close();

    void OnEnable(Hook) override { SetText(Caption()); }
    void OnDisable(Hook) override { Close(); }

protected:
    void Clicked() override;

private:
    void Pick(int index);
    Ref<SceneObject> list;
};
