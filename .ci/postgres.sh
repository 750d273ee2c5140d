# Read by .ci/run: starts a PostgreSQL of its own for the server's tests, which goes when the script ends. It opens no port.

postgres_programs() {
  local initdb
  initdb=$(ls /usr/lib/postgresql/*/bin/initdb 2>/dev/null | sort -V | tail -1)
  [ -n "$initdb" ] || initdb=$(command -v initdb) || return 1
  dirname "$initdb"
}

install_postgres() {
  local may=
  command -v apt-get >/dev/null || return 1
  [ "$(id -u)" = 0 ] || { sudo -n true 2>/dev/null && may="sudo -n"; } || return 1
  echo "Installing PostgreSQL"
  (quietly $may apt-get update && quietly $may env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends postgresql)
}

# PostgreSQL refuses to run as root.
unprivileged() { if [ "$(id -u)" = 0 ]; then (cd / && runuser -u nobody -- "$@"); else "$@"; fi; }

stop_postgres() {
  unprivileged "$postgres_bin/pg_ctl" -D "$postgres_folder/data" -m immediate stop >/dev/null 2>&1 || true
  rm -rf "$postgres_folder"
}

# Sets QEL_TEST_POSTGRES, unless that names a database already. If it fails, postgres_trouble says why.
start_postgres() {
  [ -z "$QEL_TEST_POSTGRES" ] || return 0
  postgres_trouble="it is not installed, and that needs apt-get and root"
  postgres_programs >/dev/null || install_postgres || return 1
  postgres_bin=$(postgres_programs) || return 1
  postgres_trouble="it does not start, see above"
  postgres_folder=$(mktemp -d /tmp/qel-postgres-XXXXXX)
  trap stop_postgres EXIT
  [ "$(id -u)" != 0 ] || chown nobody "$postgres_folder"
  (quietly unprivileged "$postgres_bin/initdb" -D "$postgres_folder/data" -U qel -A trust -E UTF8 --no-locale --no-sync) || return 1
  (quietly unprivileged "$postgres_bin/pg_ctl" -D "$postgres_folder/data" -w -o "-k $postgres_folder -c listen_addresses=" start) || return 1
  export QEL_TEST_POSTGRES="Host=$postgres_folder;Username=qel;Database=postgres"
}
