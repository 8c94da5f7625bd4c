#include "client/ui/UiScrollList.h"

#include <algorithm>

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/TemplatePlan.h"
#include "engine/ui/ScrollView.h"

namespace Olvo {

COMPONENT(ScrollContentObj, Component);
COMPONENT(UiScrollList, Component);

// --- Sizes and places ----------------------------------------------------------------------

Vec2 UiScrollList::Along(float along, float across) const {
    return direction == Direction::Vertical ? Vec2{across, along} : Vec2{along, across};
}

float UiScrollList::SeparatorScale(int line) const {
    const auto count =
        std::count_if(separators.begin(), separators.end(), [line](const Separator& one) { return one.line <= line; });
    return AlongOf(separatorSize) * float(count);
}

float UiScrollList::TopOf(int line) const {
    return AlongOf(itemSize) * float(line) + SeparatorScale(line) + paddingStart;
}

void UiScrollList::PlaceNode(Node& node, Vec2 corner) const {
    const Vec2 size = node.Size(), pivot = node.Pivot();
    node.SetAnchors({0, 1}, {0, 1});
    node.SetSize(size);
    node.SetOffset({corner.x + size.x * pivot.x, -corner.y - size.y * (1 - pivot.y)});
}

static Vec2 SizeOf(const Template* source) {
    const TemplatePlan* plan = source ? source->Plan() : nullptr;
    return plan && !plan->nodes.empty() ? plan->nodes[0].sizeDelta : Vec2();
}

// --- Entries -------------------------------------------------------------------------------

ScrollView* UiScrollList::GetScrollView() {
    if (!scrollView) scrollView = Get<ScrollView>();
    return scrollView;
}

void UiScrollList::Awake() {
    ScrollView* view = GetScrollView();
    if (!view) return;
    view->vertical = direction == Direction::Vertical;
    view->horizontal = !view->vertical;
    subscriptions += view->OnMoved.Subscribe([this] { Recycle(); });
}

void UiScrollList::Init(const Template* rowTemplate) {
    baseObj = rowTemplate;
    gridCount = std::max(gridCount, 1);
    itemSize = SizeOf(rowTemplate) + contentSpace;
    if (separatorBase) separatorSize = SizeOf(separatorBase) + contentSpace;
    const float line = AlongOf(itemSize);
    const int visible = line > 0 ? int(AlongOf(GetScrollView()->Viewport()->Size()) / line) : 0;
    createMaxCount = size_t(gridCount) * size_t(reserveCount + visible + 1);
}

void UiScrollList::AddContent(Content content) { AddContent(std::vector<Content>{std::move(content)}); }

void UiScrollList::AddContent(std::vector<Content> contents) {
    for (Content& content : contents) contentList.push_back({std::move(content), int(separators.size())});
    RefreshContentsRect();
}

void UiScrollList::Erase(size_t index) {
    contentList.erase(contentList.begin() + ptrdiff_t(index));
    for (Separator& separator : separators)
        if (separator.entriesBefore > int(index)) separator.entriesBefore--;
}

void UiScrollList::RemoveContent(int index) {
    if (index < 0 || size_t(index) >= contentList.size()) return;
    Erase(size_t(index));
    RefreshContentsRect();
}

void UiScrollList::RemoveContent(const ScrollContent* content) {
    for (size_t i = 0; i < contentList.size(); i++)
        if (contentList[i].content.get() == content) return RemoveContent(int(i));
}

void UiScrollList::RemoveContent(const std::function<bool(ScrollContent&)>& isUnwanted) {
    for (size_t i = contentList.size(); i-- > 0;)
        if (isUnwanted(*contentList[i].content)) Erase(i);
    RefreshContentsRect();
}

void UiScrollList::RemoveAll() {
    contentList.clear();
    while (!separators.empty()) RemoveSeparator(int(separators.size()) - 1);
    RefreshContentsRect();
}

// --- Separators ----------------------------------------------------------------------------

void UiScrollList::AddSeparator() {
    if (!separatorBase) return;
    separators.push_back({GetScrollCount(), int(contentList.size()), Copy(separatorBase, GetScrollView()->Content())});
}

void UiScrollList::AddSeparator(int line) {
    if (!separatorBase) return;
    const int before = line < GetScrollCount() ? lineStarts[size_t(std::max(line, 0))] : -1;
    separators.push_back({line, before, Copy(separatorBase, GetScrollView()->Content())});
}

void UiScrollList::RemoveSeparator(int listIndex) {
    if (listIndex < 0 || size_t(listIndex) >= separators.size()) return;
    if (Node* view = separators[size_t(listIndex)].view) view->Destroy();
    separators.erase(separators.begin() + listIndex);
    for (Entry& entry : contentList)
        if (entry.group > listIndex) entry.group--;
}

// --- Lay-out -------------------------------------------------------------------------------

void UiScrollList::SetCells() {
    lineStarts.clear();
    int place = 0;
    for (size_t i = 0; i < contentList.size(); i++) {
        const bool isNewGroup = i > 0 && contentList[i].group != contentList[i - 1].group;
        place = i == 0 || isNewGroup ? 0 : (place + 1) % gridCount;
        if (place == 0) lineStarts.push_back(int(i));
        const int line = int(lineStarts.size()) - 1;
        ScrollContent& content = *contentList[i].content;
        content.x = direction == Direction::Vertical ? place : line;
        content.y = direction == Direction::Vertical ? line : place;
    }
    for (Separator& separator : separators) {
        if (separator.entriesBefore < 0) continue;
        const auto next = std::lower_bound(lineStarts.begin(), lineStarts.end(), separator.entriesBefore);
        separator.line = int(next - lineStarts.begin());
    }
}

void UiScrollList::BindView(size_t view) {
    ScrollContentObj& row = *contentObjList[view];
    const size_t index = size_t(contentIndex) + view;
    row.GetNode().SetActive(index < contentList.size());
    if (index >= contentList.size()) return;
    const Content& content = contentList[index].content;
    const int line = direction == Direction::Vertical ? content->y : content->x;
    const int place = direction == Direction::Vertical ? content->x : content->y;
    PlaceNode(row.GetNode(), Along(TopOf(line), AcrossOf(itemSize) * float(place)));
    row.SetContent(content);
}

void UiScrollList::RefreshContentPos() {
    SetCells();
    const int poolLines = int(createMaxCount) / gridCount;
    scrollIndex = createMaxCount >= contentList.size()
                      ? 0
                      : std::clamp(scrollIndex, 0, std::max(0, GetScrollCount() - poolLines));
    contentIndex = lineStarts.empty() ? 0 : lineStarts[size_t(scrollIndex)];

    for (const Separator& separator : separators)
        if (separator.view) PlaceNode(*separator.view, Along(TopOf(separator.line) - AlongOf(separatorSize), 0));

    const size_t wanted = std::min(createMaxCount, contentList.size());
    while (contentObjList.size() > wanted) {
        contentObjList.back()->GetNode().Destroy();
        contentObjList.back()->GetNode().SetActive(false);
        contentObjList.pop_back();
    }
    while (contentObjList.size() < wanted) {
        auto* view = CopyAs<ScrollContentObj>(baseObj, GetScrollView()->Content());
        if (!view) return;
        contentObjList.push_back(view);
    }
    for (size_t i = 0; i < contentObjList.size(); i++) BindView(i);
}

void UiScrollList::RefreshContentsSize() {
    float length = paddingStart + paddingEnd;
    if (AnyContents())
        length += AlongOf(itemSize) * float(GetScrollCount()) - AlongOf(contentSpace) +
                  AlongOf(separatorSize) * float(separators.size());
    const float across = AcrossOf(itemSize) * float(gridCount) - AcrossOf(contentSpace);
    GetScrollView()->Content()->SetSize(Along(length, across));
}

void UiScrollList::RefreshContentsRect() {
    RefreshContentPos();
    RefreshContentsSize();
    lastPosition = {NAN, NAN};
    Recycle();
}

// --- Scrolling -----------------------------------------------------------------------------

void UiScrollList::Update() { Recycle(); }

// Lines go forward once the first one lies a whole line beyond the edge, and come back as soon as it is in view.
void UiScrollList::Recycle() {
    const ScrollView* view = GetScrollView();
    if (!view || contentList.size() <= createMaxCount) return;
    const Vec2 position = view->ContentPosition();
    if (position == lastPosition) return;
    lastPosition = position;

    const float scrolled = direction == Direction::Vertical ? position.y : -position.x;
    const int poolLines = int(createMaxCount) / gridCount, last = std::max(0, GetScrollCount() - poolLines);
    int line = scrollIndex;
    while (line < last && scrolled > TopOf(line + 1) + AlongOf(itemSize)) line++;
    while (line > 0 && scrolled < TopOf(line)) line--;
    if (line == scrollIndex) return;

    const int before = contentIndex, count = int(contentObjList.size());
    scrollIndex = line;
    contentIndex = lineStarts[size_t(line)];
    const int moved = contentIndex - before;
    if (std::abs(moved) >= count) {
        for (int i = 0; i < count; i++) BindView(size_t(i));
    } else if (moved > 0) {
        std::rotate(contentObjList.begin(), contentObjList.begin() + moved, contentObjList.end());
        for (int i = count - moved; i < count; i++) BindView(size_t(i));
    } else {
        std::rotate(contentObjList.begin(), contentObjList.end() + moved, contentObjList.end());
        for (int i = 0; i < -moved; i++) BindView(size_t(i));
    }
}

}  // namespace Olvo
