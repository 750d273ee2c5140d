namespace Qel.Gacha;

/// <summary>Leads to the gods. It has a dot while one within reach was never looked at.</summary>
sealed class TempleButton() : HudButton(HudRank.Pantheon, "temple", "Pantheon")
{
    [Inject] readonly PantheonManager pantheon = null!;

    protected override bool IsShown => pantheon.Activated && !userData.IsInMapEvent;

    protected override bool HasNews
    {
        get
        {
            foreach (var god in pantheon.Members)
                if (pantheon.FitUnlock(god) && userData.Gods.IsNew(god.Id)) return true;
            return false;
        }
    }

    protected override void Open() => views.Get<PopupPantheonTabView>().Show();
}
