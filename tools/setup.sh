# What the commands in the root share: they answer --help at once, fetch what is missing on a fresh machine, and build no more than they need.

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_UI_LANGUAGE=en

# Many people may build on one machine. Build processes that stay and wait for the next one would fill its memory.
export MSBUILDDISABLENODEREUSE=1 DOTNET_CLI_USE_MSBUILD_SERVER=0

home=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd -P)

# usage_in FILE: what a program says to --help, out of its code, so that nobody waits for a build to read it.
usage_in() {
    awk '/ Usage = """$/ { inside = 1; next }
        inside && /"""/ { for (i = 1; i <= count; i++) print substr(lines[i], index($0, "\"")); exit }
        inside { lines[++count] = $0 }' "$home/$1"
}

# answer_options USAGE "$@": refuses options that USAGE doesn't name.
answer_options() {
    local option usage=$1
    for option in "${@:2}"; do
        case "$option" in
            --help | -h)
                echo "$usage"
                exit
                ;;
            -*)
                if ! grep -qwF -e "$option" <<<"$usage"; then
                    printf 'There is no option %s.\n\n%s\n' "$option" "$usage" >&2
                    exit 2
                fi
                ;;
        esac
    done
}

# compile PROJECT WHAT: says what it is doing, and otherwise only what went wrong.
compile() {
    local log turn=()
    echo "Building $2 …" >&2

    # Two builds in one checkout would write the same files: they take turns.
    ! command -v flock >/dev/null || turn=(flock --close "$home")
    log=$(mktemp)
    if ! "${turn[@]}" dotnet build "$home/$1" -c Release -m:4 -v q -clp:ErrorsOnly >"$log" 2>&1; then
        cat "$log" >&2
        rm "$log"
        return 1
    fi

    rm "$log"
}

# build FOLDER: compiles the project in it if anything has changed since the last time. Its program is then $program.
build() {
    local name built="$home/$1/obj/built"
    name=$(basename "$1")
    program="$home/$1/bin/Release/net10.0/$name.dll"
    if [ ! -e "$program" ]; then
        name+=". The first time this takes half a minute"
    elif [ -e "$built" ] && [ -z "$(cd "$home" && find src tools "${1%%/*}" ./*.* \( -name bin -o -name obj \) -prune -o -newer "$built" -print -quit)" ]; then
        return
    fi

    # Whatever changes while it compiles belongs to the next time.
    mkdir -p "$home/$1/obj"
    touch "$built.$$"
    if ! compile "$1" "$name"; then
        rm "$built.$$"
        exit 1
    fi

    mv "$built.$$" "$built"
}

need_dotnet() {
    if ! command -v dotnet >/dev/null || ! dotnet --list-sdks | grep -q '^10\.'; then
        echo "The .NET 10 SDK is missing. How to get it: https://dotnet.microsoft.com/download" >&2
        exit 1
    fi
}

# need_libraries "FILE PACKAGE [OTHER NAME OF THE PACKAGE]" …
need_libraries() {
    [ "$(uname)" = Linux ] || return 0
    local known item file package missing=()
    known=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p 2>/dev/null)
    for item in "$@"; do
        read -r file package _ <<<"$item"
        if ! grep -qF "$file" <<<"$known" && ! compgen -G "/usr/lib/*/$file" >/dev/null; then
            missing+=("$item")
        fi
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    if ! command -v apt-get >/dev/null; then
        echo "These system libraries are missing: $(cut -d' ' -f1 <(printf '%s\n' "${missing[@]}") | paste -sd' ')" >&2
        exit 1
    fi

    local admin=()
    if [ "$(id -u)" != 0 ]; then
        if sudo -n true 2>/dev/null; then
            admin=(sudo)
        else
            echo "System libraries are missing. Install them with:" >&2
            echo "  sudo apt-get install $(cut -d' ' -f2 <(printf '%s\n' "${missing[@]}") | paste -sd' ')" >&2
            exit 1
        fi
    fi

    echo "Installing system libraries …" >&2
    "${admin[@]}" apt-get update -qq >/dev/null
    for item in "${missing[@]}"; do
        # Some packages have another name on newer systems.
        read -ra names <<<"$item"
        for package in "${names[@]:1}"; do
            "${admin[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "$package" >/dev/null 2>&1 && continue 2
        done
        echo "The system library ${names[0]} is missing, and its package ${names[1]} could not be installed." >&2
        exit 1
    done
}
