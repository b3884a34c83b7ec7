// A long list in which only the visible rows exist. Rows can differ in type and size; each is a template with a CellView:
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
#include <functional>

#include "engine/core/Templates.hpp"
#include "engine/ui/ScrollView.hpp"

struct RecyclingList;

struct COMPONENT_BASE(CellView, Component) {
    int dataIndex = -1;
    virtual void RefreshCellView() {}  // updates the row from its data
    void OnSetReference(Hook) override { Object().GetOrAdd<Widget>(); }
};

struct ICellSource {
    virtual int GetNumberOfCells(RecyclingList& list) = 0;
    // How many of them have something to show. The others are empty places at the end, as in an inventory: keys pass them.
    virtual int GetNumberOfFilledCells(RecyclingList& list) { return GetNumberOfCells(list); }
    virtual float GetCellViewSize(RecyclingList& list, int dataIndex) = 0;
    // Gets a row from list.Take, fills it with the data at dataIndex, and returns it. cellIndex counts only the visible rows.
    virtual CellView& GetCellView(RecyclingList& list, int dataIndex, int cellIndex) = 0;

protected:
    ~ICellSource() = default;
};

struct COMPONENT_BASE(RecyclingList, ScrollView) {
    FIELD(float, gap);
    FIELD(Edges, pad);

    template <class T> void SetSource(T& component) {  // also creates the rows
        owner = component;
        source = &component;
        Reload();
    }
    bool HasSource() const { return bool(owner); }
    void Reload(bool keepsPosition = false);
    void RefreshCells();  // updates the visible rows
    int FirstCell() const { return first; }
    int LastCell() const { return last; }   // index of the last visible row; -1 if there is none
    CellView* CellAt(int dataIndex) const;  // null if the row is not visible
    void ShowCell(int dataIndex);           // scrolls until the row is visible, at once or when the list is switched on
    // Scrolls to the nearest row that is due, such as one with a reward to claim; not at all if one of them is visible.
    void ShowDue(const std::function<bool(int dataIndex)>& isDue);

    // Reuses a free row, or creates a new one.
    template <class T> T& Take(const T& rowTemplate) { return *TakeObject(rowTemplate.Object()).template Get<T>(); }

    // Creates rows in the tick in which the list is switched on, even if it is not drawn.
    void OnLateUpdate(Hook) override;

protected:
    float LayOut(Rect room) override;
    float Filled() const override { return LengthOf(filled); }

private:
    struct Cell {
        const SceneObject* from;
        Ref<CellView> view;
    };
    SceneObject& TakeObject(const SceneObject& rowTemplate);
    void PutAside(Cell& cell);
    float OffsetFor(int dataIndex) const;  // the nearest offset at which the row is visible
    float LengthOf(int rows) const { return rows > 0 ? starts[size_t(rows)] - gap + pad.bottom : 0; }

    Ref<Living> owner;
    ICellSource* source = nullptr;  // a component; only used while `owner` exists
    std::vector<float> starts;      // positions of all rows, and the end of the last one
    std::map<int, Cell> cells;      // visible rows by index
    std::vector<Cell> spare;
    const SceneObject* taken = nullptr;
    int first = 0, last = -1;
    int filled = 0;
    int shownLater = -1;  // the row of a ShowCell that came before the list was switched on
};
