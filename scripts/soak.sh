#!/usr/bin/env bash
# Lets robots play for so many hours of real time, seed after seed, while everything fails that can:
#   scripts/soak.sh HOURS [PROCESSES [FIRST_SEED]]
# The report of each run stays in artifacts/soak, as SEED.ok or SEED.failed, and the hours played there are summed up at the end.
# They play with a copy of the robot, so that one can go on working meanwhile, and only on what the machine has to spare.
# The copy stays for as long as it takes to look into what has failed: a seed tells its story only to the game that it was played with.
set -euo pipefail

# Each process has a group of its own, and ends with all that it has started.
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

# Alone and in company, veterans and newcomers: each seed has its own way.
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
    # Whatever turns in a circle must not do so for ever.
    ulimit -t 3600
    for ((seed = first + $1; $(date +%s) < end; seed += processes)); do play "$seed"; done
}

finish() {
    local job

    # The shell would tell of each job that it ends.
    exec 2>/dev/null
    for job in $(jobs -p); do kill -- "-$job" || true; done
    rm -f "$place"/*.running
    grep -qs "copied to $copy\$" "$place"/*.failed || rm -rf "$copy"
    grep -h '^played ' "$place"/* | awk '{ hours += $2; matches += $6 } END { print NR " runs, " hours + 0 " hours of play, " matches + 0 " of them in matches" }'
}

# In braces it is read at once, since this file may change too while they play.
{
    trap finish EXIT
    trap exit INT TERM
    for ((process = 0; process < processes; process++)); do take_turns "$process" & done
    wait
    exit
}
