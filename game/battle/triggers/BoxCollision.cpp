#include "game/battle/triggers/BoxCollision.hpp"

#include "game/combat/units/DynamicUnit.hpp"

REGISTER(BoxCollision);

void BoxCollision::OnCreate(Hook) {
    box->OnTriggerEnter += {this, [](BoxCollision& self, Collider& other) {
                                if (auto* unit = other.Get<DynamicUnit>()) self.OnEnter(*unit);
                            }};
    box->OnTriggerExit += {this, [](BoxCollision& self, Collider& other) {
                               if (auto* unit = other.Get<DynamicUnit>()) self.OnExit(*unit);
                           }};
}
