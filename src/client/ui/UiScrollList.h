#pragma once
// A list of any length on the node of a scroll view. Only the rows in view and a few more exist; those that leave at
// one end come back at the other with other data.
//
//     list->Init(Template::Find("InboxRow"));
//     list->AddContent(entries);                   // std::vector<std::shared_ptr<InboxContent>>
//
// A line holds `gridCount` entries. A separator starts a new group, and each group a line of its own.

#include <functional>
#include <memory>
#include <vector>

#include "client/ui/OptTemplate.h"
#include "client/ui/ScrollContent.h"

namespace Olvo {

class ScrollView;

class UiScrollList : public Component {
public:
    enum class Direction { Vertical = 0, Horizontal = 1 };
    using Content = std::shared_ptr<ScrollContent>;

    void Init(const Template* rowTemplate);  // once, before the first entry

    void AddContent(Content content);
    void AddContent(std::vector<Content> contents);
    template <class T>
    void AddContent(const std::vector<std::shared_ptr<T>>& contents) {
        AddContent(std::vector<Content>(contents.begin(), contents.end()));
    }

    void RemoveContent(int index);
    void RemoveContent(const ScrollContent* content);
    void RemoveContent(const std::function<bool(ScrollContent&)>& isUnwanted);
    void RemoveAll();  // the separators too

    void AddSeparator();          // what is added from here on is a new group
    void AddSeparator(int line);  // before this line
    void RemoveSeparator(int listIndex);

    void RefreshContentsRect();  // after entries were changed in place

    int GetScrollCount() const { return int(lineStarts.size()); }  // lines
    int GetLastViewIndex() const { return contentIndex + int(contentObjList.size()); }
    bool AnyContents() const { return !contentList.empty(); }
    template <class T>
    std::vector<T*> GetScrollContents() const;
    template <class T>
    std::vector<T*> GetScrollContentObjList() const;
    ScrollView* GetScrollView();

    void Awake() override;
    void Update() override;

private:
    struct Entry {
        Content content;
        int group;
    };
    struct Separator {
        int line;
        int entriesBefore;  // -1: fixed to its line
        Ref<Node> view;
    };

    Vec2 Along(float along, float across) const;
    float AlongOf(Vec2 size) const { return direction == Direction::Vertical ? size.y : size.x; }
    float AcrossOf(Vec2 size) const { return direction == Direction::Vertical ? size.x : size.y; }
    float SeparatorScale(int line) const;           // of all separators up to this line
    float TopOf(int line) const;                    // where it begins in the content
    void PlaceNode(Node& node, Vec2 corner) const;  // its upper left corner, y down
    void Erase(size_t index);
    void SetCells();
    void BindView(size_t view);
    void RefreshContentPos();
    void RefreshContentsSize();
    void Recycle();

    Direction direction = Direction::Vertical;
    int32_t reserveCount = 4;  // lines beyond those in view
    Vec2 contentSpace;
    float paddingStart = 0, paddingEnd = 0;
    int32_t gridCount = 1;
    OptTemplate separatorBase;

    Ref<ScrollView> scrollView;
    const Template* baseObj = nullptr;
    Vec2 itemSize, separatorSize;  // with the space between
    std::vector<Ref<ScrollContentObj>> contentObjList;
    std::vector<Entry> contentList;
    std::vector<Separator> separators;
    std::vector<int> lineStarts;  // first entry of each line
    size_t createMaxCount = 0;
    int contentIndex = 0;  // entry of the first view
    int scrollIndex = 0;   // its line
    Vec2 lastPosition{NAN, NAN};
    FIELDS(UiScrollList, direction, reserveCount, contentSpace, paddingStart, paddingEnd, gridCount, separatorBase)
};
ENUM_NAMES(UiScrollList::Direction, Vertical, Horizontal)

template <class T>
std::vector<T*> UiScrollList::GetScrollContents() const {
    std::vector<T*> all;
    for (const Entry& entry : contentList) all.push_back(static_cast<T*>(entry.content.get()));
    return all;
}

template <class T>
std::vector<T*> UiScrollList::GetScrollContentObjList() const {
    std::vector<T*> all;
    for (ScrollContentObj* view : contentObjList) all.push_back(static_cast<T*>(view));
    return all;
}

}  // namespace Olvo
