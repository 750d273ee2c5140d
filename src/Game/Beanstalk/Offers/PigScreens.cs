using Art.Beanstalk;
using Qel.App;
using Qel.Data;
using Qel.Progression;
using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>What the pig has saved, and the price of breaking it.</summary>
sealed class PopupBeanstalkPigView() : PopupView("Piggy bank", "ribbon_purple"), IOfferOfRun
{
    const float BarWidth = 800;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanHarvest harvest = null!;
    [Inject] readonly IAPManager iap = null!;
    [Inject] readonly IAPConfig catalogue = null!;
    readonly Meter filling = new(64);

    float Beans => userData.BeanstalkMainData.Pig.Total;

    protected override void OnInit()
    {
        int least = config.MinIAPPurchasableFruitAmount;
        float mark = BarWidth * MathF.Min(1, least / (float)config.MaxFruitAmountInPig);
        var threshold = Column(0, Icon("up", 40).Centered(), Note($"{least}").Middle()).Wide(120).WithMargin(mark - 60, 0, 0, 0);
        var buy = new IAPPurchaseButton(iap, catalogue.GetSKU(IAPPackageType.BeanstalkPiggyPack)!, Close);
        var pig = BeanstalkPiggyImage.Of(() => Beans / config.MaxFruitAmountInPig);
        Hold(Fill(pig, Buttons.Info(OnClick_Info).At(Align.End, Align.Start).WithMargin(18, 18)),
            Note("For each <sprite name=bean> that you pick, the pig finds another. It does not say where.").Middle(),
            Column(0, filling, threshold).Wide(BarWidth).Centered(),
            buy.OnlyIf(() => harvest.CanBreakPig, $"It opens at {least} beans.").Wide(420).Centered());
    }

    void OnClick_Info() => Views.Show(new KelvraPassInfo(
        ("bean", "Whenever you pick beans, the pig gets some of its own."),
        ("bean_piggy", $"It holds {config.MaxFruitAmountInPig} beans, and opens at {config.MinIAPPurchasableFruitAmount}."),
        ("clock", "When the event ends, it eats them.")));

    protected override void OnShow() => WhileOpen(userData.OnBeanstalkFruitChanged.Subscribe(_ => MarkStale()));
    protected override void OnRefresh() => filling.Show(Beans, config.MaxFruitAmountInPig);
}

/// <summary>The pig, which gets rounder as it fills.</summary>
static class BeanstalkPiggyImage
{
    /// <param name="share">How full it is, from 0 to 1.</param>
    public static Element Of(Func<float> share)
    {
        var pig = new ModelView(3, (view, place) =>
        {
            float girth = 0.8f + 0.45f * share() + 0.02f * MathF.Sin(view.Time * 3);
            view.Draw(SkyThings.Pig, Matrix4x4.CreateScale(girth, 0.5f + girth / 2, 1.05f) * Matrix4x4.CreateTranslation(0, 0.2f, 0) * place);
        });
        pig.Yaw = -0.6f;
        return Overlay(Ornaments.Rays(440), pig.High(380)).On(Theme.Well);
    }
}

/// <summary>Shows what a purchase has paid. When it closes, that flies to where it belongs.</summary>
class PopupBeanstalkPigRewardReceiveView(RewardData[] rewards, string words = "Everything once more. From now on, everything twice.")
    : PopupView("All yours", "ribbon_gold")
{
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly BeanEffects effects = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    RewardCell[] cells = [];

    protected virtual bool FeedsPig => true;

    protected override void OnInit()
    {
        Layer = 1;
        HasCloseButton = false;
        cells = Array.ConvertAll(rewards, reward => new RewardCell(sprites.GetReward(reward)));
        Hold(
            Ornaments.Poster(Icon(FeedsPig ? "bean_double" : "bean_piggy", 220), rays: 320),
            Fill(new Flow { Gap = 24 }, cells),
            Note(words).Middle(),
            Buttons.Green("Collect", Close).WithId(CloseId).Wide(420).Centered());
        audio.PlaySFX("LevelUp");
        layers.Effects.Rain();
    }

    public override void Close()
    {
        if (!IsOpen || HasClosed) return;
        foreach (var (reward, cell) in rewards.Zip(cells)) effects.Show(reward, cell.CenterOnScreen, FeedsPig);
        base.Close();
    }
}

/// <summary>What was in the pig.</summary>
sealed class PopupBeanstalkPigRewardView(int beans)
    : PopupBeanstalkPigRewardReceiveView([new(QuestRewardType.BeanstalkNormalFruit, beans)], "The pig is fine. It has a lid.")
{
    protected override bool FeedsPig => false;
}
