using Qel.App;

namespace Qel.Production;

/// <summary>Nodes that open together when their stage reaches an expansion level. Until then their ground is roped off.</summary>
/// <param name="nodes">Holds them.</param>
/// <param name="lockObject">Shown in their place.</param>
sealed class ResourceExpansionZone(int expansionLevel, SceneObject nodes, SceneObject lockObject) : Component
{
    [Inject] readonly ParticleEffectManager effects = null!;

    public List<ResourceNode> Resources { get; } = [];
    public bool IsOpen { get; private set; }

    /// <param name="isUpgrading">Lets the player see it grow, if it opens now.</param>
    public void UpdateExpansionState(int level, bool isUpgrading)
    {
        bool opens = !IsOpen && level >= expansionLevel;
        IsOpen |= opens;
        nodes.IsActive = IsOpen;
        lockObject.IsActive = !IsOpen;
        if (!opens) return;
        nodes.FindBelow(Resources);
        if (isUpgrading) OnOpenExpansionZone();
    }

    void OnOpenExpansionZone()
    {
        foreach (var node in Resources) effects.PlayDustVFX(node.Owner.Position);
        nodes.LocalScale = new(1, 0.01f, 1);
        Play(new TweenSequence { IsInterface = true }
            .Append(nodes.ScaleTo(new(1, 1.4f, 1), 0.3f))
            .Append(nodes.ScaleTo(new(1, 0.85f, 1), 0.15f))
            .Append(nodes.ScaleTo(Vector3.One, 0.15f)));
    }
}
