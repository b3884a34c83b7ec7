// Opens every screen once, those of the battles included. A new screen needs a line in ScreenTour.cpp only if it takes a payload
// or belongs to a battle. SCREENS="PanelShop PanelGear" keeps to those.
#pragma once
#include "tests/support/SeasonGame.hpp"

class ScreenTour : public SeasonGame {
public:
    explicit ScreenTour(const std::string& language = "English");
    ~ScreenTour();
    void VisitAll();

protected:
    virtual void Look(SceneObject& screen) = 0;  // each scene, and each tab of each screen, when it has settled
    virtual void HandleOnOpen(IBasePanel&) {}    // before that
    std::string tab;                             // the one that was pressed last; empty as the screen opens

private:
    void VisitBattleScreens();
    void Visit(PanelType type, const std::any& data = {});
    void LookAtTop();
    void LookAtTabs(SceneObject& screen);
    void BeginBattle(GameMode mode);
    void Load(const char* scene);

    std::set<PanelType> seen;
};
