/*
 * Separates the main house from its looks, so that a still picture and an animation can be
 * exchanged behind one interface.
 */
#pragma once

#include "client/farm/decos/DecoObject.h"

namespace Olvo {

class AnimationRoot;
class Picture;
struct Sprite;

// A look of the main house: a template of its own.
class PurlinRenderer : public Component {
public:
    // Must run before Flip: the still look fetches its picture here.
    virtual void Init() = 0;
    virtual void Flip() = 0;
};

class PurlinStillRenderer : public PurlinRenderer {
public:
    void Init() override;
    void Flip() override;

private:
    // Null if the look has only one picture.
    const Sprite* flipSprite = nullptr;
    Ref<Picture> spriteRenderer;
    const Sprite* nonFlipSprite = nullptr;
    bool flip = false;
    FIELDS(PurlinStillRenderer, flipSprite)
};

class PurlinAnimationRenderer : public PurlinRenderer {
public:
    void Init() override;
    void Flip() override;

private:
    bool flip = false;
    Ref<AnimationRoot> animationSpriteRoot;
};

// The main house.
class PurlinDeco : public DecoObject {
public:
    void ObjectFlip() override;
    void Awake() override;

private:
    void Build(int purlinId);

    // Replaced by each Build, and null if the new look has no renderer.
    Ref<PurlinRenderer> purlinRenderer;
};

}  // namespace Olvo
