#!/usr/bin/env bash
# Puts the game into a folder for one system, with all that it needs: scripts/release.sh [linux-x64|win-x64|osx-x64|osx-arm64] [FOLDER]
# The framework is compiled ahead together with the game, which starts sooner for it and can't be shared with other programs.
set -euo pipefail
root=$(cd "$(dirname "$0")/.." && pwd)
system=${1:-linux-x64}
out=${2:-"$root/artifacts/release/$system"}
source "$root/scripts/machine.sh"

rm -rf "$out"
build "$root/src/Game" -target:Publish -p:PublishDir="$out/" -p:RuntimeIdentifier="$system" -p:Systems="$system" -p:SelfContained=true \
    -p:PublishReadyToRun=true -p:PublishReadyToRunComposite=true

echo "$out ($(du -sh "$out" | cut -f1)). There: ./Gorvash.Game"
