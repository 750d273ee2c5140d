using Engine.World;

namespace Qel.Ui;

/// <summary>
/// What the player has just gained, rising from where it was gained. A kind of currency, product or reward shows the picture of its name.
/// Places are on the screen, or in the world, over which the gain stays when the map moves.
/// </summary>
sealed class FloatingTextEffectManager(Layers layers, Camera camera)
{
    static readonly TextStyle luck = Theme.Gain.Scale(1.4f);

    public void SpawnRewardTextEffect<T>(Vector2 spawnPos, T kind, double amount) where T : struct, Enum => Spawn(() => spawnPos, kind, amount);

    public void SpawnRewardTextEffect<T>(Vector3 worldPos, T kind, double amount) where T : struct, Enum => Spawn(() => camera.Project(worldPos), kind, amount);

    void Spawn<T>(Func<Vector2> place, T kind, double amount) where T : struct, Enum =>
        layers.Effects.Float($"+{Utility.MoneyToString(amount)}", Theme.Gain, place, Icons.Find($"{kind}"));

    /// <summary>An order has paid more than it should.</summary>
    public void SpawnLuckyHitFx(Vector3 worldPos)
    {
        layers.Effects.Float("Lucky!", luck, () => camera.Project(worldPos), Icons.Get("star"));
        layers.Effects.Burst(camera.Project(worldPos), 8, Icons.Get("star"));
    }

    /// <summary>An orc has come a level stronger than he was bought. It waits until he is there.</summary>
    public void SpawnHigherOrcFx(Vector2 spawnPos, Picture orc) => layers.Effects.Float("+1", Theme.Gain, spawnPos, orc, delay: 0.5f);
}
