#!/usr/bin/env bash
# Formats the sources that differ from the main branch; --all formats every one, --check only names those that need it.
cd "$(dirname "$0")/.."
sources() { grep -E '\.(h|cpp)$' | while read -r file; do [ -f "$file" ] && echo "$file"; done; }
all() { find src tests bench tools -type f | sources; }
changed() { { git diff --name-only "$(git merge-base HEAD main)"; git ls-files --others --exclude-standard; } | sources; }
run() { xargs -r -P "$(nproc)" -n 40 clang-format "$@"; }
case "$1" in
    --check) all | run --dry-run -Werror ;;
    --all) all | run -i ;;
    *) changed | run -i ;;
esac
