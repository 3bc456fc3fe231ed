// The addresses of screens: "TitlePage?omake=success" names a template and a query.
#pragma once

#include <map>
#include <string>
#include <string_view>

using Query = std::map<std::string, std::string>;

struct PageAddress {
    std::string path;  // "Folder/Name", as written
    std::string page;  // its last part: the name of the template
    Query query;

    static PageAddress Parse(std::string_view address);  // a key that occurs twice is an error
    std::string ToString() const { return "skh:///" + path + (text.empty() ? "" : "?" + text); }

private:
    std::string text;  // the query as written
};

// For values that are put into an address.
std::string EscapeForAddress(std::string_view text);
