#pragma once
// A polygon that can be asked what lies in it or touches it. Nothing moves by it.

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

struct Sprite;

class Outline : public Component {
public:
    void SetPoints(std::vector<Vec2> newPoints);  // relative to the node
    void SetSprite(const Sprite* sprite);         // the picture's own outline
    bool IsMirrored() const { return mirrored; }
    void SetMirrored(bool mirror);  // left and right change places

    Rect Bounds() const;  // world
    bool Contains(Vec2 world) const;
    bool Touches(const Outline& other) const;

    // Live outlines on nodes of these render layers.
    static void At(Vec2 world, uint32_t layerMask, std::vector<Outline*>& into);
    static void Touching(const Outline& outline, uint32_t layerMask, std::vector<Outline*>& into);

    void OnEnable() override;
    void OnDisable() override;
    void NodeChanged(Change change) override;
    void Measure();  // for the questions above

private:
    void Renew();
    const std::vector<Vec2>& WorldPoints() const;

    std::vector<Vec2> points;
    const Sprite* sprite = nullptr;
    bool mirrored = false;
    mutable bool stale = true;
    mutable std::vector<Vec2> worldPoints;
    mutable Rect worldBounds;
    int slot = -1, changedSlot = -1;
    FIELDS(Outline, points, sprite, mirrored)
};

}  // namespace Olvo
