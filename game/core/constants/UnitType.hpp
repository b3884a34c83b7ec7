// Every hero and enemy. The numbers are ids in tables, saves and template names.
#pragma once
#include "engine/core/Enum.hpp"

// Numbers the units in blocks, with gaps between them: heroes from 0, enemies from 1000 and a
// further group from 2000. An entry inserted inside a block shifts those after it, up to the next
// explicit number. PathConstants::UnitData files ids above 499 under Enemy. None gets -1 only
// because it follows All, so keep them together.
ENUM(UnitType, Zedivi, Davadezu, Leonard, Zizovu, Aasmund, Eleanor, Goro = 499, Dummy, NPC, Goblin = 1000, Hoblin, Shaman, Spider,
     Rider, Lizzard, Demo1, Demo2, Witchdoctor, Darirav_Arbalist, Darirav_Swordman, Darirav_Knight, Darirav_Knight_Captain,
     Darirav_Warg, Darirav_Dread_Warg, Faceless_Slave, Demon_Wing, Asylum_Demon, Beastman_Sword, Beastman_Archer, Blind_Acolyte,
     Winged_Beast, Adze, Evil_Eye, Soggoth, Crawler, Vampire_Fighter, Vampire_Crossbowman, Vampire_Darkmage, Forsaken_Gremlin,
     Masked_Maiden, Banshee, Demon_Havoc, Gargoyle, Executioner, Wighard_Fighter = 1036, Firehawk, Wighard_Crusader,
     Wighard_Crusader_Emperor, Fire_Monk, Thorn_Soccerer, Magmaw, Hellfire_Titanus, Rot_Servant_Halberdier, Rot_Servant_Slingshot,
     Witchtree, Cannon_Covenant, Petinent_Spectre, GoblinKing = 2000, Darirav_The_Vicious_Imperator, Vuzozudi_Human,
     Vuzozudi_Demon, Knight_Of_Vengeance, Erika, Ancient_Behemoth, Devazave, Tyamat, Wighard, All = -2, None)
