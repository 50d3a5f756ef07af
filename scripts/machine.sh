# What ./look, ./play and ./test share: making a fresh machine ready.

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1
repository=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

command -v dotnet >/dev/null || { echo "Gorvash needs the .NET 10 SDK: 'dotnet' is not on the PATH." >&2; exit 1; }

# Takes the arguments of MSBuild. Prints only errors, each of them once, and as soon as the compiler finds it.
build() { dotnet msbuild -restore -nologo -verbosity:quiet -terminalLogger:off -consoleLoggerParameters:NoSummary -p:Configuration=Release "$@"; }

has_screen() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}" ]; }

# Installs missing system packages if it runs as root. Otherwise prints their names.
prepare_machine() {
    [ "$(uname)" = Linux ] || return 0
    local wanted=(libgl1 libgl1-mesa-dri libx11-6 libfontconfig1 fonts-dosis fonts-dejavu-core) missing=() package installed
    has_screen || wanted+=(xvfb xauth)

    if ! command -v dpkg-query >/dev/null; then
        ldconfig -p 2>/dev/null | grep -q 'libGL\.so' && { has_screen || command -v xvfb-run >/dev/null; } ||
            echo "Gorvash needs what Debian calls: ${wanted[*]}" >&2
        return 0
    fi

    # One query for all packages, since a query takes a while.
    installed=$(dpkg-query -W -f '${Package}: ${Status}\n' "${wanted[@]}" 2>/dev/null || true)
    for package in "${wanted[@]}"; do
        [[ $'\n'"$installed" = *$'\n'"$package: install ok installed"* ]] || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    if [ "$(id -u)" = 0 ]; then
        echo "Installing ${missing[*]}. If another program is using the package manager, this waits for it." >&2
        patient_apt update && patient_apt install -y "${missing[@]}"
        return
    fi

    if [[ " ${missing[*]} " = *" fonts-dosis "* ]] && unpack_font; then read -ra missing <<<"${missing[*]/fonts-dosis}"; fi
    [ ${#missing[@]} = 0 ] || echo "Some system packages are missing: sudo apt-get install ${missing[*]}" >&2
}

# A freshly installed machine often updates itself in its first minutes, and locks the package lists, the downloads and the packages, one
# after another. `apt-get` can only wait for the last of these by itself.
patient_apt() {
    local tries=24 problem
    until problem=$(LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1 >/dev/null); do
        [[ "$problem" = *"get lock"* ]] && ((tries--)) || { echo "$problem" >&2; return 1; }
        sleep 5
    done
}

# Without root the font can't be installed, but its package can be unpacked beside the build.
unpack_font() {
    local fonts="$repository/artifacts/fonts"
    if [ ! -e "$fonts/fonts.conf" ]; then
        mkdir -p "$fonts"
        (cd "$fonts" && timeout 20 apt-get download -qq fonts-dosis && dpkg-deb -x fonts-dosis_*.deb .) >/dev/null 2>&1 || return 1
        echo '<fontconfig><include>/etc/fonts/fonts.conf</include><dir prefix="relative">usr</dir></fontconfig>' >"$fonts/fonts.conf"
    fi
    export FONTCONFIG_FILE="${FONTCONFIG_FILE:-$fonts/fonts.conf}"
}

# Runs a command on the machine's screen, or on a virtual one if there is none.
on_a_screen() {
    if has_screen; then "$@"; else xvfb-run -a -s '-screen 0 1920x1080x24' "$@"; fi
}
