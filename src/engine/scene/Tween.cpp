#include "engine/scene/Tween.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/GroupAlpha.h"
#include "engine/scene/Node.h"

namespace Olvo {

// --- Easing --------------------------------------------------------------------------------

static float EaseIn(int family, float p) {
    switch (family) {
        case 0: return p * p;
        case 1: return p * p * p;
        case 2: return p * p * p * p;
        case 3: return p * p * p * p * p;
        case 4: return 1 - std::cos(p * 1.57079632679f);
        case 5: return p <= 0 ? 0 : std::pow(2.0f, 10 * (p - 1));
        case 6: return 1 - std::sqrt(std::max(0.0f, 1 - p * p));
        default: return p * p * (2.70158f * p - 1.70158f);
    }
}

float Eased(Ease ease, float p) {
    p = std::clamp(p, 0.0f, 1.0f);
    if (ease == Ease::Linear || p == 0 || p == 1) return p;
    const int family = (int(ease) - 1) / 3;
    switch ((int(ease) - 1) % 3) {
        case 0: return EaseIn(family, p);
        case 1: return 1 - EaseIn(family, 1 - p);
        default: return p < 0.5f ? EaseIn(family, 2 * p) / 2 : 1 - EaseIn(family, 2 - 2 * p) / 2;
    }
}

// --- One tween -----------------------------------------------------------------------------

static std::vector<TweenRef>& Running() {
    static auto* running = new std::vector<TweenRef>();
    return *running;
}

void Tween::Enter(Part part, bool grows) {
    if (part.tween) part.tween->owned = true;
    const float length = part.tween ? part.tween->delay + part.tween->duration * std::max(1, part.tween->loops) : 0;
    if (grows) joinAt = part.at;
    duration = std::max(duration, part.at + length);
    parts.push_back(std::move(part));
}

TweenRef Tween::Append(const TweenRef& next) {
    Enter({duration, next, nullptr}, true);
    return shared_from_this();
}

TweenRef Tween::Join(const TweenRef& other) {
    Enter({joinAt, other, nullptr}, false);
    return shared_from_this();
}

TweenRef Tween::AppendInterval(float seconds) {
    joinAt = duration += seconds;
    return shared_from_this();
}

TweenRef Tween::AppendCall(std::function<void()> call) {
    Enter({duration, nullptr, std::move(call)}, true);
    return shared_from_this();
}

TweenRef Tween::Insert(float at, const TweenRef& other) {
    Enter({at, other, nullptr}, false);
    return shared_from_this();
}

void Tween::Apply(float time) {
    if (parts.empty()) {
        if (begin) step = std::exchange(begin, nullptr)();
        if (step) step(Eased(ease, duration > 0 ? time / duration : 1));
        return;
    }
    // Forwards in their order, backwards in the opposite one, so that the right value stands at the end.
    const bool forwards = time >= lastTime;
    for (size_t i = 0; i < parts.size(); i++) {
        Part& part = parts[forwards ? i : parts.size() - 1 - i];
        if (part.call) {
            if (forwards && part.at <= time && (part.at > lastTime || (part.at == 0 && lastTime == 0))) part.call();
        } else if (forwards ? time >= part.at : lastTime >= part.at) {
            part.tween->Seek(time - part.at);
        }
    }
    lastTime = time;
}

void Tween::Seek(float seconds) {
    elapsed = std::max(0.0f, seconds);
    float time = elapsed - delay;
    if (time < 0) {
        if (!begin) Apply(0);  // moved back to before its start
        return;
    }
    if (duration <= 0) return Apply(0);
    int loop = int(time / duration);
    if (loops >= 0 && loop >= loops) {
        loop = std::max(0, loops - 1);
        time = duration;
    } else {
        time -= float(loop) * duration;
    }
    if (loopKind == LoopKind::BACK_AND_FORTH && loop % 2) time = duration - time;
    else if (!parts.empty() && loop && time < lastTime && loopKind == LoopKind::AGAIN) lastTime = 0;
    Apply(time);
}

bool Tween::Advance(float seconds) {
    if (ended) return false;
    if (bound && !target) {
        End(false);
        return false;
    }
    const float whole = duration * float(std::max(0, loops));
    Seek(elapsed + seconds);
    if (ended) return false;
    if (onUpdate && elapsed >= delay) onUpdate();
    if (loops < 0 && duration > 0) return !ended;
    if (elapsed - delay >= whole && !ended) End(true);
    return !ended;
}

void Tween::End(bool completed) {
    if (ended) return;
    ended = true;
    const TweenRef self = shared_from_this();
    if (completed && onComplete) onComplete();
    if (onKill) onKill();
    onUpdate = onComplete = onKill = nullptr;  // whatever they held is free now
}

void Tween::Complete() {
    if (ended) return;
    if (!bound || target) Seek(delay + duration * float(std::max(1, loops)));
    End(true);
}

void Tween::Kill() { End(false); }

// --- What can be moved ---------------------------------------------------------------------

struct TweenMaker {
    static TweenRef Make(Object* target, float seconds, std::function<Tween::Step()> begin) {
        auto tween = std::make_shared<Tween>(target, std::max(0.0f, seconds));
        tween->begin = std::move(begin);
        if (!target) tween->ended = true;  // nothing to move
        else Running().push_back(tween);
        return tween;
    }

    template <class V>
    static TweenRef Between(Node* node, V (Node::*get)() const, void (Node::*set)(V), V to, float seconds) {
        return Make(node, seconds, [=, held = Ref<Node>(node)]() -> Tween::Step {
            const V from = (node->*get)();
            return [=](float p) {
                if (held) (held->*set)(Lerp(from, to, p));
            };
        });
    }

    template <class T, class Field, class V>
    static TweenRef OneField(T* target, Field field, V to, float seconds) {
        return Make(target, seconds, [=, held = Ref<T>(target)]() -> Tween::Step {
            const V from = field(*held);
            return [=](float p) {
                if (held) field(*held) = Lerp(from, to, p);
            };
        });
    }

    template <class Set>
    static TweenRef OneAxis(Node* node, Vec2 (Node::*get)() const, void (Node::*set)(Vec2), Set axis, float to,
                            float seconds) {
        return Make(node, seconds, [=, held = Ref<Node>(node)]() -> Tween::Step {
            const float from = (node->*get)().*axis;
            return [=](float p) {
                if (!held) return;
                Vec2 value = (held->*get)();
                value.*axis = Lerp(from, to, p);
                (held->*set)(value);
            };
        });
    }
};

TweenRef Tweens::Position(Node* node, Vec2 to, float seconds) {
    return TweenMaker::Between(node, &Node::Position, &Node::SetPosition, to, seconds);
}

TweenRef Tweens::PositionX(Node* node, float to, float seconds) {
    return TweenMaker::OneAxis(node, &Node::Position, &Node::SetPosition, &Vec2::x, to, seconds);
}

TweenRef Tweens::PositionY(Node* node, float to, float seconds) {
    return TweenMaker::OneAxis(node, &Node::Position, &Node::SetPosition, &Vec2::y, to, seconds);
}

TweenRef Tweens::WorldPosition(Node* node, Vec2 to, float seconds) {
    return TweenMaker::Between(node, &Node::WorldPosition, &Node::SetWorldPosition, to, seconds);
}

TweenRef Tweens::Offset(Node* node, Vec2 to, float seconds) {
    return TweenMaker::Between(node, &Node::Offset, &Node::SetOffset, to, seconds);
}

TweenRef Tweens::OffsetX(Node* node, float to, float seconds) {
    return TweenMaker::OneAxis(node, &Node::Offset, &Node::SetOffset, &Vec2::x, to, seconds);
}

TweenRef Tweens::Jump(Node* node, Vec2 to, float height, float seconds) {
    return TweenMaker::Make(node, seconds, [=, held = Ref<Node>(node)]() -> Tween::Step {
        const Vec2 from = node->Position();
        return [=](float p) {
            if (held) held->SetPosition(Lerp(from, to, p) + Vec2{0, height * 4 * p * (1 - p)});
        };
    });
}

TweenRef Tweens::Scale(Node* node, Vec2 to, float seconds) {
    return TweenMaker::Between(node, &Node::Scale, static_cast<void (Node::*)(Vec2)>(&Node::SetScale), to, seconds);
}

TweenRef Tweens::Turn(Node* node, float toDegrees, float seconds) {
    return TweenMaker::Between(node, &Node::Turn, &Node::SetTurn, toDegrees, seconds);
}

TweenRef Tweens::Fade(Drawable* drawable, float toAlpha, float seconds) {
    return TweenMaker::OneField(
        drawable, [](Drawable& d) -> float& { return d.color.a; }, toAlpha, seconds);
}

TweenRef Tweens::Fade(GroupAlpha* group, float toAlpha, float seconds) {
    return TweenMaker::OneField(
        group, [](GroupAlpha& g) -> float& { return g.alpha; }, toAlpha, seconds);
}

TweenRef Tweens::Tint(Drawable* drawable, Color to, float seconds) {
    return TweenMaker::OneField(
        drawable, [](Drawable& d) -> Color& { return d.color; }, to, seconds);
}

TweenRef Tweens::Value(Object* bound, float from, float to, float seconds, std::function<void(float)> set) {
    return TweenMaker::Make(bound, seconds, [=]() -> Tween::Step { return [=](float p) { set(Lerp(from, to, p)); }; });
}

TweenRef Tweens::Sequence(Object* bound) { return TweenMaker::Make(bound, 0, nullptr); }

// --- All of them ---------------------------------------------------------------------------

void Tweens::Kill(Object* target) {
    const size_t count = Running().size();
    for (size_t i = 0; i < count; i++) {
        const TweenRef tween = Running()[i];
        if (tween->target.Get() == target) tween->Kill();
    }
}

void Tweens::Update(float seconds) {
    std::vector<TweenRef>& running = Running();
    const size_t count = running.size();  // those made meanwhile begin in the next step
    for (size_t i = 0; i < count; i++) {
        const TweenRef tween = running[i];
        if (!tween->owned) tween->Advance(seconds);
    }
    std::erase_if(running, [](const TweenRef& tween) { return tween->ended || tween->owned; });
}

}  // namespace Olvo
