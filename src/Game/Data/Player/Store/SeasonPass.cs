using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The season pass.</summary>
partial class UserData
{
    readonly PreferenceProperty<KelvraPassData> seasonPass = values.Packed<KelvraPassData>(KELVRA_PASS_DATA);

    public KelvraPassData KelvraPassData => seasonPass.Value;
    public void SaveKelvraPassData() => seasonPass.Save();

    public bool HasKelvraPassCompleted { get => IsOne(KELVRAPASS_COMPLETED); set => values.Set(KELVRAPASS_COMPLETED, value); }
}
