# Sourced by ./play, ./test and ./dev: installs missing system packages and defines the shared helpers.
cd "$(dirname "${BASH_SOURCE[0]}")/.."
# The game reads LANGUAGE before LC_ALL, which is the same for all tools from here on.
export LANGUAGE="${LANGUAGE:-${LC_ALL:-}}"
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

# build PROJECT [OPTIONS]: prints only errors and warnings. It skips the compiler when nothing has changed since the last build without any.
build() {
  local output=artifacts reads=src found status=0
  case "$*" in *Strict=true*) output=artifacts/strict ;; esac
  # Folders count as well: they change when a file in them is deleted or renamed.
  case "$1" in src/*) ;; *) reads="src tests content/scripts" ;; esac
  local mark="$output/bin/${1##*/}.built"
  if [ ! -e "$mark" ] || [ -n "$(find $reads Directory.Build.* .editorconfig global.json HundredBanners.slnx -newer "$mark" -print -quit)" ]; then
    echo "Building ${1##*/}…" >&2
    local started
    started=$(mktemp)
    found=$(dotnet build "$@" -v q -nologo -tl:off | sed -n '/: \(warning\|error\) /p' | sort -u) || status=$?
    if [ -n "$found" ]; then
      echo "$found"
      # The compiler repeats its warnings only if it compiles again.
      sed -n 's/.*\[.*\/\(.*\)\.csproj.*\]$/\1/p' <<<"$found" | sort -u | while read -r project; do rm -rf "$output/obj/$project/debug/"*.dll; done
      rm -f "$started"
    elif [ $status = 0 ]; then
      mv "$started" "$mark"
    fi
  fi
  # The compiler knows nothing of the limit in .editorconfig.
  if grep -rnE --include='*.cs' '^.{161,}' $reads | sed 's/^\([^:]*:[0-9]*\):.*/\1: warning : The line has more than 160 columns./'; then
    case "$*" in *Strict=true*) status=1 ;; esac
  fi
  return $status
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
