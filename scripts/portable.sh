#!/usr/bin/env bash
# Puts the game into one folder that runs wherever there is .NET 10: 64-bit Linux and Windows, and macOS: scripts/portable.sh [FOLDER]
# Windows and macOS can't be tested here, so the script checks that the native files for each system are there.
set -euo pipefail
root=$(cd "$(dirname "$0")/.." && pwd)
out=${1:-"$root/artifacts/portable"}
source "$root/scripts/machine.sh"

rm -rf "$out"
# A semicolon would end the property, so those within its list are written as %3B.
build "$root/src/Game" -target:Publish -p:PublishDir="$out/" -p:UseAppHost=false -p:Systems='linux-x64%3Bwin-x64%3Bosx%3Bosx-x64%3Bosx-arm64'

missing=""
needs() {
    local system=$1 folder file
    for file in "${@:2}"; do
        local found=""
        for folder in "$system" "${system%-*}"; do [ ! -e "$out/runtimes/$folder/native/$file" ] || found=yes; done
        [ -n "$found" ] || missing+=" $system/$file"
    done
}
needs linux-x64 libraylib.so libSkiaSharp.so libHarfBuzzSharp.so libe_sqlite3.so
needs win-x64 raylib.dll libSkiaSharp.dll libHarfBuzzSharp.dll e_sqlite3.dll
for mac in osx-x64 osx-arm64; do needs "$mac" libraylib.dylib libSkiaSharp.dylib libHarfBuzzSharp.dylib libe_sqlite3.dylib; done
[ -z "$missing" ] || { echo "Native files are missing:$missing" >&2; exit 1; }
diff -rq "$root/content" "$out/content" >&2 || { echo "The content is not all there." >&2; exit 1; }

echo "$out ($(du -sh "$out" | cut -f1)). There: dotnet Gorvash.Game.dll"
