/*
 * Turns the XML text of an animation into clips and works out how a part stands at a given frame.
 * Find loads a set on the first request and keeps it; Read fills it clip by clip, gathering the
 * keys and swings of a part in one track. Track::At blends the two keys around a frame and adds
 * the swings. Errors travel up as text, and an empty string means that all went well.
 */
#include "engine/draw/AnimationSet.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <pugixml.hpp>
#include <unordered_map>
#include <unordered_set>

#include "base/Log.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/TemplateField.h"

namespace Olvo {

// Gives equal names one shared string. Its address stays valid, since the set doesn't move its
// elements and is never freed, so a pose can hold a bare pointer.
static const std::string* KeepPicture(const char* name) {
    static auto* names = new std::unordered_set<std::string>();
    return &*names->emplace(name).first;
}

// Frames before the first key take its pose and frames after the last keep the last one. Only
// shift, scale, turn and alpha are blended; order, shown and picture come from the earlier key and
// switch when the frame reaches the next.
PartPose AnimationSet::Track::At(float frame) const {
    PartPose pose;
    if (!keys.empty()) {
        // The first key later than the frame. With keys at 10 and 20, frame 15 finds 20 and is
        // half of the way there before easing; at frame 20 that key is already the one it starts
        // from.
        const auto after =
            std::upper_bound(keys.begin(), keys.end(), frame, [](float f, const Key& key) { return f < key.at; });
        const Key& from = after == keys.begin() ? *after : *(after - 1);
        pose = from.pose;
        if (after != keys.end() && after != keys.begin()) {
            // ReadKeys lets keys only rise, so the divisor is above zero.
            const float t = Eased(after->ease, (frame - from.at) / (after->at - from.at));
            pose.shift = Lerp(from.pose.shift, after->pose.shift, t);
            pose.scale = Lerp(from.pose.scale, after->pose.scale, t);
            pose.turn = Lerp(from.pose.turn, after->pose.turn, t);
            pose.alpha = Lerp(from.pose.alpha, after->pose.alpha, t);
        }
    }
    for (const Swing& swing : swings) {
        // A whole wave takes one period, and phase delays it by a share of that. With period 40
        // and phase 0.25, frame 10 gives 0 and frame 20 gives the peak of 1.
        const float wave = std::sin((frame / swing.period - swing.phase) * 6.2831853f);
        pose.shift += swing.shift * wave;
        pose.scale += swing.scale * wave;
        pose.turn += swing.turn * wave;
    }
    return pose;
}

// --- Reading -------------------------------------------------------------------------------

static bool Knows(const pugi::xml_node& node, std::initializer_list<std::string_view> names, std::string& why) {
    for (const pugi::xml_attribute& attribute : node.attributes())
        if (std::find(names.begin(), names.end(), attribute.name()) == names.end()) {
            why = TextOf(node.name(), " knows no ", attribute.name());
            return false;
        }
    return true;
}

// Keys and swings of one name meet in the same track. The result points into clip.tracks, so it
// holds only until another track is added.
static AnimationSet::Track& TrackOf(AnimationSet::Clip& clip, std::string_view part) {
    for (AnimationSet::Track& track : clip.tracks)
        if (track.part == part) return track;
    clip.tracks.emplace_back().part = part;
    return clip.tracks.back();
}

static std::string ReadKeys(const pugi::xml_node& node, AnimationSet::Track& track) {
    std::string why;
    for (const pugi::xml_node& child : node.children()) {
        if (std::string_view(child.name()) != "Key") return TextOf("a part has keys, no ", child.name());
        if (!Knows(child,
                   {"at", "ease", "x", "y", "scale", "scaleX", "scaleY", "turn", "alpha", "order", "picture", "shown"},
                   why))
            return why;
        AnimationSet::Key key{child.attribute("at").as_float(), Ease::InOutSine, {}};
        int ease = int(key.ease);
        if (child.attribute("ease") && !ReadEnumField(child.attribute("ease").value(), NamesOf(Ease()), ease))
            return TextOf("no ease ", child.attribute("ease").value());
        key.ease = Ease(ease);
        key.pose.shift = {child.attribute("x").as_float(), child.attribute("y").as_float()};
        // Stands in for whichever of scaleX and scaleY is missing: scale 2 with scaleX 3 gives 3
        // and 2.
        const float both = child.attribute("scale").as_float(1);
        key.pose.scale = {child.attribute("scaleX").as_float(both), child.attribute("scaleY").as_float(both)};
        key.pose.turn = child.attribute("turn").as_float();
        key.pose.alpha = child.attribute("alpha").as_float(1);
        key.pose.order = child.attribute("order").as_int();
        // An absent attribute must leave the optional empty; as_bool would turn it into false and
        // hide the part.
        if (child.attribute("shown")) key.pose.shown = child.attribute("shown").as_bool();
        if (child.attribute("picture")) key.pose.picture = KeepPicture(child.attribute("picture").value());
        track.alters |= child.attribute("alpha") || child.attribute("order") || child.attribute("shown") ||
                        child.attribute("picture");
        // At searches by halves and divides by the distance between keys, so equal or falling
        // frames are refused. A second Part of the same name continues the same track and must
        // start after the first.
        if (!track.keys.empty() && track.keys.back().at >= key.at) return "the keys of a part must follow one another";
        track.keys.push_back(key);
    }
    return track.keys.empty() ? "a part without keys" : "";
}

static std::string ReadSwing(const pugi::xml_node& node, AnimationSet::Clip& clip) {
    std::string why;
    if (!Knows(node, {"name", "x", "y", "scale", "scaleX", "scaleY", "turn", "period", "phase"}, why)) return why;
    // Missing scales are 0 here and not 1 as in a key, because a swing is added to the pose.
    const float both = node.attribute("scale").as_float();
    // The period falls back to the length of the clip and stays at 1 or more, since At divides by
    // it.
    TrackOf(clip, node.attribute("name").value())
        .swings.push_back({{node.attribute("x").as_float(), node.attribute("y").as_float()},
                           {node.attribute("scaleX").as_float(both), node.attribute("scaleY").as_float(both)},
                           node.attribute("turn").as_float(),
                           std::max(1.0f, node.attribute("period").as_float(float(clip.frames))),
                           node.attribute("phase").as_float()});
    return "";
}

std::string AnimationSet::Read(const std::string& text) {
    pugi::xml_document document;
    const pugi::xml_parse_result parsed = document.load_buffer(text.data(), text.size());
    if (!parsed) return parsed.description();
    const pugi::xml_node root = document.child("Animation");
    if (!root) return "there is no <Animation>";
    rate = std::clamp(root.attribute("fps").as_float(30), 1.0f, 120.0f);

    std::string why;
    for (const pugi::xml_node& node : root.children()) {
        if (std::string_view(node.name()) != "Clip") return TextOf("an animation has clips, no ", node.name());
        if (!Knows(node, {"name", "frames", "times", "like", "mirrored"}, why)) return why;
        Clip clip;
        if (const char* like = node.attribute("like").value(); *like) {
            const auto found =
                std::find_if(clips.begin(), clips.end(), [&](const Clip& old) { return old.name == like; });
            if (found == clips.end()) return TextOf("no clip ", like, " above ", node.attribute("name").value());
            clip = *found;
            // Parts named again lose their copied track, keys and swings alike, so the clip
            // replaces them whole. Otherwise the new keys would have to follow the copied ones.
            for (const pugi::xml_node& part : node.children())
                std::erase_if(clip.tracks,
                              [&](const Track& track) { return track.part == part.attribute("name").value(); });
        }
        clip.name = node.attribute("name").value();
        // Falls back to the copied clip, as times does, while mirrored isn't taken over. It must
        // be set before the parts are read, because ReadSwing uses it as the default period.
        clip.frames = std::max(1, node.attribute("frames").as_int(clip.frames));
        clip.times = std::max(0, node.attribute("times").as_int(clip.times));
        clip.mirrored = node.attribute("mirrored").as_bool();
        mirrors |= clip.mirrored;
        for (const pugi::xml_node& part : node.children()) {
            const std::string_view kind = part.name();
            if (kind == "Swing") why = ReadSwing(part, clip);
            else if (kind == "Part") why = ReadKeys(part, TrackOf(clip, part.attribute("name").value()));
            else why = TextOf("a clip has parts and swings, no ", kind);
            if (!why.empty()) return TextOf(clip.name, ": ", why);
        }
        clips.push_back(std::move(clip));
    }
    return clips.empty() ? "there are no clips" : "";
}

const AnimationSet* AnimationSet::Find(std::string_view name) {
    static auto* sets = new std::unordered_map<std::string, std::unique_ptr<AnimationSet>>();
    // The entry is made before the file is read and stays null when that fails, so a bad name is
    // warned about once and later calls get null without another try.
    const auto [at, isNew] = sets->try_emplace(std::string(name));
    if (!isNew) return at->second.get();
    const std::optional<ContentText::File> file = ContentText::Find(ContentText::Kind::ANIMATION, name);
    auto set = std::make_unique<AnimationSet>();
    const std::string why = file ? set->Read(file->text) : "there is no such file";
    if (!why.empty()) {
        Log::Warning("animation ", name, ": ", why);
        return nullptr;
    }
    at->second = std::move(set);
    return at->second.get();
}

// Reads each file anew, past the cache of Find, and goes on after a faulty one.
std::vector<std::string> AnimationSet::CheckAll() {
    std::vector<std::string> faults;
    for (const std::string& name : ContentText::Names(ContentText::Kind::ANIMATION)) {
        AnimationSet set;
        const std::string why = set.Read(ContentText::Find(ContentText::Kind::ANIMATION, name)->text);
        if (!why.empty()) faults.push_back(TextOf(name, ": ", why));
    }
    return faults;
}

}  // namespace Olvo
