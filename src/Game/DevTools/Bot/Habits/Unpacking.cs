using Qel.Data;

namespace Qel.DevTools;

/// <summary>Takes what waits for everybody who sets foot on a new world. No screen offers it yet, so this goes past the hand.</summary>
sealed class Unpacking : Habit
{
    [Inject] readonly UserData player = null!;
    [Inject] readonly WorldConfig worlds = null!;

    public override void Act()
    {
        if (player.GetWorldData(player.CurrentWorld) is not { HasClaimedNewWorldReward: false } world) return;
        var config = worlds.GetWorldConfigData(player.CurrentWorld);
        world.HasClaimedNewWorldReward = true;
        player.ChangeResource(CurrencyType.Gold, config.NewWorldGoldReward, "WelcomeMap");
        player.ChangeResource(CurrencyType.Elixir, config.NewWorldElixirReward, "WelcomeMap");
    }
}
