// Opens every screen once, including those of battles. A new screen needs a line in ScreenTour.cpp only if it needs a payload
// or belongs to a battle. SCREENS="PanelShop PanelGear" limits the tour to these screens.
#pragma once
#include "tests/support/SeasonGame.hpp"

class ScreenTour : public SeasonGame {
public:
    explicit ScreenTour(const std::string& language = "English");
    void VisitAll();

protected:
    virtual void Look(SceneObject& screen) = 0;  // called for each scene, and for each tab of each screen, once it has settled
    virtual void HandleOnOpen(IBasePanel&) {}    // called before Look
    static std::map<PanelType, std::any> SamplePayloads();
    std::string tab;  // the tab pressed last; empty when the screen has just opened

private:
    void VisitBattleScreens();
    void Visit(PanelType type, const std::any& data = {});
    void LookAtTop();
    void LookAtTabs(SceneObject& screen);
    void BeginBattle(GameMode mode);
    void Load(const char* scene);

    std::set<PanelType> seen;
};
