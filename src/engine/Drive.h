#pragma once
// A written session, played frame by frame: real touches and keys, waits, expectations, pictures. The language stands
// in tests/drives/README.md; the game adds words of its own.

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Geometry.h"

namespace Olvo {

class Node;

class Drive {
public:
    using Words = std::vector<std::string>;

    // What a word of the game's own does in this frame. It is called again in each frame until it is done or has
    // taken too long; `trouble` then says why. To tap, it gives a point of the surface (pixels, y up).
    struct Step {
        bool isDone = true;
        std::string trouble;
        bool taps = false;
        Vec2 tap;
    };
    using Word = std::function<Step(const Words& arguments)>;
    static void AddWord(const std::string& name, Word word);  // "cell" or "wait idle"

    Drive(std::string name, const std::string& text);
    bool IsOver() const { return next >= commands.size() || HasFailed(); }
    bool HasFailed() const { return !failure.empty(); }
    const std::string& Failure() const { return failure; }  // line, reason and what is on screen
    void Frame();                                           // before each frame

    static Node* Find(std::string_view target);  // live: name, Class, name[2], above/name
    static std::string OnScreen();

private:
    struct Command {
        int line;
        Words words;
    };
    enum class Result { DONE, AGAIN, LATER };  // AGAIN: in the next frame; LATER: the same while there is patience

    Result Run(const Command& command);
    Result Wait(const Words& words);
    Result Expect(const Words& words);
    Result Touch(const Words& words, size_t pointWords, double seconds);
    Result TouchAt(Vec2 at);
    Result TapAt(Vec2 at);
    Result LiftFinger();
    Result Drag(const Words& words);
    Result Finger(const Words& words);
    Result Type(const std::string& text);
    Result Keep(const std::string& target, const std::string& file);
    Result WithKept(const Command& command);
    Result PressKey(const std::string& key);
    Result Own(const std::string& verb, const Words& arguments);
    Result Trouble(std::string why);
    static void Leave(double seconds);
    bool PointOf(const Words& words, size_t from, size_t count, Vec2& at);
    double Number(const std::string& word);
    double InCommand() const;  // game time since it began

    std::string name;
    std::vector<Command> commands;
    size_t next = 0;
    double startedAt = -1;
    double patience = 0;
    int phase = 0;  // of the command: 0 begins, 1 the finger is down, 2 it is up again
    double pressedAt = 0;
    Vec2 dragFrom, dragTo;
    Vec2 point;
    std::string trouble, failure;
};

}  // namespace Olvo
