#!/usr/bin/env bash
# Lets robots play for some hours of real time, seed after seed, while everything fails that can:
#   scripts/soak.sh HOURS [PROCESSES [FIRST_SEED]]
# The report of each run stays in artifacts/soak, as SEED.ok or SEED.failed, and the hours played there are summed up at the end.
# The runs use a copy of the robot, so that the sources can be changed meanwhile. They have the lowest priority, to leave other work alone.
# If a run has failed, the copy is kept: a seed repeats a run only with the same version of the game.
set -euo pipefail

# Each job gets a process group of its own, so that it can be ended together with all that it has started.
set -m
cd "$(dirname "$0")/.."
source scripts/machine.sh

hours=${1:?"scripts/soak.sh HOURS [PROCESSES [FIRST_SEED]]"}
processes=${2:-$(nproc)}
first=${3:-1}
place=artifacts/soak
export DOTNET_GCgen0size=0x8000000 DOTNET_EnableWriteXorExecute=0
copy=$place/robot-$$
commit=$(git describe --always --dirty 2>/dev/null || echo unknown)

# Options for one player or several, with old or new accounts. The seed picks which are used.
manners=("--clients 4" "--clients 2" "--clients 4 --newcomers" "--clients 1" "--clients 2 --lag 200 --loss 5" "--clients 1 --newcomers")

build tools/Robot
mkdir -p "$place"
cp -r artifacts/bin/Robot/release "$copy"
end=$(($(date +%s) + $(awk "BEGIN { print int($hours * 3600) }")))
echo "They play. From now on, the sources may change."

play() {
    local options="--monkey 3000 --seed $1 --faults ${manners[$1 % ${#manners[@]}]}" report="$place/$1"
    printf 'robot %s\ncommit %s, copied to %s\n' "$options" "$commit" "$copy" >"$report.running"
    # shellcheck disable=SC2086
    if nice -n 19 dotnet "$copy/Gorvash.Robot.dll" $options >>"$report.running" 2>&1; then mv "$report.running" "$report.ok"
    else
        mv "$report.running" "$report.failed"
        echo "Failed: dotnet $copy/Gorvash.Robot.dll $options"
    fi
}

take_turns() {
    local seed
    # Ends a run that is caught in an endless loop.
    ulimit -t 3600
    for ((seed = first + $1; $(date +%s) < end; seed += processes)); do play "$seed"; done
}

finish() {
    local job

    # Otherwise, the shell would report each job that is ended here.
    exec 2>/dev/null
    for job in $(jobs -p); do kill -- "-$job" || true; done
    rm -f "$place"/*.running
    grep -qs "copied to $copy\$" "$place"/*.failed || rm -rf "$copy"
    grep -h '^played ' "$place"/* | awk '{ hours += $2; matches += $6 } END { print NR " runs, " hours + 0 " hours of play, " matches + 0 " of them in matches" }'
}

# The braces make the shell read all of this at once, since this file may be changed while the robots play.
{
    trap finish EXIT
    trap exit INT TERM
    for ((process = 0; process < processes; process++)); do take_turns "$process" & done
    wait
    exit
}
