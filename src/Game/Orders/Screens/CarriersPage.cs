using Art.Figures;
using Engine.World;
using Qel.Production;

namespace Qel.Orders;

/// <summary>The first page of the order well, and of an event's town hall: its level, who carries there, and the next level.</summary>
sealed class CarriersPage(string icon, Layers layers, Func<double> gold, Action upgraded) : Element
{
    /// <summary>Customers in the room that the list of orders leaves on this page.</summary>
    readonly SpareRoom queue = new(new ModelView(2.9f, DrawQueue) { Speed = 0 }.On(Theme.Well with { Top = 0xBDE7F5, Bottom = 0xB6E38A }, 12, 12), least: 130);
    StageFacts? shown;

    /// <summary>What it shows next is no news.</summary>
    public void Forget() => shown = null;

    /// <param name="fact">Stands above the number of carriers.</param>
    /// <param name="moreCustomers">How many more customers find room at the next level.</param>
    /// <param name="pay">See <see cref="OrderStage.Pay"/>.</param>
    public void Show(StageFacts stage, Element fact, bool pointsOutUpgrade, int moreCustomers = 0, (float Now, float Next) pay = default)
    {
        var nextLevel = new StageUpgradePanel(stage, gold, upgraded,
            ("people", "Customers", moreCustomers),
            ("orc", "Carriers", stage.PlacesNextLevel - stage.Places),
            ("coin", $"Pay: {100 * pay.Next:0}%", MathF.Round(100 * (pay.Next - pay.Now))))
        { LeastHeight = 0 }; // hardly ever does it take cards
        if (pointsOutUpgrade) nextLevel.HighlightUpgradeButton();
        var carriers = new WorkerDetailPanel("They carry", stage, layers.Tips);
        Children.Clear();
        Children.Add(Column(24, Summary(stage, fact), queue.If(stage.Price != null), carriers, nextLevel).WithMargin(0, 24, 0, 0));
        if (shown?.Level < stage.Level) Celebrate(carriers, shown);
        shown = stage;
    }

    static void DrawQueue(View view, Matrix4x4 place)
    {
        const int Length = 6;
        for (int i = 0; i < Length; i++)
        {
            var spot = Matrix4x4.CreateTranslation((i - (Length - 1) / 2f) * 1.5f, 0.1f, 0);
            view.Draw(Guests.Of((Stature)(i % 3), i % Guests.Coats), spot * place, GuestMovements.Idle, (view.Time / 2.4f + i * 0.3f) % 1);
        }
    }

    Columns Summary(StageFacts stage, Element fact)
    {
        var carriers = new StatLine("orc", "Carriers", $"{stage.Workers.Length}/{stage.Places}");
        var level = Overlay(Number($"Lv. {stage.Level}").Middle()).On(Theme.Chip, 18, 6).At(Align.Center, Align.End).WithMargin(0, 0, 0, -30);
        var picture = Overlay(Icon(icon, 150).Centered(), level).On(Theme.Well, 15, 15).CenteredVertically();
        return Row(30, picture, Column(18, fact, carriers).CenteredVertically().Growing());
    }

    void Celebrate(WorkerDetailPanel carriers, StageFacts before)
    {
        carriers.ShowNew(before.Places);
        if (before.IsEvolution) StageUpgradePanel.PlayEvolveEffect(layers.Effects);
        layers.Effects.Burst(CenterOnScreen, 18, Icons.Get("star"));
    }
}
