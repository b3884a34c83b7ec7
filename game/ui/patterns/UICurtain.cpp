// Hides what lies behind it until all pictures there are loaded. Otherwise they would appear one by one.
//     Curtain + Backdrop color=1a1242 + UICurtain
#include "engine/drawing/TexturePages.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Widget.hpp"

struct COMPONENT(UICurtain, Component) {
    void OnStart(Hook) override { Rise(); }

private:
    Routine Rise() {
        co_await NextFrame();
        co_await Until(&TexturePages::HasAll);
        Tween::To(*Object().Get<Widget>(), &Widget::opacity, 0, 0.3f).RealTime();
    }
};
