using Qel.Data;

namespace Qel.Features;

/// <summary>How many weapons of a kind are left for new warriors: those that no trainee is coming for.</summary>
sealed class WeaponItem : Columns
{
    readonly ResourceType weapon;
    readonly Label count = Line("", Theme.Small).Sized(28);

    public WeaponItem(ResourceType weapon)
    {
        this.weapon = weapon;
        Gap = 6;
        Fill(this, Icon($"{weapon}", 36), count.CenteredVertically()).On(Theme.Pill, 14, 3);
    }

    public void CheckResourceCount(IArmyDesk desk) => count.Text = $"x{desk.FreeWeapons(weapon)}";
}
