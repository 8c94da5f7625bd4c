/*
 * Moves the nodes of a figure by the tracks of the current clip. Play chooses a clip and Bind ties
 * its tracks to parts; after that Update advances the frame and Show poses each bound part. A
 * part's rest state is recorded when a clip first names it, and poses are applied relative to that
 * rest, so nothing adds up from frame to frame. Parts stay known across clips, which lets Bind
 * return those that the new clip doesn't move.
 */
#include "engine/draw/AnimationRoot.h"

#include <algorithm>

#include "base/Clock.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/Image.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(AnimationRoot, Component);

static const Sprite* PictureOf(Drawable* drawable) {
    if (auto* picture = dynamic_cast<Picture*>(drawable)) return picture->GetSprite();
    if (auto* image = dynamic_cast<Image*>(drawable)) return image->GetSprite();
    return nullptr;
}

static void SetPicture(Drawable* drawable, const Sprite* sprite) {
    if (auto* picture = dynamic_cast<Picture*>(drawable)) picture->SetSprite(sprite);
    else if (auto* image = dynamic_cast<Image*>(drawable)) image->SetSprite(sprite);
}

void AnimationRoot::Awake() {
    if (!animation.empty() && !set) set = AnimationSet::Find(animation);
    // A clip started before Awake keeps playing. Otherwise an unknown or empty clip name falls
    // back to the first clip.
    if (current != NONE || !set) return;
    const int first = FindClip(clip);
    Play(first == NONE ? 0 : first);
}

void AnimationRoot::SetAnimation(std::string_view name) {
    animation = name;
    set = AnimationSet::Find(name);
    // Forces Bind at the next Play even if the index is the same, since it now means a clip of
    // another set.
    current = NONE;
    playing = false;
}

int AnimationRoot::ClipCount() const { return set ? int(set->Clips().size()) : 0; }

int AnimationRoot::FindClip(std::string_view name) const {
    for (int i = 0; i < ClipCount(); i++)
        if (set->Clips()[size_t(i)].name == name) return i;
    return NONE;
}

int AnimationRoot::FindClipEnding(std::string_view ending) const {
    for (int i = 0; i < ClipCount(); i++)
        if (set->Clips()[size_t(i)].name.ends_with(ending)) return i;
    return NONE;
}

int AnimationRoot::FrameCount(int index) const {
    return index >= 0 && index < ClipCount() ? set->Clips()[size_t(index)].frames : 0;
}

void AnimationRoot::Play(int index, int times, float startFrame, float newSpeed) {
    if (index < 0 || index >= ClipCount()) return;
    if (index != current) {
        current = index;
        Bind();
    }
    const AnimationSet::Clip& now = set->Clips()[size_t(index)];
    left = times == OWN_TIMES ? now.times : times;
    // Kept apart from left, which goes on falling below zero while an endless clip repeats.
    endless = left == 0;
    frame = std::clamp(startFrame, 0.0f, float(now.frames));
    speed = newSpeed;
    playing = true;
    Show();
}

bool AnimationRoot::Play(std::string_view name, int times) {
    const int index = FindClip(name);
    Play(index, times);
    return index != NONE;
}

void AnimationRoot::Stop() { playing = false; }

AnimationRoot::Part* AnimationRoot::Find(const std::string& name) {
    for (auto& [known, part] : parts)
        if (known == name) return &part;
    Node* node = name == "." ? &GetNode() : GetNode().FindBelow(name);
    Part part;
    if (node) {
        part.node = node;
        part.drawable = node->Get<Drawable>();
        part.place = node->Position();
        part.scale = node->Scale();
        part.turn = node->Turn();
        part.shown = node->IsActiveSelf();
        if (part.drawable) {
            part.alpha = part.drawable->color.a;
            part.order = part.drawable->GetSortingOrder();
            part.picture = PictureOf(part.drawable);
        }
    }
    // Added even when no node was found, so that the tree isn't searched for it again; Pose and
    // Show pass over such a part.
    parts.emplace_back(name, part);
    return &parts.back().second;
}

// What the last clip moved and this one does not goes back to its rest.
void AnimationRoot::Bind() {
    const AnimationSet::Clip& clipNow = set->Clips()[size_t(current)];
    // Two passes are needed: Find may grow parts and move its elements, so pointers are collected
    // once all parts exist.
    for (const AnimationSet::Track& track : clipNow.tracks) Find(track.part);
    bound.clear();
    for (const AnimationSet::Track& track : clipNow.tracks) bound.push_back(Find(track.part));
    // named points to a string of the clip; clearing it makes Pose look the picture up afresh.
    for (auto& [name, part] : parts) part.named = nullptr;
    for (auto& [name, part] : parts)
        if (std::find(bound.begin(), bound.end(), &part) == bound.end()) Pose(part, PartPose(), false);
    if (!set->HasMirrored()) return;
    const Vec2 scale = GetNode().Scale();
    // Built from the absolute value, so binding mirrored clips in a row doesn't flip back: 1.5
    // becomes -1.5 and stays so.
    GetNode().SetScale({clipNow.mirrored ? -std::abs(scale.x) : std::abs(scale.x), scale.y});
}

void AnimationRoot::Show() {
    const std::vector<AnimationSet::Track>& tracks = set->Clips()[size_t(current)].tracks;
    for (size_t i = 0; i < tracks.size(); i++)
        if (bound[i]->node) Pose(*bound[i], tracks[i].At(frame), tracks[i].alters);
}

void AnimationRoot::Pose(Part& part, const PartPose& pose, bool alters) {
    if (!part.node) return;
    Node& node = *part.node;
    node.SetPosition(part.place + pose.shift);
    node.SetTurn(part.turn + pose.turn);
    // The player's own node is left out because its scale carries the mirroring set in Bind.
    if (&node != &GetNode()) node.SetScale(part.scale * pose.scale);
    // A track that just moves its part stops here. After an altering pose one more pass goes
    // through, to restore visibility, alpha, order and picture.
    if (!alters && !part.isAltered) return;
    part.isAltered = alters;
    if (&node != &GetNode()) node.SetActive(pose.shown.value_or(part.shown));
    Drawable* drawable = part.drawable;
    if (!drawable) return;
    drawable->color.a = part.alpha * pose.alpha;
    drawable->SetSortingOrder(part.order + pose.order);
    // Compares pointers, not texts, so the lookup runs when the clip names another string. With
    // look "red" the picture "eye" is sought as "red_eye".
    if (pose.picture && pose.picture != part.named) {
        part.named = pose.picture;
        static std::string name;  // keeps its room: eyes blink often
        name = look;
        if (!look.empty()) name += '_';
        part.found = Sprites::Find(name += *pose.picture);
    }
    const Sprite* picture = pose.picture ? part.found : part.picture;
    if (PictureOf(drawable) != picture) SetPicture(drawable, picture);
}

void AnimationRoot::Update() {
    if (!playing) return;
    const float frames = float(set->Clips()[size_t(current)].frames);
    frame += Clock::DeltaTime() * set->FramesPerSecond() * speed;
    if (frame < frames) return Show();
    // A long frame can span several rounds: at 45 of 20 frames with 3 left, rounds is 2, so 1 is
    // left and frame becomes 5.
    const int rounds = int(frame / frames);
    if (endless || rounds < left) {
        left -= rounds;
        frame -= frames * float(rounds);
        return Show();
    }
    frame = frames;
    playing = false;
    Show();
    // Comes last, with the state settled: the handler may destroy this object, so no member may be
    // touched afterwards.
    OnPlayEnd.Raise();
}

}  // namespace Olvo
