// Lists the total bonuses of this run's soul stones. The run is paused meanwhile.
#include "engine/core/Templates.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT(UISoulStoneInfo, Component) {
    CHILD(Label, textKey);
    CHILD(Label, textInfo);

    void SetData(const SoulStoneStatData& stat) {
        Ref<SurvivalManager> run = SurvivalManager::Instance();
        textKey->SetText((stat.isPercent ? "% " : "") + GameLocalize::GetStatName(stat.key));
        // A stack of 5 with a maximum of 20 shows +5/20, with only the +5 in green. Without a run
        // the stack counts as 0.
        textInfo->SetText(
            fmt::format("<color=#29CB31>+{}</color>/{}", run ? run->GetStackText(stat.key) : "0", stat.GetMaxValue()));
    }
};

struct COMPONENT(PanelSoulStoneInfo, IBasePanel) {
    CHILD(SceneObject, infos);
    FIELD(Ref<const UISoulStoneInfo>, row);

    void OnEnable(Hook) override {
        // Rows from earlier openings are kept and only the missing ones are added: with 3 rows and
        // 8 stats, 5 more are spawned. After that each stat has a child at its own index, which
        // the next loop relies on.
        const std::vector<SoulStoneStatData>& stats = BaseData::Instance().SurvivalData().soulStoneStatDatas;
        while (infos->Children().size() < stats.size()) Templates::Spawn(*row, *infos).SetActive(true);
        for (size_t i = 0; i < stats.size(); i++) infos->Child(int(i))->Get<UISoulStoneInfo>()->SetData(stats[i]);
        GameSetup::SetIsPause(true, *this);
    }
    // The game stays paused if another open screen also pauses it.
    void OnDisable(Hook) override { GameSetup::SetIsPause(false, *this); }
};
