// Makes pictures of all hero skills, to check by eye that no two look alike. PICTURES=1 writes build/pictures/Skills*.png.
#include "engine/app/Harness.hpp"
#include "engine/drawing/Picture.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Battle.hpp"

// It stands at file scope because the handler hung on the foes' OnTakeDamage captures nothing. It
// goes back to 0 before a skill is recorded.
static int landed = 0;  // number of hits that the skill has landed so far

// Copies a picture into the sheet. Each skill has two: at half of its hits, and at its last hit.
static void Paste(Picture& sheet, const Picture& one, int column, int row) {
    // Pixels take four bytes, and rows lie one after another. With pictures of 640 x 360 and a
    // sheet 2560 wide, column 1, row 1 starts at pixel 360 * 2560 + 640 = 922240, which is byte
    // 3688960.
    for (int y = 0; y < one.height; y++)
        std::copy_n(one.pixels.begin() + long(y) * one.width * 4, one.width * 4,
                    sheet.pixels.begin() + ((long(row) * one.height + y) * sheet.width + long(column) * one.width) * 4);
}

TEST_CASE("Sheet of hero skills" * doctest::skip(!std::getenv("PICTURES"))) {
    using enum UnitType;
    for (UnitType type : {Zedivi, Davadezu, Leonard, Zizovu, Aasmund}) {
        if (const char* only = std::getenv("HERO"); only && NameOf(type) != only) continue;
        Harness play({640, 360});
        Battle battle({.stage = 1, .hero = type});
        for (const char* unwanted : {"Wave1", "Wave2", "Wave3", "Hay"})
            if (SceneObject* found = MapController::Instance()->Object().Find(unwanted)) found->SetActive(false);
        DynamicUnit& hero = *battle->player;
        hero.SetBaseHealth(1e6f);
        play.Run(6);  // until the stage's goals have been shown
        // Four pictures across and four down: eight skills, two to a row, with two pictures for
        // each.
        Picture sheet(640 * 4, 360 * 4);
        for (int id = 0; id < 8; id++) {
            hero.SetPosition({9, 0});
            hero.SetFlipCharacter(false);
            Refs<DynamicUnit> foes;
            for (float distance : {1.2f, 1.8f}) {
                DynamicUnit& foe = *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, Hoblin, {9 + distance, 0});
                foes.Add(foe);
                foe.SetBaseHealth(1e6f);
                foe.SetHealth(1e6f);
                foe.SetCanAI(false);
            }
            play.Run(2);
            hero.SetPosition({9, 0});
            for (DynamicUnit& foe : foes) {
                // Puts back foes that have shifted during the two seconds. Whichever stands beyond
                // 10.5 goes to 10.8, the other to 10.2.
                foe.SetPosition({foe.Position().x > 10.5f ? 10.8f : 10.2f, 0});
                foe.OnTakeDamage += [](const Hit&) { landed++; };
            }
            play.Run(0.2);
            hero.PlaySkill(*hero.GetSkillActiveID(id), {});
            std::vector<std::pair<int, Picture>> pictures;
            landed = 0;
            for (double end = Clock::now + 2.4; Clock::now < end;) {
                play.Tick();
                play.Tick();
                Picture now = play.TakePicture();
                pictures.emplace_back(landed, std::move(now));
            }
            // Finds the first picture with that many hits and returns the one after it, so that
            // the blow's effect has had time to show. For counts 0 0 1 1 3, at(1) stops at index 2
            // and returns index 3. The loop's bound keeps i + 1 inside the list.
            auto at = [&](int hits) {
                size_t i = 0;
                while (i + 2 < pictures.size() && pictures[i].first < hits) i++;
                return pictures[i + 1].second;
            };
            // The half is rounded up: of 3 hits it is the 2nd. Skill 5 fills columns 2 and 3 of
            // row 2.
            Paste(sheet, at((landed + 1) / 2), id % 2 * 2, id / 2);
            Paste(sheet, at(landed), id % 2 * 2 + 1, id / 2);
            for (DynamicUnit& foe : foes) foe.SetActive(false);
            play.Run(1);
        }
        WriteFile("build/pictures/Skills" + NameOf(type) + ".png", sheet.ToPng());
    }
}
