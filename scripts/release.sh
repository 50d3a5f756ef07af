#!/usr/bin/env bash
# Puts the game into one folder for systems like this one, with all that it needs: scripts/release.sh [FOLDER]
# The folder contains .NET, compiled ahead together with the game. So the game starts sooner, and needs no .NET on the machine.
set -euo pipefail
root=$(cd "$(dirname "$0")/.." && pwd)
out=${1:-"$root/artifacts/release"}
source "$root/scripts/machine.sh"

rm -rf "$out"
# ./play can't use files that were compiled in this way, so they have a folder of their own.
build "$root/src/Game" -target:Publish -p:PublishDir="$out/" -p:ArtifactsPivots=release-whole \
    -p:UseCurrentRuntimeIdentifier=true -p:SelfContained=true -p:PublishReadyToRun=true -p:PublishReadyToRunComposite=true

echo "$out ($(du -sh "$out" | cut -f1)). There: ./Gorvash.Game"
