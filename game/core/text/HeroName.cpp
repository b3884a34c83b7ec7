#include "game/core/text/HeroName.hpp"

#include <algorithm>

#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

static bool HasName(UnitType unit) { return unit >= UnitType::Zedivi && unit <= UnitType::Goro; }

std::string HeroName(UnitType hero) {
    return HasName(hero) ? GameLocalize::GetTextTab(LowerNameOf(hero) + "_name", "hero") : NameOf(hero);
}

TEXT_CHECK([] { std::ranges::for_each(ValuesOf<UnitType>(), HeroName); });
