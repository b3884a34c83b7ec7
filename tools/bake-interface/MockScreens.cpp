/*
 * Paints four sample screens, with fixed texts and numbers, from baked pieces and icons, to show
 * how the parts look together. Each public function fills a Screen from back to front, and since
 * later calls cover earlier ones, their order is part of the layout. The static helpers build the
 * repeated parts, such as buttons, slots, bars and portraits, from a box or a centre. Coordinates
 * are points on a screen 1280 wide. DrawReward runs DrawBattle first and uses the result as its
 * background.
 */
#include "tools/bake-interface/MockScreens.hpp"

#include <cctype>

#include "tools/bake-interface/Strokes.hpp"

// The outer margins and the distance between neighbours. The columns below step by 96 + gap = 108.
static const float left = 48, top = 24, right = 1280 - 48, gap = 12;

static void DrawGround(Screen& screen, const std::string& hero, double dim) {
    // The picture is a square as wide as the screen, moved up so that its top 280 points are cut
    // off.
    screen.Sprite("Atlas/HerosBG/" + hero + "_background", {0, -280, 1280, 1280});
    if (dim > 0) {
        SetColor(screen.canvas.pen, screen.ColorOf("ink").WithAlpha(float(dim)));
        cairo_paint(screen.canvas.pen);
    }
}

static void DrawButton(Screen& screen, const Rect& box, const std::string& title, const std::string& look = "Primary",
                       const std::string& icon = "") {
    screen.Piece("Button" + look, box);
    // Buttons from 90 points of height on get the larger type. The colour of the text outline
    // comes from the look: Primary gives primaryLine. So a look must not be empty and needs a
    // colour of that name in the theme.
    std::string type = box.height >= 90 ? "display" : "button",
                line = std::string(1, char(std::tolower(look[0]))) + look.substr(1) + "Line";
    // Title and icon are both raised by 3 points, so change the two together.
    Rect room = Moved(box, 0, -3);
    if (!icon.empty()) {
        // Centres icon and title as one group. On a button 112 high the icon is 69.4 wide; with a
        // title of 150 the group takes 229.4, and in a width of 320 it starts 45.3 from the left.
        float side = box.height * .62f, all = side + 10 + float(screen.Width(title, type));
        float from = box.x + (box.width - all) / 2;
        screen.Icon(icon, from + side / 2, box.y + box.height / 2 - 3, side);
        // The room is exactly as wide as the title, so centring the text in it keeps it right
        // beside the icon.
        room = {from + side + 10, room.y, float(screen.Width(title, type)), room.height};
    }
    screen.Text(title, type, room, Align::Center, "text", line);
}

static void DrawSignButton(Screen& screen, const Rect& box, const std::string& sign, const std::string& look = "Secondary") {
    screen.Piece("Button" + look, box);
    screen.Icon("Sign/" + sign, box.x + box.width / 2, box.y + box.height / 2 - 3, box.height * .5f);
}

static float DrawCurrency(Screen& screen, float end, const std::string& icon, const std::string& amount) {
    // Grows to the left from its right end, by the width of the amount. The 44 points are for the
    // icon and the 52 for the plus button with its margins.
    float width = 44 + float(screen.Width(amount, "number")) + 52;
    Rect box{end - width, top + 7, width, 42};
    screen.Piece("Chip", box);
    screen.Icon(icon, box.x + 16, box.y + 21, 48);
    screen.Text(amount, "number", {box.x + 42, box.y, 200, box.height});
    screen.Piece("AddMore", {end - 38, box.y + 3, 34, 36});
    // Returns the right end for the next chip. The icon is 48 wide and centred 16 points inside,
    // so it sticks out by 8 on the left, which has to be kept free besides the gap.
    return box.x - 8 - gap;
}

static void DrawFeature(Screen& screen, float x, float y, const std::string& icon, const std::string& title, int news = 0) {
    screen.Piece("Row", {x, y, 96, 96});
    screen.Icon(icon, x + 48, y + 38, 62);
    screen.Text(title, "mark", {x, y + 68, 96, 22}, Align::Center);
    // Without news there is no badge. The badge sticks out by 76 + 32 - 96 = 12 points on the
    // right, just the gap to the next card.
    if (news) {
        screen.Piece("Badge", {x + 76, y - 12, 32, 32});
        screen.Text(std::to_string(news), "mark", {x + 76, y - 12, 32, 32}, Align::Center, "text", "alertLine");
    }
}

static void DrawPortrait(Screen& screen, float x, float y, float side, const std::string& grade,
                         const std::string& hero = "Zedivi") {
    // Here x and y are the centre. The picture comes first, so that the ring hides its rim: at a
    // side of 88 the picture has a radius of 37, and the hole in the ring one of 34.5.
    screen.Icon("Heros/" + hero + "_icon_circle", x, y, side * .84f);
    screen.Piece("Ring" + grade, {x - side / 2, y - side / 2, side, side});
}

static void DrawBar(Screen& screen, const Rect& box, const std::string& fill, float share, float loss = 0) {
    screen.Piece("Bar", box);
    // The same 3 points that the Bar piece leaves around its trough.
    Rect inner = Inset(box, 3);
    // The loss is painted first and the fill covers its left part, so only the difference shows.
    // For an inner width of 248, shares of .72 and .84 end at 178.6 and 208.3 and leave about 30
    // points of loss. Shares are expected from 0 to 1, as nothing limits them.
    if (loss > share) screen.Piece("FillLoss", {inner.x, inner.y, inner.width * loss, inner.height});
    screen.Piece(fill, {inner.x, inner.y, inner.width * share, inner.height});
}

// What a slot shows. The icon is a name below Item/, and the grade completes the name of the
// frame, so it has to be spelled as in the kit.
struct SlotContent {
    const char *icon, *grade;
    // A level of 0 writes no level, and 0 stars draw none.
    int level, stars;
    // A text, so that x3 and 4,200 are both possible. Empty means no count; it must not be null,
    // because DrawSlot reads its first character.
    const char* count = "";
};

static void DrawSlot(Screen& screen, const Rect& box, const SlotContent& item) {
    screen.Piece(std::string("Slot") + item.grade, box);
    screen.Icon(std::string("Item/") + item.icon, box.x + box.width / 2, box.y + box.height * .48f, box.width * .68f);
    if (item.level) screen.Text("Lv" + std::to_string(item.level), "mark", {box.x + 8, box.y + 8, 60, 18});
    for (int i = 0; i < item.stars; i++)
        screen.Icon("Sign/Star", box.x + box.width / 2 + (i - (item.stars - 1) / 2.f) * 14, box.y + box.height - 17, 17);
    // The count shares the strip at the bottom with the stars. The sample items have one or the
    // other.
    if (*item.count) screen.Text(item.count, "mark", {box.x + 8, box.y + box.height - 27, box.width - 16, 18}, Align::Right);
}

void DrawMenu(Screen& screen) {
    DrawGround(screen, "Zedivi", 0);
    // The stage has to come before the hero, who stands on it.
    screen.Piece("Stage", {480, 590, 300, 68});
    screen.Icon("Heros/Zedivi_icon", 630, 430, 380);

    screen.Piece("Chip", {left + 30, top + 4, 280, 72});
    // Painted after the chip, so that the round portrait covers its left end.
    DrawPortrait(screen, left + 40, top + 40, 88, "Legendary");
    screen.Text("Kazumi", "label", {left + 96, top + 10, 130, 30});
    screen.Text("Lv 34", "number", {left + 200, top + 10, 96, 30}, Align::Right, "textGold");
    DrawBar(screen, {left + 94, top + 44, 204, 20}, "FillExperience", .62f);

    DrawSignButton(screen, {right - 56, top, 56, 56}, "Controls");
    screen.Icon("Menu/Mail", right - 96, top + 25, 34);
    // Two sign buttons, each 56 wide and followed by a gap, take up the right end, so the first
    // chip ends at 1232 - 136 = 1096.
    float at = right - 56 - gap - 56 - gap;
    DrawSignButton(screen, {right - 124, top, 56, 56}, "Chat");
    // The chips are set from right to left: the gems end up rightmost and the stamina leftmost.
    for (auto [icon, amount] : {std::pair("Item/Gem", "2,480"), {"Item/Coin", "186,300"}, {"Item/Stamina", "48/60"}})
        at = DrawCurrency(screen, at, icon, amount);

    const char* side[][2] = {
        {"Menu/Quest", "Quests"}, {"Menu/CheckIn", "Check-in"}, {"Menu/Ranking", "Ranking"}, {"Menu/Community", "Friends"}};
    for (int i = 0; i < 4; i++) DrawFeature(screen, left, 116 + i * (96 + gap), side[i][0], side[i][1], i == 0 ? 5 : 0);
    const char* second[][2] = {
        {"Menu/Gacha", "Summon"}, {"Menu/Tower", "Tower"}, {"Menu/Dungeon", "Dungeon"}, {"Menu/Arena", "Arena"}};
    // This column starts at left + 108, one card and one gap beside the first.
    for (int i = 0; i < 4; i++) DrawFeature(screen, left + 108, 116 + i * (96 + gap), second[i][0], second[i][1], i == 0 ? 1 : 0);
    const char* bottom[][2] = {{"Menu/Hero", "Heroes"},      {"Menu/Gear", "Gear"},  {"Menu/Skill", "Skills"},
                               {"Menu/Blacksmith", "Forge"}, {"Menu/Rune", "Runes"}, {"Menu/Skin", "Looks"},
                               {"Menu/Shop", "Shop"}};
    // The seventh card ends at 48 + 6 * 108 + 96 = 792, well before the stage box and the battle
    // button, which start at 912.
    for (int i = 0; i < 7; i++) DrawFeature(screen, left + i * (96 + gap), 600, bottom[i][0], bottom[i][1], i == 1 ? 2 : 0);

    const char* offers[][3] = {{"Menu/StarterPack", "Starter set", "23:14:09"},
                               {"Menu/FlashSale", "Flash sale", "01:45:30"},
                               {"Menu/QuestBattlePass", "Battle pass", "12 d"}};
    for (int i = 0; i < 3; i++) {
        Rect box{right - 236, 108 + i * 90.f, 236, 78};
        screen.Piece("ButtonOffer", box);
        screen.Icon(offers[i][0], box.x + 42, box.y + 36, 60);
        screen.Text(offers[i][1], "number", {box.x + 80, box.y + 8, 150, 28}, Align::Left, "text", "offerLine");
        screen.Icon("Sign/Clock", box.x + 90, box.y + 50, 20);
        screen.Text(offers[i][2], "mark", {box.x + 104, box.y + 39, 120, 22}, Align::Left, "textGold", "offerLine");
    }
    Rect stage{right - 320, 492, 320, 80};
    screen.Piece("Row", stage);
    screen.Text("Crimson Gate", "number", {stage.x + 18, stage.y + 10, 200, 32});
    screen.Text("Chapter 3, stage 12", "caption", {stage.x + 20, stage.y + 42, 200, 28}, Align::Left, "textSoft");
    screen.Icon("Item/Stamina", stage.x + 256, stage.y + 40, 36);
    screen.Text("6", "number", {stage.x + 276, stage.y, 28, stage.height});
    // The height of 112 gives this button the larger type.
    DrawButton(screen, {right - 320, 584, 320, 112}, "BATTLE", "Primary", "Menu/Arena");
}

void DrawGear(Screen& screen) {
    DrawGround(screen, "Zedivi", .45);
    screen.Piece("Header", {0, 0, 1280, 96});
    DrawSignButton(screen, {left, top, 64, 56}, "Back");
    screen.Piece("HeaderTitle", {left + 70, top - 4, 230, 64});
    screen.Text("Gear", "title", {left + 90, top, 160, 56});
    // The inner call runs first and sets the gems at the right end. The value it returns is where
    // the coins end.
    DrawCurrency(screen, DrawCurrency(screen, right, "Item/Gem", "2,480"), "Item/Coin", "186,300");

    screen.Piece("Stage", {left + 120, 470, 320, 72});
    screen.Icon("Heros/Zedivi_icon", left + 280, 350, 280);
    const SlotContent worn[] = {{"12010", "Epic", 28, 3},  {"11040", "Rare", 20, 2},     {"14050", "Legendary", 30, 4},
                                {"10060", "Common", 8, 1}, {"15401", "Ultimate", 34, 5}, {"13320", "Unique", 30, 4},
                                {"12030", "Epic", 26, 3}};
    // The first four slots go down the left column and the other three down the right one, as i %
    // 4 starts again at the top.
    for (int i = 0; i < 7; i++) DrawSlot(screen, {i < 4 ? left : left + 464, 104 + (i % 4) * 108.f, 96, 96}, worn[i]);
    // Takes the fourth place in the right column, which the seven worn items leave free.
    screen.Piece("SlotLocked", {left + 464, 104 + 3 * 108.f, 96, 96});

    Rect stats{left, 560, 560, 136};
    screen.Piece("Panel", stats);
    const char* lines[][3] = {{"Menu/RefiningDamage", "Attack", "1,840"},
                              {"Menu/RefiningHealth", "Health", "12,600"},
                              {"Menu/RefiningArmor", "Defence", "930"},
                              {"Menu/RefiningCritPercent", "Critical", "18%"}};
    for (int i = 0; i < 4; i++) {
        // Fills two columns row by row. The row needs the integer division: 0 and 1 are in the
        // first row, 2 and 3 in the second.
        Rect line{stats.x + 24 + (i % 2) * 264, stats.y + 24 + (i / 2) * 44, 240, 44};
        screen.Icon(lines[i][0], line.x + 18, line.y + 22, 34);
        screen.Text(lines[i][1], "label", {line.x + 44, line.y, 90, 44}, Align::Left, "textSoft");
        screen.Text(lines[i][2], "label", line, Align::Right);
    }

    Rect bag{632, 104, right - 632, 592};
    screen.Piece("Panel", bag);
    float inner = bag.x + 24, width = bag.width - 48;
    const char* tabs[] = {"All", "Weapons", "Armour", "Jewels", "Runes"};
    for (int i = 0; i < 5; i++) {
        // Adding one gap before dividing makes the last tab end flush with the content. For a
        // width of 552 the step is 111.6 and a tab is 105.6 wide, so the fifth ends at 446.4 +
        // 105.6 = 552.
        Rect tab{inner + i * (width + 6) / 5, bag.y + 24, (width + 6) / 5 - 6, 52};
        screen.Piece(i ? "Tab" : "TabChosen", tab);
        screen.Text(tabs[i], "label", tab, Align::Center, i ? "text" : "primaryLine");
    }
    screen.Text("24 / 60", "label", {inner + 4, bag.y + 88, 120, 52}, Align::Left, "textSoft");
    screen.Piece("DropDown", {inner + width - 250, bag.y + 90, 186, 48});
    screen.Text("By grade", "label", {inner + width - 234, bag.y + 90, 150, 48});
    DrawSignButton(screen, {inner + width - 56, bag.y + 88, 56, 52}, "Filter");
    const SlotContent items[] = {{"15501", "Ultimate", 34, 5},  {"15150", "Ultimate", 33, 5},  {"15220", "Ultimate", 32, 4},
                                 {"14310", "Legendary", 31, 4}, {"14003", "Legendary", 30, 4}, {"14040", "Legendary", 29, 3},
                                 {"13360", "Unique", 28, 3},    {"13430", "Unique", 27, 3},    {"13304", "Unique", 26, 2},
                                 {"12150", "Epic", 25, 2},      {"12020", "Epic", 24, 2},      {"12102", "Epic", 23, 1},
                                 {"11010", "Rare", 22, 1},      {"11130", "Rare", 21, 1},      {"10120", "Common", 5, 0}};
    for (int i = 0; i < 15; i++) {
        // Five slots of 96 with 10 between them take 520 of the 552 points, which leaves room for
        // the scroll bar, 12 wide.
        Rect slot{inner + (i % 5) * 106, bag.y + 154 + (i / 5) * 106, 96, 96};
        DrawSlot(screen, slot, items[i]);
        // Takes the same box as the slot, because its line lies outside of it, within the 10
        // points to the neighbours.
        if (i == 1) screen.Piece("SlotChosen", slot);
        if (i == 2 || i == 7) screen.Piece("RedDot", {slot.x + 80, slot.y - 8, 24, 24});
    }
    // As high as the three rows of slots: 2 * 106 + 96 = 308.
    screen.Piece("ScrollTrack", {inner + width - 12, bag.y + 154, 12, 308});
    screen.Piece("ScrollThumb", {inner + width - 12, bag.y + 154, 12, 140});
    Rect chosen{inner, bag.y + 478, width, 90};
    screen.Piece("Inset", chosen);
    screen.Text("Ring of Dawn", "label", {chosen.x + 20, chosen.y + 14, 200, 30}, Align::Left, "textGold");
    screen.Text("Critical +12%", "caption", {chosen.x + 20, chosen.y + 46, 200, 28}, Align::Left, "textSoft");
    // The two buttons are set from the right end: 12 points of margin, 142 for the last one, 8
    // between them, then 150.
    DrawButton(screen, {chosen.x + width - 312, chosen.y + 12, 150, 64}, "Upgrade", "Secondary");
    DrawButton(screen, {chosen.x + width - 154, chosen.y + 12, 142, 64}, "Equip");
}

static void DrawRoundSkill(Screen& screen, float x, float y, float side, int skill, float cooldown = 0) {
    screen.Icon("Heros/Zedivi_skill_" + std::to_string(skill), x, y, side * .84f);
    if (cooldown > 0) {
        cairo_t* pen = screen.canvas.pen;
        // The cooldown is the share that is still left. The dark part starts where the elapsed
        // share ends, clockwise from the top, and runs on to the top again: .65 gives 36 to 270
        // degrees, which is 65 percent of a turn.
        double from = -M_PI / 2 + (1 - cooldown) * 2 * M_PI;
        cairo_save(pen);
        cairo_move_to(pen, x, y);
        // The arc lies beyond the corners of the shade, so the clip cuts it only along the two
        // straight sides of the wedge.
        cairo_arc(pen, x, y, side, from, 1.5 * M_PI);
        cairo_close_path(pen);
        cairo_clip(pen);
        screen.Piece("Cooldown", {x - side * .42f, y - side * .42f, side * .84f, side * .84f});
        // Lifts the clip again, or the number and the ring would be cut as well.
        cairo_restore(pen);
        // The number counts down from 12 and is cut to a whole one: .65 gives 7 and .2 gives 2.
        screen.Text(std::to_string(int(cooldown * 12)), "title", {x - 30, y - 20, 60, 40}, Align::Center);
    }
    screen.Piece("SkillRing", {x - side / 2, y - side / 2, side, side});
}

void DrawBattle(Screen& screen) {
    DrawGround(screen, "Davadezu", 0);
    screen.Icon("Heros/Zedivi_icon", 470, 500, 170);
    screen.Icon("Tower/2000", 780, 500, 150);

    DrawBar(screen, {left + 76, top + 32, 254, 28}, "FillHealth", .72f, .84f);
    screen.Text("9,072", "mark", {left + 96, top + 32, 100, 27});
    DrawBar(screen, {left + 76, top + 62, 200, 18}, "FillMana", .45f);
    // Comes after the bars to cover their left ends: they start at left + 76, and the portrait
    // reaches to left + 88.
    DrawPortrait(screen, left + 44, top + 44, 88, "Legendary");
    screen.Text("Kazumi", "number", {left + 96, top + 2, 150, 26});
    DrawBar(screen, {left + 58, top + 112, 140, 18}, "FillHealth", .95f);
    DrawPortrait(screen, left + 44, top + 120, 56, "Epic", "Davadezu");
    const char* effects[] = {"Damage", "Burn", "MoveSpeedDown"};
    for (int i = 0; i < 3; i++) {
        // The first effect gets the good frame and the other two the bad one.
        screen.Piece(i ? "BuffBad" : "BuffGood", {left + 4 + i * 40.f, top + 156, 34, 34});
        screen.Icon(std::string("Heros/") + effects[i], left + 21 + i * 40.f, top + 173, 26);
    }

    screen.Text("Ashen Warlord", "number", {454, 22, 300, 28});
    screen.Text("x3", "number", {750, 22, 80, 28}, Align::Right, "textGold");
    screen.Piece("BossBar", {420, 50, 440, 40});
    // Placed by the trough of the BossBar piece, 19 points in and 11 down from its corner at 420,
    // 50. The full length would be 440 - 2 * 19 = 402.
    screen.Piece("FillLoss", {439, 61, 290, 18});
    screen.Piece("FillBoss", {439, 61, 240, 18});
    // Painted over both fills. Three notches at steps of 100 divide the trough into four nearly
    // equal parts.
    for (int i = 1; i < 4; i++) screen.Piece("BarNotch", {439 + i * 100.f, 61, 4, 18});
    DrawSignButton(screen, {right - 56, top, 56, 56}, "Pause");
    screen.Text("1:42", "title", {right - 168, top, 96, 56}, Align::Right);

    // The digits are 44 wide but set 42 apart, so they overlap by 2 points and read as one number.
    for (int i = 0; i < 2; i++) screen.Piece(i ? "Digit7" : "Digit2", {1090 + i * 42.f, 112, 44, 60});
    screen.Piece("RatingA", {1000, 100, 100, 95});
    screen.Text("HITS", "title", {1080, 176, 120, 34}, Align::Center);

    screen.Piece("StickRing", {64, 464, 208, 208});
    screen.Piece("StickArrow", {238, 554, 24, 28});
    // The ring has its centre at 168, 568 and the knob at 206, 568, so the stick is shown pushed
    // to the right, towards the arrow.
    screen.Piece("StickKnob", {164, 526, 84, 84});
    float x = 1142, y = 604;
    screen.Piece("RoundPrimary", {x - 80, y - 80, 160, 160});
    screen.Icon("Sign/Attack", x, y, 96);
    const int skills[] = {0, 3, 5, 6};
    // Goes with the list above by position; both need four values for the loop. A cooldown of 0
    // shows the skill without shade or number.
    const float cooldowns[] = {0, .65f, .2f, 0};
    for (int i = 0; i < 4; i++) {
        // Sets the skills around the attack button at 169, 210, 251 and 292 degrees, from its left
        // over its top. At a radius of 146 neighbours are 102 points apart, which leaves 8 between
        // rings of 94.
        double angle = (169 + i * 41) * M_PI / 180;
        DrawRoundSkill(screen, x + 146 * float(std::cos(angle)), y + 146 * float(std::sin(angle)), 94, skills[i], cooldowns[i]);
    }
    screen.Piece("RoundSecondary", {836, 596, 96, 96});
    screen.Icon("Sign/Jump", 884, 644, 54);
    screen.Piece("RoundSecondary", {846, 492, 84, 84});
    screen.Icon("Sign/Dash", 888, 534, 48);
    DrawPortrait(screen, 1186, 356, 88, "Epic", "Davadezu");
    screen.Piece("SwitchMark", {1138, 368, 38, 38});
}

void DrawReward(Screen& screen) {
    DrawBattle(screen);
    // The blur works on the whole canvas, so the battle has to be finished before it, and all that
    // shall stay sharp has to come after it.
    Blur(screen.canvas, 5);
    SetColor(screen.canvas.pen, screen.ColorOf("dim"));
    cairo_paint(screen.canvas.pen);
    // Rays and glow share the centre 640, 170, each moved back by half its size. The panel comes
    // later and covers their lower part.
    screen.Tinted("Rays", {640 - 800, 170 - 800, 1600, 1600}, Hex("e08a6a90"));
    screen.Tinted("Glow", {640 - 420, 170 - 420, 840, 840}, Hex("ffb04ad0"));

    screen.Piece("Panel", {250, 196, 780, 400});
    screen.Icon("Sign/Star", 516, 98, 100);
    screen.Icon("Sign/Star", 764, 98, 100);
    screen.Icon("Sign/Star", 640, 78, 132);
    // Comes after the panel and the stars, so it lies over the upper edge of the one and the lower
    // tips of the others.
    screen.Piece("Ribbon", {334, 132, 612, 104});
    screen.Text("VICTORY", "hero", {334, 134, 612, 88}, Align::Center, "text", "dangerLip");

    const std::pair<SlotContent, const char*> loot[] = {{{"14001", "Legendary", 12, 4}, "Dawnblade"},
                                                        {{"RandomRuneEpic", "Epic", 0, 0, "x3"}, "Rune"},
                                                        {{"Gem", "Unique", 0, 0, "x50"}, "Gems"},
                                                        {{"Coin", "Rare", 0, 0, "4,200"}, "Gold"},
                                                        {{"EnhanceStoneRare", "Common", 0, 0, "x8"}, "Stones"}};
    // Centres five slots with 26 between them. The row is 5 * 138 - 26 = 664 wide, without the gap
    // after the last slot, and starts at 640 - 332 = 308.
    float side = 112, step = side + 26, first = 640 - (5 * step - 26) / 2;
    for (int i = 0; i < 5; i++) {
        Rect slot{first + i * step, 262, side, side};
        DrawSlot(screen, slot, loot[i].first);
        screen.Text(loot[i].second, "label", {slot.x - 8, slot.y + side + 8, side + 16, 32}, Align::Center);
    }
    // As wide as the row of slots above it.
    Rect level{first, 436, 5 * step - 26, 72};
    screen.Piece("Inset", level);
    DrawPortrait(screen, level.x + 44, level.y + 36, 64, "Legendary");
    screen.Text("Lv 34", "number", {level.x + 92, level.y, 80, level.height}, Align::Left, "textGold");
    // The second share lies ahead of the first, so FillLoss shows between .62 and .81, here as the
    // experience that was won. The 330 points taken off are 180 on the left and 150 on the right
    // for the text.
    DrawBar(screen, {level.x + 180, level.y + 24, level.width - 330, 24}, "FillExperience", .62f, .81f);
    screen.Text("+860 XP", "number", {level.x, level.y, level.width - 20, level.height}, Align::Right, "textGood");
    // Painted last, because it reaches from 548 to 640 and so lies across the lower edge of the
    // panel at 596.
    DrawButton(screen, {510, 548, 260, 92}, "OK");
}
