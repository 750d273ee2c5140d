using Qel.Data;
using Qel.Rewards;

namespace Qel.Features;

readonly record struct BoostChoice(string Icon, string Name, bool HasOrcs)
{
    public BoostChoice(ResourceType product, bool hasOrcs) : this($"{product}", Utility.NameOf(product), hasOrcs) { }
}

/// <summary>What can be hurried, and what would become of the chosen one. Choices are told by their place in the list.</summary>
sealed class BoostChooser : Rows
{
    public const string BoostId = "Boost";
    /// <summary>Four fit side by side.</summary>
    const float ItemWidth = 192;
    readonly Image[] illustration = [Icon("crate", 120), Icon("crate", 120), Icon("crate", 120)];
    readonly List<Button> items = [];

    public BoostChooser(BoostChoice[] choices, double seconds, IRewardedAds ads, Action<int> boost, string helper = "witch")
    {
        Gap = 24;
        string time = $"{seconds / 60:0.##} {(seconds == 60 ? "minute" : "minutes")}";
        items.AddRange(choices.Select(Item));
        foreach (var picture in illustration) picture.Opacity = 0.45f;
        var button = new AdsButtonComponent(ads, "Boost", () => boost(Chosen))
            .OnlyIf(() => Chosen >= 0, "Choose a product first.")
            .OnlyIf(() => Chosen < 0 || choices[Chosen].HasOrcs, "Nobody works there. Put an orc to work first.");
        Fill(this,
            Row(12, illustration[0], Icon("next", 48), Icon(helper, 220), Icon("next", 48), illustration[1], illustration[2]).Centered(),
            Note($"Choose one to boost <color={Theme.DoubleSpeed}>X2 SPEED</color> for <color={GameDefine.TEXT_GREEN}>{time}</color>").Middle(),
            Fill(new Flow { Gap = 12 }, [.. items]).On(Theme.Inset, 18, 18),
            button.WithId(BoostId).Wide(420).Centered());
    }

    /// <summary>The number of the chosen item; -1 before the first choice.</summary>
    public int Chosen { get; private set; } = -1;
    public Action<int> Selected { get; init; } = _ => { };

    public static string IdOf(string icon) => $"Boost{icon}";

    Button Item(BoostChoice choice)
    {
        var picture = Icon(choice.Icon, 108).Centered();
        picture.Opacity = choice.HasOrcs ? 1 : 0.45f;
        var item = Fill(new Button(), Column(0, picture, Heading(choice.Name).Sized(26).Middle()));
        item.Clicked = () => Select(choice, item);
        return item.WithId(IdOf(choice.Icon)).On(Theme.Row, 6, 15).Wide(ItemWidth);
    }

    void Select(BoostChoice choice, Button item)
    {
        Chosen = items.IndexOf(item);
        foreach (var other in items) other.Background = other == item ? Theme.Legendary : Theme.Row;
        foreach (var picture in illustration)
        {
            picture.Picture = Icons.Get(choice.Icon);
            picture.Opacity = 1;
            picture.Bump();
        }
        Selected(Chosen);
    }

    sealed record SampleAds(AdCost Cost = AdCost.Ad, int Tickets = 0) : IRewardedAds
    {
        public void Watch(string placement, Action grant, string? adPlacement, Func<bool>? isOfUse = null) => grant();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        ResourceType[] products =
        [
            ResourceType.Wheat, ResourceType.Flour, ResourceType.Egg, ResourceType.Apple, ResourceType.Syrup,
            ResourceType.Pancake, ResourceType.CocoaPowder, ResourceType.TinOre, ResourceType.Chocolatine, ResourceType.Bread,
        ];
        yield return State("nothing chosen", products[..3], isChosen: false);
        yield return State("chosen", products, isChosen: true);

        static Exhibit State(string state, ResourceType[] products, bool isChosen) => new("Witch", state, stand =>
        {
            BoostChoice[] choices = [.. products.Select(product => new BoostChoice(product, product != ResourceType.Egg))];
            var chooser = new BoostChooser(choices, 60, new SampleAds(), _ => { });
            stand.Layers.Views.Show(new PopupView("Double speed", "ribbon_purple").Hold(chooser));
            if (isChosen) chooser.Select(choices[1], chooser.items[1]);
        });
    }
}
