namespace Qel.Shop;

/// <summary>Shows how full the vault is, and hops when something falls into it.</summary>
sealed class VaultButton(OfferStall stall, Vault vault, HudRank rank) : OfferButton(stall, rank, "GoldVault_01", "Vault")
{
    (float Value, int Level, bool IsFull)? shown;

    protected override void Dress(FeatureButton button)
    {
        var now = (vault.Value, vault.Level, vault.IsFull);
        if (now == shown) return;
        if (now.Value > shown?.Value) button.Face.Bump(0.15f);
        if (now.IsFull != (shown?.IsFull ?? false)) IsBadgeRaised = now.IsFull;
        shown = now;
        button.ShowIcon(now.IsFull ? vault.Icons.VaultButtonIconFull : vault.Icons.VaultButtonIconEmpty);
        button.IsGlowing = now.IsFull;
        button.ShowProgress(now.Value / vault.Capacity);
        button.Tally = Utility.MoneyToString(MathF.Round(now.Value));
    }
}
