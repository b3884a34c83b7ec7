/*
 * Builds the key of a hero's name from its enumeration name, in the tab "hero"; other units keep
 * their untranslated NameOf.
 */
#include "game/core/text/HeroName.hpp"

#include <algorithm>

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

std::string HeroName(UnitType hero) {
    return GamePlayUtility::IsHero(hero) ? GameLocalize::GetTextTab(LowerNameOf(hero) + "_name", "hero") : NameOf(hero);
}

TEXT_CHECK([] { std::ranges::for_each(ValuesOf<UnitType>(), HeroName); });
