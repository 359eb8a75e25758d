# What ./play and ./test share: looks for the .NET SDK and for system libraries, and installs these when it may.

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_UI_LANGUAGE=en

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
