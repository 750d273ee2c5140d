namespace Qel.App;

/// <summary>Whether the player has agreed to the privacy policy. That is asked once, and nothing begins before.</summary>
sealed class PrivacyPolicy : Component
{
    const string Agreement = "POLICY_AGREEMENT";

    public bool Agreed => Game.Preferences.Has(Agreement);

    public void Agree() => Game.Preferences.Set(Agreement, 1);
}
