# Read by .ci/run: publishes the game for this machine, and tries what came out, out of the SDK's reach.

try_published() (
  folder=$(mktemp -d)
  trap 'rm -rf "$folder"' EXIT
  quietly dotnet publish src/Play --use-current-runtime -o "$folder/game"
  cd "$folder"
  if ls game | grep -E 'Importer|Generators|IconMaker|NoticeMaker|CodeAnalysis'; then echo "Tools of the build were published." >&2; exit 1; fi
  # The runtime stands for all: what is there without a licence has stopped the publishing.
  grep -q "^Microsoft.NETCore.App.Runtime" game/third-party-notices.txt || { echo "The notices of the runtime and the libraries are missing." >&2; exit 1; }
  env -u DOTNET_ROOT PATH= game/Qel --frames 120 --from-start --screenshot start.png
  env -u DOTNET_ROOT PATH= game/Qel auto --hours 1
)
