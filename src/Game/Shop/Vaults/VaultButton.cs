/*
 * Compares the vault's value, level and fullness with what was last drawn, and redraws the button
 * only when one of them has changed. Dress is the way in: it sends the coins, raises or lowers the
 * badge and starts the count, and the flight of coins is handed TakeCoin for the hop and the
 * sparkle.
 */
namespace Qel.Shop;

/// <summary>Shows how full the vault is. Coins fly into it, and it hops and sparkles. That it is full is news until the player has looked.</summary>
sealed class VaultButton(OfferStall stall, Vault vault, HudRank rank) : OfferButton(stall, rank, "GoldVault_01", "Vault")
{
    const float CountSeconds = 0.5f, CoinsFrom = 0.35f;
    [Inject] readonly Layers layers = null!;
    (float Value, int Level, bool IsFull)? shown;
    Tween? counting;

    protected override bool StartsWithBadge => vault.IsFull;

    protected override void Dress(FeatureButton button)
    {
        var now = (vault.Value, vault.Level, vault.IsFull);
        if (now == shown) return;
        if (now.Value > shown?.Value && Button.IsShownIn(layers.Hud)) LetCoinsFly();
        if (shown is { } before && now.IsFull != before.IsFull) IsBadgeRaised = now.IsFull;
        CountTo(now.Value, from: shown?.Value ?? now.Value);
        shown = now;
        button.ShowIcon(now.IsFull ? vault.Icons.VaultButtonIconFull : vault.Icons.VaultButtonIconEmpty);
        button.IsGlowing = now.IsFull;
    }

    void LetCoinsFly()
    {
        var from = Vector2.Lerp(Button.CenterOnScreen, Game.Screen.Size / 2, CoinsFrom);
        layers.OverWorld.Fly(Icons.Get(vault.Sprite), 3, from, Button.Face, first: TakeCoin);
    }

    void TakeCoin()
    {
        Button.Face.Bump(0.15f);
        Button.Gleam(seconds: 1);
        layers.OverWorld.Burst(Button.Face.CenterOnScreen, 8, Icons.Get("star"), size: 28);
    }

    void CountTo(float value, float from)
    {
        // A count still under way is stopped first, or two tweens would write the same tally. The
        // new one starts from the last target, not from the figure the old one had reached.
        counting?.Kill();
        Show(from);
        counting = Button.Play(new FreeTween(share => Show(float.Lerp(from, value, share)), CountSeconds));
    }

    void Show(float value)
    {
        Button.ShowProgress(value / vault.Capacity);
        Button.Tally = $"<sprite name={vault.Sprite}> {Utility.MoneyToString(MathF.Round(value))}";
    }
}
