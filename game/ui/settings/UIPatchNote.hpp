// Patch notes of this version, on the loading screen and in a popup: the texts path_note_title_0 and path_note_decription_0
// of content/Texts/*/event.txt, and those after them.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(UIPatchNote, Component) {
    CHILD(Label, title);
    CHILD(Label, textNotes);
    FIELD(Ref<Button>, buttonClose);  // exists only on the loading screen

    static std::string Version();  // "v1.0.0(3)": the game's version and the number of the test version

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;
    void OnDisable(Hook) override;
};
