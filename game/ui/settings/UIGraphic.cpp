// The settings for graphics level and frame cap.
#include "engine/app/Application.hpp"
#include "engine/ui/Tabs.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/platform/DeviceUtility.hpp"
#include "game/core/platform/GraphicsLevel.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/ui/PanelLoading.hpp"

static SettingRoammingData& Settings() { return PlayerSave().SettingRoammingData(); }

// Each tab handler compares with the saved setting, stores and saves a new value, then applies it.
struct COMPONENT(UIGraphic, Component) {
    CHILD(Tabs, buttonGraphics);  // one for each GraphicsLevel
    CHILD(Tabs, buttonFrames);    // 30 and 60 frames per second

    void OnCreate(Hook) override {
        buttonGraphics->OnChange += {this, &UIGraphic::SetGraphics};
        buttonFrames->OnChange += {this, &UIGraphic::SetFrames};
    }
    void OnEnable(Hook) override {
        buttonGraphics->Choose(int(Settings().graphicQuantity));
        // The comparison serves as tab index: 30 gives false, tab 0, and 60 gives true, tab 1.
        // SetFrames maps the index back.
        buttonFrames->Choose(Settings().maxFPS >= 60);
    }

private:
    void SetGraphics(int index) {
        // The index is cast directly, so the tabs have to stand in the order of the enum's values,
        // starting at 0.
        GraphicsLevel level = GraphicsLevel(index);
        if (level == Settings().graphicQuantity) return;  // no change: OnEnable has selected the tab of the current level
        Settings().graphicQuantity = level;
        Settings().SaveData(false, false);
        GameAnalytics::ButtonClick("graphic", LowerNameOf(level));
        Ref<PanelLoading> loading = PanelLoading::Instance();
        // Without a loading panel there is nothing to show meanwhile, so the level is applied at
        // once.
        if (!loading) return DeviceUtility::SetUpQualityLevel(level);
        // Gets the level as an argument and is bound to the loading panel, so it needs nothing
        // from this component.
        auto apply = [](PanelLoading&, GraphicsLevel chosen, const PanelLoading::Wait&) {
            DeviceUtility::SetUpQualityLevel(chosen);
        };
        loading->Delay(0, {*loading, apply, level, loading->ShowMiniLoading(5)});  // runs even if the settings close first
    }
    void SetFrames(int index) {
        int frames = index == 0 ? 30 : 60;
        // Also stops here when OnEnable selects the tab of the saved cap.
        if (frames == Settings().maxFPS) return;
        Settings().maxFPS = frames;
        Settings().SaveData(false, false);
        Application::SetFrameCap(frames);
    }
};
