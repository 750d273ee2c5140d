namespace Qel.App;

/// <summary>The effects that many features share.</summary>
sealed class ParticleEffectManager : Component
{
    [Inject] readonly ParticleInstanceManager effects = null!;

    public void PlayUpgradeVFX(SceneObject root) => effects.Spawn("Upgrade", root.Position, root.LocalScale.X);
    public void PlaySmokePuffFX(Vector3 position) => effects.Spawn("SmokePuff", position);
    public void PlayUnlockSmokePuffFX(Vector3 position, float size) => effects.Spawn("UnlockPuff", position, size);
    public void PlayDustVFX(Vector3 position) => effects.Spawn("Dust", position);
    public void PlayHitVFX(Vector3 position) => effects.Spawn("Hit", position);
}
