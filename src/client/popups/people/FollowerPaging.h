#pragma once

namespace Olvo {

// When the next followers are asked for, and how many: the first ones at once, later ones when many placeholders wait
// or every few seconds.
class FollowerPaging {
public:
    static constexpr int MAX_LOAD_COUNT = 10;  // so many placeholders don't wait for the timer
    static constexpr float LOAD_TIME = 5;      // seconds

    struct Page {
        int offset = 0, count = 0;
    };

    FollowerPaging() = default;
    FollowerPaging(int maxCount, int pageSize) : maxCount(maxCount), pageSize(pageSize) {}

    bool HasRoom(int cards) const { return cards < maxCount; }
    Page Next(int loaded, int placeholders, float seconds);  // each frame; an empty page: not now
    void Arrived(Page page, int filled);

private:
    int maxCount = 0, pageSize = 0;
    int loadingCount = 0;
    float loadTimer = 0;
    bool cameShort = false;  // asking again at once would bring the same
};

}  // namespace Olvo
