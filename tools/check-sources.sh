#!/usr/bin/env bash
# Fails on an include that runs up or sideways between the layers, on a record with a forgotten member, and on coroutine
# forms that g++ 12 miscompiles.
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

# The folders of the client from the ground up: each includes only those before it. Popups may open each other.
rooms=(sound assets shop ui popups/kit farm talk popups hud tutorial fishing scenes developer gallery app)
for ((i = 0; i < ${#rooms[@]} - 1; i++)); do
    [ -d "src/client/${rooms[i]}" ] || continue
    above=$(IFS='|'; echo "${rooms[*]:i+1}")
    skip=$([ "${rooms[i]}" = popups ] && echo --exclude-dir=kit)
    kit=$([ $i -ge 4 ] && echo '|"client/popups/kit/')
    if grep -rE $skip "^#include \"client/($above)/" "src/client/${rooms[i]}" | grep -vE "^\$$kit"; then
        echo "^ src/client/${rooms[i]} must not include what lies above it: use a hook"; bad=1
    fi
done

# Tables, records and messages know no service.
if grep -rnE '^#include "rules/' src/rules/{master,records,api} | grep -vE '"rules/(master/|records/|api/|net/|[A-Za-z]+\.h)'; then
    echo "^ these lie below the services"; bad=1
fi

tools/record_check.py || bad=1

tools/format.sh --check 2>&1 | grep -oE '^[^ :]+\.(h|cpp)' | sort -u | grep . && { echo "^ run tools/format.sh"; bad=1; }

# co_await stands as a statement of its own or right after =, and nothing is made inside its statement.
if grep -rnE '\((.*[ (,!])?co_await [^;]*\)\s*[{)&|]|(return|,|!|&&|\|\||\?|:) *co_await|(if|while|switch) \(.*co_await.*\) |co_await.*(\[[&=a-zA-Z, ]*\] *[({]|\{)' \
    src tests --include=*.cpp --include=*.h | grep -vE ':[0-9]+: *//'; then
    echo "^ co_await belongs into a statement of its own: make what it waits for before"; bad=1
fi
exit $bad
