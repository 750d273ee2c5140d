using Engine.World;
using Qel.Production;

namespace Qel.Ui;

/// <summary>Says over a place of the world why something cannot be done there.</summary>
sealed class WorldUIManager(Layers layers, Camera camera)
{
    /// <summary>Two orcs cannot become one that is ahead of the player.</summary>
    public void PlayRequireLevelEffect(Vector3 place) => Say(place, "Maximum level reached");

    public void PlayFullEffect(Vector3 place, ResourceArea area) => Say(place, $"No more empty slot {area.MaxWorker}/{area.MaxWorker} worker(s)");

    void Say(Vector3 place, string text) => layers.Effects.Float(text, Theme.Number, () => camera.Project(place));
}
