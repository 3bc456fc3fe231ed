# Tests register themselves: *_test.cpp, *.play and check_*.sh, at any depth.

file(GLOB_RECURSE TEST_SOURCES CONFIGURE_DEPENDS tests/*_test.cpp)
file(GLOB_RECURSE STAGE_TEST_SOURCES CONFIGURE_DEPENDS tests/*_stage_test.cpp)
list(REMOVE_ITEM TEST_SOURCES ${STAGE_TEST_SOURCES})
add_executable(fast_tests ${TEST_SOURCES} tools/builder/tunes.cpp tools/builder/cache.cpp)
target_include_directories(fast_tests PRIVATE ${CMAKE_SOURCE_DIR})
target_compile_definitions(fast_tests PRIVATE TESTS_FOLDER="${CMAKE_SOURCE_DIR}/tests")
target_link_libraries(fast_tests PRIVATE everything story_player PkgConfig::MOVIE_LIBS GTest::gtest GTest::gtest_main)
add_dependencies(fast_tests movies)
target_precompile_headers(fast_tests PRIVATE src/precompiled.h <gtest/gtest.h>)
set(SHARDS 8)
foreach(shard RANGE 1 ${SHARDS})
    math(EXPR index "${shard} - 1")
    add_test(NAME fast_tests_${shard} COMMAND fast_tests)
    set_tests_properties(fast_tests_${shard} PROPERTIES LABELS fast
                         ENVIRONMENT "GTEST_TOTAL_SHARDS=${SHARDS};GTEST_SHARD_INDEX=${index};GTEST_SHUFFLE=1")
endforeach()

# Those named *_stage_test.cpp run inside the started game, and so in a program of their own.
add_executable(stage_tests ${STAGE_TEST_SOURCES} tests/native/render/story_stage.cpp)
target_include_directories(stage_tests PRIVATE ${CMAKE_SOURCE_DIR})
target_compile_definitions(stage_tests PRIVATE TESTS_FOLDER="${CMAKE_SOURCE_DIR}/tests")
target_link_libraries(stage_tests PRIVATE everything GTest::gtest GTest::gtest_main)
target_precompile_headers(stage_tests PRIVATE src/precompiled.h <gtest/gtest.h>)
add_dependencies(stage_tests story)
add_test(NAME stage_tests COMMAND stage_tests)
set_tests_properties(stage_tests PROPERTIES LABELS fast TIMEOUT 900 ENVIRONMENT GTEST_SHUFFLE=1)

# Story libraries that misbehave: one as a test tells it to, one that dies in the middle of a story.
add_library(odd_library MODULE tests/native/link/odd_library.cpp)
target_link_libraries(odd_library PRIVATE messages)
add_dependencies(fast_tests odd_library story)
add_dependencies(benchmarks odd_library)
add_library(mortal_library MODULE tests/story/mortal_library.cpp)
target_link_libraries(mortal_library PRIVATE ${CMAKE_DL_LIBS})

# Played scripts run the real program with the real content, each as a new player. A line "# --pad --seed 1,2,3" at the
# top gives options and seeds, and each further such line makes a test of its own. With --window it is played once more
# in a window, which no display shows; with --tcp once more with the story library in another process.
file(GLOB_RECURSE PLAYED_SCRIPTS CONFIGURE_DEPENDS tests/*.play)
list(FILTER PLAYED_SCRIPTS EXCLUDE REGEX "/steps/")  # for other scripts to include
function(add_played NAME)
    add_test(NAME ${NAME} COMMAND ${ARGN})
    set_tests_properties(${NAME} PROPERTIES LABELS play TIMEOUT 600)
endfunction()
foreach(script ${PLAYED_SCRIPTS})
    get_filename_component(name ${script} NAME_WE)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${script})
    file(STRINGS ${script} runs REGEX "^# --")
    if(NOT runs)
        set(runs "#")
    endif()
    foreach(run ${runs})
        set(test play_${name})
        if(run MATCHES "--pad" AND NOT run STREQUAL runs)  # one of several
            string(APPEND test _pad)
        endif()
        set(seeds 1)
        if(run MATCHES "--seed ([0-9,]+)")
            string(REPLACE "," ";" seeds ${CMAKE_MATCH_1})
        endif()
        set(library $<TARGET_FILE:story>)
        if(run MATCHES "--story ([^ ]+)")
            set(library ${CMAKE_MATCH_1})
        endif()
        string(REGEX REPLACE "^#|--window|--tcp|--seed [0-9,]+" "" options "${run}")
        separate_arguments(options UNIX_COMMAND "${options}")
        foreach(seed ${seeds})
            set(play $<TARGET_FILE:skarnholt> ${options} --seed ${seed} --play ${script})
            add_played(${test}_${seed} ${play} --headless)
            if(run MATCHES "--tcp")
                add_played(${test}_${seed}_tcp story_host ${library} ${play} --headless)
                set_tests_properties(${test}_${seed}_tcp PROPERTIES ENVIRONMENT MORTAL_PROCESS=1)
            endif()
            if(run MATCHES "--window")
                add_played(${test}_${seed}_window ${play})
                set_tests_properties(${test}_${seed}_window PROPERTIES COST 50 ENVIRONMENT SDL_VIDEODRIVER=offscreen)
            endif()
        endforeach()
    endforeach()
endforeach()
# this quick it has to be
set_tests_properties(play_first_start_1 play_first_start_pad_1 PROPERTIES TIMEOUT 5 RUN_SERIAL ON)

# What takes several runs of a program is a shell script. Those of the builder get it as their argument, all others
# the game, the builder and a content server.
add_executable(site_server tests/play/site_server.cpp src/engine/services/local_file.cpp)
target_include_directories(site_server PRIVATE ${CMAKE_SOURCE_DIR})
target_link_libraries(site_server PRIVATE fmt Threads::Threads)
file(GLOB_RECURSE SHELL_TESTS CONFIGURE_DEPENDS tests/check_*.sh)
foreach(script ${SHELL_TESTS})
    get_filename_component(name ${script} NAME_WE)
    set(programs $<TARGET_FILE:skarnholt> $<TARGET_FILE:builder> $<TARGET_FILE:site_server>)
    if(script MATCHES "/tests/builder/")
        set(programs $<TARGET_FILE:builder>)
    endif()
    add_test(NAME ${name} COMMAND ${script} ${programs})
    set_tests_properties(${name} PROPERTIES TIMEOUT 600 SKIP_RETURN_CODE 77)
endforeach()

# The longest begin first, also where no run has measured them yet.
set_tests_properties(check_memory play_voyage_1 PROPERTIES COST 200)
set_tests_properties(check_memory PROPERTIES PROCESSORS 2 TIMEOUT 1800)  # it measures memory, however busy the machine is

add_custom_target(test_programs)  # all but the content
add_dependencies(test_programs fast_tests stage_tests skarnholt story story_host mortal_library site_server builder)

# The game speaks the language of the device.
get_property(tests DIRECTORY PROPERTY TESTS)
set_property(TEST ${tests} APPEND PROPERTY ENVIRONMENT LANG=en_US.UTF-8 LANGUAGE=en)

# The sanitizers take many times as long, and as much memory.
set_property(TEST play_first_start_1 play_first_start_pad_1 check_memory APPEND PROPERTY LABELS measures)
if(SANITIZE)
    set_property(TEST ${tests} PROPERTY TIMEOUT 3600)
endif()
