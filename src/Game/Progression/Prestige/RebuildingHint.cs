using Qel.Data;

namespace Qel.Progression;

/// <summary>Says that the island can be rebuilt. Whoever has never done that is shown the map as well, which is where it is done.</summary>
sealed class RebuildingHint : Component
{
    /// <summary>So long the world lies open before it is said, in seconds: several popups may come after a voyage.</summary>
    const float Pause = 2;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly WorldMapPart map = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly NotificationPopup notification = null!;
    bool isToBeSaid;
    float free;

    protected override void Start()
    {
        userData.OnUpdateWorldDataEvent.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        userData.OnUnlockedPrestige.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        MarkStale();
    }

    protected override void Refresh()
    {
        var island = archipelago.Here;
        if (!island.CanPrestige && map.ReadyForStar.Value.Remove(island.Id)) map.ReadyForStar.Save();
        isToBeSaid = island is { IsHere: true, CanPrestige: true } && !map.ReadyForStar.Value.Contains(island.Id);
    }

    protected override void Update(float seconds)
    {
        if (!isToBeSaid) return;
        free = views.BlockOverworldInteraction ? 0 : free + seconds;
        if (free < Pause) return;
        isToBeSaid = false;
        map.ReadyForStar.Value.Add(archipelago.Here.Id);
        map.ReadyForStar.Save();
        notification.ShowNotification($"{archipelago.Here.Name} can be rebuilt: a star makes it pay more. See the map.");
        if (archipelago.All.All(world => world.Stars == 0)) userData.HasTutorialHandWorldMap = true;
    }
}
