/*
 * Shows a weapon's stock on the armory tab, with a padlock in place of the amount while its level
 * is 0. UpdateUI sets everything from the facts, and Click reads the padlock to choose its hint.
 */
using Qel.Data;

namespace Qel.Features;

/// <summary>How many weapons of a kind wait on their stand.</summary>
sealed class WeaponStorageInfo : Rows
{
    readonly ResourceType weapon;
    readonly Image picture = new Image(null).High(130), padlock = Icon("lock", 54).Centered();
    readonly Label title = Heading("").Sized(28).Middle(), amount = Heading("").Sized(44).Middle();

    public WeaponStorageInfo(ResourceType weapon)
    {
        this.weapon = weapon;
        IsSolid = true;
        Fill(this, title, picture, Overlay(amount, padlock).High(60)).On(Theme.Row, 9, 15);
    }

    /// <summary>
    /// The codex rows use this too, so both tabs name a weapon alike: level 0 gives the bare name,
    /// level 3 adds a coloured Lv3.
    /// </summary>
    public static string TitleOf(ResourceType weapon, int level)
    {
        string name = weapon == ResourceType.SiegeMachine ? "Siege" : $"{weapon}";
        return level > 0 ? $"{name} <color={Theme.WeaponLevel}>Lv{level}</color>" : name;
    }

    protected override void Click(Vector2 at) => Explain(this, padlock.IsVisible ? "Unlock it in the codex." : "Order it in the codex.");

    public void UpdateUI(WeaponFacts facts)
    {
        bool isKnown = facts.Level > 0;
        title.Text = TitleOf(weapon, facts.Level);
        picture.Picture = Icons.Get(facts.Icon);
        picture.Opacity = isKnown ? 1 : 0.35f;
        amount.Text = isKnown ? $"x{facts.Stock}" : "";
        padlock.IsVisible = !isKnown;
    }
}
