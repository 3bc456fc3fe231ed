#include "native/link/library_log.h"

#include "core/debug_log.h"
#include "messages/link.h"
#include "native/link/message_processor.h"

static const MessageProcessor<Msg::DebugLog> lines([](const auto& log) {
    if (!LibraryLog::LogEnabled) return;
    for (const std::string& line : log->Log) DebugLog::PutPassing("C++: {}", line);
});

// Another process has no better way to say why it ends.
static const MessageProcessor<Msg::RuntimeError> errors([](const auto& error) {
    Log::Error("The story engine reports: {}", error->Reason);
});
