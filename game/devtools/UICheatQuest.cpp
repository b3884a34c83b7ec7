// The developer panel's quest page: reports progress for any kind of achievement.
#include "engine/ui/DropDown.hpp"
#include "engine/ui/TextField.hpp"
#include "game/devtools/CheatUtility.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/AchievementManager.hpp"

// Pressing buttonSet sends the typed quantity to AchievementManager for the kind chosen in the
// list; without a number in the field, nothing is sent. The list must offer the enum names, since
// HandleOnSet parses the caption back into QuestTagetType.
struct COMPONENT(UICheatQuest, Component) {
    CHILD(DropDown, dropdown);
    CHILD(TextField, inputField);
    CHILD(Button, buttonSet);

    void OnStart(Hook) override {
        dropdown->SetOptions(DataUtility::EnumToListString<QuestTagetType>());
        buttonSet->OnClick += {this, &UICheatQuest::HandleOnSet};
    }

private:
    void HandleOnSet() {
        if (auto quantity = CheatUtility::ReadNumber(*inputField))
            AchievementManager::Instance().TriggerQuest(*Parse<QuestTagetType>(dropdown->Caption()), *quantity, true);
    }
};
