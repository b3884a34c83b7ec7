// Bakes the interface: the kit of nine-slices, the icon atlases, and the flags.
#include <cstdlib>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "tools/art/Bake.hpp"
#include "tools/bake-interface/AtlasBaker.hpp"
#include "tools/bake-interface/Flags.hpp"
#include "tools/bake-interface/IconSheet.hpp"
#include "tools/bake-interface/KitSheet.hpp"
#include "tools/bake-interface/MockScreens.hpp"

static const std::string themeFile = "Art/Interface/Theme.txt", palettesFile = "Art/Icons/Palettes.txt",
                         flagsFile = "Art/Icons/Flags.txt";

static std::vector<std::string> FilesBelow(const std::string& folder) {
    std::vector<std::string> files;
    // The listed names lack their ending, so it is added again before the search.
    for (const std::string& name : Content::List(folder, ".txt")) files.push_back(Content::Find(name + ".txt"));
    return files;
}

template <class T> static T Read(const std::string& file) {
    T value;
    // Stops the tool if the file cannot be read, and also if any error has been counted before, so
    // nothing is baked from faulty sources.
    if (!FromContent(file, value) || Log::errors) std::exit(1);
    return value;
}

// Everything that is read from the sources to draw the pictures.
struct Workshop {
    // Members are initialised in the order of their declaration, and later ones take earlier ones:
    // the palette needs the theme and the palettes, the kit needs the icons, the baker needs them
    // all. Keep this order.
    Theme theme = Read<Theme>(themeFile);
    Palettes palettes = Read<Palettes>(palettesFile);
    std::vector<std::string> drawings = FilesBelow("Art/Icons/Drawings");
    IconBook icons{drawings};
    // Reads the first content folder, so the folders have to be set before a Workshop is made.
    Portraits portraits{Content::folders[0] + "Art/Figures/"};
    Palette palette{theme, palettes["base"]};
    Kit kit{theme, icons, palette};
    AtlasBaker baker{theme, icons, portraits, kit, palettes};
};

static std::vector<BakeJob> Plan(const BakeFolders& folders) {
    // The jobs use the workshop after Plan has returned, so it has to be static. That also lets
    // their lambdas use it without a capture.
    static Workshop shop;
    std::vector<std::string> common{Content::Find(themeFile), Content::Find(palettesFile)};
    std::vector<BakeJob> jobs;
    auto add = [&](const std::string& atlas, std::vector<std::string> inputs, std::function<void(const std::string&)> run) {
        // Each job lists the theme and the palettes as inputs besides its own files.
        inputs.insert(inputs.end(), common.begin(), common.end());
        // Interface/Kit gives the name Kit. Without a slash, rfind returns npos, which wraps to 0
        // when 1 is added, and the whole name stays.
        std::string name = atlas.substr(atlas.rfind('/') + 1);
        // Copies the folders, the atlas name and the function, as the job outlives them.
        jobs.push_back({name, inputs, {atlas + ".atlas", atlas + ".png"}, [=] { run(folders.baked + atlas); }});
    };
    add("Interface/Kit", shop.drawings, [](const std::string& base) {
        AtlasPacker packer(Kit::scale);
        for (const Piece& piece : shop.kit.Pieces()) AddPiece(packer, piece.name, piece, shop.kit.Draw(piece));
        packer.Write(base);
    });
    add("Atlas/Country", {Content::Find(flagsFile)}, [](const std::string& base) {
        Flags flags(Content::Find(flagsFile));
        AtlasPacker packer(Kit::scale);
        for (const std::string& code : flags.Codes()) packer.Add(code, flags.Draw(code));
        packer.Write(base);
    });
    for (const std::string& file : FilesBelow("Art/Icons/Atlas")) {
        SpriteList list(file, shop.portraits);
        // The set drops files that are named twice. The list itself is an input too, so it is
        // added below.
        std::set<std::string> inputs = shop.baker.FilesOf(list);
        inputs.insert(file);
        // The job keeps its own copy of the list, which otherwise ends with this turn of the loop.
        add(list.atlas, {inputs.begin(), inputs.end()}, [list](const std::string& base) { shop.baker.Bake(list, base); });
    }
    return jobs;
}

// Draws what the first word names: the kit, a screen, the portraits or all icons. Other words select icons by name.
static Canvas DrawSheet(const std::string& baked, std::vector<std::string> words) {
    Workshop shop;
    std::string what = words.empty() ? "icons" : words[0];
    if (what == "kit") return DrawKitSheet(shop.kit, baked, shop.theme);
    if (what == "portraits") return shop.portraits.DrawSheet();
    for (auto [name, draw] :
         {std::pair("menu", &DrawMenu), {"gear", &DrawGear}, {"battle", &DrawBattle}, {"reward", &DrawReward}}) {
        if (what != name) continue;
        Screen screen(baked, shop.theme);
        draw(screen);
        // The canvas is a member of a local object, so a plain return would not move it.
        return std::move(screen.canvas);
    }
    // The word icons selects nothing by name, so the list is emptied to get them all. Any other
    // first word stays in it, as the name of an icon.
    if (what == "icons") words.clear();
    return DrawIconSheet(shop.icons, shop.drawings, shop.palette, words);
}

int main(int argc, char** argv) {
    // The lines below read argv[1] and argv[2], so shorter calls go straight to Bake.
    if (argc < 3) return Bake(argc, argv, Plan);
    Content::folders = {std::string(argv[1]) + "/"};
    if (!WantsSheet(argc, argv)) return Bake(argc, argv, Plan);
    // The arguments are the content folder, the baked folder, one word that is not read here, the
    // file to save and then the words for DrawSheet. This relies on WantsSheet to accept only
    // calls that have at least argv[4].
    DrawSheet(std::string(argv[2]) + "/", {argv + 5, argv + argc}).Save(argv[4]);
    return 0;
}
