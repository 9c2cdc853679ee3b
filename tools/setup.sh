# Common start of ./play, ./look, ./test and ./bench: sees to what they need, and builds.
root=$(dirname "$(realpath "${BASH_SOURCE[0]}")")/..
root=$(realpath "$root")

# The last one: a small system without ICU can build too.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dot.net/download" >&2; exit 1; }

# need PACKAGE...: installs what is missing, or says how. Only for Debian, Ubuntu and their kin.
need() {
  command -v dpkg-query >/dev/null || return 0
  local package missing=()
  for package in "$@"; do
    # One line for each architecture, where a package is there for several.
    dpkg-query -W -f '${db:Status-Status}\n' "$package" 2>/dev/null | grep -x installed >/dev/null || missing+=("$package")
  done
  ((${#missing[@]})) || return 0

  local install="apt-get install -y --no-install-recommends ${missing[*]}" sudo='' log
  ((EUID == 0)) || sudo="sudo -n"
  if ((EUID == 0)) || $sudo true 2>/dev/null; then
    echo "Installing ${missing[*]} ..." >&2
    log=$(mktemp)
    { $sudo apt-get update -q && $sudo env DEBIAN_FRONTEND=noninteractive $install; } >"$log" 2>&1 && rm "$log" && return 0
    tail -5 "$log" >&2
  fi
  echo "This is missing; please run:  sudo apt-get update && sudo $install" >&2
  exit 1
}

# build FOLDER: builds one project with all it needs; says something only when that fails.
build() {
  local output
  [[ -d $root/artifacts ]] || echo "Building for the first time: this takes a minute or two ..." >&2
  # The projects stand in a row, so one builder is quicker than several that wait for each other.
  output=$(dotnet build "$root/$1" -c Release -m:1 -v q -nologo 2>&1) || {
    if grep -q 'error' <<<"$output"; then grep 'error' <<<"$output" | sort -u; else echo "$output"; fi >&2
    exit 1
  }
}

# share COMMAND...: plays the lines of its input as arguments, dealt out to as many processes as there are cores. Shows what
# fails, and last the sum of what they count: 'N passed, N failed'. A process that ends before it has counted is a failure too.
share() {
  local cores reports report counts passed=0 failed=0
  cores=$(getconf _NPROCESSORS_ONLN)
  reports=$(mktemp -d)
  awk -v groups="$cores" '{ dealt[NR % groups] = dealt[NR % groups] " " $0 } END { for (i in dealt) print dealt[i] }' |
    xargs -r -P "$cores" -L 1 sh -c 'report=$1/$$; shift; "$@" >"$report" 2>"$report.log"' share "$reports" "$@" 2>/dev/null || true

  for report in $(find "$reports" -type f ! -name '*.log'); do
    awk '/ \[(STARTING|FINISHED)\]|^ok |^===|^[0-9]+ passed/ { shows = 0 } / \[FAIL\]|^FAILED / { shows = 1 } shows' "$report"
    counts=$(sed -nE -e 's/^([0-9]+) passed, ([0-9]+) failed$/\1 \2/p' \
      -e 's/^.*Total: ([0-9]+), Errors: ([0-9]+), Failed: ([0-9]+), Skipped: ([0-9]+).*/\1-\3-\4 \2+\3/p' "$report" | tail -1)
    if [[ -z $counts ]]; then
      echo "FAILED  A process ended early. The last it told:"
      tail -qn 20 "$report" "$report.log"
      counts="0 1"
    fi
    passed=$((passed + ${counts% *})) failed=$((failed + ${counts#* }))
  done
  rm -r "$reports"
  echo "$passed passed, $failed failed"
  ((failed == 0 && passed > 0))
}

# OpenGL with its software driver: enough to draw without a display.
need libgl1 libegl1 libgl1-mesa-dri
