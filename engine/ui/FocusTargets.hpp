// The widgets to which keys and pad can lead, and which of them comes first. Focus.hpp moves between them.
#pragma once
#include <optional>

#include "engine/ui/Canvas.hpp"

class FocusTargets {
public:
    // How much a widget matters, the lowest first: a list without buttons, an unchosen tab or a widget marked as `aside`, any
    // other widget, a main button, a text field to fill in, and the widget named in the layout.
    enum Rank { Surface, Aside, Plain, Main, Field, Named };

    static bool Contains(const WidgetPart& part);  // whether the part accepts the focus; it may still be covered
    template <class F> static void ForEach(const SceneObject& tree, F&& visit) {
        for (WidgetPart& part : tree.GetAllInChildren<WidgetPart>(SceneObject::ActiveOnly))
            if (Contains(part)) visit(part);
    }
    static Rank RankOf(const WidgetPart& part);
    static bool IsAside(const WidgetPart& part);
    static const SceneObject* TabsOf(const WidgetPart& part);  // the row or column of tabs to which a tab belongs, or null

    // Returns the first widget of the highest rank. Among equal ones: the nearest to a given place; without a place the one that
    // is chosen at present, such as a difficulty in a list, or else the first in the layout. A given name excludes all others.
    static WidgetPart* FindFirst(const SceneObject& tree, std::optional<Vector2> place = {}, const std::string& name = "");
    static WidgetPart* FirstOn(const Canvas& canvas);  // where the focus begins on this screen; null if it has no widget for it
    static WidgetPart* FirstInFront();                 // the same for the screen in front that has one
    // A dialog may begin at a careful answer such as "Cancel". Returns the main button beside that answer, or null.
    static WidgetPart* MainBeside(const WidgetPart& part);
    // When the player has chosen something in the dialog, such as an amount, keys lead to its main button instead of that answer.
    static WidgetPart* PreferMain(WidgetPart* next);

    static Canvas& CanvasOf(const WidgetPart& part);
    static bool IsBelow(const SceneObject& object, const SceneObject* above);
    static Rect AreaOf(const SceneObject& object);  // on the screen
    static Rect AreaOf(const WidgetPart& part) { return AreaOf(part.Object()); }

    static inline Ref<Canvas> chosenOn;  // the screen on which the player has typed or chosen something
};
