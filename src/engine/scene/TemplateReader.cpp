/*
 * Turns XML templates and scenes into a flat plan of nodes, components and field contents. Read
 * gets the parsed source and walks its tree: ReadElement either expands a template in place
 * through ReadTemplate or adds a node with its components, then goes on to the children. On this
 * walk attributes and records for components are mostly just collected; Bind turns them into
 * values and references once the whole tree is there. parts runs parallel to plan.components and
 * writtenIn to plan.nodes, so each pair must grow together. Problems are noted in plan.faults.
 */
#include "engine/scene/TemplateReader.h"

#include <algorithm>
#include <cctype>
#include <unordered_map>

#include "base/TextOf.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/Styles.h"
#include "engine/scene/Template.h"

namespace Olvo {

// Far beyond any screen; a downloaded template must not use up the stack or the memory.
static constexpr int DEEPEST_NODE = 100;
// Counted over the whole plan, expanded templates included. ReadRepeated also refuses a single
// repeat above it before making the first copy.
static constexpr int MOST_NODES = 20'000;

// --- Files ---------------------------------------------------------------------------------

static std::unordered_map<std::string, std::shared_ptr<const TemplateSource>>& Sources() {
    // Created with new and not deleted, so it can still be used while other static objects are
    // destroyed at exit.
    static auto* sources = new std::unordered_map<std::string, std::shared_ptr<const TemplateSource>>();
    return *sources;
}

// The parser's offsets may lie behind the text: it counts in what it has converted.
static std::string PlaceIn(const TemplateSource& source, ptrdiff_t offset) {
    const auto end = source.text.begin() + std::clamp<ptrdiff_t>(offset, 0, ptrdiff_t(source.text.size()));
    return TextOf(source.path, ":", std::count(source.text.begin(), end, '\n') + 1);
}

// A broken text yields a source too, with the fault in it. The failure is cached like a success,
// and whoever uses the source has to look at fault first.
static std::shared_ptr<const TemplateSource> Parse(std::string path, std::string text) {
    auto source = std::make_shared<TemplateSource>();
    source->path = std::move(path);
    source->text = std::move(text);
    // load_buffer parses a copy, so source->text stays as it was written and PlaceIn can count
    // lines in it later.
    const pugi::xml_parse_result result = source->document.load_buffer(source->text.data(), source->text.size());
    if (!result) {
        source->fault = TextOf(PlaceIn(*source, result.offset), ": ", result.description());
    }
    return source;
}

std::string TemplateSource::Place(const pugi::xml_node& element) const {
    return PlaceIn(*this, element.offset_debug());
}

// The pointer is shared: an expansion keeps its document, and the elements that point into it,
// even after Forget or Define has changed the entry.
std::shared_ptr<const TemplateSource> TemplateReader::Source(std::string_view name, bool isScene) {
    // The prefix keeps a scene and a template of the same name apart.
    const std::string key = TextOf(isScene ? "scene " : "", name);
    if (const auto found = Sources().find(key); found != Sources().end()) return found->second;
    auto file = ContentText::Find(isScene ? ContentText::Kind::SCENE : ContentText::Kind::TEMPLATE, name);
    // A miss is not cached, so the next call asks ContentText again.
    if (!file) return nullptr;
    return Sources()[key] = Parse(std::move(file->path), std::move(file->text));
}

// Answers without parsing. A template with a broken text exists as well, so ReadElement treats it
// as a template and its parse fault is what gets reported.
bool TemplateReader::Exists(std::string_view name) {
    return Sources().contains(std::string(name)) || ContentText::Exists(ContentText::Kind::TEMPLATE, name);
}

void TemplateReader::Forget(std::string_view name) { Sources().erase(std::string(name)); }

void TemplateReader::Define(std::string_view name, std::string text) {
    Sources()[std::string(name)] = Parse(std::string(name), std::move(text));
}

// --- Attributes ----------------------------------------------------------------------------

const TemplateReader::Given* TemplateReader::Attributes::Find(std::string_view name) const {
    // The result points into list and is good only until the list changes, for example by Take.
    for (const Given& given : list)
        if (given.name == name) return &given;
    return nullptr;
}

// Missing and empty look the same in the result. Where the difference matters, Find has to be
// asked first, as ReadTemplate does.
std::string TemplateReader::Attributes::Take(std::string_view name) {
    for (size_t i = 0; i < list.size(); i++) {
        if (list[i].name != name) continue;
        std::string value = std::move(list[i].value);
        list.erase(list.begin() + i);
        return value;
    }
    return {};
}

// The line is counted in the source of `in`, so the element must come from that same document;
// offsets of another one would give a wrong place.
void TemplateReader::Fault(const Expansion& in, const Element& element, const std::string& text) {
    plan.faults.push_back(TextOf(in.source->Place(element), ": ", text));
}

// Puts in what $name stands for. `isEmpty`: the text was nothing but a name that stands for nothing.
std::string TemplateReader::Fill(Expansion& in, const Element& element, std::string_view text, bool& isEmpty) {
    // With n as 2 and count as 5, "$n/$count" becomes "2/5", and "$$5" becomes "$5". Text that was
    // put in is not searched for $ again.
    isEmpty = false;
    if (text.find('$') == std::string_view::npos) return std::string(text);
    std::string filled;
    for (size_t at = 0; at < text.size();) {
        if (text[at] != '$') {
            filled += text[at++];
            continue;
        }
        // A name consists of letters and digits, so "$n_a" is the value of n followed by "_a".
        size_t end = ++at;
        while (end < text.size() && std::isalnum((unsigned char)text[end])) end++;
        if (end == at && end < text.size() && text[end] == '$') {
            filled += '$';
            at = end + 1;
            continue;
        }
        const std::string_view name = text.substr(at, end - at);
        const auto found = in.values.find(name);
        if (found == in.values.end()) Fault(in, element, TextOf("$", name, " stands for nothing here"));
        else filled += found->second;
        at = end;
    }
    // Texts without $ have returned above: an attribute written as "" stays an empty value, while
    // "$icon" with an empty icon counts as not given.
    isEmpty = filled.empty();
    return filled;
}

// An element's own attributes, then those of its styles, then those of the style that is named like the element.
TemplateReader::Attributes TemplateReader::Gather(Expansion& in, const Element& element) {
    Attributes all;
    auto add = [&](std::string_view name, std::string_view text) {
        // The first to come wins, which is what gives the order of the calls below its meaning.
        // Classes go into a list of their own and don't block each other, so those of the element
        // and its styles add up.
        if (all.Find(name)) return;
        bool isEmpty = false;
        Given given{std::string(name), Fill(in, element, text, isEmpty), &in, element};
        // Left out altogether, so that a style or the default of a template's parameter can still
        // fill the place.
        if (isEmpty) return;
        if (name == "class") all.classes.push_back(std::move(given));
        else all.list.push_back(std::move(given));
    };
    for (const pugi::xml_attribute& attribute : element.attributes()) add(attribute.name(), attribute.value());
    const std::string styles = all.Take("style");
    for (std::string_view name : SplitList(styles)) {
        const Styles::Attributes* style = Styles::Find(name);
        if (!style) Fault(in, element, TextOf("there is no style ", name));
        else
            for (const auto& [key, value] : *style) add(key, value);
    }
    if (const Styles::Attributes* style = Styles::Find(element.name()))
        for (const auto& [key, value] : *style) add(key, value);
    return all;
}

// --- The tree ------------------------------------------------------------------------------

static bool IsRecord(const pugi::xml_node& element) { return std::islower((unsigned char)element.name()[0]); }

// Children that make no node. Add and records are handled by ReadSpecial, Params together with the
// root. compare gives 0 for equal texts, hence the negation.
static bool IsSpecial(const pugi::xml_node& element) {
    return IsRecord(element) || !std::string_view(element.name()).compare("Add") ||
           !std::string_view(element.name()).compare("Params");
}

// Searches all depths and ignores if and unless: a Slot that turns out unwanted still counts, and
// the content is then not placed.
static bool HasSlot(const pugi::xml_node& element) {
    return bool(element.find_node([](const pugi::xml_node& node) { return std::string_view(node.name()) == "Slot"; }));
}

void TemplateReader::Read(std::string_view name, bool isScene) {
    auto top = std::make_unique<Expansion>();
    top->name = name;
    top->source = Source(name, isScene);
    if (!top->source) return;
    if (!top->source->fault.empty()) {
        plan.faults.push_back(top->source->fault);
        return;
    }
    Expansion& in = *top;
    // Owned through pointers, because attributes, contents, parts and writtenIn keep the addresses
    // of expansions while this vector grows.
    expansions.push_back(std::move(top));
    const Element root = in.source->document.document_element();
    // The root element of a scene is a mere wrapper whose children become topmost nodes; that of a
    // template is a node itself.
    if (isScene) {
        ReadChildren({root, &in}, -1);
    } else {
        if (const Element params = root.child("Params"))
            for (const pugi::xml_attribute& attribute : params.attributes())
                in.values[attribute.name()] = attribute.value();
        ReadElement(in, root, -1, {}, {}, {}, in.name);
    }
    // Not earlier, since a reference may mean a node further down and FindNodes needs the ends of
    // the branches.
    for (size_t i = 0; i < parts.size(); i++) Bind(int(i));
}

void TemplateReader::ReadChildren(const Content& content, int parent) {
    for (const Element& child : content.element.children()) {
        if (child.type() == pugi::node_pcdata) Fault(*content.from, child, "text belongs into an attribute");
        if (child.type() != pugi::node_element || IsSpecial(child)) continue;
        if (!IsWanted(*content.from, child)) continue;
        if (std::string_view(child.name()) != "Slot") {
            ReadRepeated(*content.from, child, parent);
            continue;
        }
        // Content is read with the expansion it was written in, not the one that has the Slot, so
        // its $names take their values from the user of the template.
        for (const Content& given : std::vector<Content>(content.from->content)) ReadChildren(given, parent);
    }
}

// Any text that isn't empty means yes, even "false" or "0". With an empty icon, if="$icon" drops
// the element and unless="$icon" keeps it. When both are written, both must allow it.
bool TemplateReader::IsWanted(Expansion& in, const Element& element) {
    bool isEmpty = false;
    const pugi::xml_attribute with = element.attribute("if"), without = element.attribute("unless");
    return (!with || !Fill(in, element, with.value(), isEmpty).empty()) &&
           (!without || Fill(in, element, without.value(), isEmpty).empty());
}

// $n counts the copies from 1, $i from 0.
void TemplateReader::ReadRepeated(Expansion& in, const Element& element, int parent) {
    const pugi::xml_attribute repeat = element.attribute("repeat");
    if (!repeat) return ReadElement(in, element, parent, {}, {}, {}, "");
    bool isEmpty = false;
    int32_t count = 0;
    if (!ReadField(Fill(in, element, repeat.value(), isEmpty), count) || count < 0)
        return Fault(in, element, TextOf("repeat: not a number: ", repeat.value()));
    if (count > MOST_NODES) return Fault(in, element, "repeat: too many");
    // A repeat inside this one sets i and n too; restoring the old values gives the outer copy its
    // own numbers back.
    const auto before = in.values;
    const size_t faultsBefore = plan.faults.size();
    // A copy with a fault ends the loop, or a repeat of 50 could report the same mistake 50 times.
    for (int32_t i = 0; i < count && plan.faults.size() == faultsBefore; i++) {
        in.values["i"] = std::to_string(i);
        in.values["n"] = std::to_string(i + 1);
        ReadElement(in, element, parent, {}, {}, {}, "");
    }
    in.values = before;
}

// Makes a node of the element or passes it to ReadTemplate, which comes back here with the
// template's root and the same parent. outer, specials and children carry what the uses on the way
// have written: attributes, then Add and records, then child nodes.
void TemplateReader::ReadElement(Expansion& in, const Element& element, int parent, Attributes outer,
                                 std::vector<Content> specials, std::vector<Content> children,
                                 const std::string& defaultName) {
    int depth = 0;
    // Counts the nodes above, 0 for a topmost one. The walk stays short because deeper nodes are
    // refused.
    for (int above = parent; above >= 0; above = plan.nodes[above].parent) depth++;
    if (depth > DEEPEST_NODE || int(plan.nodes.size()) > MOST_NODES) return Fault(in, element, "too many nodes");
    Attributes given = Gather(in, element);
    // Left in the list, these would be offered to the components as fields.
    for (const char* used : {"repeat", "if", "unless"}) given.Take(used);
    // What the use of a template writes replaces the same attribute on the template's root, so a
    // size on the use beats the root's size. Classes are added instead.
    for (Given& attribute : outer.list) {
        given.Take(attribute.name);
        given.list.push_back(std::move(attribute));
    }
    given.classes.insert(given.classes.end(), outer.classes.begin(), outer.classes.end());

    std::string kind = element.name();
    const bool isUse = kind == "Use";
    if (isUse) kind = given.Take("template");
    // An element named like the template it stands in means the component class, so a template
    // Button can have a Button as its root. Use skips this test and must name a template.
    if (isUse || (kind != in.name && kind != "Node" && Exists(kind))) {
        // Put in front, so that with templates wrapped in each other the inner file's additions
        // come before those of its user.
        specials.insert(specials.begin(), {element, &in});
        children.insert(children.begin(), {element, &in});
        return ReadTemplate(in, element, kind, parent, std::move(given), specials, children, defaultName);
    }

    // From here until ReadChildren no other node may be added: AddPart, GiveNode and ReadRecord
    // rely on this node's components being the last ones in parts.
    const int node = AddNode(in, parent, given, defaultName.empty() ? kind : defaultName);
    if (kind != "Node") AddPart(node, kind, in, element);
    for (const Given& more : given.classes)
        for (std::string_view name : SplitList(more.value)) AddPart(node, name, *more.from, more.element);
    ReadSpecial(node, {element, &in});
    for (const Content& content : specials) ReadSpecial(node, content);
    // Comes after all components are there, since GiveNode tries them in turn. SetNode is asked
    // first, so a component's field called size can be given through Add but not here.
    for (const Given& attribute : given.list)
        if (!SetNode(plan.nodes[node], attribute)) GiveNode(node, attribute);

    ReadChildren({element, &in}, node);
    for (const Content& content : children) ReadChildren(content, node);
    // The branch is the range from node up to, but not including, end: node 3 with the leaves 4
    // and 5 gets 6.
    plan.nodes[node].end = int(plan.nodes.size());
}

void TemplateReader::ReadTemplate(Expansion& in, const Element& element, const std::string& name, int parent,
                                  Attributes given, const std::vector<Content>& specials,
                                  const std::vector<Content>& children, const std::string& defaultName) {
    // Follows the files in which the uses are written. A Panel within another Panel's content
    // passes, as it was written outside the Panel's own file. The depth limit can't replace this
    // check: a template with itself as its root would recurse without ever adding a node.
    for (const Expansion* at = &in; at; at = at->above)
        if (at->name == name) return Fault(in, element, TextOf(name, " contains itself"));
    auto owned = std::make_unique<Expansion>();
    Expansion& inner = *owned;
    expansions.push_back(std::move(owned));
    inner.name = name;
    inner.above = &in;
    inner.source = Source(name, false);
    if (!inner.source) return Fault(in, element, TextOf("there is no template ", name));
    if (!inner.source->fault.empty()) return plan.faults.push_back(inner.source->fault);

    const Element root = inner.source->document.document_element();
    if (const Element params = root.child("Params")) {
        for (const pugi::xml_attribute& attribute : params.attributes()) {
            // A parameter that is given leaves the list here, so it doesn't reach the root as an
            // attribute as well. The rest does.
            const bool isGiven = given.Find(attribute.name());
            inner.values[attribute.name()] = isGiven ? given.Take(attribute.name()) : attribute.value();
        }
    }
    // The index the root is about to get, even if the root is itself a use of another template.
    // FindNodes starts the file's range here.
    inner.first = int(plan.nodes.size());
    const bool hasSlot = HasSlot(root);
    // With a Slot the content waits in the expansion for ReadChildren; without one it follows the
    // root's own children. Passing it both ways would place it twice.
    if (hasSlot) inner.content = children;
    ReadElement(inner, root, parent, std::move(given), specials, hasSlot ? std::vector<Content>() : children,
                defaultName.empty() ? name : defaultName);
}

// Returns an index and not a reference, because plan.nodes moves its entries when it grows.
int TemplateReader::AddNode(Expansion& in, int parent, Attributes& given, const std::string& defaultName) {
    const int index = int(plan.nodes.size());
    NodePlan& node = plan.nodes.emplace_back();
    const std::string name = given.Take("name");
    node.name = Node::KeepName(name.empty() ? defaultName : name);
    node.parent = parent;
    if (parent >= 0) plan.nodes[parent].childCount++;
    writtenIn.push_back(&in);
    return index;
}

struct AnchorName {
    std::string_view name;
    Vec2 min, max;
};

// x runs from 0 at the left to 1 at the right, y from 0 at the bottom to 1 at the top. Equal min
// and max are a single point; the fill names span one axis or both.
static constexpr AnchorName ANCHORS[] = {
    {"center", {0.5f, 0.5f}, {0.5f, 0.5f}},
    {"left", {0, 0.5f}, {0, 0.5f}},
    {"right", {1, 0.5f}, {1, 0.5f}},
    {"top", {0.5f, 1}, {0.5f, 1}},
    {"bottom", {0.5f, 0}, {0.5f, 0}},
    {"topLeft", {0, 1}, {0, 1}},
    {"topRight", {1, 1}, {1, 1}},
    {"bottomLeft", {0, 0}, {0, 0}},
    {"bottomRight", {1, 0}, {1, 0}},
    {"fill", {0, 0}, {1, 1}},
    {"fillTop", {0, 1}, {1, 1}},
    {"fillBottom", {0, 0}, {1, 0}},
    {"fillLeft", {0, 0}, {0, 1}},
    {"fillRight", {1, 0}, {1, 1}},
    {"fillX", {0, 0.5f}, {1, 0.5f}},
    {"fillY", {0.5f, 0}, {0.5f, 1}},
};

static bool ReadAnchors(std::string_view text, Vec2& min, Vec2& max) {
    for (const AnchorName& anchor : ANCHORS) {
        if (anchor.name != text) continue;
        min = anchor.min;
        max = anchor.max;
        return true;
    }
    // "p,q" reads p as min and q as max, and a text without a comma serves for both. A point
    // itself therefore can't be written with a comma.
    const size_t comma = text.find(',');
    if (!ReadField(text.substr(0, comma), min)) return false;
    max = min;
    return comma == std::string_view::npos || ReadField(text.substr(comma + 1), max);
}

// False when it is no attribute of nodes.
bool TemplateReader::SetNode(NodePlan& node, const Given& attribute) {
    // The result is true for a known name with a bad text as well: the fault is noted here, and
    // GiveNode must not add a second one.
    const std::string& name = attribute.name;
    const std::string& text = attribute.value;
    bool isRead = true;
    // A size that could be read sets hasSize, which keeps TakeNaturalSize away. Layers go from 0
    // to 31; the -1 for the parent's layer is a default that can't be written.
    if (name == "at") isRead = ReadField(text, node.offset);
    else if (name == "size") isRead = node.hasSize = ReadField(text, node.sizeDelta);
    else if (name == "anchors") isRead = ReadAnchors(text, node.anchorMin, node.anchorMax);
    else if (name == "pivot") isRead = ReadField(text, node.pivot);
    else if (name == "scale") isRead = ReadField(text, node.scale);
    else if (name == "turn") isRead = ReadField(text, node.turn);
    else if (name == "layer") isRead = ReadField(text, node.layer) && node.layer >= 0 && node.layer < 32;
    else if (name == "active") isRead = ReadField(text, node.active);
    else return false;
    if (!isRead) Fault(*attribute.from, attribute.element, TextOf(name, ": not understood: ", text));
    return true;
}

// --- Components ----------------------------------------------------------------------------

static bool IsA(const ComponentClass* kind, std::type_index type) {
    // Climbs from the class through its bases. kind->base is compared too, so a base counts even
    // if FindClass knows no class for it and the climb ends there.
    for (; kind; kind = FindClass(kind->base))
        if (kind->type == type || kind->base == type) return true;
    return false;
}

// A class that refines one the node has already takes its place.
int TemplateReader::AddPart(int node, std::string_view className, Expansion& from, const Element& element) {
    // Returns the index of the component that now stands for the class, which need not be a new
    // one, or -1 after a fault.
    const ComponentClass* kind = FindClass(className);
    if (!kind || !kind->create) {
        Fault(from, element, TextOf(className, kind ? " is abstract" : " is neither a template nor a component"));
        return -1;
    }
    for (size_t i = parts.size(); i-- > 0 && plan.components[i].node == node;) {
        // The same class twice is allowed and makes two components.
        if (kind == parts[i].kind) continue;
        // The node has a more special class already, which covers the request for its base.
        if (IsA(parts[i].kind, kind->type)) return int(i);
        if (!IsA(kind, parts[i].kind->type)) continue;
        // Exchanged in place: indexes stay good, and the attributes and records collected so far
        // are kept.
        plan.components[i].kind = parts[i].kind = kind;
        parts[i].fields = kind->AllFields();
        parts[i].from = &from;
        parts[i].element = element;
        return int(i);
    }
    plan.components.push_back({kind, node});
    parts.push_back({kind, &from, element, kind->AllFields(), {}, {}});
    return int(parts.size()) - 1;
}

bool TemplateReader::GivePart(int part, const Given& attribute) {
    // Every component accepts this name, so GiveNode always hands it to the node's first one.
    if (attribute.name == "enabled") {
        if (!ReadField(attribute.value, plan.components[part].enabled))
            Fault(*attribute.from, attribute.element, "enabled: true or false");
        return true;
    }
    for (const TemplateField& field : parts[part].fields) {
        if (field.name != attribute.name) continue;
        // Kept with its origin and read in Bind, where the last one given for a field wins.
        parts[part].given.push_back(attribute);
        return true;
    }
    return false;
}

// To the first component of the node that has such a field.
void TemplateReader::GiveNode(int node, const Given& attribute) {
    size_t part = parts.size();
    while (part > 0 && plan.components[part - 1].node == node) part--;
    std::string classes;
    for (; part < parts.size(); part++) {
        if (GivePart(int(part), attribute)) return;
        classes += TextOf(classes.empty() ? "" : " and ", parts[part].kind->name);
    }
    Fault(*attribute.from, attribute.element,
          TextOf(classes.empty() ? "Node" : classes, " has no attribute ", attribute.name));
}

// Child nodes are passed over here; they have to wait until the components of this node are
// complete.
void TemplateReader::ReadSpecial(int node, const Content& content) {
    for (const Element& child : content.element.children()) {
        if (child.type() != pugi::node_element) continue;
        if (!IsWanted(*content.from, child)) continue;
        if (std::string_view(child.name()) == "Add") ReadAdd(node, child, *content.from);
        else if (IsRecord(child)) ReadRecord(node, {child, content.from});
    }
}

// One more component on the node around it.
void TemplateReader::ReadAdd(int node, const Element& element, Expansion& from) {
    Attributes given = Gather(from, element);
    for (const char* used : {"if", "unless"}) given.Take(used);
    // Classes that come from styles count too, so a class here and another in its style are one
    // too many.
    if (given.classes.size() != 1) return Fault(from, element, "Add needs a class");
    const std::string& kind = given.classes[0].value;
    const int part = AddPart(node, kind, from, element);
    if (part < 0) return;
    for (const Given& attribute : given.list)
        if (!GivePart(part, attribute)) Fault(from, element, TextOf(kind, " has no attribute ", attribute.name));
    for (const Element& record : element.children())
        if (record.type() == pugi::node_element) ReadRecord(node, {record, &from});
}

void TemplateReader::ReadRecord(int node, const Content& record) {
    // Starts with the newest component, the other way round from GiveNode, so a record goes to the
    // latest one that has a list of its name.
    for (size_t i = parts.size(); i-- > 0 && plan.components[i].node == node;) {
        for (const TemplateField& field : parts[i].fields) {
            if (field.name != record.element.name() || !field.type->recordFields) continue;
            parts[i].records.push_back(record);
            return;
        }
    }
    Fault(*record.from, record.element,
          TextOf("no component of this node has a list of records ", record.element.name()));
}

// --- Fields --------------------------------------------------------------------------------

void TemplateReader::Bind(int component) {
    // A reference needs no attribute, as BindRefs then looks for a node named like the field.
    // Other optional fields without content stay out of the plan.
    Part& part = parts[component];
    for (const TemplateField& field : part.fields) {
        const Given* given = nullptr;
        for (const Given& attribute : part.given)
            if (attribute.name == field.name) given = &attribute;
        if (field.type->target) BindRefs(component, field, given);
        else if (field.type->recordFields) BindRecords(component, field);
        else if (given) {
            // A fresh value that enters the plan only if the whole text was read. A list that
            // fails at its third entry is dropped, the first two included.
            const std::shared_ptr<void> value = field.type->make();
            if (field.type->read(given->value, value.get())) {
                plan.values.push_back({component, field.offset, field.type, value});
                // A field with this name must be a const Sprite*, because TakeNaturalSize casts
                // the untyped value to that.
                if (field.name == "sprite") TakeNaturalSize(plan.nodes[plan.components[component].node], value.get());
            } else
                Fault(*given->from, given->element,
                      TextOf(part.kind->name, ".", field.name, ": not understood: ", given->value));
        } else if (field.type->required) {
            Fault(*part.from, part.element, TextOf(part.kind->name, ".", field.name, " needs an attribute"));
        }
    }
}

// A picture on a node without a size of its own.
void TemplateReader::TakeNaturalSize(NodePlan& node, const void* value) {
    // The node's attributes have all been set by the time Bind runs, so hasSize and the anchors
    // are final here.
    const Sprite* sprite = *static_cast<const Sprite* const*>(value);
    if (sprite && !node.hasSize && node.anchorMin == node.anchorMax) node.sizeDelta = sprite->size;
}

// Nearest first: written in the same file within the component's branch, anywhere in its branch, then the same in
// the whole file.
std::vector<int> TemplateReader::FindNodes(int component, std::string_view name) const {
    const int own = plan.components[component].node;
    const Expansion* file = parts[component].from;
    std::vector<int> found;
    auto look = [&](int from, int end, bool sameFile) {
        for (int i = from; i < end; i++)
            if (*plan.nodes[i].name == name && (!sameFile || writtenIn[i] == file)) found.push_back(i);
        return !found.empty();
    };
    // The top file can be a scene with several topmost nodes, so its range runs to the last node.
    // A template's range ends with its root's branch.
    const int first = file->first, end = file->above ? plan.nodes[first].end : int(plan.nodes.size());
    // The first look that finds something ends the chain, so near and far nodes never mix. Files
    // are compared by expansion: a second use of the same template counts as another file.
    look(own, plan.nodes[own].end, true) || look(own, plan.nodes[own].end, false) || look(first, end, true) ||
        look(first, end, false);
    return found;
}

int TemplateReader::TargetIn(int node, const std::type_info& type) const {
    // -2 stands for the node itself and goes into the plan as it is; -1 means that nothing fits,
    // which BindRefs reports.
    if (type == typeid(Node)) return -2;
    for (size_t i = 0; i < parts.size(); i++)
        if (plan.components[i].node == node && IsA(parts[i].kind, type)) return int(i);
    return -1;
}

void TemplateReader::BindRefs(int component, const TemplateField& field, const Given* given) {
    const Part& part = parts[component];
    const Expansion& from = given ? *given->from : *part.from;
    const Element element = given ? given->element : part.element;
    const std::string where = TextOf(part.kind->name, ".", field.name);
    // Without an attribute, a field called title looks for a node called title. If it is optional,
    // a miss is then silent, while a name that was written must exist.
    const std::string wanted = given ? given->value : std::string(field.name);
    for (std::string_view name : SplitList(wanted)) {
        std::vector<int> nodes = FindNodes(component, name);
        if (nodes.empty() && (given || field.type->required))
            Fault(from, element, TextOf(where, ": there is no node ", name));
        // Nodes may share a name, as the copies of a repeat do. A list takes all that were found,
        // a single reference the first in node order.
        if (!field.type->list && nodes.size() > 1) nodes.resize(1);
        for (int node : nodes) {
            const int target = TargetIn(node, *field.type->target);
            // A fault for optional fields too, since a node of that name does exist.
            if (target == -1)
                Fault(from, element, TextOf(where, ": node ", name, " has no component of the field's class"));
            else plan.refs.push_back({component, field.offset, field.type, node, target});
        }
    }
}

void TemplateReader::BindRecords(int component, const TemplateField& field) {
    const Part& part = parts[component];
    std::vector<TemplateField> members;
    // The collector refers to members and fills it, one entry per field, with offsets from the
    // start of a record.
    TemplateFields collector{members};
    field.type->recordFields(collector);

    const std::shared_ptr<void> list = field.type->make();
    size_t count = 0;
    for (const Content& record : part.records) {
        if (field.name != record.element.name()) continue;
        // Good only until the next add, which may move the list's entries. References into a
        // record are therefore noted by index and offset, not by address.
        auto* entry = static_cast<char*>(field.type->add(list.get()));
        const std::string where = TextOf(part.kind->name, ".", field.name);
        for (const Given& given : Gather(*record.from, record.element).list) {
            const auto member =
                std::find_if(members.begin(), members.end(), [&](const auto& m) { return m.name == given.name; });
            if (member == members.end()) {
                Fault(*record.from, record.element, TextOf(where, " has no attribute ", given.name));
                continue;
            }
            if (member->type->target) {
                // BindRefs knows nothing of records, so the references it adds are marked
                // afterwards: those of the third record get record 2 and their member's offset
                // within it.
                const size_t before = plan.refs.size();
                BindRefs(component, {given.name, field.offset, member->type}, &given);
                for (size_t i = before; i < plan.refs.size(); i++) {
                    plan.refs[i].records = field.type;
                    plan.refs[i].record = count;
                    plan.refs[i].offsetInRecord = member->offset;
                }
            } else if (!member->type->read || !member->type->read(given.value, entry + member->offset)) {
                Fault(*record.from, record.element, TextOf(where, ".", given.name, ": not understood: ", given.value));
            }
        }
        // Counts records with faults as well, so that count stays the index of the next entry in
        // the list.
        count++;
    }
    // Without any record the plan gets nothing for this field, not even an empty list.
    if (count) plan.values.push_back({component, field.offset, field.type, list});
}

}  // namespace Olvo
