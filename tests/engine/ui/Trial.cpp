/*
 * Fills a long quest list with sample rows, runs down the cooldown of a skill button, and tries
 * both on screens opened from layouts. The list asks QuestList for a cell by index; the cell then
 * derives its text and progress from that index alone, so a reused cell carries nothing over.
 * Start gives a SkillButton its time, which each update shortens and shows as shade, hand and
 * number.
 */
#include "tests/engine/ui/Trial.hpp"

#include "engine/app/Harness.hpp"
#include "tests/support/Support.hpp"

REGISTER(QuestCell);
REGISTER(QuestList);
REGISTER(SkillButton);

// ---- quests

void QuestList::OnEnable(Hook) {
    // Keeps a source that was set before, also when the component is enabled again.
    if (!List->HasSource()) List->SetSource(*this);
}

CellView& QuestList::GetCellView(RecyclingList& list, int index, int) {
    QuestCell& cell = list.Take(index % 10 ? *row : *heading);
    cell.SetData(index);
    return cell;
}

void QuestCell::SetData(int index) {
    static const char* const names[] = {"Defeat 20 goblins", "Win 3 arena fights", "Use an event ticket",
                                        "Open a chest of the tower", "Forge a blade"};
    static const char* const icons[] = {"Atlas/Menu/Quest", "Atlas/Menu/Arena", "Atlas/Item/NormalTicket", "Atlas/Menu/Shop",
                                        "Atlas/Menu/Blacksmith"};
    // Headings return before the lookups below. Index 20 becomes Chapter 3.
    if (index % 10 == 0) return Title->SetText(fmt::format("Chapter {}", index / 10 + 1));
    // Index 8 gives kind 3 and, as 8 % 3 is 2, a finished quest that can be claimed. Index 7 gives
    // kind 2 and 49 % 20 = 9, shown as 9/20.
    int kind = index % 5, done = index % 3 == 2 ? 20 : index * 7 % 20;
    Title->SetText(names[kind]);
    Object().Find("Icon")->Get<Image>()->SetSprite(SpriteRef::Find(icons[kind]));
    Object().Find("Progress")->Get<ProgressBar>()->SetValue(float(done) / 20, false);
    Object().Find("Amount")->Get<Label>()->SetText(fmt::format("{}/20", done));
    Object().Find("Count")->Get<Label>()->SetText(fmt::format("{}", 50 + index * 10));
    Object().Find("Claim")->Get<Button>()->SetInteractable(done == 20);
}

// ---- battle

void SkillButton::OnUpdate(Hook) {
    left = std::max(0.f, left - Clock::delta);
    // Before the first Start, cooldown is 0 and must not divide. The number below is rounded up,
    // so 1.5 seconds left show as 2, and at 0 the text is empty.
    Shade->amount = cooldown > 0 ? left / cooldown : 0;
    Hand->SetActive(left > 0);
    Hand->Object().SetLocalRotation(Shade->amount * 360);
    Time->SetText(left > 0 ? std::to_string(int(std::ceil(left))) : "");
}

TEST_CASE("Screens of the game open without a fault and answer") {
    Content::folders.insert(Content::folders.begin(), "tests/content/");  // replaces the game's files with the same names
    {
        // The inner block ends the harness before the content folder is taken off the list again.
        Harness play;
        auto open = [](const char* name) -> SceneObject& { return Templates::Copy(*Templates::Load(std::string("UI/") + name)); };
        SceneObject& hud = open("BattleHud");
        hud.Find("Skill1")->Get<SkillButton>()->Start(2);
        CHECK(play.Press("Jump"));
        play.Run(0.5);
        CHECK(hud.Find("Skill1/Time")->Get<Label>()->text == "2");

        SceneObject& quests = open("PanelQuests");
        play.Tick();
        CHECK(play.Press("List/Claim"));
        play.Drag({700, 200}, {700, 600});
        CHECK(quests.GetInChildren<RecyclingList>()->FirstCell() > 0);

        open("PopupConfirm");
        CHECK(play.Press("Yes"));
        // The popup is still open and covers Jump, so Press must refuse and log why.
        ExpectedLog log;
        CHECK_FALSE(play.Press("Jump"));
        CHECK(log.Has("lies over it"));
    }
    Content::folders.erase(Content::folders.begin());
}
