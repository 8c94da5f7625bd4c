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

# co_await stands as a statement of its own or right after =, and nothing is made inside its statement.
if grep -rnE '\((.*[ (,!])?co_await [^;]*\)\s*[{)&|]|(return|,|!|&&|\|\||\?|:) *co_await|(if|while|switch) \(.*co_await.*\) |co_await.*(\[[&=a-zA-Z, ]*\] *[({]|\{)' \
    src tests --include=*.cpp --include=*.h | grep -vE ':[0-9]+: *//'; then
    echo "^ co_await belongs into a statement of its own: make what it waits for before"; bad=1
fi

# Each service has a struct State: outside a nameless namespace the linker would take them for one.
for service in $(grep -rl 'ServiceState<' src --include=*.cpp); do
    if ! sed '/struct State/q' "$service" | grep -q '^namespace {'; then
        echo "$service: the state of a service belongs into a nameless namespace"; bad=1
    fi
done
exit $bad
