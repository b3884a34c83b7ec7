#include "game/combat/bullets/ArrowBullet.hpp"

// An arrow that flies in an arc and ends at walls and ground.
struct COMPONENT(CurverArrowBullet, ArrowBullet) {
    FIELD(float, height, 0.25f);  // height of the arc, as a fraction of the distance

    int Scenery() const override { return LayerConstants::SceneryMask; }

    void OnInit(Hook) override {
        launchPos = samplePos = Position();
        isAutoRotation = true;
    }

protected:
    float Reach(float step) const override { return step; }
    Vector2 Next(float distance) override {
        Vector2 end = bulletData.endPosition, rest = end - samplePos;
        float length = (end - launchPos).Length();
        samplePos = rest.Length() <= distance ? end : samplePos + rest.Normalized() * distance;
        float share = length > 0 ? (samplePos - launchPos).Length() / length : 1;
        return samplePos + Vector2(0, 4 * share * (1 - share) * height * length);
    }

private:
    Vector2 launchPos, samplePos;  // samplePos: where the bullet would be now without the arc
};
