/*
 * Renders short tunes from text with Notes::Render and measures what comes back: pitch by zero
 * crossings, mean level, exact length, and the message for text that is refused. The samples are
 * 16-bit and interleave left and right at Notes::RATE pairs a second, so the number of a pair is
 * doubled to reach its left side. A refused text gives no samples and puts the reason into why.
 */
#include "engine/sound/Notes.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <numeric>

namespace Olvo {

// How often the left side crosses zero upwards in a second.
static double Pitch(const std::vector<int16_t>& samples, size_t from, size_t to) {
    int crossings = 0;
    // i * 2 - 2 is the left sample of the pair before, so counting starts at from + 1 to stay
    // within the range.
    for (size_t i = from + 1; i < to; i++) crossings += samples[i * 2 - 2] < 0 && samples[i * 2] >= 0;
    // 0.3 s of a4 holds about 132 crossings, and 132 / 0.3 is 440. One crossing more or less
    // shifts that by 3.3, which the tolerance has to allow.
    return double(crossings) * Notes::RATE / double(to - from);
}

TEST(Notes, SoundAtTheirPitchAndTime) {
    std::string why;
    // A beat lasts 1 s and a step half of that. The repeated bracket fills the first 2 s, then a5
    // sounds from 2 s to 3 s because - holds it on.
    const auto samples = Notes::Render("tempo 60\nvoice v whistle 0.5\nstep 1/2\n[a4 .]x2 a5 -\n", why);
    ASSERT_FALSE(samples.empty()) << why;
    const size_t second = Notes::RATE;
    EXPECT_NEAR(Pitch(samples, second / 10, second * 4 / 10), 440, 8);
    EXPECT_NEAR(Pitch(samples, second * 22 / 10, second * 28 / 10), 880, 12);
}

TEST(Notes, PluckedStringsSwingAboutTheMiddle) {
    std::string why;
    for (const char* pitch : {"a3", "c5", "e6"}) {
        const auto samples = Notes::Render(std::string("voice v harp 0.5\n") + pitch, why);
        ASSERT_GT(samples.size(), size_t(Notes::RATE)) << why;
        // RATE samples are half a second of both sides together. The 0.0 makes the sum a double.
        const double sum = std::accumulate(samples.begin(), samples.begin() + Notes::RATE, 0.0);
        EXPECT_LT(std::abs(sum / Notes::RATE), 300) << pitch;
    }
}

TEST(Notes, LoopsAreExactAndRingOn) {
    std::string why;
    const auto samples = Notes::Render("tempo 120\nloop 4\nvoice bell\nstep 1\n. . . c5\n", why);
    // Four beats at tempo 120 last 2 s, and the other 2 is for the two sides.
    ASSERT_EQ(samples.size(), size_t(Notes::RATE) * 2 * 2) << why;
    int loudest = 0;
    // c5 starts at 1.5 s, after three rests, so sound at the very start can only have wrapped
    // round from the end.
    for (size_t i = 0; i < 2000; i++) loudest = std::max(loudest, std::abs(int(samples[i])));
    EXPECT_GT(loudest, 1000);  // the last note's tail
}

TEST(Notes, FaultsNameTheLine) {
    for (const auto& [text, wanted] : {std::pair{"c4", "line 1: notes need a voice"},
                                       {"voice x tuba", "line 1: no such instrument"},
                                       {"voice bell\n\nc4 h4", "line 3: no note: h4"},
                                       {"voice bell\n[ c4", "line 2: a [ without ]x2"},
                                       {"tempo 0", "line 1: a number above 0 is needed"},
                                       {"tempo 90", "there are no notes"}}) {
        std::string why;
        EXPECT_TRUE(Notes::Render(text, why).empty());
        EXPECT_EQ(why, wanted);
    }
}

}  // namespace Olvo
