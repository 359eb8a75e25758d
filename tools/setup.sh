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
            -[!0-9]*)
                if ! grep -qwF -e "$option" <<<"$usage"; then
                    printf 'There is no option %s.\n\n%s\n' "$option" "$usage" >&2
                    exit 2
                fi
                ;;
        esac
    done
}

# Two builds in one checkout would write the same files, so they take turns. Whoever has its turn holds the folder open as file 9.
take_turn() {
    command -v flock >/dev/null || return 0
    exec 9<"$home"
    if ! flock --nonblock 9; then
        echo "Waiting for another build in this folder …" >&2
        flock 9
    fi
}

# compile PROJECT WHAT [COMMAND OPTION …]: says what it is doing, and otherwise only what went wrong. Asks for a turn.
compile() {
    local log how=("${@:3}")
    log=$(mktemp)
    echo "Building $2 …" >&2

    # More processes than four only get in each other's way: the projects build on one another.
    if ! dotnet "${how[@]:-build}" "$home/$1" -c Release -m:4 -v q -clp:NoSummary >"$log" 2>&1 9<&-; then
        cat "$log" >&2
        rm "$log"
        exit 1
    fi

    # Holes in packages stop nobody, but whoever builds hears of them.
    grep -oE 'warning NU190[1-4]: .*' "$log" | sort -u >&2 || true
    rm "$log"
}

# Nothing has changed since this program was built.
is_built() {
    [ -e "$program" ] && [ -e "$program.built" ] &&
        [ -z "$(cd "$home" && find src tools "${1%%/*}" ./*.* \( -name bin -o -name obj \) -prune -o -newer "$program.built" -print -quit)" ]
}

# build FOLDER [quick]: compiles the project in it if need be. Its program is then $program.
# A quick one opens everything sooner, as its code is made for this machine beforehand; that takes longer here.
build() {
    local name begun how=()
    name=$(basename "$1")
    program="$home/$1/bin/Release/net10.0/$name.dll"
    if [ "${2:-}" = quick ]; then
        program="$home/$1/bin/Quick/$name.dll"
        how=(publish --use-current-runtime --self-contained false -p:PublishReadyToRun=true -o "${program%/*}")
    fi

    if is_built "$1"; then
        return
    fi

    take_turn
    if ! is_built "$1"; then
        [ -e "$home/src/Engine/bin/Release" ] || name+=". The first time this takes half a minute"

        # What the build makes in a folder for the first time would make the folder look changed.
        find "$home"/{src,tools,tests} -name '*.csproj' -execdir mkdir -p bin obj \;

        # Whatever changes while it compiles belongs to the next time.
        begun=$(date +%FT%T.%N)
        compile "$1" "$name" "${how[@]}"
        touch -d "$begun" "$program.built"
    fi

    exec 9<&-
}

need_dotnet() {
    if ! command -v dotnet >/dev/null || ! dotnet --list-sdks | grep -q '^10\.'; then
        echo "The .NET 10 SDK is missing. How to get it: https://dotnet.microsoft.com/download" >&2
        exit 1
    fi
}

# need_libraries "FILE PACKAGE [OTHER NAME OF THE PACKAGE]" …: the file may also be a command.
need_libraries() {
    [ "$(uname)" = Linux ] || return 0
    local known item file package missing=()
    known=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p 2>/dev/null)
    for item in "$@"; do
        read -r file package _ <<<"$item"
        if ! grep -qF $'\t'"$file (" <<<"$known" && ! compgen -G "/usr/lib*/$file" >/dev/null && ! compgen -G "/usr/lib/*/$file" >/dev/null && ! command -v "$file" >/dev/null; then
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
    if command -v flock >/dev/null; then
        # The package manager refuses whom it finds at work already.
        exec 8</var/lib/apt
        flock 8
    fi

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
    exec 8<&-
}
