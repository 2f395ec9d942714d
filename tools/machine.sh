# Sourced by the commands in the root folder: sees to what they need of the machine.

fail() { echo "$*" >&2; exit 1; }

# Debian's packages for the runtime (icu, certificates), pictures (GL, EGL, fontconfig), windows and sound.
# A name may be a pattern, since some carry a version that differs between releases.
wanted='libicu[0-9]+ libssl3(t64)? ca-certificates fontconfig libgl1 libegl1 libgl1-mesa-dri
  libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxss1 libxkbcommon0
  libwayland-client0 libwayland-cursor0 libwayland-egl1 libdbus-1-3 libasound2(t64)? libpulse0'

install_missing() {
  command -v dpkg-query >/dev/null && command -v apt-cache >/dev/null || return 0
  local installed missing='' names='' pattern name
  installed=$(dpkg-query -W -f '${db:Status-Abbrev} ${Package}\n' | sed -n 's/^ii *//p')
  for pattern in $wanted; do
    grep -qxE "$pattern" <<<"$installed" || missing="$missing $pattern"
  done
  [ -n "$missing" ] || return 0

  if [ "$(id -u)" = 0 ]; then
    echo "Installing what is missing here:$missing"
    apt-get update -qq >/dev/null || fail "The package lists could not be fetched; install$missing by hand."
  fi
  for pattern in $missing; do
    name=$(apt-cache pkgnames | grep -xE "$pattern" | sort -V | tail -n 1)
    names="$names ${name:-$pattern}"
  done
  [ "$(id -u)" = 0 ] || fail "Some libraries are missing here; install them with: sudo apt install$names"
  DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $names >/dev/null ||
    fail "These packages could not be installed:$names"
}

command -v dotnet >/dev/null || fail "The .NET 10 SDK is missing here; install it from https://dotnet.microsoft.com/download"
install_missing
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SKIP_FIRST_TIME_EXPERIENCE=1
