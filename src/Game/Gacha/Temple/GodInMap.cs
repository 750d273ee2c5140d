using Qel.Data;
using Qel.Production;

namespace Qel.Gacha;

/// <summary>
/// The great god on his cloud behind the well, on the side where he hides no pile. He is hidden until he has a level;
/// a tap makes him say what he adds to orders.
/// </summary>
sealed class GodInMap : Component
{
    public const string Id = "GodInMap";
    const float DescSeconds = 4, TurnSeconds = 0.2f, DescWidth = 400;
    static readonly Vector3 onRight = new(3.6f, 5.5f, -4), onLeft = onRight with { X = -2.2f };
    [Inject] readonly UserData userData = null!;
    [Inject] readonly PantheonManager pantheon = null!;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly StageSitesConfig sites = null!;
    WorldSign icon = null!;
    readonly Label desc = Number("").Sized(28).Middle().Wrapped();
    Element descHolder = null!;
    Tween? saying;

    protected override void Wake()
    {
        var place = RestingGround.IsGodOnRight(sites) ? onRight : onLeft;
        icon = new(() => place) { Kind = SignKind.News };
        var god = Fill(new Button { Clicked = ShowDesc }, Icon("god_God", 150)).WithId(Id);
        god.Rock(0.04f);
        descHolder = Overlay(desc).On(Theme.Pill, 24, 12).Wide(DescWidth).High(96).At(Align.Center, Align.End).If(false);
        descHolder.WithMargin(-DescWidth / 2, 0, -DescWidth / 2, -108); // it takes no room, or he would give way while he speaks
        signs.Children.Add(Fill(icon, god, descHolder));
        userData.Gods.Changed.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        Refresh();
    }

    protected override void Refresh() => icon.IsVisible = userData.Gods.PantheonData.GodLevel > 0 && userData.CurrentMapType == MapType.Normal;

    void ShowDesc()
    {
        saying?.Kill();
        desc.Text = pantheon.GetGodDesc();
        descHolder.IsVisible = true;
        descHolder.Scale = default;
        saying = icon.Play(new TweenSequence { Finished = () => descHolder.IsVisible = false }
            .Append(descHolder.ScaleTo(1, TurnSeconds, Ease.OutBack))
            .Wait(DescSeconds)
            .Append(descHolder.ScaleTo(0, TurnSeconds)));
    }

    protected override void Destroyed() => signs.Children.Remove(icon);

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("God", "over the island", stand =>
        {
            stand.WithGods(worlds: 3, cards: 3);
            stand.Bind(new StageSitesConfig());
            stand.Camera.ZoomTo(14);
            stand.Layers.Play(new TweenSequence().Wait(0.1f).Call(stand.Add(new GodInMap()).ShowDesc));
        });
    }
}
