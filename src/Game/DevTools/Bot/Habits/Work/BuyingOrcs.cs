using Qel.Data;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Buys orcs whenever there is elixir and a place for their cards.</summary>
sealed class BuyingOrcs : Habit
{
    [Inject] readonly UserData player = null!;
    [Inject] readonly ActionBar bar = null!;

    public override void Act()
    {
        for (int left = Bot.IsNew ? 1 : 3; left > 0 && bar.FirstEmptySlot is { } slot && player.Elixir >= bar.GetSpawnPrice(); left--)
            Hand.Press(bar.SpawnButton, until: () => !slot.IsEmpty);
    }
}
