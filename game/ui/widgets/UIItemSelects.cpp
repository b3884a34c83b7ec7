#include "game/ui/widgets/UIItemSelects.hpp"

#include "engine/core/Templates.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIItemSelects);

void UIItemSelects::SetData(BaseItems choices, int index) {
    items = std::move(choices);
    for (size_t made = Object().Children().size(); made < items.size(); made++) {
        Button& row = Templates::Spawn(*view, Object());
        row.OnClick += {this, &UIItemSelects::Select, int(made)};
        row.Object().Find("buttonInfo")->Get<Button>()->OnClick += {this, &UIItemSelects::ShowInfo, int(made)};
    }
    for (size_t i = 0; i < Object().Children().size(); i++) {
        SceneObject& row = *Object().Child(int(i));
        row.SetActive(i < items.size());
        if (i < items.size()) row.GetInChildren<UIBaseItem>()->SetData(items[i]);
    }
    Select(index);
}

void UIItemSelects::Select(int index) {
    indexSelect = index;
    for (size_t i = 0; i < items.size(); i++) Object().Child(int(i))->Get<Button>()->SetChosen(int(i) == index);
    OnSelect();
}
std::shared_ptr<BaseItem> UIItemSelects::Chosen() const {
    return indexSelect >= 0 && indexSelect < int(items.size()) ? items[size_t(indexSelect)] : nullptr;
}
void UIItemSelects::ShowInfo(int index) { MenuManager::Instance()->ShowInfoItem(items[size_t(index)], true); }
