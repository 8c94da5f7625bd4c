/*
 * Describes how the records are read from JSON and holds the few record methods with logic. For
 * the texts it builds document types that read one language into ordinary Localize rows.
 */
#include "rules/master/MasterRecords.h"

#include <algorithm>

#include "base/JsonType.h"
#include "base/Log.h"
#include "rules/master/Lang.h"

JSON_TYPE(Olvo::Master::MasterJSON)
JSON_TYPE(Olvo::Master::MasterRows<Olvo::Master::Tips>)

namespace Olvo::Master {

// These three add no data members, only a shorter field list, so that their readers can work on a
// Localize object.
struct LocalizeJa : Localize {
    FIELDS(LocalizeJa, key, ja)
};
struct LocalizeEn : Localize {
    FIELDS(LocalizeEn, key, en)
};
struct LocalizeZhTw : Localize {
    FIELDS(LocalizeZhTw, key, zhTw)
};

template <class Row>
static const Json::Type& ListOf() {
    static const Json::Type type = [] {
        Json::Type list = Json::TypeOf<List<Localize>>();
        // Still a list of Localize, but each element is read with the fields of Row.
        list.element = &Json::TypeOf<Row>;
        return list;
    }();
    return type;
}

template <class Row>
static const Json::Type& DocumentOf() {
    static const Json::Type type = [] {
        Json::Type document = Json::TypeOf<MasterRows<Localize>>();
        // Index 0 is rows, the only field of MasterRows; a field put before it would break this.
        document.fields[0].type = &ListOf<Row>;
        return document;
    }();
    return type;
}

const Json::Type& LocalizeRowsIn(Lang lang) {
    if (lang == Lang::EN) return DocumentOf<LocalizeEn>();
    return lang == Lang::ZH_TW ? DocumentOf<LocalizeZhTw>() : DocumentOf<LocalizeJa>();
}

std::array<float, 4> CharaTalk::GetBgColor() const {
    std::array<float, 4> color{1, 1, 1, 1};  // a channel that is missing is full
    // With {300, 51} red is clamped to 1, green is 0.2, and blue and alpha stay 1.
    for (size_t i = 0; i < 3 && i < bgColor.size(); i++) color[i] = float(std::clamp(bgColor[i], 0, 255)) / 255;
    return color;
}

bool NikakudoriStageData::HasBoard() const {
    // 96 cells, 8 rows of 12; any other size is logged and refused.
    if (data.size() == 8 * 12) return true;
    Log::Warning("The fishing stage ", id, " has ", data.size(), " cells");
    return false;
}

}  // namespace Olvo::Master
