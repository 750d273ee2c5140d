using Qel.Data;
using Qel.Rewards;

namespace Qel.Features;

/// <summary>After a heist: the gold of the thief's chest, which an ad multiplies, or what he got away with, which an ad brings back.</summary>
abstract class PopupThiefResultView(string title, string ribbon) : PopupView(title, ribbon, width: 900)
{
    public const string AdId = "ThiefAd";

    [field: Inject] protected IRewardedAds Ads { get; } = null!;

    /// <param name="claimed">Told once, of the multiplier and the gold: when the ad has been watched, or else when it closes.</param>
    public static PopupThiefResultView OfWin(int gold, Action<float, int> claimed) => new Win(gold, claimed) { HoldsGift = true };

    public static PopupThiefResultView OfLoss(IStolenGoods goods) => new Loss(goods) { HoldsGift = true };

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("his chest", () => OfWin(1250, (_, _) => { }));
        yield return State("he got away", () => OfLoss(new SampleGoods(ResourceType.Chocolate, Count: 14, Room: 14)));
        yield return State("no room for it", () => OfLoss(new SampleGoods(ResourceType.Wheat, Count: 27, Room: 0)));
        yield return State("hardly anything", () => OfLoss(new SampleGoods(ResourceType.Syrup, Count: 1, Room: 1)));

        static Exhibit State(string state, Func<PopupThiefResultView> popup) =>
            new("Thief", state, stand => stand.Layers.Views.Show(popup()));
    }

    sealed record SampleGoods(ResourceType Product, int Count, int Room) : IStolenGoods
    {
        public void Retrieve() { }
        public void Forget() { }
    }

    sealed class Win(int baseGoldAmount, Action<float, int> claimed) : PopupThiefResultView("Mysterious Chest", "ribbon_purple")
    {
        readonly RewardCompass compass = new();
        readonly Label gold = Heading(TextOf(baseGoldAmount)).Sized(64).Middle();
        bool isPaid;

        static string TextOf(double gold) => $"<sprite name=coin> {Utility.WriteInFull(Math.Round(gold))}";

        int GoldAmount => (int)MathF.Round(baseGoldAmount * compass.GetCurrentMultiplier());

        protected override void OnInit() => Hold(
            Row(24, Icon("chest_premium", 150), gold.CenteredVertically()).Centered(),
            compass.Centered(),
            new ValueLabel(() => GoldAmount, TextOf, Theme.Heading) { Pictures = Icons.Find }.Sized(52).Middle(),
            new AdsButtonComponent(Ads, "Claim", OnClick_Claim).WithId(AdId).Wide(460).Centered(),
            Note("Or close this, and take it as it is.").Middle());

        protected override void OnClose() => Pay(1, baseGoldAmount);

        void OnClick_Claim()
        {
            if (isPaid) return;
            compass.IsSwinging = false;
            Ads.Watch("ThiefOpenMysteriousChest", () =>
            {
                Pay(compass.GetCurrentMultiplier(), GoldAmount);
                var count = new FreeTween(share => gold.Text = TextOf(float.Lerp(baseGoldAmount, GoldAmount, share)), 0.5f);
                Play(new TweenSequence { Finished = Close }.Wait(0.1f).Append(count).Wait(0.3f));
            });
        }

        void Pay(float multiplier, int amount)
        {
            if (isPaid) return;
            isPaid = true;
            claimed(multiplier, amount);
        }
    }

    sealed class Loss(IStolenGoods goods) : PopupThiefResultView("Robbed", "ribbon")
    {
        /// <summary>Nobody is asked to watch an ad for fewer.</summary>
        const int LeastForAd = 5;

        protected override void OnInit() => Hold(
            Ornaments.Poster(Row(24, Icon("thief_smug", 250), Icon($"{goods.Product}", 170), Line($"{goods.Count}", Theme.Shout)), frame: Theme.Epic),
            Note("He got away. We know where he lives, roughly.").Middle(),
            goods.Count < LeastForAd ? Note("It was hardly worth his trip.").Middle() : new ValueLabel(() => goods.Room, TellRoom, Theme.Note).Middle(),
            goods.Room < LeastForAd ? Buttons.Blue("Never mind", Close).Wide(460).Centered() : new AdsButtonComponent(Ads, "Retrieve", OnClick_Retrieve)
                .OnlyIf(() => goods.Room > 0, "The pile is full again.").WithId(AdId).Wide(460).Centered());

        static string TellRoom(double count) => $"The pile has {(count > 0 ? $"room for {count}" : "no room for any")} of them.";

        protected override void OnClose() => goods.Forget();

        void OnClick_Retrieve() => Ads.Watch("ThiefRetrieveStolenProducts", () =>
        {
            goods.Retrieve();
            Close();
        });
    }
}
