/*
 * Builds the title and the patch notes from the localized texts each time the panel is enabled, so
 * they follow a change of language. Where the layout has a buttonClose, the panel closes itself
 * and plays its own sounds.
 */
#include "game/ui/settings/UIPatchNote.hpp"

#include "game/core/GameSetup.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

REGISTER(UIPatchNote);

std::string UIPatchNote::Version() {
    Ref<GameSetup> setup = GameSetup::Instance();
    // Without a GameSetup there is no test version to show, so the result is just "v1.0.0".
    return setup ? fmt::format("v{}({})", setup->buildSetup.version, setup->TestVersion()) : "v" + BuildSetup().version;
}

void UIPatchNote::OnCreate(Hook) {
    if (buttonClose) buttonClose->OnClick += {this, [](UIPatchNote& self) { self.SetActive(false); }};
}

// Only the panel on the loading screen has a buttonClose. In a popup, the popup plays these sounds.
void UIPatchNote::OnDisable(Hook) {
    if (buttonClose) GameSound::PlaySound(SoundType::PopupClose);
}
void UIPatchNote::OnEnable(Hook) {
    if (buttonClose) GameSound::PlaySound(SoundType::PopupOpen);
    title->SetText(GameLocalize::GetTextFormat("event/patch_note_format", {Version()}));
    std::string notes;
    // Numbers 0 to 9 are tried and gaps are skipped; a note numbered 10 would need a higher bound
    // here.
    for (int i = 0; i < 10; i++) {
        const std::string* heading = Localization::Find("event", fmt::format("path_note_title_{}", i));
        if (!heading) continue;
        const std::string* text = Localization::Find("event", fmt::format("path_note_decription_{}", i));
        notes += fmt::format("{}<color=gold>{}</color>\n{}", notes.empty() ? "" : "\n\n", *heading, text ? *text : "");
    }
    textNotes->SetText(notes);
}
