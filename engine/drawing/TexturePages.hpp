// The textures' memory on the graphics card: a few large pages, so that a frame takes few draw calls. It works as a cache. A
// texture is loaded in the background when it is first drawn, or ahead of that; until it is there, it is left out of the
// picture. Pages are added as they are needed, up to the usual count. Then a scene's textures are released to the next scene;
// when room is short, those drawn longest ago leave. So the memory does not depend on how much art exists. Only a single frame
// that shows more than fits takes further pages, until the scene ends.
#pragma once
#include <string>

class Texture;

class TexturePages {
public:
    static inline int usualCount = 8;  // 21 MB each; the most that any screen shows would fill six if it left no gaps
    // Frames are finished only when all is there. The running program draws without what is still to come instead.
    static inline bool waits = true;

    static void Use(const Texture& texture);       // in the frame that is being drawn
    static void FinishFrame();                     // afterwards all that it uses have a place
    static bool HasAll();                          // the last frame left none out
    static void Prefetch(const Texture& texture);  // likely to be drawn soon; loaded if that displaces nothing of this scene
    static bool IsLoading();                       // some are still to come
    static void Forget(const Texture& texture);
    static int Count();

private:
    static void SetCount(int count);
    static void BeginScene(const std::string& scene);
    static bool TakeRoom(const Texture& texture, long evictsBefore);
    static bool TakePage(const Texture& texture);
    static void Evict(const Texture& texture);
    static void PlaceUsed();
    static void StartLoading();
    static void UploadStrips(bool waits);

    struct State;
    static State& Get();
};
