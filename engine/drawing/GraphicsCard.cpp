#include "engine/drawing/GraphicsCard.hpp"

#include <GLES3/gl3.h>
#include <malloc.h>

#include <algorithm>
#include <bit>
#include <cstddef>
#include <cstring>
#include <stdexcept>

#include "engine/core/AtStart.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/Texture.hpp"

// Colours are premultiplied by opacity. Additive light is then simply a colour with opacity 0, so that normal and additive
// drawings can share a draw call.
static const char* const cornerText = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 change;
layout(location = 4) in vec3 lightAndTime;
layout(location = 5) in vec2 before;
layout(location = 6) in float left;
layout(location = 7) in vec4 colorBefore;
layout(location = 8) in vec2 placeBefore;
out highp vec2 at;
out mediump vec4 tint;
flat out mediump vec4 effects;
flat out mediump float isLight;
void main() {
    at = place + (placeBefore - place) * left;
    vec4 shown = color + (colorBefore - color) * left;
    tint = vec4(shown.rgb * shown.a, shown.a);
    effects = change;
    isLight = lightAndTime.x;
    float share = (1.0 - left) * 127.0;
    bool isSeen = share >= lightAndTime.y && share < lightAndTime.z;
    gl_Position = isSeen ? vec4(position + (before - position) * left, 0.0, 1.0) : vec4(2.0, 2.0, 2.0, 1.0);
})";

// The -0.5 in texture() selects a finer mipmap level, which keeps sprites sharp that are drawn slightly smaller than their
// texture.
static const char* const pixelText = R"(
precision mediump float;
uniform mediump sampler2D page;
in highp vec2 at;
in vec4 tint;
flat in vec4 effects;
flat in float isLight;
out vec4 pixel;

float Chance(highp vec2 cell) {
    highp vec2 mixed = fract(cell * vec2(0.1031, 0.1131));
    mixed += dot(mixed, mixed.yx + 33.33);
    return fract((mixed.x + mixed.y) * mixed.y);
}
float Noise(highp vec2 point) {
    highp vec2 cell = floor(point);
    vec2 share = smoothstep(0.0, 1.0, fract(point));
    return mix(mix(Chance(cell), Chance(cell + vec2(1, 0)), share.x), mix(Chance(cell + vec2(0, 1)), Chance(cell + vec2(1, 1)), share.x), share.y);
}
vec4 Burn(vec4 color, float share) {
    highp vec2 point = at * 2048.0;
    float left = 0.7 * Noise(point / 14.0) + 0.3 * Noise(point / 5.0) + 0.12 - 1.12 * share;
    vec3 glow = mix(vec3(1.0, 0.9, 0.5), vec3(0.9, 0.25, 0.05), smoothstep(0.0, 0.1, left));
    color.rgb = mix(glow * color.a, color.rgb, smoothstep(0.06, 0.14, left));
    return color * smoothstep(0.0, 0.02, left);
}
void main() {
    vec4 color = texture(page, at, -0.5) * tint;
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), effects.y);
    vec3 shown = color.rgb * (1.0 - effects.z);
    if (effects.x > 0.0) {  // dark lines stay dark, so that a figure keeps its contour; only a full flash whitens everything
        float light = max(color.r, max(color.g, color.b)) / max(color.a, 0.01);
        shown = mix(shown, color.aaa, effects.x * min(1.0, 3.0 * light * light + max(0.0, 4.0 * effects.x - 3.0)));
    }
    color.rgb = shown;
#ifdef BURNS
    color = Burn(color, effects.w);
#endif
    pixel = vec4(color.rgb, color.a * (1.0 - isLight));
})";

// The dissolve effect has its own shader program: software renderers would otherwise calculate it for every pixel.
static unsigned plainProgram, burningProgram;
static unsigned corners, triangles;
static std::vector<unsigned> pages;

struct Board {  // an off-screen frame buffer
    unsigned frame = 0, pixels = 0;
    int width = 0, height = 0;

    void Resize(int newWidth, int newHeight) {
        if (width == newWidth && height == newHeight) return;
        width = newWidth;
        height = newHeight;
        if (!frame) {
            glGenFramebuffers(1, &frame);
            glGenRenderbuffers(1, &pixels);
        }
        glBindRenderbuffer(GL_RENDERBUFFER, pixels);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, width, height);
        glBindFramebuffer(GL_FRAMEBUFFER, frame);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, pixels);
    }
};
static Board small, unseen;  // small: the world at a lower resolution; unseen: the whole frame if there is no window
static unsigned screen;      // the frame buffer for the finished frame
static bool hasWindow;

static unsigned Compile(unsigned kind, std::initializer_list<const char*> texts) {
    unsigned shader = glCreateShader(kind);
    glShaderSource(shader, int(texts.size()), texts.begin(), nullptr);
    glCompileShader(shader);
    int isSound;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isSound);
    if (isSound) return shader;
    char why[1000];
    glGetShaderInfoLog(shader, sizeof why, nullptr, why);
    throw std::runtime_error(std::string("the graphics card refuses the shader: ") + why);
}
static unsigned MakeProgram(const char* firstLines) {
    unsigned program = glCreateProgram();
    glAttachShader(program, Compile(GL_VERTEX_SHADER, {cornerText}));
    glAttachShader(program, Compile(GL_FRAGMENT_SHADER, {firstLines, pixelText}));
    glLinkProgram(program);
    return program;
}

static bool HasExtension(std::string_view name) {
    int count = 0;
    glGetIntegerv(GL_NUM_EXTENSIONS, &count);
    for (unsigned i = 0; i < unsigned(count); i++)
        if (reinterpret_cast<const char*>(glGetStringi(GL_EXTENSIONS, i)) == name) return true;
    return false;
}

static void SetUpMemory() {
    // Returns the memory of decoded images to the system at once. By default the allocator would adapt to their size and keep it.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    // Keeps the memory of smaller blocks instead, since fresh memory costs a page fault for every 4 KB.
    mallopt(M_TRIM_THRESHOLD, 4 << 20);
    // Otherwise each thread that decodes images keeps memory of its own.
    mallopt(M_ARENA_MAX, 1);
}
AT_START(SetUpMemory());  // before any thread, such as those of the graphics driver, has got memory of its own

void GraphicsCard::Open(bool isSeen) {
    hasWindow = isSeen;
    // Some drivers give the window an sRGB format unasked. OpenGL ES would then convert our colours, which are already sRGB.
    constexpr unsigned conversion = 0x8DB9;  // GL_FRAMEBUFFER_SRGB_EXT
    if (HasExtension("GL_EXT_sRGB_write_control")) glDisable(conversion);
    plainProgram = MakeProgram("#version 300 es\n");
    burningProgram = MakeProgram("#version 300 es\n#define BURNS\n");

    unsigned format;
    glGenVertexArrays(1, &format);
    glBindVertexArray(format);
    glGenBuffers(1, &corners);
    glGenBuffers(1, &triangles);
    glBindBuffer(GL_ARRAY_BUFFER, corners);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, triangles);
    auto describe = [](unsigned index, int count, unsigned type, bool isShare, size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, count, type, isShare, sizeof(Corner), reinterpret_cast<const void*>(offset));
    };
    describe(0, 2, GL_FLOAT, false, offsetof(Corner, position));
    describe(1, 2, GL_FLOAT, false, offsetof(Corner, texture));
    describe(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Corner, color));
    describe(3, 4, GL_UNSIGNED_BYTE, true, offsetof(Corner, effects));
    describe(4, 3, GL_UNSIGNED_BYTE, false, offsetof(Corner, isLight));
    describe(5, 2, GL_FLOAT, false, offsetof(Corner, before));
    describe(7, 4, GL_UNSIGNED_BYTE, true, offsetof(Corner, colorBefore));
    describe(8, 2, GL_FLOAT, false, offsetof(Corner, textureBefore));
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}
bool GraphicsCard::IsOpen() { return plainProgram; }

void GraphicsCard::SetPageCount(int count) {
    for (; int(pages.size()) > count; pages.pop_back()) glDeleteTextures(1, &pages.back());
    pages.resize(size_t(count));
}

// Creates a page when the first texture is uploaded to it, since software renderers take long to clear one.
static void BindPage(int number) {
    unsigned& page = pages[size_t(number)];
    bool isNew = !page;
    if (isNew) glGenTextures(1, &page);
    glBindTexture(GL_TEXTURE_2D, page);
    if (!isNew) return;
    glTexStorage2D(GL_TEXTURE_2D, GraphicsCard::levels, GL_RGBA8, Texture::pageSize, Texture::pageSize);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (glGetError() == GL_OUT_OF_MEMORY) Log::Error("The graphics card has no room for {} pages of textures", pages.size());
}

void GraphicsCard::Upload(int page, int level, int x, int y, const Picture& picture) {
    BindPage(page);
    glTexSubImage2D(GL_TEXTURE_2D, level, x, y, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
}

void GraphicsCard::Copy(int page, int x, int y, int toPage, int toX, int toY, int width, int height) {
    static unsigned source = 0;
    if (!source) glGenFramebuffers(1, &source);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
    BindPage(toPage);
    for (int level = 0; level < levels; level++) {
        glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, pages[size_t(page)], level);
        glCopyTexSubImage2D(GL_TEXTURE_2D, level, toX >> level, toY >> level, x >> level, y >> level, width >> level,
                            height >> level);
    }
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, 0, 0);
}

void GraphicsCard::BeginPicture(Vector2 pixels, float scale, Color background, float left) {
    frames++;
    auto width = int(pixels.x), height = int(pixels.y);
    if (!hasWindow) {
        glFinish();  // without a window nothing else limits the number of pending frames, each of which needs memory
        unseen.Resize(width, height);
        screen = unseen.frame;
    }
    unsigned frame = screen;
    if (scale < 1) {
        width = std::max(1, int(pixels.x * scale));
        height = std::max(1, int(pixels.y * scale));
        small.Resize(width, height);
        frame = small.frame;
    }
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(0, 0, width, height);
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glVertexAttrib1f(6, left);  // sets one value of `left` for all vertices
}

void GraphicsCard::EndWorld(Vector2 pixels) {
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, screen);
    glBlitFramebuffer(0, 0, small.width, small.height, 0, 0, int(pixels.x), int(pixels.y), GL_COLOR_BUFFER_BIT, GL_LINEAR);
    glBindFramebuffer(GL_FRAMEBUFFER, screen);
    glViewport(0, 0, int(pixels.x), int(pixels.y));
}

// Keeps the buffer while it is large enough, since software renderers take long to clear a new one.
static void Fill(unsigned buffer, size_t& room, const void* data, size_t size) {
    if (size == 0) return;
    if (size > room) glBufferData(buffer, ptrdiff_t(room = std::bit_ceil(size)), nullptr, GL_STREAM_DRAW);
    void* to = glMapBufferRange(buffer, 0, ptrdiff_t(size), GL_MAP_WRITE_BIT | GL_MAP_INVALIDATE_BUFFER_BIT);
    if (to) std::memcpy(to, data, size);
    glUnmapBuffer(buffer);
}

void GraphicsCard::SetCorners(std::span<const Corner> all, std::span<const uint32_t> byThree) {
    static size_t cornerRoom = 0, triangleRoom = 0;
    Fill(GL_ARRAY_BUFFER, cornerRoom, all.data(), all.size_bytes());
    Fill(GL_ELEMENT_ARRAY_BUFFER, triangleRoom, byThree.data(), byThree.size_bytes());
}

void GraphicsCard::Draw(size_t begin, size_t end, int page, bool burns) {
    glBindTexture(GL_TEXTURE_2D, pages[size_t(page)]);
    glUseProgram(burns ? burningProgram : plainProgram);
    glDrawElements(GL_TRIANGLES, int(end - begin), GL_UNSIGNED_INT, reinterpret_cast<const void*>(begin * sizeof(uint32_t)));
}

Picture GraphicsCard::Read(Vector2 pixels) {
    Picture upsideDown(int(pixels.x), int(pixels.y)), picture = upsideDown;
    glBindFramebuffer(GL_FRAMEBUFFER, screen);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixels.data());
    size_t row = size_t(picture.width) * 4;
    for (int y = 0; y < picture.height; y++)
        std::copy_n(upsideDown.pixels.begin() + ptrdiff_t(size_t(picture.height - 1 - y) * row), row,
                    picture.pixels.begin() + ptrdiff_t(size_t(y) * row));
    for (size_t i = 3; i < picture.pixels.size(); i += 4) picture.pixels[i] = 255;
    return picture;
}
