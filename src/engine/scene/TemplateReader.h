#pragma once
// Turns the XML of a template and of all templates in it into one plan.

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include <pugixml.hpp>

#include "engine/scene/ComponentClass.h"
#include "engine/scene/TemplatePlan.h"

namespace Olvo {

struct TemplateSource {
    std::string path;
    std::string text;
    pugi::xml_document document;
    std::string fault;

    std::string Place(const pugi::xml_node& element) const;  // file:line
};

class TemplateReader {
public:
    explicit TemplateReader(TemplatePlan& plan) : plan(plan) {}
    void Read(std::string_view name, bool isScene);

    static std::shared_ptr<const TemplateSource> Source(std::string_view name, bool isScene);
    static bool Exists(std::string_view name);
    static void Define(std::string_view name, std::string text);
    static void Forget(std::string_view name);

private:
    using Element = pugi::xml_node;

    // One use of one file.
    struct Expansion;

    struct Content {
        Element element;
        Expansion* from;
    };

    struct Expansion {
        std::string name;
        std::shared_ptr<const TemplateSource> source;
        Expansion* above = nullptr;
        std::map<std::string, std::string, std::less<>> values;  // what $name stands for
        std::vector<Content> content;                            // goes where <Slot/> stands
        int first = 0;                                           // its topmost node
    };

    struct Given {
        std::string name;
        std::string value;
        Expansion* from;
        Element element;
    };

    struct Attributes {
        std::vector<Given> list;
        std::vector<Given> classes;
        const Given* Find(std::string_view name) const;
        std::string Take(std::string_view name);
    };

    struct Part {
        const ComponentClass* kind;
        Expansion* from;
        Element element;
        std::vector<TemplateField> fields;
        std::vector<Given> given;
        std::vector<Content> records;
    };

    void Fault(const Expansion& in, const Element& element, const std::string& text);
    std::string Fill(Expansion& in, const Element& element, std::string_view text, bool& isEmpty);
    Attributes Gather(Expansion& in, const Element& element);

    void ReadChildren(const Content& content, int parent);
    bool IsWanted(Expansion& in, const Element& element);
    void ReadRepeated(Expansion& in, const Element& element, int parent);
    // What the user of a file gave to its topmost element comes with it: attributes, `specials` (components and
    // records) and, for a file without a slot, children.
    void ReadElement(Expansion& in, const Element& element, int parent, Attributes outer, std::vector<Content> specials,
                     std::vector<Content> children, const std::string& defaultName);
    void ReadTemplate(Expansion& in, const Element& element, const std::string& name, int parent, Attributes given,
                      const std::vector<Content>& specials, const std::vector<Content>& children,
                      const std::string& defaultName);
    int AddNode(Expansion& in, int parent, Attributes& given, const std::string& defaultName);
    bool SetNode(NodePlan& node, const Given& attribute);
    int AddPart(int node, std::string_view className, Expansion& from, const Element& element);
    bool GivePart(int part, const Given& attribute);
    void GiveNode(int node, const Given& attribute);
    void ReadSpecial(int node, const Content& content);
    void ReadAdd(int node, const Element& element, Expansion& from);
    void ReadRecord(int node, const Content& record);

    void Bind(int component);
    static void TakeNaturalSize(NodePlan& node, const void* sprite);
    void BindRecords(int component, const TemplateField& field);
    void BindRefs(int component, const TemplateField& field, const Given* given);
    std::vector<int> FindNodes(int component, std::string_view name) const;
    int TargetIn(int node, const std::type_info& type) const;  // -1: none; -2: the node itself

    TemplatePlan& plan;
    std::vector<std::unique_ptr<Expansion>> expansions;
    std::vector<Expansion*> writtenIn;  // by node
    std::vector<Part> parts;            // by component
};

}  // namespace Olvo
