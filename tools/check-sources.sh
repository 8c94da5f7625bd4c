#!/usr/bin/env bash
# Fails on an include that runs up or sideways between the layers, and on coroutine forms that g++ 12 miscompiles.
cd "$(dirname "$0")/.."
bad=0
forbid() {      # layer, pattern of the layers it must not know
    if grep -rnE "^#include \"($2)/" "src/$1"; then echo "^ src/$1 must not include these"; bad=1; fi
}
forbid base 'engine|rules|client|server'
forbid engine 'rules|client|server'
forbid rules 'engine|client|server'
forbid client 'server'
forbid server 'engine|client'

# co_await stands as a statement of its own or right after =.
if grep -rnE 'co_await' src tests --include=*.cpp --include=*.h | grep -vE ':[0-9]+:\s*//' |
    grep -vE ':[0-9]+:\s*((if|while|for) \([^;]*\)\s*|else )?([A-Za-z_:<>&\*]+[ &*]+)?([A-Za-z_.>-]+ = )?co_await [^;]*;?' ; then
    echo "^ co_await in a condition or an argument"; bad=1
fi
if grep -rnE '(if|while|for|switch) \([^)]*co_await|\(co_await|, co_await' src tests --include=*.cpp --include=*.h; then
    echo "^ co_await in a condition or an argument"; bad=1
fi
if grep -rnE 'co_await.*\[[&=a-z]*\]\s*\(' src tests --include=*.cpp --include=*.h; then
    echo "^ a lambda made inside a co_await statement"; bad=1
fi
exit $bad
