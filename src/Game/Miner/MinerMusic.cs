using Qel.App;

namespace Qel.Miner;

/// <summary>The mine's own music, for as long as it is open.</summary>
sealed class MinerMusic : Component
{
    [Inject] readonly MusicManager music = null!;

    protected override void Wake() => music.PlayMinerBGM(true);

    protected override void Destroyed() => music.PlayMinerBGM(false);
}
