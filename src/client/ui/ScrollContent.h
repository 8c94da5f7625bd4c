#pragma once

#include <memory>

#include "engine/scene/Component.h"

namespace Olvo {

// The data of one entry of a UiScrollList; each list derives its own.
struct ScrollContent {
    int x = 0, y = 0;  // its cell, written by the list
    virtual ~ScrollContent() = default;
};

// A row of a UiScrollList: shows now this entry, now that.
class ScrollContentObj : public Component {
public:
    ScrollContent* GetContentData() const { return contentData.get(); }
    virtual void SetContent(std::shared_ptr<ScrollContent> content) {
        contentData = std::move(content);
        ChangeContent(*contentData);
    }

protected:
    virtual void ChangeContent(ScrollContent& content) = 0;

private:
    std::shared_ptr<ScrollContent> contentData;
};

}  // namespace Olvo
