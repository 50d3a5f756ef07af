#!/usr/bin/env bash
# Lets robots play for so many hours of real time, seed after seed, while everything fails that can:
#   scripts/soak.sh HOURS [PROCESSES [FIRST_SEED]]
# It leaves the report of each run in artifacts/soak, named after how the run ended, and sums up the hours played there.
# It runs a copy of the robot, so one can go on working meanwhile.
set -euo pipefail
cd "$(dirname "$0")/.."
source scripts/machine.sh

hours=${1:?"scripts/soak.sh HOURS [PROCESSES [FIRST_SEED]]"}
processes=${2:-$(nproc)}
first=${3:-1}
place=artifacts/soak
copy=$place/robot-$$
end=$(($(date +%s) + $(awk "BEGIN { print int($hours * 3600) }")))

build tools/Robot
mkdir -p "$place"
cp -r artifacts/bin/Robot/release "$copy"
echo "They play. From now on, the sources may change."

# Alone and in company, veterans and newcomers. Each seed has its own way.
manners=("--clients 4" "--clients 2" "--clients 4 --newcomers" "--clients 1" "--clients 2 --lag 200 --loss 5" "--clients 1 --newcomers")

play() {
    local seed=$1 options report
    options="--monkey 3000 --seed $seed --faults ${manners[seed % ${#manners[@]}]}"
    report="$place/$seed"
    echo "robot $options" >"$report.running"
    # shellcheck disable=SC2086
    if nice -n 19 dotnet "$copy/Gorvash.Robot.dll" $options >>"$report.running" 2>&1; then mv "$report.running" "$report.ok"
    else
        mv "$report.running" "$report.failed"
        echo "$options"
    fi
}

take_turns() {
    local seed
    # A run that turns in a circle must not go on for ever.
    ulimit -t 3600
    for ((seed = first + $1; $(date +%s) < end; seed += processes)); do play "$seed"; done
}

trap 'kill $(jobs -p) 2>/dev/null; rm -rf "$copy"' EXIT
for ((process = 0; process < processes; process++)); do take_turns "$process" & done
wait

awk '/^played / { hours += $2; matches += $6; runs++ } END { print hours " hours in " runs " runs, " matches " of them in matches" }' "$place"/*.{ok,failed}
