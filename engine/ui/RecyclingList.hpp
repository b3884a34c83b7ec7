// A long list of which only the rows in sight exist. Rows may differ in kind and size; each is a template with a CellView:
//     struct PanelQuest : IBasePanel, ICellSource {
//         CHILD(RecyclingList, list);
//         FIELD(Ref<const QuestRow>, rowTemplate);
//         int GetNumberOfCells(RecyclingList&) override { return int(quests.size()); }
//         float GetCellViewSize(RecyclingList&, int) override { return 134; }
//         CellView& GetCellView(RecyclingList& list, int dataIndex, int) override {
//             QuestRow& row = list.Take(*rowTemplate);
//             row.SetData(quests[dataIndex]);
//             return row;
//         }
//     list->SetSource(*this);
#pragma once
#include "engine/core/Templates.hpp"
#include "engine/ui/ScrollView.hpp"

struct RecyclingList;

struct COMPONENT_BASE(CellView, Component) {
    int dataIndex = -1;
    virtual void RefreshCellView() {}  // shows its data anew
    void OnSetReference(Hook) override { Object().GetOrAdd<Widget>(); }
};

struct ICellSource {
    virtual int GetNumberOfCells(RecyclingList& list) = 0;
    virtual float GetCellViewSize(RecyclingList& list, int dataIndex) = 0;
    virtual CellView& GetCellView(RecyclingList& list, int dataIndex, int cellIndex) = 0;  // one that Take gave, filled

protected:
    ~ICellSource() = default;
};

struct COMPONENT_BASE(RecyclingList, ScrollView) {
    FIELD(float, gap);
    FIELD(Edges, pad);

    template <class T> void SetSource(T& component) {  // and loads the rows
        owner = component;
        source = &component;
        Reload();
    }
    bool HasSource() const { return bool(owner); }
    void Reload(bool keepsPosition = false);
    void RefreshCells();  // those in sight, in place
    int FirstCell() const { return first; }
    int LastCell() const { return last; }   // -1 when there is none
    CellView* CellAt(int dataIndex) const;  // null when it is out of sight
    void ShowCell(int dataIndex);           // scrolls until it is seen

    // A row that is free, or a new one.
    template <class T> T& Take(const T& rowTemplate) { return *TakeObject(rowTemplate.Object()).template Get<T>(); }

    void OnLateUpdate(Hook) override { Settle(); }  // rows exist from the tick on in which the list is shown, seen or not

protected:
    float LayOut(Rect room) override;

private:
    struct Cell {
        const SceneObject* from;
        Ref<CellView> view;
    };
    SceneObject& TakeObject(const SceneObject& rowTemplate);
    void Release(Cell& cell);

    Ref<Living> owner;
    ICellSource* source = nullptr;  // part of its owner, and used only while that exists
    std::vector<float> starts;      // of each row, and the end of all
    std::map<int, Cell> cells;      // in sight, by row
    std::vector<Cell> spare;
    const SceneObject* taken = nullptr;
    int first = 0, last = -1;
};
