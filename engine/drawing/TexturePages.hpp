// The textures' memory on the graphics card: one array texture of fixed size, so that a frame takes one draw call. It works
// as a cache. A texture is loaded when it is first drawn, or ahead of that in the background; a scene's textures are released
// to the next scene; when room is short, those drawn longest ago leave. So the memory does not depend on how much art exists.
// Only a single frame that shows more than fits makes the array grow, until the scene ends.
#pragma once

class Texture;

class TexturePages {
public:
    static inline int usualCount = 8;  // 21 MB each; a screen with its own scenery over the menu's needs more than seven

    static void Use(const Texture& texture);       // in the frame that is being drawn
    static void FinishFrame();                     // afterwards all that it uses have a place and are uploaded
    static void Prefetch(const Texture& texture);  // likely to be drawn soon; loaded if that displaces nothing of this scene
    static bool IsPrefetching();                   // some are still to come
    static void Forget(const Texture& texture);
    static int Count();

private:
    static void Reset(int count);
    static bool TakeRoom(const Texture& texture, long evictsBefore);
    static bool TakePage(const Texture& texture);
    static void Evict(const Texture& texture);
    static void PlaceUsed();
    static void Upload(const Texture& texture);
    static void ContinuePrefetching();

    struct State;
    static State& Get();
};
