# Functions for play and test, which source this file. They install the Debian and Ubuntu packages that the game needs:
# "need NAME..." collects missing packages, and "install" installs all of them at once.

missing=()

is_installed() { dpkg-query -W -f='${Status}' "$1" 2>/dev/null | grep -q 'ok installed'; }

# Some packages have different names in different releases. "a|b" means the one that exists in this release.
need() {
  command -v dpkg-query >/dev/null || return 0
  local choice name found
  for choice in "$@"; do
    found=
    for name in ${choice//|/ }; do
      if is_installed "$name"; then found=yes; break; fi
    done
    [ -n "$found" ] || missing+=("$choice")
  done
}

need_icu() {
  command -v dpkg-query >/dev/null || return 0
  dpkg-query -W -f='${Status} ${Package}\n' 'libicu[0-9]*' 2>/dev/null | grep -q '^install ok installed' || missing+=(libicu-dev)
}

install() {
  [ ${#missing[@]} -gt 0 ] || return 0
  local as=() names=() choice name
  if [ "$(id -u)" != 0 ]; then
    if command -v sudo >/dev/null && { [ -t 0 ] || sudo -n true 2>/dev/null; }; then as=(sudo); else name_missing; return 1; fi
  fi
  echo "Installing missing packages: ${missing[*]//|/ or }"
  "${as[@]}" apt-get update -qq || true
  for choice in "${missing[@]}"; do
    for name in ${choice//|/ }; do
      if apt-cache policy "$name" 2>/dev/null | grep -q 'Candidate: [^(]'; then names+=("$name"); break; fi
    done
  done
  "${as[@]}" env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=600 install -y -qq --no-install-recommends "${names[@]}" >/dev/null || { name_missing; return 1; }
  missing=()
}

name_missing() { echo "Please install these packages, then start again: ${missing[*]//|/ or }" >&2; }

has_sdk() { command -v dotnet >/dev/null && dotnet --list-sdks | grep -q '^10\.'; }

# Installs the .NET 10 SDK on Ubuntu. Debian has no package for it.
need_sdk() {
  has_sdk && return 0
  if grep -qs ubuntu /etc/os-release; then
    need dotnet-sdk-10.0
    install
    has_sdk && return 0
  fi
  echo "Please install the .NET 10 SDK, then start again." >&2
  return 1
}

need_game() {
  need libgl1 libgl1-mesa-dri libx11-6 libxext6 libxrandr2 libxinerama1 libxcursor1 libxi6 libxrender1 \
    'libasound2t64|libasound2' libfontconfig1 fonts-noto-cjk fonts-noto-core
  need_icu
}

# Builds a project, or all projects. If another build is running, waits for it, because both would write the same files.
build() {
  local turn=()
  if command -v flock >/dev/null; then turn=(flock --close .); fi
  "${turn[@]}" dotnet build "$@" -c Release -v q -nologo
}
