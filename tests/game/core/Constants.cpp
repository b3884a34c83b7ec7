/*
 * Compares the constants file and the loaded constants with what the code expects, then checks how
 * resource paths are built. The first case looks for the keys in the raw document and for values
 * in the loaded instance, so a missing key and a misread value fail separately.
 */
#include "engine/core/Document.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/CampaignType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/core/constants/BulletIdConstants.hpp"
#include "game/core/constants/EffectIdConstants.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("No constant is left out of the content") {
    const std::string file = "Data/Constants.txt";
    Document document = Document::Json(Content::Read(file).value_or(""), file);
    // Ends the case when there is no root, because the loop below dereferences it.
    REQUIRE(document.root);
    for (const Field& field : FieldsOf<ConfigConstants>()) CHECK_MESSAGE(document.root->Find(field.key), field.key);

    // Errors logged before this point are left out by comparing with the count taken here.
    int errors = Log::errors;
    CHECK(ConfigConstants::Instance().enemyFace2 == std::vector{UnitType::Vuzozudi_Demon});
    CHECK(ConfigConstants::Instance().ColorRare == "5DC440FF");
    CHECK(Log::errors == errors);
}

TEST_CASE("Paths of maps, units and heroes") {
    // Map and stage are passed from zero but named from one, so 0 and 4 give Map_1 and Stage_5.
    // The farm path below drops the stage number.
    CHECK(PathConstants::CampaignGD(0, 4, ChapterMode::Hard, CampaignType::Normal) == "MapGD/CampaignGD/Map_1/GD_Map_1_Stage_5");
    CHECK(PathConstants::CampaignGD(1, 4, ChapterMode::Hard, CampaignType::Farm) == "MapGD/CampaignGD/Map_2/GD_Map_2_Stage_Farm");
    CHECK(PathConstants::UnitData(UnitType::GoblinKing) == "UnitData/Enemy/2000_GoblinKing");
    CHECK(PathConstants::UnitData(UnitType::Goro) == "UnitData/Hero/0499_Goro");
    CHECK(PathConstants::GetSkenetonHero(UnitType::Zizovu, true) == "UI/Hero/ZizovuSplash");
    CHECK(BulletIdConstants::Bullet(BulletIdConstants::IceArrow) == "Bullets/IceArrow");
    CHECK(EffectIdConstants::Effect(EffectIdConstants::Stun) == "Effects/Stun");
}
