# Sourced by ./play, ./test and ./dev: installs missing system packages and defines the shared helpers.
cd "$(dirname "${BASH_SOURCE[0]}")/.."
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 LC_ALL=C.UTF-8

need_packages() {
  local missing=() p
  [ -z "${PACKAGE_LIST:-}" ] || printf '%s\n' "$@" >>"$PACKAGE_LIST"
  if ! command -v apt-get >/dev/null; then
    echo "This system has no apt-get, so install the equivalents of these Debian packages yourself if anything fails: $*" >&2
    return
  fi
  for p in "$@"; do dpkg-query -W -f='${Status}' "$p" 2>/dev/null | grep -q 'install ok installed' || missing+=("$p"); done
  [ ${#missing[@]} -eq 0 ] && return
  echo "Installing ${missing[*]} (once)…"
  local root=(); [ "$(id -u)" -eq 0 ] || root=(sudo)
  { "${root[@]}" apt-get update -qq && DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -qq -o DPkg::Lock::Timeout=600 "${missing[@]}"; } >/dev/null
}

build() { # PROJECT [OPTIONS]: prints only errors and warnings
  echo "Building ${1##*/}…" >&2
  dotnet build "$@" -v q -nologo -tl:off | sed -n '/: \(warning\|error\) /p' | sort -u
}

# Starts a virtual X display if there is none; it ends with the calling script.
need_screen() {
  [ -z "${DISPLAY:-}" ] || return 0
  [ "$(uname)" = Linux ] || return 0
  need_packages xvfb
  command -v Xvfb >/dev/null || { echo "There is no display, and Xvfb is not installed." >&2; exit 1; }
  local number
  exec {number}< <(exec Xvfb -displayfd 1 -screen 0 1280x720x24 -nolisten tcp -noreset 2>/dev/null)
  local server=$!
  trap "kill $server 2>/dev/null" EXIT
  read -r -u "$number" DISPLAY
  export DISPLAY=":$DISPLAY"
}

command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing; install it first." >&2; exit 1; }
need_packages fonts-lxgw-wenkai libfontconfig1 libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 libasound2
