#!/usr/bin/env bash
# Two devices and one server: a farm moves from one to the other. Takes the build folder.
set -e
build=$(cd "$1" && pwd) drives=$(cd "$(dirname "$0")" && pwd)
folder=$(mktemp -d)
cd "$folder"
exec 3< <(exec "$build/olvo-server" --data server --port 0 --start grown --scratch)
server=$!
trap 'kill $server; wait $server || true; rm -rf "$folder"' EXIT
read -r _ port _ <&3
play() { "$build/olvo" --server "http://127.0.0.1:$port" --lang en --data "$1" --drive "$drives/$2.drive"; }

play old leave
play new arrive
play old left_behind
