/*
 * Shows one elder in a popup and lets the player unlock or raise him with cards and sometimes
 * gold. Open sets the elder and shows the popup, whereupon OnShow builds the portrait and
 * subscribes to changes in his level and cards. A change only marks the view stale, and OnRefresh
 * then builds the page anew, so the numbers and the button on it belong to one moment. The upgrade
 * itself is left to ElderCouncil.
 */
using Art.Figures;
using Qel.App;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>One elder: who he is, where he works, and what his next level takes.</summary>
sealed class UpgradeElderView() : PopupView("", "ribbon_purple")
{
    public const string UpgradeId = "UpgradeElder";
    const float FigureHeight = 3, CheerSeconds = 2;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly UserDataConfig names = null!;
    [Inject] readonly StageVariantsConfig variants = null!;
    [Inject] readonly ElderCouncil council = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    readonly Element portrait = new(), page = new();
    ElderConfigData elder = null!;
    float cheering;

    public void Open(ElderConfigData shown)
    {
        // Set before Show, since OnShow and OnRefresh read this field.
        elder = shown;
        Show();
    }

    protected override void OnInit() => Hold(portrait.High(368), page);

    protected override void OnShow()
    {
        WhileOpen(userData.OnUpdateElderData.Merge(userData.OnUpdateElderCardData).Subscribe(_ => MarkStale()));
        Title = elder.Name;
        // The view is used again for other elders, so a cheer left from the last one must not
        // carry over.
        cheering = 0;
        portrait.Children.Clear();
        Fill(portrait, Ornaments.Rays(470), Figure(), Ornaments.Tag($"{elder.Rarity}"));
        portrait.On(elder.Rarity == ElderRarity.Common ? Theme.Well : RewardCell.BoxOf(elder.Rarity));
    }

    /// <summary>
    /// Without a model for his stage he gets a flat icon. The drawing callback reads cheering anew
    /// at each call, so the figure changes its movement without being rebuilt. Idling takes 4
    /// seconds a round, cheering 1: at time 6 the idle phase is 6 / 4 % 1 = 0.5.
    /// </summary>
    Element Figure() => Elders.Of($"{elder.StageType}") is not { } model
        ? Icon(elder.Icon, 320).Centered()
        : new ModelView(FigureHeight, (view, place) =>
            view.Draw(model, place, cheering > 0 ? OrcMovements.Cheer : Elders.Idle, view.Time / (cheering > 0 ? 1 : 4) % 1))
        { Yaw = -0.5f, Speed = 0.3f };

    protected override void UpdateSelf(float seconds)
    {
        // Runs on below 0, which does no harm, as it is only compared with 0.
        cheering -= seconds;
        base.UpdateSelf(seconds);
    }

    protected override void OnRefresh()
    {
        page.Children.Clear();
        // An elder who can't rise gets his card count and a hint, with no level and no button.
        Fill(page, elder.CanRise ? Career() : Facts(
            new StatLine("card", "Cards", $"{userData.GetElderCardCount(elder.Id)}"),
            Hint("They are for EVOLVE, down in the mine. Gold from the islands is no use here.")));
    }

    Rows Facts(StatLine standing, Element hint) => Column(12,
        new StatLine(ElderCardItem.EmblemOf(elder.StageType), "Has opinions about", variants.NameOf(elder.StageType, names)),
        standing, hint).On(Theme.Inset, 30, 24);

    Rows Career()
    {
        int level = userData.GetElderLevel(elder.Id);
        bool isTop = level >= elder.MaxLevel;
        // Max keeps a level above the top readable: level 6 with a top of 5 gives "6 of 6".
        string reached = level == 0 ? "Not here yet" : $"{level} of {Math.Max(level, elder.MaxLevel)}";
        var standing = new StatLine("star", "Level", reached, isTop || level == 0 ? "" : "+1");
        return Column(24,
            Facts(standing, Hint(UsesAt(level))),
            isTop ? Column(6, Heading("Top level").Middle(), Hint("Further cards turn into elixir.").Middle()) : NextStep(level + 1));
    }

    /// <summary>Says what the last level has brought, and what the next one will bring.</summary>
    string UsesAt(int level)
    {
        string last = UseOf(level), next = UseOf(level + 1);
        if (level == 0) return $"The next level lets {next}.";
        if (level >= elder.MaxLevel) return $"Level {level} lets {last}.";
        // At levels 0 and top only one of the two texts is used. Between them, equal texts would
        // repeat themselves, hence the other wording.
        return $"Level {level} lets {last}. The next level lets {(next == last ? "it do so once more" : next)}.";

        string UseOf(int level) =>
            council.WhereItCounts(elder, level) is { } where ? $"the place evolve {where}" : "the forge improve a weapon";
    }

    Rows NextStep(int next)
    {
        // The cost is looked up by the level to be reached: from level 2, the row for 3.
        int held = userData.GetElderCardCount(elder.Id), needed = elder.GetRequiredCardToUpgrade(next);
        var meter = new Meter(54, held >= needed ? Theme.Progress : Theme.GoldProgress).Show(held, needed, $"{held}/{needed}");
        string deed = next == 1 ? "UNLOCK" : "UPGRADE";
        float price = elder.GetRequiredGoldToUpgrade(next);
        var upgrade = price == 0
            ? Buttons.Green(deed, UpgradeCard) // it takes his cards, so it is not free
            : new PriceButton(userData.RewardIconDictionary[QuestRewardType.Gold], price, () => userData.Gold, UpgradeCard, deed, refused: OfferRest);
        upgrade.IsBinding = true;
        // Compares the counts taken when this page was built; new cards count once OnRefresh has
        // made a new button. Gold is read through a function instead.
        upgrade.Require(() => held >= needed, OfferRest);
        return Column(24, Row(15, Icon("card", 72), meter.Growing()), upgrade.WithId(UpgradeId).Wide(520).Centered());
    }

    void UpgradeCard()
    {
        // A refusal by the council ends it without cheer or sound. Nothing here redraws the page;
        // that is left to the subscription in OnShow.
        if (!council.Upgrade(elder)) return;
        cheering = CheerSeconds;
        portrait.Bump(0.06f);
        audio.PlaySFX("LevelUp", 0.7f);
        layers.Effects.Burst(portrait.CenterOnScreen, 24, Icons.Get("star"));
    }

    void OfferRest() => views.Get<PopupNotEnoughResourcesView>().Open(council.ShortfallOf(elder));

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("can join", StageType.Wheat, level: 0, cards: 3);
        yield return State("too few cards", StageType.CopperNuggetSmelting, level: 2, cards: 1);
        yield return State("known by his card only", StageType.Pancake, level: 1, cards: 4);
        yield return State("full", StageType.ArmyBase, level: 5, cards: 0);
        yield return State("of the mine", StageType.EventMinerGold, level: 1, cards: 7);

        static Exhibit State(string state, StageType stage, int level, int cards) => new("Elder", state, stand =>
        {
            var elder = stand.WithChests().GetElderConfigDataFromStage(stage)!;
            if (level > 0) stand.Player.UpgradeElder(elder.Id, level);
            stand.Player.AddElderCard(elder.Id, cards, TokenChangeSource.Unknown);
            stand.Layers.Views.Get<UpgradeElderView>().Open(elder);
        });
    }
}
