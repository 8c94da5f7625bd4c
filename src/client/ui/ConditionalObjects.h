#pragma once
// Things that are there only for a setting or a language, decided once when they are made.

#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/master/Lang.h"

namespace Olvo {

class ActiveBySetting : public Component {
public:
    void Awake() override;

private:
    std::string settingKey;
    FIELDS(ActiveBySetting, settingKey)
};

class ActiveLangObject : public Component {
public:
    void Awake() override;

private:
    Ref<Node> targetObject;
    Lang activeLang = Lang::JA;
    FIELDS(ActiveLangObject, targetObject, activeLang)
};

// A picture with words: NAME_ja, NAME_en, NAME_zh_tw.
class LangImage : public Component {
public:
    void Awake() override;

private:
    std::string resourceName;
    FIELDS(LangImage, resourceName)
};

}  // namespace Olvo
