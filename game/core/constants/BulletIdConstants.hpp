// Names of projectile templates.
#pragma once
#include <string>

// Keeps the names of projectile templates in one place and turns a name into its path.
struct BulletIdConstants {
    static constexpr const char* Arrow = "Arrow";
    static constexpr const char* BindingTrap = "BindingTrap";
    static constexpr const char* IceArrow = "IceArrow";
    // The spelling is part of the name used for lookup, so change it only together with the
    // template.
    static constexpr const char* FirringArrow = "FirringArrow";
    static constexpr const char* LightArrow = "LightArrow";
    static constexpr const char* SphereCollider = "SphereCollider";
    static constexpr const char* SphereDynamicCollider = "SphereDynamicCollider";
    static constexpr const char* BoxCollider = "BoxCollider";

    // Bullet(IceArrow) gives "Bullets/IceArrow".
    static std::string Bullet(const std::string& name) { return "Bullets/" + name; }
};
