#include "engine/Drive.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>

#include "base/Clock.h"
#include "base/Files.h"
#include "base/Rough.h"
#include "base/TextOf.h"
#include "engine/App.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Hits.h"
#include "engine/draw/Surface.h"
#include "engine/draw/Text.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Keys.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScreenPoint.h"
#include "engine/ui/TextField.h"

namespace Olvo {

static constexpr double PATIENCE = 3;        // seconds of game time for what is just moving into place
static constexpr double LONG_PATIENCE = 10;  // of a wait that names no time

static std::map<std::string, Drive::Word>& OwnWords() {
    static auto* words = new std::map<std::string, Drive::Word>();
    return *words;
}

void Drive::AddWord(const std::string& name, Word word) { OwnWords()[name] = std::move(word); }

// --- Reading -------------------------------------------------------------------------------

static Drive::Words Split(std::string_view line) {
    Drive::Words words;
    for (size_t at = 0; at < line.size();) {
        if (line[at] == ' ' || line[at] == '\t' || line[at] == '\r') {
            at++;
        } else if (line[at] == '#') {
            break;
        } else if (line[at] == '"') {
            const size_t end = std::min(line.find('"', at + 1), line.size());
            words.emplace_back(line.substr(at + 1, end - at - 1));
            at = end + 1;
        } else {
            const size_t end = std::min(line.find_first_of(" \t\r", at), line.size());
            words.emplace_back(line.substr(at, end - at));
            at = end;
        }
    }
    return words;
}

Drive::Drive(std::string name, const std::string& text) : name(std::move(name)) {
    int line = 1, rounds = 0;
    size_t firstRepeated = 0;
    for (size_t at = 0; at < text.size(); line++) {
        const size_t end = std::min(text.find('\n', at), text.size());
        Words words = Split(std::string_view(text).substr(at, end - at));
        at = end + 1;
        if (words.empty()) continue;
        if (!rounds && words.size() == 2 && words[0] == "repeat" && (rounds = std::atoi(words[1].c_str())) > 0) {
            firstRepeated = commands.size();
        } else if (rounds > 0 && words[0] == "end") {
            const std::vector<Command> round(commands.begin() + ptrdiff_t(firstRepeated), commands.end());
            while (--rounds > 0) commands.insert(commands.end(), round.begin(), round.end());
        } else {
            commands.push_back({line, std::move(words)});
        }
    }
    if (rounds > 0) commands.push_back({line, {"repeat", "without", "end"}});  // fails when it is played
}

// --- What is on screen ---------------------------------------------------------------------

template <class F>
static void EachLiveNode(const Node& node, const F& visit) {
    if (!node.IsActive() || node.IsDestroyed()) return;
    visit(node);
    for (const Node* child : node.Children()) EachLiveNode(*child, visit);
}

template <class F>
static void EachLiveNode(const F& visit) {
    for (const Scene* scene : {&Scene::Current(), &Scene::Kept()})
        for (const Node* root : scene->Roots()) EachLiveNode(*root, visit);
}

static bool IsOfClass(const Node& node, std::string_view name) {
    for (const Component* component : node.Components())
        if (component->ClassName() == name) return true;
    return false;
}

static bool StandsBelow(const Node* node, std::string_view path) {
    while (!path.empty()) {
        const size_t slash = path.rfind('/');
        const std::string_view step = path.substr(slash == std::string_view::npos ? 0 : slash + 1);
        do node = node->Parent();
        while (node && node->Name() != step && !IsOfClass(*node, step));
        if (!node) return false;
        path = slash == std::string_view::npos ? "" : path.substr(0, slash);
    }
    return true;
}

static Node* FindWithin(const Node* branch, std::string_view target) {
    if (const size_t counted = target.find("]/"); counted != std::string_view::npos) {
        const Node* inner = FindWithin(branch, target.substr(0, counted + 1));
        return inner ? FindWithin(inner, target.substr(counted + 2)) : nullptr;
    }
    size_t index = 0;
    if (const size_t bracket = target.find('['); bracket != std::string_view::npos) {
        std::from_chars(target.data() + bracket + 1, target.data() + target.size(), index);
        target = target.substr(0, bracket);
    }
    const size_t slash = target.rfind('/');
    const std::string_view path = slash == std::string_view::npos ? "" : target.substr(0, slash);
    const std::string_view last = target.substr(slash == std::string_view::npos ? 0 : slash + 1);
    std::vector<const Node*> named, ofClass;
    EachLiveNode([&](const Node& node) {
        if ((branch && !node.IsWithin(branch)) || !StandsBelow(&node, path)) return;
        if (node.Name() == last) named.push_back(&node);
        else if (IsOfClass(node, last)) ofClass.push_back(&node);
    });
    const auto& found = named.empty() ? ofClass : named;
    return index < found.size() ? const_cast<Node*>(found[index]) : nullptr;
}

Node* Drive::Find(std::string_view target) { return FindWithin(nullptr, target); }

std::string Drive::OnScreen() {
    std::string all = TextOf("scene ", Scenes::CurrentName(), "\n");
    int room = 80;
    EachLiveNode([&](const Node& node) {
        const auto* text = node.Get<Text>();
        const auto* handler = dynamic_cast<const PointerHandler*>(node.Get<PointerHandler>());
        if ((!handler && (!text || text->GetText().empty())) || room-- <= 0) return;
        std::string place;
        for (const Node* at = &node; at; at = at->Parent()) place = at == &node ? at->Name() : at->Name() + "/" + place;
        all += "  " + place + (text ? " \"" + text->GetText() + "\"" : "") + "\n";
    });
    return all;
}

// --- Playing -------------------------------------------------------------------------------

double Drive::InCommand() const { return Clock::GameTime() - startedAt; }

Drive::Result Drive::Trouble(std::string why) {
    trouble = std::move(why);
    return Result::LATER;
}

void Drive::Frame() {
    while (!IsOver()) {
        const Command& command = commands[next];
        if (startedAt < 0) {
            startedAt = Clock::GameTime();
            patience = PATIENCE;
            phase = 0;
        }
        trouble.clear();
        const Result result = Run(command);
        if (result == Result::LATER && (patience <= 0 || InCommand() > patience + Rough::replies.most)) {
            std::string words;
            for (const std::string& word : command.words) words += (words.empty() ? "" : " ") + word;
            failure = TextOf(name, ":", command.line, ": ", words, ": ", trouble, "\n", OnScreen());
        }
        if (result != Result::DONE) return;
        startedAt = -1;
        next++;
    }
}

double Drive::Number(const std::string& word) {
    double number = 0;
    const char* from = word.data() + (word.starts_with('+') ? 1 : 0);
    const char* end = word.data() + word.size();
    const auto [stop, bad] = std::from_chars(from, end, number);
    if (bad == std::errc() && stop == end) return number;
    patience = 0;
    trouble = "not a number: " + word;
    return 0;
}

static bool IsNumber(const std::string& word) {
    return !word.empty() && word.find_first_not_of("+-.0123456789") == std::string::npos;
}

static Spread* RoughnessOf(const std::string& verb) {
    if (verb == "frames") return &Rough::frames;
    if (verb == "replies") return &Rough::replies;
    return verb == "clicks" ? &Rough::clicks : nullptr;
}

Drive::Result Drive::Run(const Command& command) {
    const Words& words = command.words;
    const std::string& verb = words[0];
    const size_t count = words.size();
    const size_t pointWords = count > 2 && IsNumber(words[1]) ? 2 : 1;
    if (verb == "keep" && count == 3) return Keep(words[1], words[2]);
    if (count > 2 && words[count - 2] == "kept") return WithKept(command);
    if (verb == "wait" && count > 1) return Wait(words);
    if (verb == "expect" && count > 2) return Expect(words);
    if (verb == "tap" && count == 1 + pointWords) return Touch(words, pointWords, 0);
    if (verb == "hold" && count == 2 + pointWords) return Touch(words, pointWords, Number(words.back()));
    if (verb == "drag" && (count == 6 || count == 4)) return Drag(words);
    if (verb == "finger" && count > 2) return Finger(words);
    if (verb == "open" && count == 2) {
        if (phase++ > 0) return Result::DONE;
        Scenes::Load(words[1]);
        return Result::AGAIN;  // it stands in the next frame
    }
    if (verb == "type" && count == 2) return Type(words[1]);
    if (verb == "key" && count == 2) return PressKey(words[1]);
    if (verb == "shot" && count == 2)
        return Surface::Capture(words[1]) ? Result::DONE : Trouble("no picture could be written");
    if ((verb == "clock" || verb == "pause") && count == 2) {
        const double seconds = Number(words[1]);
        if (!trouble.empty()) return Result::LATER;
        if (verb == "clock") Clock::MoveDeviceClock(int64_t(seconds * 1000));
        else Leave(seconds);
        return Result::DONE;
    }
    if (Spread* spread = RoughnessOf(verb); spread && (count == 2 || count == 3)) {
        *spread = {Number(words[1]), Number(words.back())};
        return trouble.empty() ? Result::DONE : Result::LATER;
    }
    return Own(verb, Words(words.begin() + 1, words.end()));
}

void Drive::Leave(double seconds) {
    App::SetPaused(true);
    Clock::PassTime(seconds);
    App::SetPaused(false);
}

Drive::Result Drive::Wait(const Words& words) {
    const std::string& what = words[1];
    if (words.size() == 2 && IsNumber(what)) return InCommand() >= Number(what) ? Result::DONE : Result::AGAIN;
    if (what != "scene" && what != "node" && what != "gone")
        return Own("wait " + what, Words(words.begin() + 2, words.end()));
    if (words.size() < 3) return Trouble("for what?");
    patience = words.size() > 3 ? Number(words[3]) : LONG_PATIENCE;
    if (what == "scene")
        return Scenes::CurrentName() == words[2] ? Result::DONE : Trouble("it is " + Scenes::CurrentName());
    const bool isThere = Find(words[2]);
    if (isThere == (what == "node")) return Result::DONE;
    return Trouble(isThere ? "it is still there" : "there is none");
}

// expect node NAME, expect gone NAME, expect text NAME "words"
Drive::Result Drive::Expect(const Words& words) {
    const Node* node = Find(words[2]);
    if (words[1] == "gone") return node ? Trouble("it is there") : Result::DONE;
    if (!node) return Trouble("there is no such node");
    if (words[1] == "node") return Result::DONE;
    const Text* text = node->GetBelow<Text>();
    if (words[1] != "text" || words.size() != 4) return Trouble("not understood");
    if (!text) return Trouble("it has no text");
    return text->GetText() == words[3] ? Result::DONE : Trouble("it says \"" + text->GetText() + "\"");
}

// --- Touches -------------------------------------------------------------------------------

static Vec2 FromDrawing(double x, double y) {  // 1280 x 720 from the top left
    const Vec2 size = Surface::Size();
    return {float(x) * size.x / 1280, size.y - float(y) * size.y / 720};
}

// A node without a size stands for what is drawn in it.
static Vec2 CentreOf(const Node& node) {
    if (!node.LocalRect().IsEmpty()) return ScreenPoint::ToSurface(node, node.LocalRect().Centre());
    for (const Drawable* drawable : node.AllBelow<Drawable>())
        if (drawable->touchable) return ScreenPoint::ToSurface(drawable->GetNode(), drawable->Bounds().Centre());
    return ScreenPoint::ToSurface(node);
}

static std::string WhatCovers(const Node& node, Vec2 at) {
    static std::vector<Drawable*> hits;
    hits.clear();
    Hits::At(at, hits);
    if (hits.empty()) return "nothing there takes a touch";
    const Node& hit = hits[0]->GetNode();
    return hit.IsWithin(&node) || node.IsWithin(&hit) ? "" : hit.Name() + " covers it";
}

bool Drive::PointOf(const Words& words, size_t from, size_t count, Vec2& at) {
    if (count == 2) {
        at = FromDrawing(Number(words[from]), Number(words[from + 1]));
        return trouble.empty();
    }
    const Node* node = Find(words[from]);
    if (!node) {
        trouble = "there is no such node";
        return false;
    }
    at = CentreOf(*node);
    trouble = WhatCovers(*node, at);
    return trouble.empty();
}

Drive::Result Drive::Touch(const Words& words, size_t pointWords, double seconds) {
    if (phase == 0) {
        if (!PointOf(words, 1, pointWords, point)) return Result::LATER;
        return seconds > 0 ? TouchAt(point) : TapAt(point);
    }
    return InCommand() < pressedAt + seconds ? Result::AGAIN : LiftFinger();
}

Drive::Result Drive::TouchAt(Vec2 at) {
    point = at;
    phase = 1;
    pressedAt = InCommand();
    App::AddInput([at] { Pointers::Press(0, at); });
    return Result::AGAIN;
}

Drive::Result Drive::TapAt(Vec2 at) {
    const int clicks = int(std::lround(Rough::clicks.Draw()));
    if (clicks == 0) return TouchAt(at);
    for (int i = 0; i < clicks; i++) {
        TouchAt(at);
        LiftFinger();
    }
    return Result::AGAIN;
}

Drive::Result Drive::LiftFinger() {
    if (phase == 1) {
        App::AddInput([at = point] { Pointers::Release(0, at); });
        phase = 2;
        return Result::AGAIN;  // what it brings about happens in this frame
    }
    return Result::DONE;
}

// drag x y x y seconds, drag NAME NAME seconds
Drive::Result Drive::Drag(const Words& words) {
    const size_t pointWords = words.size() == 6 ? 2 : 1;
    const double seconds = Number(words.back());
    if (phase == 0) {
        const bool isKnown =
            PointOf(words, 1, pointWords, dragFrom) && PointOf(words, 1 + pointWords, pointWords, dragTo);
        return isKnown ? TouchAt(dragFrom) : Result::LATER;
    }
    if (phase == 2) return Result::DONE;
    const double share = seconds > 0 ? std::min(1.0, (InCommand() - pressedAt) / seconds) : 1;
    point = Lerp(dragFrom, dragTo, float(share));
    App::AddInput([at = point] { Pointers::Move(0, at); });
    return share < 1 ? Result::AGAIN : LiftFinger();
}

// finger 2 x y, finger 2 NAME: puts it down or moves it there; finger 2 up
Drive::Result Drive::Finger(const Words& words) {
    const int id = int(Number(words[1])) - 1;
    if (!trouble.empty() || id < 0) return Trouble("which finger?");
    if (phase > 0) return Result::DONE;
    if (words[2] == "up") {
        phase = 1;
        App::AddInput([id] { Pointers::Release(id, Pointers::Position(id)); });
        return Result::AGAIN;
    }
    Vec2 at;
    if (!PointOf(words, 2, words.size() - 2, at)) return Result::LATER;
    phase = 1;
    App::AddInput([id, at] { Pointers::IsDown(id) ? Pointers::Move(id, at) : Pointers::Press(id, at); });
    return Result::AGAIN;
}

// --- Keys and words of the game ------------------------------------------------------------

Drive::Result Drive::Type(const std::string& text) {
    if (phase > 0) return Result::DONE;
    if (!TextField::Focused()) return Trouble("no text field has the keyboard");
    phase = 1;
    App::AddInput([text] { Keys::OnText.Raise(text); });
    return Result::AGAIN;
}

Drive::Result Drive::Keep(const std::string& target, const std::string& file) {
    const Node* node = Find(target);
    const Text* text = node ? node->GetBelow<Text>() : nullptr;
    if (!text || text->GetText().empty()) return Trouble("there is no such text");
    return Files::Write(file, text->GetText(), Files::Worth::REPLACEABLE) ? Result::DONE
                                                                          : Trouble("it can't be written");
}

// `kept FILE` at the end of a step stands for the text in that file.
Drive::Result Drive::WithKept(const Command& command) {
    const std::optional<std::string> text = Files::Read(command.words.back());
    if (!text) return Trouble("nothing was kept there");
    Command filled = command;
    filled.words.pop_back();
    filled.words.back() = *text;
    return Run(filled);
}

Drive::Result Drive::PressKey(const std::string& key) {
    static const std::map<std::string, Key> KEYS = {
        {"back", Key::BACK}, {"enter", Key::ENTER}, {"erase", Key::BACKSPACE}, {"all", Key::SELECT_ALL}};
    const auto found = KEYS.find(key);
    if (found == KEYS.end()) {
        patience = 0;
        return Trouble("there is no such key");
    }
    if (phase++ == 0) {
        App::AddInput([key = found->second] { Keys::Press(key); });
        return Result::AGAIN;
    }
    App::AddInput([key = found->second] { Keys::Release(key); });
    return Result::DONE;
}

Drive::Result Drive::Own(const std::string& verb, const Words& arguments) {
    if (phase > 0) return LiftFinger();
    const auto word = OwnWords().find(verb);
    if (word == OwnWords().end()) {
        patience = 0;
        return Trouble("not understood");
    }
    if (verb.starts_with("wait ")) patience = arguments.empty() ? LONG_PATIENCE * 3 : Number(arguments.back());
    Step step = word->second(arguments);
    if (!step.isDone) return Trouble(std::move(step.trouble));
    return step.taps ? TapAt(step.tap) : Result::DONE;
}

}  // namespace Olvo
