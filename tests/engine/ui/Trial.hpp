// Three sample screens like those of the game: a question, a long list, the controls of a battle.
#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/RecyclingList.hpp"

struct COMPONENT_BASE(QuestCell, CellView) {
    CHILD(Label, Title);
    virtual void SetData(int index);
};

struct COMPONENT_BASE(QuestList, Component, ICellSource) {
    CHILD(RecyclingList, List);
    FIELD(Ref<const QuestCell>, row);
    FIELD(Ref<const QuestCell>, heading);

    int GetNumberOfCells(RecyclingList&) override { return 200; }
    // Must choose by the same rule as GetCellView: indices 0, 10, 20 and so on are headings of
    // size 48, the others rows of size 88.
    float GetCellViewSize(RecyclingList&, int index) override { return index % 10 ? 88 : 48; }
    CellView& GetCellView(RecyclingList& list, int index, int) override;
    void OnEnable(Hook) override;
};

struct COMPONENT_BASE(SkillButton, Component) {
    CHILD(Image, Icon);
    CHILD(Image, Shade);
    CHILD(Image, Hand);
    CHILD(Label, Time);
    // `cooldown` is the full length and `left` what remains of it. Start sets both, so the shade
    // begins at left / cooldown = 1.
    float cooldown = 0, left = 0;

    void Start(float seconds) { cooldown = left = seconds; }
    void OnUpdate(Hook) override;
};
