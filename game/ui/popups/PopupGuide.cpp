/*
 * Shows a guide one page at a time. The page index is the only state, and each change of it goes
 * through Turn, which then refreshes the texts, pictures, marks and arrows together.
 */
#include "engine/ui/Label.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/popups/PopupGuideData.hpp"

struct COMPONENT(PopupGuide, PanelWith<PopupGuideData>) {
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(SceneObject, pictures);  // each named after its page: "battle_1"
    CHILD(SceneObject, goNodes);   // a mark for each page; its child is the highlight
    CHILD(Button, buttonLeft);
    CHILD(Button, buttonRight);

    void OnCreate(Hook) override {
        buttonLeft->OnClick += {this, &PopupGuide::Turn, -1};
        buttonRight->OnClick += {this, &PopupGuide::Turn, 1};
    }
    // Turning back by the current index always lands on the first page, so a guide does not open
    // where the last one was left.
    void OnSetData(Hook) override { Turn(-index); }

private:
    void Turn(int pages) {
        index += pages;
        // The index counts from 0 but the names count from 1: with the key "battle", index 0 looks
        // up battle_title_1.
        std::string title = GameLocalize::GetTextTab(fmt::format("{}_title_{}", data.key, index + 1), "guide");
        textTitle->SetText(title.empty() ? GameLocalize::GetText("guide/rule") : title);
        textDecription->SetText(GameLocalize::GetTextTab(fmt::format("{}_{}", data.key, index + 1), "guide"));
        for (SceneObject* picture : pictures->Children())
            picture->SetActive(picture->name == fmt::format("{}_{}", data.key, index + 1));
        // The loop ends at the first missing child, so the scene must hold at least as many marks
        // as the longest guide has pages.
        for (int page = 0; SceneObject* mark = goNodes->Child(page); page++) {
            mark->SetActive(page < data.quantity);
            mark->Child(0)->SetActive(page == index);
        }
        // Turn does not check its range. Hiding the arrows at both ends is what keeps the index
        // between 0 and quantity - 1.
        buttonLeft->SetActive(index > 0);
        buttonRight->SetActive(index < data.quantity - 1);
    }
    int index = 0;
};
