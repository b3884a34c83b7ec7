// Base of the arena and survival hubs (UI/Modes/Seasons/Hub): tabs over pages, which stay hidden until the server has
// answered. It closes when the season ends.
#pragma once
#include "engine/ui/Tabs.hpp"
#include "game/modes/seasons/UIBaseSeasonalRanking.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT_BASE(SeasonHub, IBasePanel) {
    CHILD(SceneObject, tabsGo);
    CHILD(Button, buttonRanking);  // the header above the first three tabs; opens the first of them
    CHILD(Tabs, buttons);
    CHILD(SceneObject, goUIs);  // its children are the pages
    CHILD(UIBaseSeasonalRanking, seasonalRanking);

    static constexpr const char* maintenanceTerm = "survival/server_maintain";
    static void CloseAllWith(const std::string& term);  // shows a notice whose button closes all screens
    static void SignIn(Action<> enter);                 // signs the player in before a hub opens

    void OnCreate(Hook) override;
    void OnDisable(Hook) override;
    void NewDay() override;

protected:
    virtual void Refresh() = 0;  // shows the chosen tab's page
    virtual void HandleOwnRecord(const ServerSurvivalUserData&) {}

    bool Accept(bool isAnswered);  // if the server did not answer, tells the player and closes the hub
    void ReadOwnRecord();          // shows the pages, or closes the hub if the account is locked; uploads a changed profile
    void HandleOnSeasonEnd();
    void ShowPage(int page);  // -1: hides all pages

private:
    void HandleData(GameClientCode code, const RankedPlayer& own);
    void HandleUpload(GameClientCode code, bool);
    void HandleUploadedData(GameClientCode code, const RankedPlayer& own);
};
