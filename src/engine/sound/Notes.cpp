#include "engine/sound/Notes.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>
#include <map>
#include <numeric>

#include "base/TextOf.h"

namespace Olvo::Notes {

namespace {

constexpr float TAU = 6.2831853f;

enum class Wave { STRUCK, PLUCKED, HELD, DRUM };

struct Instrument {
    Wave wave;
    float attack;        // seconds
    float ring;          // seconds until a struck tone has faded to a third, or a held one after its end
    float overtones[4];  // strength of the partials 2, 3, 4 and of one far above
    float shimmer;       // vibrato of held tones, brightness of plucked ones, noise of drums
};

const std::map<std::string_view, Instrument> INSTRUMENTS = {
    {"marimba", {Wave::STRUCK, 0.002f, 0.28f, {0.05f, 0.02f, 0.35f, 0.05f}, 0}},
    {"bell", {Wave::STRUCK, 0.002f, 0.9f, {0.45f, 0.15f, 0.2f, 0.25f}, 0}},
    {"musicbox", {Wave::STRUCK, 0.001f, 0.6f, {0.25f, 0.3f, 0.05f, 0.15f}, 0}},
    {"ukulele", {Wave::PLUCKED, 0, 0.5f, {}, 0.45f}},
    {"harp", {Wave::PLUCKED, 0, 1.2f, {}, 0.25f}},
    {"flute", {Wave::HELD, 0.05f, 0.09f, {0.18f, 0.06f, 0.02f, 0}, 0.35f}},
    {"whistle", {Wave::HELD, 0.03f, 0.05f, {0.03f, 0.01f, 0, 0}, 0.5f}},
    {"accordion", {Wave::HELD, 0.04f, 0.07f, {0.5f, 0.35f, 0.2f, 0.05f}, 0.2f}},
    {"strings", {Wave::HELD, 0.18f, 0.3f, {0.4f, 0.22f, 0.12f, 0}, 0.25f}},
    {"pad", {Wave::HELD, 0.5f, 0.8f, {0.2f, 0.08f, 0.04f, 0}, 0.15f}},
    {"bass", {Wave::STRUCK, 0.006f, 0.45f, {0.3f, 0.08f, 0.02f, 0}, 0}},
    {"kick", {Wave::DRUM, 0.001f, 0.09f, {}, 0.02f}},
    {"snare", {Wave::DRUM, 0.001f, 0.07f, {}, 0.7f}},
    {"shaker", {Wave::DRUM, 0.012f, 0.03f, {}, 1}},
    {"wood", {Wave::DRUM, 0.001f, 0.035f, {}, 0.05f}},
    {"clap", {Wave::DRUM, 0.004f, 0.06f, {}, 0.95f}},
    {"pop", {Wave::DRUM, 0.002f, 0.05f, {}, 0}},
    {"splash", {Wave::DRUM, 0.02f, 0.25f, {}, 0.9f}},
};

struct Note {
    float at, length;  // seconds
    float pitch;       // half-tones, 69 = a4
    float volume;
    float slide;
};

struct Voice {
    const Instrument* instrument = nullptr;
    float volume = 0.5f;
    float place = 0;
    float beat = 0;
    std::vector<Note> notes;
    size_t chord = 0;  // how many notes at the end `-` prolongs
};

struct Sheet {
    float tempo = 100;
    float loop = 0;
    float gain = 1;
    std::vector<std::pair<std::string, Voice>> voices;
};

std::vector<std::string_view> Words(std::string_view line) {
    std::vector<std::string_view> words;
    size_t at = 0;
    while (at < line.size()) {
        while (at < line.size() && std::strchr(" \t\r", line[at])) at++;
        const size_t from = at;
        while (at < line.size() && !std::strchr(" \t\r", line[at])) at++;
        if (at > from) words.push_back(line.substr(from, at - from));
    }
    return words;
}

bool ReadNumber(std::string_view text, float& into) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), into);
    if (error != std::errc()) return false;
    if (end == text.data() + text.size()) return true;
    float below;  // "1/2"
    if (*end != '/' || !ReadNumber({end + 1, size_t(text.data() + text.size() - end - 1)}, below) || below <= 0)
        return false;
    into /= below;
    return true;
}

struct Parser {
    Sheet& sheet;
    std::string& why;
    float step = 1;
    size_t current = SIZE_MAX;

    bool Fail(const std::string& what) {
        why = what;
        return false;
    }

    bool ReadPitch(std::string_view text, float& pitch) {
        static const char NAMES[] = "c d ef g a b";
        if (text.size() < 2) return false;
        const char* found = std::strchr(NAMES, text[0]);
        if (!found || text[0] == ' ') return false;
        pitch = float(found - NAMES);
        text.remove_prefix(1);
        if (text[0] == '#' || (text[0] == 'b' && text.size() > 1)) {
            pitch += text[0] == '#' ? 1 : -1;
            text.remove_prefix(1);
        }
        if (text.size() != 1 || text[0] < '0' || text[0] > '8') return false;
        pitch += float(text[0] - '0') * 12 + 12;
        return true;
    }

    bool ReadNotes(std::string_view token, Voice& voice) {
        const float beatLength = 60 / sheet.tempo;
        voice.chord = 0;
        while (!token.empty()) {
            const size_t plus = token.find('+');
            std::string_view one = token.substr(0, plus);
            token = plus == std::string_view::npos ? std::string_view() : token.substr(plus + 1);
            Note note{voice.beat * beatLength, step * beatLength, 0, 1, 0};
            const size_t slide = one.find('~');
            if (slide != std::string_view::npos) {
                if (!ReadNumber(one.substr(slide + 1), note.slide)) return false;
                one = one.substr(0, slide);
            }
            if (!one.empty() && one.back() == '!') note.volume = 1.35f, one.remove_suffix(1);
            if (!one.empty() && one.back() == '?') note.volume = 0.6f, one.remove_suffix(1);
            if (!ReadPitch(one, note.pitch)) return false;
            voice.notes.push_back(note);
            voice.chord++;
        }
        return true;
    }

    bool ReadTokens(const std::vector<std::string_view>& words, size_t from, size_t to) {
        Voice& voice = sheet.voices[current].second;
        for (size_t i = from; i < to; i++) {
            std::string_view word = words[i];
            if (word == "|") continue;
            if (word == "[") {
                size_t end = i + 1;
                for (int depth = 1; end < to; end++) {
                    if (words[end] == "[") depth++;
                    else if (words[end][0] == ']' && --depth == 0) break;
                }
                float times = 1;
                if (end == to ||
                    (words[end].size() > 1 && (words[end][1] != 'x' || !ReadNumber(words[end].substr(2), times))))
                    return Fail("a [ without ]x2");
                for (int n = 0; n < std::clamp(int(times), 1, 64); n++)
                    if (!ReadTokens(words, i + 1, end)) return false;
                i = end;
                continue;
            }
            if (word == "-") {
                for (size_t n = 0; n < voice.chord; n++)
                    voice.notes[voice.notes.size() - 1 - n].length += step * 60 / sheet.tempo;
            } else if (word == ".") {
                voice.chord = 0;
            } else if (!ReadNotes(word, voice)) {
                return Fail("no note: " + std::string(word));
            }
            voice.beat += step;
        }
        return true;
    }

    bool ReadVoice(const std::vector<std::string_view>& words) {
        if (words.size() < 2) return Fail("a voice needs a name");
        for (current = 0; current < sheet.voices.size(); current++)
            if (sheet.voices[current].first == words[1]) break;
        if (current < sheet.voices.size()) return words.size() == 2 || Fail("this voice stands already");
        const auto instrument = INSTRUMENTS.find(words.size() > 2 ? words[2] : words[1]);
        if (instrument == INSTRUMENTS.end()) return Fail("no such instrument");
        Voice voice;
        voice.instrument = &instrument->second;
        if ((words.size() > 3 && !ReadNumber(words[3], voice.volume)) ||
            (words.size() > 4 && !ReadNumber(words[4], voice.place)))
            return Fail("volume and place are numbers");
        sheet.voices.emplace_back(words[1], std::move(voice));
        return true;
    }

    bool ReadLine(std::string_view line) {
        line = line.substr(0, line.find("# "));
        std::string text;  // brackets stand alone
        for (const char c : line) {
            if (c == '[') text += " [ ";
            else if (c == ']') text += " ]";
            else text += c;
        }
        const std::vector<std::string_view> words = Words(text);
        if (words.empty() || words[0][0] == '#') return true;
        for (const auto& [name, value] :
             {std::pair{"tempo", &sheet.tempo}, {"loop", &sheet.loop}, {"gain", &sheet.gain}, {"step", &step}})
            if (words[0] == name)
                return (words.size() == 2 && ReadNumber(words[1], *value) && *value > 0) ||
                       Fail("a number above 0 is needed");
        if (words[0] == "voice") return ReadVoice(words);
        if (current == SIZE_MAX) return Fail("notes need a voice");
        return ReadTokens(words, 0, words.size());
    }
};

float Noise(uint32_t& seed) {
    seed = seed * 1664525u + 1013904223u;
    return float(int32_t(seed)) / 2147483648.0f;
}

// One note into a mono buffer, from its first sample on.
void RenderNote(const Instrument& kind, const Note& note, std::vector<float>& out) {
    const float frequency = 440 * std::pow(2.0f, (note.pitch - 69) / 12);
    const float held = kind.wave == Wave::HELD ? note.length : 0;
    const float whole = kind.wave == Wave::HELD ? held + kind.ring * 4 : kind.ring * 6 + kind.attack;
    const int count = int(whole * RATE);
    out.assign(size_t(count), 0);
    uint32_t seed = uint32_t(note.at * 977 + note.pitch * 131) | 1;

    if (kind.wave == Wave::PLUCKED) {                   // a string: a burst of noise that runs through a softening loop
        const float period = RATE / frequency - 0.25f;  // the softening below delays by a quarter of a sample
        std::vector<float> string(size_t(period) + 1);
        float soft = 0;
        for (float& sample : string) sample = soft += (Noise(seed) - soft) * (0.35f + kind.shimmer);
        const float middle = std::accumulate(string.begin(), string.end(), 0.0f) / float(string.size());
        for (float& sample : string) sample -= middle;  // it would hold the loudspeaker to one side
        const float damping = std::pow(0.001f, 1 / (frequency * kind.ring * 5));
        const size_t length = string.size();
        const float fraction = float(length) - period;
        float last = 0;
        for (int i = 0; i < count; i++) {
            float& here = string[size_t(i) % length];
            const float next = string[size_t(i + 1) % length];
            out[size_t(i)] = here * 1.6f;
            const float mixed = (here * (1 - fraction) + next * fraction) * damping;
            here = mixed * 0.75f + last * 0.25f;
            last = mixed;
        }
        return;
    }

    float phase = 0, filtered = 0;
    for (int i = 0; i < count; i++) {
        const float t = float(i) / RATE;
        float bend = std::pow(2.0f, note.slide / 12 * std::min(1.0f, t / std::max(0.02f, note.length)));
        float level = std::min(1.0f, t / std::max(0.0005f, kind.attack));
        float sample;
        if (kind.wave == Wave::DRUM) {
            level *= std::exp(-std::max(0.0f, t - kind.attack) / kind.ring);
            bend *= 1 + 1.5f * std::exp(-t * 60);
            phase += TAU * frequency * bend / RATE;
            const float noise = Noise(seed);
            filtered += (noise - filtered) * 0.25f;
            sample = std::sin(phase) * (1 - kind.shimmer) + (noise - filtered) * kind.shimmer * 0.6f;
        } else {
            if (kind.wave == Wave::HELD) {
                if (t > held) level *= std::exp(-(t - held) / kind.ring);
                bend *= 1 + 0.006f * kind.shimmer * std::sin(TAU * 5.2f * t) * std::min(1.0f, t * 3);
            } else {
                level *= std::exp(-t / kind.ring);
            }
            phase += TAU * frequency * bend / RATE;
            const float fade = kind.wave == Wave::HELD ? 1 : std::exp(-t * 3 / kind.ring);
            sample =
                std::sin(phase) +
                fade * (kind.overtones[0] * std::sin(phase * 2) + kind.overtones[1] * std::sin(phase * 3) +
                        kind.overtones[2] * std::sin(phase * 4) + kind.overtones[3] * fade * std::sin(phase * 6.8f));
        }
        out[size_t(i)] = sample * level;
    }
}

// A small warm room: four echoes that feed back, a little different on each side.
void AddRoom(std::vector<float>& side, int shift, bool loops) {
    const int delays[] = {1117 + shift, 1361 + shift, 1583 - shift, 1873 + shift};
    std::vector<float> wet(side.size());
    for (const int delay : delays) {
        std::vector<float> line(size_t(delay), 0.0f);
        float soft = 0;
        for (int round = loops ? 0 : 1; round < 2; round++)  // a loop begins with its own tail
            for (size_t i = 0; i < side.size(); i++) {
                float& cell = line[i % size_t(delay)];
                soft += (cell - soft) * 0.55f;
                if (round == 1) wet[i] += cell;
                cell = side[i] + soft * 0.72f;
            }
    }
    for (size_t i = 0; i < side.size(); i++) side[i] += wet[i] * 0.045f;
}

}  // namespace

std::vector<int16_t> Render(std::string_view text, std::string& why) {
    Sheet sheet;
    Parser parser{sheet, why};
    for (int line = 1; !text.empty(); line++) {
        const size_t end = std::min(text.find('\n'), text.size());
        if (!parser.ReadLine(text.substr(0, end))) {
            why = TextOf("line ", line, ": ", why);
            return {};
        }
        text.remove_prefix(std::min(end + 1, text.size()));
    }

    const bool loops = sheet.loop > 0;
    float seconds = sheet.loop * 60 / sheet.tempo;
    if (!loops)
        for (const auto& [name, voice] : sheet.voices)
            for (const Note& note : voice.notes)
                seconds = std::max(seconds, note.at + (voice.instrument->wave == Wave::HELD ? note.length : 0) +
                                                voice.instrument->ring * 4);
    seconds = std::min(seconds, 300.0f);
    const size_t count = size_t(seconds * RATE);
    if (!count) {
        why = "there are no notes";
        return {};
    }

    std::vector<float> left(count), right(count), tone;
    for (const auto& [name, voice] : sheet.voices) {
        const float toLeft = std::sqrt((1 - voice.place) / 2), toRight = std::sqrt((1 + voice.place) / 2);
        for (const Note& note : voice.notes) {
            RenderNote(*voice.instrument, note, tone);
            size_t at = size_t(note.at * RATE);
            for (const float sample : tone) {
                if (at >= count) {
                    if (!loops) break;
                    at %= count;
                }
                left[at] += sample * note.volume * voice.volume * toLeft;
                right[at] += sample * note.volume * voice.volume * toRight;
                at++;
            }
        }
    }
    AddRoom(left, 0, loops);
    AddRoom(right, 23, loops);

    std::vector<int16_t> samples(count * 2);
    for (size_t i = 0; i < count; i++) {
        samples[i * 2] = int16_t(std::tanh(left[i] * sheet.gain * 0.5f) * 32000);
        samples[i * 2 + 1] = int16_t(std::tanh(right[i] * sheet.gain * 0.5f) * 32000);
    }
    if (!loops) {  // no click at the end
        const size_t fade = std::min<size_t>(count, RATE / 50);
        for (size_t i = 0; i < fade; i++)
            for (size_t side = 0; side < 2; side++) {
                int16_t& sample = samples[(count - 1 - i) * 2 + side];
                sample = int16_t(int(sample) * int(i) / int(fade));
            }
    }
    return samples;
}

std::string ToWav(const std::vector<int16_t>& stereo) {
    std::string wav;
    auto put = [&wav](uint32_t value, int bytes) {
        for (int i = 0; i < bytes; i++) wav += char(value >> (8 * i));
    };
    const uint32_t size = uint32_t(stereo.size() * 2);
    wav += "RIFF";
    put(36 + size, 4);
    wav += "WAVEfmt ";
    put(16, 4);
    put(1, 2);
    put(2, 2);
    put(RATE, 4);
    put(RATE * 4, 4);
    put(4, 2);
    put(16, 2);
    wav += "data";
    put(size, 4);
    wav.append(reinterpret_cast<const char*>(stereo.data()), size);
    return wav;
}

}  // namespace Olvo::Notes
