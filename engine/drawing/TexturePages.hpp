// Manages texture memory as a cache of a few large pages, so that a frame needs few draw calls.
// Textures are loaded in the background when they are first drawn, or in advance; until then they are left out of the frame.
// Pages are added as needed, up to usualCount. After that, textures of earlier scenes are evicted first, then those that were
// drawn longest ago. So the memory in use does not depend on the amount of art. Only a single frame that needs more gets further
// pages, until the scene ends.
#pragma once
#include <optional>
#include <string>

#include "engine/drawing/Texture.hpp"

class TexturePages {
public:
    static inline int usualCount = 8;  // pages of 21 MB; the menus with the most pictures need up to six
    // If true, each frame waits until all its textures are loaded. The running game sets this to false: its frames leave out
    // what is still loading.
    static inline bool waits = true;

    static void Use(const Texture& texture);             // marks it as used in the current frame
    static long FramesSinceUse(const Texture& texture);  // 0: used in the current frame
    static void MarkIncomplete();                        // call it if letters or other parts of the current frame are missing
    static void FinishFrame();                           // places all textures of this frame on the pages
    static bool HasAll();                                // whether the last frame was complete
    // Loads a texture that will probably be drawn soon. It evicts no texture of the current scene.
    static void Prefetch(const Texture& texture);
    static bool IsLoading();  // whether textures are still loading
    static void Forget(const Texture& texture);
    static int Count();

private:
    static void SetCount(int count);
    static void BeginScene(const std::string& scene);
    static std::optional<Texture::Place> FindRoom(const Texture& texture, int pageToAvoid = -1);
    static void Put(const Texture& texture, const Texture::Place& place);
    static bool TakeRoom(const Texture& texture, long evictsBefore);
    static bool TakeRoomByMoving(const Texture& texture);
    static void Evict(const Texture& texture);
    static void PlaceUsed();
    static void StartLoading();
    static void UploadStrips(bool waits);

    struct State;
    static State& Get();
};
