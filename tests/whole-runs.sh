# What the whole runs share. They are given the game as their first argument.
game=$1
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
log=$folder/log

fail() {
    echo "$1"
    grep -a '^error' "$log" | head -n 10
    tail -n 10 "$log"
    exit 1
}

# SECONDS SECONDS_IF_SLOW: only the optimised build gets through a long run in good time.
length() { [[ $game == */dev/* ]] && echo "$1" || echo "$2"; }

# OPTION...: any error in the log ends the game with a failure.
play() {
    "$game" --headless --data "$folder/data" --set verboseLogging=yes --picture "$folder/end.png" "$@" >"$log" 2>&1 ||
        fail "The game failed."
    [ "$(stat -c %s "$folder/end.png")" -gt 10000 ] || fail "The last picture is empty."
}

# TEXT...: the log has them in this order, whatever stands between.
expect_in_order() {
    local line=0 found
    [ $# != 0 ] || fail "Nothing is expected."
    for step in "$@"; do
        found=$(tail -n +$((line + 1)) "$log" | grep -anFm1 "$step" | cut -d: -f1)
        [ -n "$found" ] || fail "It never came to: $step"
        line=$((line + found))
    done
}

expect_never() { ! grep -aqF "$1" "$log" || fail "It came to: $1"; }

# It has not got stuck on a screen: waves still came during its last hundred looks at the game.
expect_still_flying() {
    grep -aE 'checking for next event|WAVE END' "$log" | tail -n 100 | grep -aq 'WAVE END' || fail "It got stuck."
}

within() {  # SECONDS COMMAND...
    local end=$((SECONDS + $1))
    until "${@:2}"; do
        [ $SECONDS -lt $end ] || return
        sleep 0.2
    done
}
eventually() { within 300 "$@" || fail "It never came to: $*"; }
