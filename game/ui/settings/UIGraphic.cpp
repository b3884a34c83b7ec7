// How sharp the pictures are, and how many there are a second.
#include "engine/app/Application.hpp"
#include "engine/ui/Tabs.hpp"
#include "game/core/DeviceUtility.hpp"
#include "game/core/GameAnalytics.hpp"
#include "game/core/GraphicsLevel.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"

static SettingRoammingData& Settings() { return BaseRoamingData::Instance()->SettingRoammingData(); }

COMPONENT(UIGraphic, Component) {
    CHILD(Tabs, buttonGraphics);  // in the order of GraphicsLevel
    CHILD(Tabs, buttonFrames);    // 30, 60

    void OnCreate(Hook) override {
        buttonGraphics->OnChange += {this, &UIGraphic::SetGraphics};
        buttonFrames->OnChange += {this, &UIGraphic::SetFrames};
    }
    void OnEnable(Hook) override {
        buttonGraphics->Choose(int(Settings().graphicQuantity));
        buttonFrames->Choose(Settings().maxFPS >= 60);
    }

private:
    void SetGraphics(int index) {
        GraphicsLevel level = GraphicsLevel(index);
        if (level == Settings().graphicQuantity) return;
        Settings().graphicQuantity = level;
        Settings().SaveData(false, false);
        GameAnalytics::ButtonClick("graphic", LowerNameOf(level));
        DeviceUtility::SetUpQualityLevel(level);
    }
    void SetFrames(int index) {
        int frames = index == 0 ? 30 : 60;
        if (frames == Settings().maxFPS) return;
        Settings().maxFPS = frames;
        Settings().SaveData(false, false);
        Application::SetFrameCap(frames);
    }
};
