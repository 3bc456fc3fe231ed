# The sample story library, and the program that serves it to a game in another process. It shares the messages with
# the game and nothing else.
file(GLOB_RECURSE STORY_SOURCES CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/*.cpp)
list(REMOVE_ITEM STORY_SOURCES ${CMAKE_CURRENT_LIST_DIR}/entry.cpp ${CMAKE_CURRENT_LIST_DIR}/host.cpp)
add_library(story_player OBJECT ${STORY_SOURCES})  # a static one would drop the acts and modes, which nothing names
target_link_libraries(story_player PUBLIC messages)
target_include_directories(story_player PUBLIC ${CMAKE_SOURCE_DIR})
target_precompile_headers(story_player PRIVATE <algorithm> <cmath> <functional> <map> <memory> <random> <set> <string>)
set_target_properties(story_player PROPERTIES POSITION_INDEPENDENT_CODE ON CXX_VISIBILITY_PRESET hidden)

add_library(story SHARED ${CMAKE_CURRENT_LIST_DIR}/entry.cpp)
target_link_libraries(story PRIVATE story_player)
set_target_properties(story PROPERTIES CXX_VISIBILITY_PRESET hidden VISIBILITY_INLINES_HIDDEN ON)

add_executable(story_host ${CMAKE_CURRENT_LIST_DIR}/host.cpp)
target_link_libraries(story_host PRIVATE fmt ${CMAKE_DL_LIBS})
add_dependencies(skarnholt story story_host)  # "play" builds them as well
