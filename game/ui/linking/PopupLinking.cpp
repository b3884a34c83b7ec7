// The bonuses of every pair of heroes.
#include "engine/core/Templates.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/LinkingTable.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/linking/UILinking.hpp"

// One row of the popup: the base class writes the bonuses, and this type adds the names and icons
// of the two heroes.
struct COMPONENT(UILinkingItem, UILinking) {
    CHILD(Label, textTitle);
    CHILD(Image, imageIconUnitPrimary);
    CHILD(Image, imageIconUnitSecondary);

    void SetData(UnitType unitPrimary, UnitType unitSecondary) override {
        UILinking::SetData(unitPrimary, unitSecondary);
        textTitle->SetText(ColoredName(unitPrimary) + " + " + ColoredName(unitSecondary));
        imageIconUnitPrimary->SetSprite(BaseData::Instance().GetIconHeroCircel(unitPrimary));
        imageIconUnitSecondary->SetSprite(BaseData::Instance().GetIconHeroCircel(unitSecondary));
    }

private:
    static std::string ColoredName(UnitType hero) {
        const UnitTable* table = BaseData::Instance().UnitData(hero);
        // A hero without a unit table has no colour to look up, so its plain name is used.
        return table ? DataUtility::ChangeColor(NameOf(hero), table->unitData.color) : NameOf(hero);
    }
};

struct COMPONENT(PopupLinking, IBasePanel) {
    CHILD(SceneObject, groups);
    FIELD(Ref<const UILinkingItem>, rowTemplate);

    // The rows are made once but filled each time, since heroes may have gained levels meanwhile.
    void OnSetData(Hook) override {
        int place = 0;
        for (const LinkingData& pair : BaseData::Instance().LinkingData().linkings) {
            // Copies the template only where no row exists at this place. With 4 pairs and 4 rows
            // from an earlier opening, nothing is copied. The next line fetches the row by its
            // place, so a new copy has to become the child at exactly that index.
            if (!groups->Child(place)) Templates::Copy(*rowTemplate, *groups);
            groups->Child(place++)->Get<UILinkingItem>()->SetData(pair.unitPrimary, pair.unitSecondary);
        }
    }
};
