// A plugin of protoc that makes the C++ classes of all messages from the schema: a header for each .proto file, with
// plain structs, and one source file with the tables that the reader and the writer of native/messages go by.
// Its option is the path of the file with the computed members.
#include <fmt/format.h>
#include <google/protobuf/compiler/code_generator.h>
#include <google/protobuf/compiler/plugin.h>
#include <google/protobuf/descriptor.h>
#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/io/zero_copy_stream.h>

#include <algorithm>
#include <cctype>
#include <fstream>
#include <map>
#include <memory>
#include <regex>
#include <stdexcept>
#include <vector>

using namespace google::protobuf;

namespace {

// Enumerations and messages that belong to a message stand in a holder of their own, so that other messages can use
// them before that message is complete; the message offers the holder as Types.
template <class Descriptor>
std::string LocalName(const Descriptor* type) {
    // Inner in Outer gives OuterTypes::Inner. Only the direct holder is named, and Header writes
    // holders for top-level messages alone, so the schema must not nest deeper than one level.
    return (type->containing_type() ? type->containing_type()->name() + "Types::" : "") + type->name();
}

// For use inside classes, whose members may be named like types.
template <class Descriptor>
std::string CppName(const Descriptor* type) {
    return "Msg::" + LocalName(type);
}

// Inner in Msg.Outer is Msg.Outer+Types+Inner here, whereas full_name, by which the computed
// members are found, says Msg.Outer.Inner.
std::string WireName(const Descriptor* type) {
    return type->containing_type() ? fmt::format("{}+Types+{}", WireName(type->containing_type()), type->name())
                                   : type->full_name();
}

// "lane_tex_0_qlt_path" is LaneTex_0QltPath; a name that this rule cannot give stands in the schema as json_name.
std::string MemberName(const FieldDescriptor* field) {
    if (std::isupper(field->json_name()[0])) return field->json_name();
    std::string name;
    bool wordStarts = true;
    for (const char letter : field->name()) {
        if (letter == '_') {
            wordStarts = true;
            continue;
        }
        // The underscore keeps tex_0 and tex0 apart: they become Tex_0 and Tex0.
        if (wordStarts && std::isdigit(letter)) name += '_';
        name += wordStarts ? static_cast<char>(std::toupper(letter)) : letter;
        wordStarts = false;
    }
    return name;
}

// The name is the enumerator of Field for the table entry; the type is that of one value, without
// the std::vector of a repeated field.
struct Kind {
    const char* name;
    std::string type;
};

Kind KindOf(const FieldDescriptor* field) {
    switch (field->type()) {
        case FieldDescriptor::TYPE_INT32: return {"Int32", "int32_t"};
        case FieldDescriptor::TYPE_UINT32: return {"UInt32", "uint32_t"};
        case FieldDescriptor::TYPE_INT64: return {"Int64", "int64_t"};
        // The same 64 bits make the same varint, signed or not, so one kind does for both. With 32
        // bits it differs: a negative int32 is widened to 64 bits on the wire.
        case FieldDescriptor::TYPE_UINT64: return {"Int64", "uint64_t"};
        case FieldDescriptor::TYPE_BOOL: return {"Bool", "bool"};
        case FieldDescriptor::TYPE_FLOAT: return {"Float", "float"};
        case FieldDescriptor::TYPE_STRING:
        case FieldDescriptor::TYPE_BYTES: return {"Text", "std::string"};
        case FieldDescriptor::TYPE_ENUM:
            // WriteEnum bases enumerations on int32_t, so a single one can go by Int32. A
            // std::vector of an enumeration would be a type of its own, so lists hold plain
            // int32_t.
            return {"Int32", field->is_repeated() ? "int32_t" : CppName(field->enum_type())};
        case FieldDescriptor::TYPE_MESSAGE: return {"SubMessage", CppName(field->message_type())};
        default: throw std::runtime_error(field->full_name() + ": the messages have no fields of this type");
    }
}

// A const method that returns the expression; the arguments include their brackets.
struct ComputedMember {
    std::string type, name, arguments, expression;
};
using ComputedMembers = std::map<std::string, std::vector<ComputedMember>>;  // by message

ComputedMembers ReadComputedMembers(const std::string& path) {
    // "int32_t Outer.Inner.Sum(int32_t more) = Size + more" gives the type int32_t, the message
    // Outer.Inner, the member Sum, its arguments and the expression. Type and arguments may be
    // missing and are then bool and ().
    static const std::regex rule(R"((?:(.+) )?([\w.]+)\.(\w+)(\(.*?\))? = (.+))");
    ComputedMembers members;
    std::ifstream file(path);
    if (!file) throw std::runtime_error(path + ": cannot be read");
    std::string line;
    for (int number = 1; std::getline(file, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        std::smatch part;
        if (!std::regex_match(line, part, rule)) {
            throw std::runtime_error(fmt::format("{}:{}: expected MESSAGE.MEMBER = EXPRESSION", path, number));
        }
        members["Msg." + part.str(2)].push_back(
            {part[1].matched ? part.str(1) : "bool", part.str(3), part[4].matched ? part.str(4) : "()", part.str(5)});
    }
    return members;
}

// Writes ranges out and puts the holder before the values of the message's enum fields.
std::string CppExpression(const Descriptor* message, const std::string& expression) {
    // "Level in 3..7" becomes "Level >= 3 && Level <= 7". No brackets are added, so an operator
    // that binds tighter than && must not stand next to a range.
    static const std::regex range(R"((\w+) in (\w+)\.\.(\w+))");
    static const std::regex word(R"(\w+|\W+)");
    const std::string text = std::regex_replace(expression, range, "$1 >= $2 && $1 <= $3");
    std::string result;
    for (std::sregex_iterator part(text.begin(), text.end(), word), end; part != end; ++part) {
        for (int i = 0; i < message->field_count(); ++i) {
            const auto* values = message->field(i)->enum_type();
            if (!values || !values->FindValueByName(part->str())) continue;
            const std::string name = CppName(values);
            // Msg::OuterTypes::Color leaves Msg::OuterTypes::, where the values live, since the
            // enumerations are unscoped. The first field whose enumeration has such a value
            // decides.
            result += name.substr(0, name.rfind(':') + 1);
            break;
        }
        result += part->str();
    }
    return result;
}

std::string HeaderName(const FileDescriptor* file) {
    return "messages/" + file->name().substr(0, file->name().rfind('.')) + ".h";
}

void WriteEnum(const EnumDescriptor* type, std::string& header) {
    header += fmt::format("enum {} : int32_t {{\n", type->name());
    for (int i = 0; i < type->value_count(); ++i) {
        header += fmt::format("    {} = {},\n", type->value(i)->name(), type->value(i)->number());
    }
    header += "};\n";
}

// Written even if there is nothing to hold, because the class of each top-level message names its
// holder as Types. Nested messages are only declared here; WriteClass defines them.
void WriteHolder(const Descriptor* message, std::string& header) {
    header += fmt::format("struct {}Types {{\n", message->name());
    for (int i = 0; i < message->enum_type_count(); ++i) WriteEnum(message->enum_type(i), header);
    for (int i = 0; i < message->nested_type_count(); ++i) {
        header += fmt::format("struct {};\n", message->nested_type(i)->name());
    }
    header += "};\n";
}

// Gathers the text of the one source file while the headers are made: each call of Header adds to
// classes, includes and definitions, and Source puts them together.
class Output {
public:
    explicit Output(const std::string& computedMembers) : computed(ReadComputedMembers(computedMembers)) {}

    std::string Header(const FileDescriptor* file) {
        std::string header = "#pragma once\n\n#include \"native/messages/message.h\"\n";
        for (int i = 0; i < file->dependency_count(); ++i) {
            header += fmt::format("#include \"{}\"\n", HeaderName(file->dependency(i)));
        }
        header += "\nnamespace Msg {\n\n";
        for (int i = 0; i < file->enum_type_count(); ++i) WriteEnum(file->enum_type(i), header);
        // All holders come before the first class, since a class may have a field whose type
        // stands in another message's holder.
        for (int i = 0; i < file->message_type_count(); ++i) WriteHolder(file->message_type(i), header);
        for (int i = 0; i < file->message_type_count(); ++i) WriteClass(file->message_type(i), header);
        includes += fmt::format("#include \"{}\"\n", HeaderName(file));
        return header + "\n}  // namespace Msg\n";
    }

    // To be asked for after all headers.
    std::string Source() const {
        // WriteClass takes the members of each message out of the map, so whatever is left names
        // no message, for example through a misspelling.
        for (const auto& [message, members] : computed) {
            throw std::runtime_error(message + ": has computed members and is no message");
        }
        std::string table;
        // The map is sorted, so MessageClass::All follows the order of the names in records.
        for (const auto& [name, type] : classes) table += fmt::format("    &{}::Class,\n", type);
        return fmt::format(R"(#include <fmt/format.h>

#include <algorithm>
#include <array>

{}
#pragma clang diagnostic ignored "-Winvalid-offsetof"

namespace Msg {{

template <class T>
static Message* Create() {{
    return new T;
}}

template <class T>
static constexpr ListAccess ListOf{{
    [](const void* list) {{ return static_cast<const std::vector<T>*>(list)->size(); }},
    [](const void* list, size_t i) -> const Message& {{ return (*static_cast<const std::vector<T>*>(list))[i]; }},
    [](void* list) -> Message& {{ return static_cast<std::vector<T>*>(list)->emplace_back(); }},
    [](void* list) {{ static_cast<std::vector<T>*>(list)->pop_back(); }},
    sizeof(T),
}};

{}
static constexpr const MessageClass* all[] = {{
{}}};
const std::span<const MessageClass* const> MessageClass::All = all;

}}  // namespace Msg
)",
                           includes, definitions, table);
    }

private:
    // After the messages of the same file that it holds.
    void WriteClass(const Descriptor* message, std::string& header) {
        const std::string name = LocalName(message);
        // Several fields may lead to one message, and the first visit writes it. Entering the name
        // before visiting other messages also ends the recursion when a message leads back to
        // itself.
        if (!classes.emplace(WireName(message), name).second) return;
        for (int i = 0; i < message->nested_type_count(); ++i) WriteClass(message->nested_type(i), header);
        for (int i = 0; i < message->field_count(); ++i) {
            const auto* type = message->field(i)->message_type();
            // A member held by value needs its complete struct, so that is written first. Types
            // from other files come with the includes.
            if (type && type->file() == message->file()) WriteClass(type, header);
        }

        const auto node = computed.extract(message->full_name());
        const auto members = node ? node.mapped() : std::vector<ComputedMember>();
        const auto has = [&](const char* member) {
            return std::ranges::count(members, member, &ComputedMember::name) > 0;
        };
        // A computed member IsActive makes the message a screen: with IsMain it is an IInputProto,
        // without it an IStateMachineProto. IsMain alone leaves the base at Message.
        const bool isScreen = has("IsActive");
        const char* base = !isScreen ? "Message" : has("IsMain") ? "IInputProto" : "IStateMachineProto";
        header += fmt::format("\nstruct {} final : {} {{\n", name, base);
        if (!message->containing_type()) header += fmt::format("    using Types = {}Types;\n", name);

        std::string fields;
        for (int i = 0; i < message->field_count(); ++i) {
            const auto* field = message->field(i);
            const auto [kind, type] = KindOf(field);
            const std::string member = MemberName(field);
            header +=
                fmt::format("    {} {}{{}};\n", field->is_repeated() ? "std::vector<" + type + ">" : type, member);
            // An entry looks like {3, Field::Int32, false, offsetof(Outer, Level)}. They follow
            // the order of the schema, which need not be that of the numbers. The structs have
            // virtual functions, so offsetof would bring the warning that Source turns off.
            fields += fmt::format("    {{{}, Field::{}, {}, offsetof({}, {})", field->number(), kind,
                                  field->is_repeated(), name, member);
            // Through ListOf, the elements can be counted, read and added as Message by code that
            // doesn't know their type.
            if (field->is_repeated() && field->message_type()) fields += fmt::format(", &ListOf<{}>", type);
            fields += "},\n";
        }
        // A variable can't have :: in its name, so OuterTypes::Inner gets OuterTypesInnerFields.
        const std::string table = std::regex_replace(name, std::regex("::"), "") + "Fields";
        definitions += fmt::format("static constexpr std::array<Field, {}> {}{{{{\n{}}}}};\n", message->field_count(),
                                   table, fields);
        definitions += fmt::format("const MessageClass {0}::Class{{\"{1}\", {2}, Create<{0}>}};\n", name,
                                   WireName(message), table);
        definitions += fmt::format("const MessageClass& {}::GetClass() const {{ return Class; }}\n", name);

        for (const auto& member : members) {
            // Only these two replace virtual functions of a screen's base; other computed members
            // are plain methods.
            const bool overrides = isScreen && (member.name == "IsActive" || member.name == "IsMain");
            header += fmt::format("    {} {}{} const{};\n", member.type, member.name, member.arguments,
                                  overrides ? " override" : "");
            // The bodies stand in the source, which includes all the headers, so an expression may
            // use messages that its own header doesn't know.
            definitions += fmt::format("{} {}::{}{} const {{ return {}; }}\n", member.type, name, member.name,
                                       member.arguments, CppExpression(message, member.expression));
        }
        header += "    static const MessageClass Class;\n    const MessageClass& GetClass() const override;\n};\n";
    }

    ComputedMembers computed;
    std::map<std::string, std::string> classes;  // name in records -> name in C++
    std::string includes, definitions;
};

class Generator : public compiler::CodeGenerator {
public:
    // The option of the plugin arrives as computedMembers. An exception on the way, such as a bad
    // line in that file, becomes the error that protoc shows.
    bool GenerateAll(const std::vector<const FileDescriptor*>& files, const std::string& computedMembers,
                     compiler::GeneratorContext* context, std::string* error) const override try {
        const auto write = [&](const std::string& name, const std::string& text) {
            const std::unique_ptr<io::ZeroCopyOutputStream> stream(context->Open(name));
            // The temporary ends with this line and hands its buffered text to the stream before
            // the stream itself is closed.
            io::CodedOutputStream(stream.get()).WriteString(text);
        };
        Output output(computedMembers);
        // All headers come before the source, because Source needs what Header gathered.
        for (const auto* file : files) write(HeaderName(file), output.Header(file));
        write("messages.cpp", output.Source());
        return true;
    } catch (const std::exception& failure) {
        *error = failure.what();
        return false;
    }

    bool Generate(const FileDescriptor*, const std::string&, compiler::GeneratorContext*, std::string*) const override {
        return false;  // all files are made at once
    }
};

}  // namespace

int main(int argc, char** argv) {
    const Generator generator;
    // Takes protoc's request from standard input and answers on standard output, so nothing else
    // may be printed there.
    return compiler::PluginMain(argc, argv, &generator);
}
