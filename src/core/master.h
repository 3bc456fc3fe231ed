// Languages and regions, as settings and stored records number them.
#pragma once

namespace Master {

enum class LangType { Ja, Us, ZhTw };
enum class Region { Asia, NorthAmerica, Europe, Global };

}  // namespace Master

// The languages of texts, in the order of the text tables' columns.
enum class LanguageKey { JP, US, ZH };
