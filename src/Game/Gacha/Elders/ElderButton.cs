using Qel.Data;

namespace Qel.Gacha;

/// <summary>Leads to the elders. It comes with the first chest, and shows a dot while one of them could rise.</summary>
sealed class ElderButton() : HudButton(HudRank.Elder, "elder_Wheat", "Elders")
{
    [Inject] readonly ElderConfig elders = null!;
    [Inject] readonly WayToElders way = null!;

    public override bool IsUnlocked { get => way.IsUnlockedElderButton; protected set => way.IsUnlockedElderButton = value; }

    protected override bool MeetsUnlockCondition => userData.Level >= GameDefine.ELDER_ACTIVATION_LEVEL;
    protected override string ReportName => "TokenCollection";

    protected override bool HasNews
    {
        get
        {
            foreach (var elder in elders.Collection)
                if (elder.TargetMapType == userData.CurrentMapType && userData.CanUpgradeElder(elder)) return true;
            return false;
        }
    }

    protected override void Begin() => RefreshOn(way.OnUnlockElderButton.Merge(userData.OnUpdateElderCardData));

    /// <summary>Whoever has the button may use the elders, with or without having been shown how.</summary>
    protected override void Dress(FeatureButton button)
    {
        if (!userData.IsUnlockedElder) userData.IsUnlockedElder = true;
    }

    protected override void Open() => views.Get<ElderView>().Show();
}
