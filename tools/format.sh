#!/usr/bin/env bash
# Lays the sources out as .clang-format says; --check only names those that need it.
cd "$(dirname "$0")/.."
how=(-i)
[ "$1" = --check ] && how=(--dry-run -Werror)
find src tests bench tools -name '*.h' -o -name '*.cpp' | xargs -P "$(nproc)" -n 40 clang-format "${how[@]}"
