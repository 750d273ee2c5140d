namespace Qel.Progression;

/// <summary>One island in short: what hides it, its price, or how far it is and what it pays. A press beside its buttons tells all about it.</summary>
sealed class WorldInfoPanel : Button
{
    public WorldInfoPanel(WorldFacts world, WorldDesk desk)
    {
        Clicked = () =>
        {
            if (!desk.Rent.WasJustTaken(world)) desk.ShowInfo(world); // whoever presses that button twice does not ask for more
        };
        var name = Heading(world.Name).CenteredVertically();
        Fill(this, world.IsOwned
            ? Column(6,
                Row(18, name, ProgressOf(world).Growing(), Buttons.Info(() => desk.ExplainCompletion(world))),
                new WorldPassiveIncomePanel(world, desk))
            : Column(6, name.Middle(), OfferOf(world, desk).Growing()));
        this.High(204).On(Theme.Row, 24, 14);
    }

    public static Meter ProgressOf(WorldFacts world) =>
        new Meter(48, world.Progress >= 1 ? Theme.GoldProgress : Theme.Progress)
            .Show(Math.Min(1, world.Progress), 1, world.Progress >= 1 ? "100%  MAX" : Utility.PercentReached(world.Progress));

    /// <summary>What there is to say of a world that is not the player's yet: its price, or what it waits for.</summary>
    public static Element OfferOf(WorldFacts world, WorldDesk desk) =>
        world.IsHidden ? Note($"Unlock all stages in {world.Previous.Name} to reveal").Middle()
        : world.IsForSale ? Overlay(desk.BuyButton(world).Centered())
        : Heading("Coming soon").Middle();
}
