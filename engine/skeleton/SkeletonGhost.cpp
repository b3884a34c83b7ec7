/*
 * Stores the figure's mesh and place at intervals and draws these copies, fainter with age, until
 * they expire.
 */
#include "engine/skeleton/SkeletonGhost.hpp"

REGISTER(SkeletonGhost);

void SkeletonGhost::OnCreate(Hook) {
    if (!figure) figure = SkeletonAnimation::NearestTo(Object());
}

void SkeletonGhost::OnLateUpdate(Hook) {
    std::erase_if(images, [this](const Image& image) { return Clock::now - image.since >= fading; });
    if (!isOn || !figure || (!images.empty() && Clock::now - images.back().since < interval)) return;
    Image& image = images.emplace_back(Image{{}, figure->Object().World(), Clock::now});
    figure->AddTo(image.mesh);
}

void SkeletonGhost::Draw(const Look& above, const DrawOrder& drawOrder) {
    for (const Image& image : images) {
        Look look = above * GetLook();
        // With a fading time of 0.3 s, an image that is 0.15 s old has half its opacity.
        look.color.a *= 1 - float((Clock::now - image.since) / fading);
        image.mesh.Draw(image.place, look, drawOrder.Still());
    }
}
