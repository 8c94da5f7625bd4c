#pragma once
// Tweens move values over game time and die with what they move:
//
//     Tweens::Scale(node, 1.1f, 0.2f)->SetEase(Ease::OutBack)->SetLoops(2, LoopKind::BACK_AND_FORTH);
//     TweenRef pop = Tweens::Sequence(node);
//     pop->Append(Tweens::Offset(node, {0, 40}, 0.3f))->Join(Tweens::Fade(image, 0, 0.3f))->OnComplete(done);
//     co_await WaitFor(pop);
//
// They begin by themselves in the next tween step, from the value that holds then.

#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Ease.h"
#include "engine/scene/Geometry.h"
#include "engine/scene/Ref.h"

namespace Olvo {

class Node;
class Drawable;
class GroupAlpha;
class Tween;
using TweenRef = std::shared_ptr<Tween>;

enum class LoopKind { AGAIN, BACK_AND_FORTH };

class Tween : public std::enable_shared_from_this<Tween> {
public:
    static constexpr int ENDLESS = -1;
    using Step = std::function<void(float progress)>;

    Tween(Object* target, float seconds) : target(target), bound(target != nullptr), duration(seconds) {}

    TweenRef SetEase(Ease newEase) {
        ease = newEase;
        return shared_from_this();
    }
    TweenRef SetLoops(int count, LoopKind kind = LoopKind::AGAIN) {
        loops = count;
        loopKind = kind;
        return shared_from_this();
    }
    TweenRef SetDelay(float seconds) {
        delay = seconds;
        return shared_from_this();
    }
    TweenRef OnUpdate(std::function<void()> handler) {
        onUpdate = std::move(handler);
        return shared_from_this();
    }
    TweenRef OnComplete(std::function<void()> handler) {
        onComplete = std::move(handler);
        return shared_from_this();
    }
    TweenRef OnKill(std::function<void()> handler) {
        onKill = std::move(handler);
        return shared_from_this();
    }

    // For sequences: after all so far; together with the last one; a pause; a call; at a time.
    TweenRef Append(const TweenRef& next);
    TweenRef Join(const TweenRef& other);
    TweenRef AppendInterval(float seconds);
    TweenRef AppendCall(std::function<void()> call);
    TweenRef Insert(float at, const TweenRef& other);

    void Seek(float seconds);  // without callbacks
    void Complete();           // to the end now, with the callbacks
    void Kill();               // stays where it is
    bool IsRunning() const { return !ended; }
    bool KeepWaiting() const { return !ended; }

private:
    friend struct TweenMaker;
    friend class Tweens;

    struct Part {
        float at;
        TweenRef tween;
        std::function<void()> call;
    };

    bool Advance(float seconds);  // false when it is over
    void Apply(float time);       // time within one loop
    void Enter(Part part, bool grows);
    void End(bool completed);

    Ref<Object> target;
    bool bound;
    std::function<Step()> begin;  // reads the value to start from
    Step step;
    std::vector<Part> parts;
    std::function<void()> onUpdate, onComplete, onKill;
    float duration, delay = 0, elapsed = 0, lastTime = 0, joinAt = 0;
    int loops = 1;
    LoopKind loopKind = LoopKind::AGAIN;
    Ease ease = Ease::OutQuad;
    bool ended = false, owned = false;  // owned: moved by a sequence
};

class Tweens {
public:
    static TweenRef Position(Node* node, Vec2 to, float seconds);  // local
    static TweenRef PositionX(Node* node, float to, float seconds);
    static TweenRef PositionY(Node* node, float to, float seconds);
    static TweenRef WorldPosition(Node* node, Vec2 to, float seconds);
    static TweenRef Offset(Node* node, Vec2 to, float seconds);  // anchored
    static TweenRef OffsetX(Node* node, float to, float seconds);
    static TweenRef Jump(Node* node, Vec2 to, float height, float seconds);  // local, in an arc
    static TweenRef Scale(Node* node, Vec2 to, float seconds);
    static TweenRef Scale(Node* node, float to, float seconds) { return Scale(node, Vec2{to, to}, seconds); }
    static TweenRef Turn(Node* node, float toDegrees, float seconds);
    static TweenRef Fade(Drawable* drawable, float toAlpha, float seconds);
    static TweenRef Fade(GroupAlpha* group, float toAlpha, float seconds);
    static TweenRef Tint(Drawable* drawable, Color to, float seconds);
    static TweenRef Value(Object* bound, float from, float to, float seconds, std::function<void(float)> set);
    static TweenRef Sequence(Object* bound);

    static void Kill(Object* target);   // all that move it
    static void Update(float seconds);  // called by the frame loop
};

}  // namespace Olvo
