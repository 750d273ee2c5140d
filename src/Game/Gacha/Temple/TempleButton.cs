namespace Qel.Gacha;

/// <summary>Leads to the gods. It has a dot while one could be won or raised.</summary>
sealed class TempleButton() : HudButton(HudRank.Pantheon, "temple", "Pantheon")
{
    [Inject] readonly PantheonManager pantheon = null!;

    protected override bool IsShown => pantheon.Activated && !userData.IsInMapEvent;

    protected override bool HasNews
    {
        get
        {
            foreach (var god in pantheon.Members)
                if (pantheon.CanUpgrade(god)) return true;
            return false;
        }
    }

    protected override void Open() => views.Get<PopupPantheonTabView>().Show();
}
