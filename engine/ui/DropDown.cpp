/*
 * Opens a list of options beside a button and takes over the player's choice. Each opening builds
 * the list anew from `options`, under a cover that `list` refers to, so destroying the cover
 * removes everything. A tap on a row goes through Pick to Choose, which updates the caption and
 * raises OnChange.
 */
#include "engine/ui/DropDown.hpp"

#include "engine/ui/Interface.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Stack.hpp"

REGISTER(DropDown);

void DropDown::SetOptions(Words words) {
    Close();
    options = std::move(words);
    SetText(Caption());
}

void DropDown::Choose(int index) {
    if (chosen == index) return;
    chosen = index;
    SetText(Caption());
    OnChange(chosen);
}

void DropDown::Close() {
    if (list) list->Destroy();
}
void DropDown::Pick(int index) {
    // Closes first, so that the list is already dismissed when OnChange reaches its listeners.
    Close();
    Choose(index);
}

// The list is in front of everything and takes all touches, so that a touch beside it closes it.
void DropDown::Clicked() {
    // A click while the list is open closes it instead of stacking a second one.
    if (list || options.empty()) return Close();
    constexpr float rowHeight = 48;
    SceneObject* top = &Object();
    while (top->GetInParents<Canvas>() && top->Parent() && top->Parent()->Get<Widget>()) top = top->Parent();
    Vector2 place = Object().Position(), size = widget->Size();
    SceneObject& cover = SceneObject::Make("DropDown", *top);
    list = cover;
    cover.Add<Canvas>().order = 1000000;
    Backdrop& backdrop = cover.Add<Backdrop>();
    backdrop.color = Color{0, 0, 0, 0};
    backdrop.OnTouch += {this, &DropDown::Close};

    SceneObject& view = SceneObject::Make("List", cover);
    constexpr float rim = 8;
    constexpr int mostSeen = 6;
    // Further options are reached by scrolling: 10 options give 6 * 48 + 16 = 304, and 2 give 112.
    float height = rowHeight * float(std::min(int(options.size()), mostSeen)) + 2 * rim, bottom = place.y - size.y / 2 - height;
    if (bottom < 0) bottom = place.y + size.y / 2;  // there is not enough room for the list below
    Widget& window = view.GetOrAdd<Widget>();
    // Wider than the button by the rim on both sides, so that the padded rows line up with it.
    window.left = place.x - size.x / 2 - rim;
    window.bottom = bottom;
    window.width = size.x + 2 * rim;
    window.height = height;
    view.Add<Image>().SetSprite(Theme::Get().list);
    view.Add<ScrollView>().hasBar = int(options.size()) > mostSeen;
    SceneObject& content = SceneObject::Make("Content", view);
    content.Add<Column>().pad = {rim, rim, rim, rim};
    for (int i = 0; i < int(options.size()); i++) {
        SceneObject& row = SceneObject::Make("Option", content);
        row.GetOrAdd<Widget>().height = rowHeight;
        row.GetOrAdd<Widget>().left = row.GetOrAdd<Widget>().right = 0;
        Button& button = row.Add<Button>();
        button.style = StyleRef<ButtonStyle>::Find("option");
        button.SetChosen(i == chosen);
        button.OnClick += {this, &DropDown::Pick, i};
        SceneObject& text = SceneObject::Make("Text", row);
        text.Add<Label>().SetText(options[size_t(i)]);
    }
}
