// A row of the daily, weekly and pass quests: the description, and the progress as a text.
#include "engine/ui/Label.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/rows/UIQuestRow.hpp"

struct COMPONENT(UIDailyQuestItem, UIQuestRow) {
    CHILD(Label, textProgression);

protected:
    void Refresh() override {
        baseQuestItem->SetData(data);
        baseQuestItem->SetActiveTextTitle(false);
        std::string progress = fmt::format("({}/{})", std::min(data->GetCount(), data->GetMaxCount()), data->GetMaxCount());
        textProgression->SetText(data->IsComplete() ? DataUtility::ChangeColor(progress, "C5A144") : progress);
    }
};
