using Qel.Data;

namespace Qel.Gacha;

/// <summary>The collection of elders.</summary>
sealed class ElderView() : PageView("Elders")
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ElderCouncil council = null!;
    [Inject] readonly ViewManager views = null!;
    ElderList list = null!;

    protected override void OnInit()
    {
        WideWidth = 1960;
        Hold(list = new(userData, council, views));
    }

    protected override void OnShow()
    {
        list.BeginAtTop();
        WhileOpen(userData.OnUpdateElderData.Merge(userData.OnUpdateElderCardData).Subscribe(_ => MarkStale()));
    }

    protected override void OnRefresh() => list.UpdateUI();

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("first world", met: 9);
        yield return State("nobody yet", met: 0);
        yield return State("full", met: 50);
        yield return new("Elders", "of the events", stand =>
        {
            var guests = stand.WithChests().Collection.Where(elder => elder.TargetMapType != MapType.Normal);
            var cards = Fill(new Flow { Gap = 24 }, [.. guests.Select(elder => new ElderCardItem(elder).ShowPreview(level: 0, cards: 1))]);
            stand.Layers.Views.Show(new PageView("Elders").Hold(new ScrollView(cards).WithMargin(24, 24).Growing()));
        });

        static Exhibit State(string state, int met) => new("Elders", state, stand =>
        {
            stand.WithChests(met);
            stand.Layers.Views.Get<ElderView>().Show();
        });
    }
}
