/*
 * Draws small scenes and compares them with a stored picture, with single pixels or with the
 * number of drawing calls, then examines how textures share pages and how sprites are found by
 * path. A test creates a Harness, places renderers with `Add` or reports textures to
 * `TexturePages::Use`, lets a frame end, and then reads pixels, places or counts. The page tests
 * work on the static state of `TexturePages`, so they begin with `FewPages`, which empties the
 * pages and gives the usual count back at the end. A test that turns `TexturePages::waits` off has
 * to turn it on again, or later tests would run without waiting.
 */
#include <GLES3/gl3.h>

#include <thread>

#include "engine/app/Harness.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/GraphicsCard.hpp"
#include "engine/drawing/SpriteFrames.hpp"
#include "engine/drawing/SpriteRenderer.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "tests/engine/drawing/TestSprite.hpp"
#include "tests/support/Support.hpp"

// Every renderer made here shows the one shared test sprite and so the same texture, which is what
// lets the first test expect a single drawing call. The renderer is returned for the caller to
// change single properties.
static SpriteRenderer& Add(Vector2 place, SceneObject& parent = SceneObject::Root()) {
    auto& added = SceneObject::Make("Disc", parent).Add<SpriteRenderer>();
    added.sprite = &TestSprite();
    added.SetPosition(place);
    return added;
}

// Discs drawn through two clipping windows, one of them rotated.
struct COMPONENT_BASE(Clipped, Component) {
    // Both windows are local objects that live until the method returns, so the fifteen discs
    // (five columns, three rows) are drawn while both exist.
    void OnDraw(Hook) override {
        // Takes the object's transform, so the window of 3 by 1.6 is centred on the object and
        // turns with it.
        Renderer::Clip turned(Object().World(), {-1.5f, -0.8f, 3, 1.6f}, SortingLayer::Default);
        // Gets a default transform instead, so it stays upright whatever the object does. It
        // covers y from -2.6 to -1, which is off centre for objects at y = -2.
        Renderer::Clip straight({}, {-10, -2.6f, 20, 1.6f}, SortingLayer::Default);
        for (int column = -2; column <= 2; column++)
            for (int row = -1; row <= 1; row++)
                Renderer::Draw(TestSprite(), Object().World() * Transform::Of({float(column), float(row)}, 0, {1, 1}), {}, {});
    }
};
TEST_CASE("Looks, orders, blending and clips share a drawing call") {
    Harness play;
    Camera::background = {0.3f, 0.35f, 0.5f, 1};
    float x = -7;
    // Moves `x` before placing the disc, so the seven calls below put discs at -5.5, -4 and so on
    // up to 3.5.
    auto next = [&]() -> SpriteRenderer& {
        SpriteRenderer& added = Add({x += 1.5f, 3.5f});
        added.Object().SetLocalScale({1.4f, 1.4f});
        return added;
    };
    next();
    next().flipX = true;
    next().color = {1, 0.6f, 0.6f, 0.5f};
    next().white = 0.7f;
    next().grey = 1;
    next().dark = 0.6f;
    next().blend = Blend::Add;

    SpriteRenderer& sliced = Add({-5, 1});
    // The sprite is 1 by 1 with borders of 0.45, so a strip of 0.1 lies between them. If the
    // borders keep their size, the middle has to fill 2.1 by 0.6 here.
    sliced.size = {3, 1.5f};
    sliced.Object().SetLocalRotation(10);
    for (int i = 0; i < 4; i++) {  // sorted by order, then depth, then time of creation
        // Half a unit apart, the discs overlap, so the picture shows which is on top. The first
        // differs by order, the second by depth, and the last two tie in both, which leaves the
        // time of creation to decide.
        SpriteRenderer& added = Add({-1.5f + float(i) * 0.5f, 1});
        added.order = i == 0 ? 1 : 0;
        added.Object().depth = i == 1 ? -1.f : 0.f;
    }
    // These three discs overlap one another, so the picture reveals the order of their layers.
    Add({4, 1}).layer = SortingLayer::Background;
    Add({4.5f, 1.2f}).layer = SortingLayer::Foreground;
    Add({4.8f, 0.8f}).layer = SortingLayer::Unit;

    for (float angle : {0.f, 25.f, 90.f}) {
        auto& clipped = SceneObject::Make("Clipped").Add<Clipped>();
        // The angle also spreads the objects: 0, 25 and 90 degrees give x = -5, about -2.2 and 5.
        clipped.SetPosition({-5 + angle / 9, -2});
        clipped.Object().SetLocalRotation(angle);
    }
    CHECK(play.Shows("drawing"));
    CHECK(Renderer::DrawCalls() == 1);
}

TEST_CASE("A window with an sRGB format shows the same colours") {
    Harness play;
    unsigned window, pixels;
    glGenFramebuffers(1, &window);
    glGenRenderbuffers(1, &pixels);
    glBindRenderbuffer(GL_RENDERBUFFER, pixels);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_SRGB8_ALPHA8, 1, 1);
    glBindFramebuffer(GL_FRAMEBUFFER, window);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, pixels);
    glClearColor(0.2f, 0.4f, 0.6f, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    std::array<uint8_t, 4> seen{};
    glReadPixels(0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, seen.data());
    // The bytes are plain shares of 255: 0.2 gives 51, 0.4 gives 102, 0.6 gives 153. If GL
    // converted from linear to sRGB while clearing, 0.2 would be stored as about 124.
    CHECK(seen == std::array<uint8_t, 4>{51, 102, 153, 255});
    // Deleting the bound framebuffer makes GL bind framebuffer 0 again, so later drawing does not
    // go to this one.
    glDeleteFramebuffers(1, &window);
    glDeleteRenderbuffers(1, &pixels);
}

TEST_CASE("Drawings of several pages share their calls where they do not overlap, and look as if drawn in order") {
    Harness play({256, 144});
    constexpr int side = Texture::pageSize, places = 6;
    const uint8_t colors[][4] = {{255, 0, 0, 255}, {0, 255, 0, 255}, {0, 0, 255, 255}};
    std::vector<std::unique_ptr<Texture>> textures;  // each fills a page
    // The renderers keep pointers into this vector, so it has to be complete before the first is
    // taken; a later `push_back` could move the sprites.
    std::vector<Sprite> sprites;
    for (const auto& color : colors) {
        textures.push_back(std::make_unique<Texture>(side, side));
        std::vector<uint8_t> pixels;
        for (int i = 0; i < 64 * 64; i++) pixels.insert(pixels.end(), std::begin(color), std::end(color));
        textures.back()->Write(0, 0, 64, 64, pixels.data());
        // The area starts 16 pixels inside the 64 by 64 that were written, so filtering at its
        // edge still meets the same colour and not the unwritten rest of the page.
        sprites.push_back({"", textures.back().get(), {16, 16, 32, 32}, {1, 1}, {0.5f, 0.5f}});
    }
    std::vector<Ref<SpriteRenderer>> tops;
    for (int place = 0; place < places; place++)
        for (size_t i = 0; i < 3; i++) {  // three on top of each other at each place, smaller towards the top
            SpriteRenderer& added = Add({float(place * 2 - 5), 0});
            // Shifts the colours by one at odd places: from bottom to top, even places have red,
            // green, blue and odd ones green, blue, red.
            added.sprite = &sprites[(i + size_t(place) % 2) % 3];
            // Scales are 1.5, 1 and 0.5. The largest reaches 0.75 to each side while places are 2
            // apart, so sprites overlap within a place but not between places.
            added.Object().SetLocalScale(Vector2(1, 1) * (1.5f - 0.5f * float(i)));
            if (i == 2) tops.push_back(added);
        }
    Picture picture = play.TakePicture();
    // Four calls suffice for the 18 sprites: red at the bottom of even places, green everywhere,
    // blue everywhere, then red on top of the odd places. Red cannot be a single call, as it is
    // lowest at some places and highest at others.
    CHECK(Renderer::DrawCalls() == 4);
    for (int place = 0; place < places; place++) {
        Vector2 middle = Camera::ToViewport({float(place * 2 - 5), 0});
        // Viewport coordinates run from 0 to 1 with y upwards, while rows of the picture count
        // from the top, hence `1 - middle.y`. The factors 144 and 256 have to match the size given
        // to the Harness.
        const uint8_t* pixel = &picture.pixels[(size_t((1 - middle.y) * 144) * 256 + size_t(middle.x * 256)) * 4];
        // Expects the colour that the loop above gave to i = 2: blue at even places, and (2 + 1) %
        // 3 = 0, red, at odd ones.
        for (int channel = 0; channel < 3; channel++) CHECK(pixel[channel] == colors[(2 + place % 2) % 3][channel]);
    }
}

TEST_CASE("What burns leaves less and less, in a drawing call of its own") {
    Harness play;
    SpriteRenderer& burning = Add({});
    std::vector<long> left;
    for (float share : {0.f, 0.3f, 0.6f, 0.9f, 1.f}) {
        burning.dissolve = share;
        Picture picture = play.TakePicture();
        left.push_back(0);
        // Adds 1 for a pixel that is not black, so the count works only in front of a black
        // background.
        for (size_t i = 0; i < picture.pixels.size(); i += 4)
            left.back() += picture.pixels[i] || picture.pixels[i + 1] || picture.pixels[i + 2];
    }
    // Read from the end, the counts must rise, which means that they never grow with `dissolve`;
    // equal neighbours would pass, so the checks below ask for a real loss.
    CHECK(std::is_sorted(left.rbegin(), left.rend()));
    CHECK(left[0] > 3500);
    CHECK(left[2] < left[0] * 3 / 4);
    CHECK(left[4] == 0);
    burning.dissolve = 0.5f;
    // The two plain discs lie before and after the burning one in order but do not overlap it, so
    // they can share one call and the burning one takes the second.
    Add({-3, 0}).order = -1;
    Add({3, 0}).order = 1;
    play.TakePicture();
    CHECK(Renderer::DrawCalls() == 2);
}

// ---- textures

namespace {
// Starts without the textures that earlier tests have drawn or requested.
struct FewPages {
    TestFiles files{{"Scenes/Between.txt", "Between\n"}};
    // Member initializers run before the constructor's body, so the usual count is already 0 when
    // the body changes the scene. The former value is kept for the destructor.
    int usualCount = std::exchange(TexturePages::usualCount, 0);
    explicit FewPages(int count) {
        Scenes::Load("Between");
        // Finishes at least one frame even when nothing is loading, so that the change of scene
        // takes effect before the test's own count is set.
        do TexturePages::FinishFrame();
        while (TexturePages::IsLoading());
        TexturePages::usualCount = count;
    }
    // Runs also when a failed REQUIRE leaves the test early, so the shared count does not leak
    // into later tests.
    ~FewPages() { TexturePages::usualCount = usualCount; }
};
}  // namespace

TEST_CASE("Textures share a fixed number of pages, which grows only for one frame's needs and until the scene ends") {
    Harness play({64, 36});
    TestFiles files({{"Scenes/Few.txt", "Few\n"}, {"Scenes/Next.txt", "Next\n"}});
    FewPages pages(1);
    Scenes::Load("Few");
    constexpr int side = 1024, count = 6;  // a page holds four textures
    std::vector<std::unique_ptr<Texture>> textures;
    std::vector<Sprite> sprites;
    for (int i = 0; i < count; i++) {
        // Red and green identify the texture: number 2 has 24 and 231. Pixels taken from a
        // neighbour's place would differ by at least 12.
        std::vector<uint8_t> pixels;
        for (int pixel = 0; pixel < side * side; pixel++)
            for (int value : {i * 12, 255 - i * 12, 99, 255}) pixels.push_back(uint8_t(value));
        textures.push_back(std::make_unique<Texture>(side, side));
        textures.back()->Write(0, 0, side, side, pixels.data());
        sprites.push_back({"", textures.back().get(), {0, 0, side, side}, {1, 1}, {0.5f, 0.5f}});
    }
    std::vector<Ref<SpriteRenderer>> shown;  // side by side, eight pixels apart
    for (int i = 0; i < count; i++) {
        shown.push_back(SceneObject::Make("Shown").Add<SpriteRenderer>());
        shown.back()->SetPosition(Camera::FromViewport({float(i + 1) / 8, 0.5f}));
        shown.back()->Object().SetLocalScale({2, 2});
    }
    // Shows the sprites from `first` up to, but not including, `end` and hides the others, so that
    // only the textures of this range are needed in the frame.
    auto areRight = [&](int first, int end) {
        for (int i = 0; i < count; i++) shown[size_t(i)]->sprite = i >= first && i < end ? &sprites[size_t(i)] : nullptr;
        Picture picture = play.TakePicture();
        for (int i = first; i < end; i++) {
            // Row 18 is the middle of 36, and sprite i is centred on column 8 * (i + 1): sprite 2
            // is read at column 24.
            const uint8_t* pixel = &picture.pixels[size_t(18 * 64 + 8 * (i + 1)) * 4];
            if (pixel[0] != i * 12 || pixel[1] != 255 - i * 12) return false;
        }
        return true;
    };
    // Each range needs textures that the one before did not show. Going from 0..3 to 2..5, for
    // example, 4 and 5 have to replace 0 and 1, which come back later and must then show their own
    // colours again.
    for (int first : {0, 2, 1, 0}) CHECK(areRight(first, first + 4));
    CHECK(TexturePages::Count() == 1);
    // Six textures in one frame do not fit on one page of four, so a second page is needed.
    CHECK(areRight(0, count));
    CHECK(TexturePages::Count() == 2);
    Scenes::Load("Next");
    play.TakePicture();
    CHECK(TexturePages::Count() == 1);
}

TEST_CASE("A large texture takes the page on which least is drawn, and what is drawn there moves to the others") {
    Harness play({64, 36});
    TestFiles files({{"Scenes/Few.txt", "Few\n"}});
    FewPages pages(2);
    Scenes::Load("Few");
    constexpr int side = Texture::pageSize;
    Texture earlier(side, side / 2), half(side, side / 2), little(side / 4, side / 4), whole(side, side);
    std::vector<uint8_t> green;
    for (int i = 0; i < little.Width() * little.Height(); i++) green.insert(green.end(), {0, 255, 0, 255});
    little.Write(0, 0, little.Width(), little.Height(), green.data());
    // Does what a drawn frame does for the pages, without any renderer: reports the textures as
    // used, then finishes the frame.
    auto draw = [](std::initializer_list<const Texture*> textures) {
        for (const Texture* each : textures) TexturePages::Use(*each);
        TexturePages::FinishFrame();
    };
    // `earlier` and `half` fill one page between them, so `little` has to go to the other.
    draw({&earlier, &half, &little});
    Texture::Place before = half.GetPlace();
    CHECK(little.GetPlace().page != before.page);
    // `whole` needs an empty page. `half` covers half of its page and `little` a sixteenth of the
    // other, so `little` has to give way; it finds room where `earlier` was, which this frame does
    // not use.
    draw({&half, &little, &whole});
    CHECK(TexturePages::Count() == 2);
    CHECK(half.GetPlace().y == before.y);  // if all textures were placed anew, `half` would be at the top
    CHECK(little.GetPlace().page == before.page);
    CHECK(whole.GetPlace().page != before.page);
    SpriteRenderer& shown = Add({});
    shown.Object().SetLocalScale({5, 5});
    for (float pixels : {4.f, 500.f}) {  // side of the drawn part in texture pixels: 4 appear enlarged, 500 reduced
        Sprite part{"", &little, {4, 4, pixels, pixels}, {1, 1}, {0.5f, 0.5f}};
        shown.sprite = &part;
        Picture picture = play.TakePicture();
        // The green channel of the middle pixel: (18 * 64 + 32) * 4 + 1 = 4737.
        CHECK(picture.pixels[(18 * 64 + 32) * 4 + 1] == 255);
        // `part` ends with this round of the loop, so the renderer must not keep its address.
        shown.sprite = nullptr;
    }
}

TEST_CASE("A picture that was there stays while the pages grow for others") {
    Harness play({64, 36});
    constexpr int side = Texture::pageSize / 2;  // a page holds four textures
    TestFiles files({{"Scenes/Full.txt", "Full\n"}, {"Test/Picture.png", Picture(side, side).ToPng()}});
    FewPages pages(1);
    Scenes::Load("Full");
    std::vector<std::unique_ptr<Texture>> textures;
    for (int i = 0; i < 5; i++) textures.push_back(std::make_unique<Texture>("Test/Picture.png", side, side));
    auto draw = [&](size_t count) {
        for (size_t i = 0; i < count; i++) TexturePages::Use(*textures[i]);
        TexturePages::FinishFrame();
    };
    draw(4);
    REQUIRE(TexturePages::Count() == 1);
    TexturePages::waits = false;
    // With `waits` off, a picture that had to be read from its file again might not be there right
    // after this frame. That the first four are loaded shows that they were kept; the fifth may
    // still be on its way and is not checked.
    draw(5);
    CHECK(TexturePages::Count() == 2);
    for (int i = 0; i < 4; i++) CHECK(textures[size_t(i)]->IsLoaded());
    TexturePages::waits = true;
}

TEST_CASE("A new scene has all its textures only when it has been drawn") {
    Harness play({64, 36});
    FewPages pages(1);
    TestFiles files({{"Scenes/Next.txt", "Next\n"}});
    TexturePages::waits = false;
    CHECK(TexturePages::HasAll());
    Scenes::Load("Next");
    // The scene has no textures of its own, yet it counts as incomplete until a frame has been
    // finished.
    CHECK_FALSE(TexturePages::HasAll());
    TexturePages::FinishFrame();
    CHECK(TexturePages::HasAll());
    TexturePages::waits = true;
}

TEST_CASE("Nobody waits for a picture that is missing or damaged") {
    Harness play({64, 36});
    FewPages pages(1);
    // The first 60 bytes keep the PNG signature and header and break off after them, so the file
    // looks valid at first.
    TestFiles files({{"Test/Damaged.png", Picture(64, 64).ToPng().substr(0, 60)}});
    TexturePages::waits = false;
    for (const char* file : {"Test/Missing.png", "Test/Damaged.png"}) {
        ExpectedLog log;
        Texture texture(file, 64, 64);
        auto hasAll = [&] {
            TexturePages::Use(texture);
            TexturePages::FinishFrame();
            return TexturePages::HasAll();
        };
        // Loading goes on beside this thread, so the test asks again every 5 milliseconds, up to
        // 400 times or about two seconds.
        for (int i = 0; i < 400 && !hasAll(); i++) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        CHECK_MESSAGE(hasAll(), file);
    }
    TexturePages::waits = true;
}

TEST_CASE("A scene that is being loaded finds room for all that it asks for, though others have filled the pages") {
    Harness play({64, 36});
    constexpr int side = Texture::pageSize / 2;  // a page holds four textures
    TestFiles files(
        {{"Scenes/First.txt", "First\n"}, {"Scenes/Next.txt", "Next\n"}, {"Test/Picture.png", Picture(side, side).ToPng()}});
    FewPages pages(1);
    Scenes::Load("First");
    TexturePages::FinishFrame();  // frees the pages of the previous scene
    std::vector<std::unique_ptr<Texture>> some, wanted;
    // Adds new textures to the vector on each call and does not ask again for the old ones. They
    // are held by pointer, so their addresses stay valid while the vector grows.
    auto prefetch = [&](std::vector<std::unique_ptr<Texture>>& textures, int count) {
        for (int i = 0; i < count; i++)
            TexturePages::Prefetch(*textures.emplace_back(std::make_unique<Texture>("Test/Picture.png", side, side)));
    };
    // Finishes frames until nothing more is loading, but does not do so while a scene is being
    // loaded; then it just counts.
    auto countLoaded = [](const std::vector<std::unique_ptr<Texture>>& textures) {
        while (TexturePages::IsLoading() && !Scenes::IsLoading()) TexturePages::FinishFrame();
        return std::ranges::count_if(textures, [](const auto& each) { return each->IsLoaded(); });
    };
    prefetch(some, 6);
    // Two of the six stay without a place: asking ahead does not make the pages grow, unlike
    // drawing.
    CHECK(countLoaded(some) == 4);
    CHECK(TexturePages::Count() == 1);

    REQUIRE(Scenes::LoadInBackground("Next"));
    prefetch(wanted, 3);
    TexturePages::FinishFrame();  // loads nothing, since there is no room yet
    while (Scenes::IsLoading()) play.Tick();
    CHECK(countLoaded(wanted) == 3);
    prefetch(some, 6);  // replaces only textures that remain from the first scene
    // `wanted` holds three of the four places, so one is left for the twelve textures now in
    // `some`.
    CHECK(countLoaded(some) == 1);
    CHECK(countLoaded(wanted) == 3);
}

TEST_CASE("A picture without a file that another scene has displaced is not sought in one when its scene returns") {
    Harness play({64, 36});
    TestFiles files({{"Scenes/First.txt", "First\n"}, {"Scenes/Next.txt", "Next\n"}});
    FewPages pages(1);
    // Earlier tests may have logged errors, so the check at the end compares with this number and
    // not with 0.
    int errors = Log::errors;
    // Each fills a whole page and neither has a file. With one page, drawing one displaces the
    // other.
    Texture written(Texture::pageSize, Texture::pageSize), other(Texture::pageSize, Texture::pageSize);
    auto draw = [](const char* scene, const Texture& texture) {
        Scenes::Load(scene);
        do TexturePages::FinishFrame();
        while (TexturePages::IsLoading());
        TexturePages::Use(texture);
        TexturePages::FinishFrame();
    };
    draw("First", written);
    draw("Next", other);
    // A negative page means that the texture has no place at present.
    CHECK(written.GetPlace().page < 0);
    draw("First", written);
    CHECK(written.IsLoaded());
    CHECK(Log::errors == errors);
}

TEST_CASE("Sprites are found by the path of their atlas, whatever page they are on") {
    TestFiles files(
        {{"Test/Gear.atlas", R"({"width":64,"height":32,"scale":2,"sprites":[
                          {"name":"ring/gold","area":{"x":2,"y":4,"width":20,"height":10},"pivot":{"x":5,"y":8},"border":[2,4,6,8]}]})"},
         {"Test/Gear_1.atlas", R"({"width":64,"height":32,"sprites":[{"name":"boot"}]})"},
         {"Test/Walk.atlas", R"({"width":8,"height":8,"sprites":[{"name":"step_00"},{"name":"step_01"},{"name":"stand"}]})"}});
    // The name of the sprite contains a slash itself, so the path has to be divided after
    // "Test/Gear" and not at its last slash.
    const Sprite* ring = SpriteRef::Find("Test/Gear/ring/gold");
    REQUIRE(ring);
    // Sizes in the file are in pixels and are divided by its scale of 2: 20 by 10 becomes 10 by 5,
    // and the last border 8 becomes 4.
    CHECK(ring->size == Vector2(10, 5));
    // The file counts the pivot from the top, the sprite from the bottom: (10 - 8) / 2 = 1, and
    // across 5 / 2 = 2.5.
    CHECK(ring->pivot == Vector2(2.5f, 1));
    CHECK(ring->border[3] == 4);
    // "boot" stands in Gear_1.atlas but is found under "Test/Gear", without the number of the
    // page.
    CHECK(SpriteRef::Find("Test/Gear/boot"));
    CHECK(SpriteRef(ring).ToText() == "Test/Gear/ring/gold");
    for (const char* missing : {"Test/Gear/ring", "Test/Gear", "Test/None/ring", "", "/"}) CHECK(!SpriteRef::Find(missing));

    // The name without its number gathers "step_00" and "step_01"; a name without a number, such
    // as "stand", gives a single frame.
    CHECK(SpriteFrames::FromText("Test/Walk/step")->Count() == 2);
    CHECK(SpriteFrames::FromText("Test/Walk/step")->ToText() == "Test/Walk/step");
    CHECK(SpriteFrames::FromText("Test/Walk/stand")->Count() == 1);
    CHECK(!SpriteFrames::FromText("Test/Walk/run"));
}
