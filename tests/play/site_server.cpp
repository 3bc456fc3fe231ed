// Serves a folder on the loopback address until it is ended, and says where: site_server FOLDER
#include "tests/http_server.h"

int main(int, char** arguments) {
    HttpServer server(arguments[1]);
    fmt::print("{}\n", server.Url());
    std::fflush(stdout);
    pause();
}
