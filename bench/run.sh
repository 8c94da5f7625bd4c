#!/usr/bin/env bash
# Builds and runs all benchmarks, or those named: bench/run.sh [JsonBench ...]. Fails when one misses its limit.
cd "$(dirname "$0")/.."
. tools/setup.sh tools/packages.txt
cmake -S . -B build -G Ninja -DBUILD_TESTING=OFF >/dev/null && cmake --build build --target all benchmarks >build/bench.log 2>&1 || { tail -n 40 build/bench.log; exit 1; }
missed=()
for source in bench/*.cpp; do
    name=$(basename "$source" .cpp)
    [ $# = 0 ] || [[ " $* " == *" $name "* ]] || continue
    echo "--- $name"
    "build/bench/$name" || missed+=("$name")
done
[ ${#missed[@]} = 0 ] || { echo "Over the limit: ${missed[*]}"; exit 1; }
