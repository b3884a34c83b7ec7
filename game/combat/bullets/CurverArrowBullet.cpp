#include "game/combat/bullets/ArrowBullet.hpp"

// Flies in an arc.
COMPONENT(CurverArrowBullet, ArrowBullet) {
    FIELD(float, height, 0.25f);  // of the arc, by the length of its way

    int Scenery() const override { return LayerConstants::ObstacleMask | LayerConstants::GroundMask; }

    void OnInit(Hook) override {
        launchPos = samplePos = Position();
        isAutoRotation = true;
    }

protected:
    float Reach(float step) const override { return step; }
    Vector2 Next(float distance) override {
        float length = (End() - launchPos).Length();
        Vector2 rest = End() - samplePos;
        samplePos = rest.Length() <= distance ? End() : samplePos + rest.Normalized() * distance;
        float share = length > 0 ? (samplePos - launchPos).Length() / length : 1;
        return samplePos + Vector2(0, 4 * share * (1 - share) * height * length);
    }

private:
    Vector2 launchPos, samplePos;  // where it began; where it would be on the straight way
};
