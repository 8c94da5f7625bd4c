/*
 * Moves the content node by its offset: directly while a finger drags it, and by a fading speed
 * afterwards. A drag notes where finger and content began and works out each target from there,
 * while Advance, run once a frame through UpdateAll, takes the speed from the offsets it finds
 * between frames. Overshoot is the shared measure of the ends: the correction that would bring the
 * content back. Advance finishes by fitting the bars and raising OnMoved.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>

#include "engine/draw/Drawable.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/ScreenPoint.h"

namespace Olvo {

COMPONENT(ScrollView, Component);

static constexpr float SLOWDOWN = 0.135f;   // what is left of the speed after a second
static constexpr float RETURN_TIME = 0.1f;  // of the soft return from beyond an end
static constexpr float RESTING = 1;         // units a second

static std::vector<ScrollView*>& LiveScrollViews() {
    // Allocated and not destroyed, so that a view disabled while the program's statics go down
    // still finds the list.
    static auto* live = new std::vector<ScrollView*>();
    return *live;
}

void ScrollView::OnEnable() {
    LiveScrollViews().push_back(this);
    // NAN stands for no earlier frame: Advance then takes no speed from the difference and does
    // not raise OnMoved.
    lastPosition = {NAN, NAN};
}

void ScrollView::OnDisable() {
    std::erase(LiveScrollViews(), this);
    isDragged = false;
    velocity = {};
}

void ScrollView::UpdateAll(float seconds) {
    // By index, because an OnMoved handler may enable or disable views and so change the list
    // during the loop.
    for (size_t i = 0; i < LiveScrollViews().size(); i++) LiveScrollViews()[i]->Advance(seconds);
}

// --- Places --------------------------------------------------------------------------------

Rect ScrollView::ContentRect() const {
    const Matrix toView = Viewport()->World().Inverse() * content->World();
    return toView.ApplyRect(content->LocalRect());
}

// The result is a correction, not a distance. In a view from 0 to 100, content from 10 to 280
// gives -10, from -180 to 90 gives 10, and from -20 to 250 gives 0.
static float OvershootAlong(float low, float high, float viewLow, float viewHigh, bool restsHigh) {
    if (high - low <= viewHigh - viewLow + 0.01f) return restsHigh ? viewHigh - high : viewLow - low;
    if (low > viewLow) return viewLow - low;
    return high < viewHigh ? viewHigh - high : 0;
}

// Content that is smaller than the view rests at the upper left.
Vec2 ScrollView::Overshoot(Vec2 move) const {
    const Rect view = Viewport()->LocalRect(), rect = ContentRect();
    return {horizontal ? OvershootAlong(rect.min.x + move.x, rect.max.x + move.x, view.min.x, view.max.x, false) : 0,
            vertical ? OvershootAlong(rect.min.y + move.y, rect.max.y + move.y, view.min.y, view.max.y, true) : 0};
}

void ScrollView::SetContentPosition(Vec2 offset) {
    content->SetOffset(offset);
    velocity = {};
}

// --- Fingers -------------------------------------------------------------------------------

bool ScrollView::HandlesPointer(PointerKind kind) const {
    return kind != PointerKind::Down && kind != PointerKind::Up && kind != PointerKind::Click;
}

void ScrollView::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!content) return;
    if (kind == PointerKind::BeforeDrag) velocity = {};
    else if (kind == PointerKind::Wheel) OnWheel(event);
    else if (kind == PointerKind::BeginDrag && !isDragged) {
        // Only this finger's drag events count until it ends; a second finger's BeginDrag fails
        // the check on isDragged.
        pointer = event.pointerId;
        OnBeginDrag(event);
    } else if (isDragged && event.pointerId == pointer) {
        if (kind == PointerKind::Drag) OnDrag(event);
        else if (kind == PointerKind::EndDrag) OnEndDrag(event);
    }
}

void ScrollView::OnWheel(PointerEvent& event) {
    // A view that moves both ways is turned vertically by the wheel.
    const Vec2 move = Allowed(vertical ? Vec2{0, -event.wheel * wheelStep} : Vec2{event.wheel * wheelStep, 0});
    // Adding the overshoot makes a hard stop: with 30 units left and a step of 60, the correction
    // is 30 back.
    SetContentPosition(content->Offset() + move + Overshoot(move));
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    isDragged = true;
    velocity = {};
    dragStart = ScreenPoint::ToLocal(*Viewport(), event.position);
    contentStart = content->Offset();
}

// The further beyond the end, the less it follows.
static float Stretched(float beyond, float view) {
    if (beyond == 0 || view <= 0) return 0;
    // Approaches the view's size without reaching it: 100 beyond the end of a view of 400 shows as
    // about 48.
    return (1 - 1 / (std::abs(beyond) * 0.55f / view + 1)) * view * (beyond < 0 ? -1.0f : 1.0f);
}

void ScrollView::OnDrag(PointerEvent& event) {
    const Vec2 pulled = Allowed(ScreenPoint::ToLocal(*Viewport(), event.position) - dragStart);
    Vec2 target = contentStart + pulled;
    // Overshoot wants a move from where the content is now, while target is counted from the start
    // of the drag. Adding back puts the target exactly at the end, and the stretched part is then
    // let out again.
    const Vec2 back = Overshoot(target - content->Offset());
    const Vec2 view = Viewport()->Size();
    target += back;
    if (elastic) target -= {Stretched(back.x, view.x), Stretched(back.y, view.y)};
    content->SetOffset(target);
}

// The velocity is kept, and Advance lets the content glide on with it.
void ScrollView::OnEndDrag(PointerEvent&) { isDragged = false; }

// --- Each frame ----------------------------------------------------------------------------

void ScrollView::Advance(float seconds) {
    if (!content || seconds <= 0) return;
    Vec2 position = content->Offset();
    const bool isFirst = std::isnan(lastPosition.x);
    if (isDragged) {
        if (inertia && !isFirst)
            velocity = Lerp(velocity, (position - lastPosition) / seconds, std::min(1.0f, seconds * 10));
    } else {
        const Vec2 back = Overshoot({});
        if (back.Length() > 0.01f) {
            // Exponential, so the return takes equally long at any frame rate: about 63% of the
            // way in 0.1 seconds. The last half unit is taken at once, as the curve alone would
            // not arrive.
            const float share = elastic ? 1 - std::exp(-seconds / RETURN_TIME) : 1;
            position += back.Length() < 0.5f ? back : back * share;
            // A glide ends on the axis that has passed its end, or it would work against the
            // return.
            if (back.x != 0) velocity.x = 0;
            if (back.y != 0) velocity.y = 0;
        }
        if (velocity != Vec2{}) {
            velocity = velocity * (inertia ? std::pow(SLOWDOWN, seconds) : 0);
            if (velocity.Length() < RESTING) velocity = {};
            position += Allowed(velocity * seconds);
        }
        content->SetOffset(position);
    }
    position = content->Offset();
    const bool isMoved = position != lastPosition;
    if (!isMoved && content->Size() == lastContentSize && Viewport()->Size() == lastViewSize) return;
    // Stored before OnMoved is raised, so an offset set by a handler counts as movement in the
    // next frame.
    lastPosition = position;
    lastContentSize = content->Size();
    lastViewSize = Viewport()->Size();
    ShowBars();
    if (isMoved && !isFirst) OnMoved.Raise();
}

void ScrollView::ShowBars() const {
    const Rect view = Viewport()->LocalRect(), rect = ContentRect();
    const Vec2 size = rect.Size();
    // Shares of the content: a view of 250 that starts 500 into a width of 1000 gives a thumb from
    // 0.5 to 0.75.
    const Vec2 from = view.min - rect.min, to = view.max - rect.min;
    auto show = [](Node* thumb, float low, float high, bool across) {
        if (!thumb) return;
        // Written with a negation so that the NAN from dividing zero by an empty content's size
        // lands here too.
        if (!(high > low)) low = 0, high = 1;  // there is nothing to show
        // Together the two clamps keep the thumb at least a twentieth of its track long.
        low = std::clamp(low, 0.0f, 0.95f);
        high = std::clamp(high, low + 0.05f, 1.0f);
        const bool isNeeded = low > 0.001f || high < 0.999f;  // a perfect fit is seldom exact
        thumb->SetActive(isNeeded);
        if (auto* track = thumb->Parent()->Get<Drawable>()) track->color.a = isNeeded;
        if (across) thumb->SetAnchors({low, 0}, {high, 1});
        else thumb->SetAnchors({0, low}, {1, high});
    };
    show(horizontalThumb, from.x / size.x, to.x / size.x, true);
    show(verticalThumb, from.y / size.y, to.y / size.y, false);
}

}  // namespace Olvo
