# The messages between the game and its story library. protoc and a plugin of ours make their C++ classes from the
# schema; any other protobuf library can be given the same files. The game and story libraries link "messages".
find_package(Protobuf REQUIRED)

set(SCHEMA_DIR ${CMAKE_CURRENT_LIST_DIR})
set(SCHEMA_OUT ${CMAKE_BINARY_DIR}/schema)
file(GLOB SCHEMA CONFIGURE_DEPENDS ${SCHEMA_DIR}/*.proto)
list(TRANSFORM SCHEMA REPLACE ".*/(.*)\\.proto$" "${SCHEMA_OUT}/messages/\\1.h" OUTPUT_VARIABLE MESSAGE_HEADERS)

add_executable(message_generator ${CMAKE_SOURCE_DIR}/tools/message_generator/main.cpp)
target_link_libraries(message_generator PRIVATE protobuf::libprotoc protobuf::libprotobuf fmt)

file(MAKE_DIRECTORY ${SCHEMA_OUT})
add_custom_command(
    OUTPUT ${SCHEMA_OUT}/messages.cpp ${MESSAGE_HEADERS}
    COMMAND protobuf::protoc -I ${SCHEMA_DIR} --plugin=protoc-gen-messages=$<TARGET_FILE:message_generator>
            --messages_out=${SCHEMA_DIR}/computed_members.txt:${SCHEMA_OUT} ${SCHEMA}
    DEPENDS message_generator ${SCHEMA} ${SCHEMA_DIR}/computed_members.txt
    COMMENT "Message classes")

file(GLOB MESSAGE_SOURCES CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/native/messages/*.cpp)
add_library(messages STATIC ${MESSAGE_SOURCES} ${SCHEMA_OUT}/messages.cpp)
target_include_directories(messages PUBLIC ${CMAKE_SOURCE_DIR}/src ${SCHEMA_OUT})
target_link_libraries(messages PUBLIC protobuf::libprotobuf-lite fmt)
# a story library carries its own copy, which must not mix with the game's
set_target_properties(messages PROPERTIES POSITION_INDEPENDENT_CODE ON CXX_VISIBILITY_PRESET hidden)

# the schema serves other languages too
add_test(NAME schema_for_other_languages COMMAND protobuf::protoc -I ${SCHEMA_DIR} --python_out=${SCHEMA_OUT} ${SCHEMA})

# The same messages as protobuf's own classes, for benchmarks to compare with.
set(STOCK_OUT ${SCHEMA_OUT}/stock)
file(MAKE_DIRECTORY ${STOCK_OUT})
list(TRANSFORM SCHEMA REPLACE ".*/(.*)$" "${STOCK_OUT}/\\1" OUTPUT_VARIABLE STOCK_SCHEMA)
list(TRANSFORM STOCK_SCHEMA REPLACE "proto$" "pb.cc" OUTPUT_VARIABLE STOCK_SOURCES)
add_custom_command(
    OUTPUT ${STOCK_SOURCES}
    COMMAND cp ${SCHEMA} ${STOCK_OUT}
    COMMAND sed -i "s/^package Msg/package Stock/" ${STOCK_SCHEMA}
    COMMAND protobuf::protoc -I ${STOCK_OUT} --cpp_out=${STOCK_OUT} ${STOCK_SCHEMA}
    DEPENDS ${SCHEMA})
add_library(stock_messages STATIC EXCLUDE_FROM_ALL ${STOCK_SOURCES})
target_compile_options(stock_messages PRIVATE -w)
target_include_directories(stock_messages SYSTEM PUBLIC ${STOCK_OUT})
target_link_libraries(stock_messages PUBLIC protobuf::libprotobuf)
