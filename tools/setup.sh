# Common start of ./play, ./look, ./test and ./bench: sees to what they need, and builds.
root=$(dirname "$(realpath "${BASH_SOURCE[0]}")")/..
root=$(realpath "$root")
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dot.net/download" >&2; exit 1; }

# need PACKAGE...: installs what is missing, or says how. Only for Debian, Ubuntu and their kin.
need() {
  command -v dpkg-query >/dev/null || return 0
  local package missing=()
  for package in "$@"; do
    [[ $(dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null) == installed ]] || missing+=("$package")
  done
  ((${#missing[@]})) || return 0

  local install="apt-get install -y --no-install-recommends ${missing[*]}" sudo=
  ((EUID == 0)) || sudo="sudo -n"
  if ((EUID == 0)) || $sudo true 2>/dev/null; then
    echo "Installing ${missing[*]} ..." >&2
    { $sudo apt-get update -q && $sudo env DEBIAN_FRONTEND=noninteractive $install; } >/tmp/mollips-setup.$$ 2>&1 && rm /tmp/mollips-setup.$$ && return 0
    tail -5 /tmp/mollips-setup.$$ >&2
  fi
  echo "This is missing; please run:  sudo $install" >&2
  exit 1
}

# build FOLDER: builds one project with all it needs; says something only when that fails.
build() {
  local output
  [[ -d $root/artifacts ]] || echo "Building for the first time: this takes a minute or two ..." >&2
  output=$(dotnet build "$root/$1" -c Release -v q -nologo 2>&1) || {
    { grep error <<<"$output" || echo "$output"; } | sort -u >&2
    exit 1
  }
}

# OpenGL with its software driver: enough to draw without a display.
need libgl1 libegl1 libgl1-mesa-dri
