// Tabs inside a page: tab i shows child i of goContents.
#include "engine/ui/Tabs.hpp"

struct COMPONENT(UITabPages, Component) {
    PART(Tabs, buttons);
    CHILD(SceneObject, goContents);

    void OnCreate(Hook) override { buttons->OnChange += {this, &UITabPages::Refresh}; }
    void OnEnable(Hook) override { Refresh(); }

private:
    void Refresh() { goContents->ShowOnly(buttons->chosen); }
};
