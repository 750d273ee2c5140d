using Engine.World;
using Qel.Data;

namespace Qel.Ui;

/// <summary>What the player has just gained, rising from where it was gained. What was gained in the world stays over its place when the map moves.</summary>
sealed class FloatingTextEffectManager(Layers layers, Camera camera, SpriteUtil sprites)
{
    static readonly TextStyle luck = Theme.Gain.Scale(1.4f);

    public void SpawnRewardTextEffect(Vector2 spawnPos, CurrencyType currency, double amount) =>
        SpawnRewardTextEffect(spawnPos, sprites.GetSprite(currency), amount);

    /// <param name="sprite">The name of its picture. Products have pictures of their own names.</param>
    public void SpawnRewardTextEffect(Vector2 spawnPos, string sprite, double amount) =>
        Spawn(layers.Effects, () => spawnPos, sprite, amount);

    public void SpawnRewardTextEffectWorldPos(Vector3 worldPos, CurrencyType currency, double amount) =>
        Spawn(layers.OverWorld, () => camera.Project(worldPos), sprites.GetSprite(currency), amount);

    static void Spawn(Effects layer, Func<Vector2> place, string sprite, double amount) =>
        layer.Float($"+{Utility.MoneyToString(amount)}", Theme.Gain, place, Icons.Get(sprite));

    /// <summary>An order has paid more than it should.</summary>
    public void SpawnLuckyHitFx(Vector3 worldPos)
    {
        layers.OverWorld.Float("Lucky!", luck, () => camera.Project(worldPos), Icons.Get("star"));
        layers.OverWorld.Burst(camera.Project(worldPos), 8, Icons.Get("star"));
    }

    /// <summary>An orc has come a level stronger than he was bought. It waits until he is there.</summary>
    public void SpawnHigherOrcFx(Vector2 spawnPos, Picture orc) => layers.Effects.Float("+1", Theme.Gain, spawnPos, orc, delay: 0.5f);
}
