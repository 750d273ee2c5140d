/*
 * Shows one weapon of the codex as a row with its recipe, the elders its next level takes and the
 * buttons to forge or improve it. ReloadData keeps the given WeaponFacts and derives every text
 * and visibility from them, while the button callbacks read the same field later, when they are
 * evaluated. The row changes nothing itself: orders and improvements go to the actions it was
 * built with, and elders are opened through the desk.
 */
using Qel.Data;

namespace Qel.Features;

/// <summary>A weapon in the codex: what goes into it, which elders its next level takes, and a button for each.</summary>
sealed class CodexItemController : Columns
{
    readonly ResourceType weapon;
    readonly Label title = Heading(""), recipe = Number("").Sized(34), nextRecipe = Note("").Sized(26), elders = Line("", Theme.Small).Sized(26).Middle();
    readonly Button forge, unlock, upgrade, toElder;
    readonly Label top = Heading("MAX").Middle().CenteredVertically();
    /// <summary>
    /// Holds placeholder facts until the first ReloadData. They have no refusal and no elders, so
    /// CanImprove is true for them; load real facts before the row is used.
    /// </summary>
    WeaponFacts facts = new(0, "", 0);

    public CodexItemController(ResourceType weapon, IForgeDesk desk, Action order, Action improve)
    {
        this.weapon = weapon;
        Gap = 15;
        // A null Refusal means that the weapon can be ordered; otherwise the same text serves as
        // the reason shown.
        forge = Buttons.Green("Forge", order).OnlyIf(() => facts.Refusal == null, () => facts.Refusal!).WithId(ForgeId(weapon));
        forge.LookAgain = () => ReloadData(desk.Read(weapon));
        unlock = Buttons.Blue("Unlock", improve).OnlyIf(() => facts.CanImprove, WhyLocked).WithId(UnlockId(weapon));
        upgrade = Buttons.Blue("Upgrade", improve).OnlyIf(() => facts.CanImprove, WhyLocked).WithId(UpgradeId(weapon));
        // False sorts before true, so MinBy picks the first unmet elder, or simply the first if
        // all are met. It would throw on an empty list, which is why ReloadData hides this button
        // when there are no elders.
        toElder = Fill(new Button { Clicked = () => desk.ShowElder(facts.Elders.MinBy(elder => elder.IsMet).Stage) }, elders).On(Theme.Pill, 9, 3).WithId(ElderId(weapon));
        Fill(this,
            Overlay(Portrait).Wide(138).High(138).On(Theme.Well, 9, 9).CenteredVertically(),
            Column(4, title, recipe.On(Theme.Pill, 15, 6).At(Align.Start, Align.Start), nextRecipe).CenteredVertically().Growing(),
            Column(6, toElder, Overlay(unlock, upgrade, top).High(90)).Wide(216).CenteredVertically(),
            Overlay(forge).Wide(170));
        this.On(Theme.Row, 15, 12);
    }

    public Image Portrait { get; } = new(null);

    public static string ForgeId(ResourceType weapon) => $"Forge{weapon}";
    public static string UnlockId(ResourceType weapon) => $"Unlock{weapon}";
    public static string UpgradeId(ResourceType weapon) => $"Upgrade{weapon}";
    public static string ElderId(ResourceType weapon) => $"ElderFor{weapon}";

    public void ReloadData(WeaponFacts facts)
    {
        this.facts = facts;
        bool isKnown = facts.Level > 0;
        Portrait.Picture = Icons.Get(facts.Icon);
        Portrait.Opacity = isKnown ? 1 : 0.35f;
        title.Text = WeaponStorageInfo.TitleOf(weapon, facts.Level);
        recipe.Text = string.Join("  ", facts.Recipe.Select(part => Ingredient($"{part.Type}", part.Count, part.IsEnough)));
        nextRecipe.IsVisible = facts.NextRecipe.Length > 0;
        nextRecipe.Text = $"Lv{facts.Level + 1}: {string.Join("  ", facts.NextRecipe.Select(part => $"<sprite name={part.ResourceType}> {part.Count}"))}";
        elders.Text = string.Join(" ", facts.Elders.Select(elder =>
            $"<sprite name=elder_{elder.Stage}> Elder <color={(elder.IsMet ? Theme.Met : Theme.Unmet)}>Lv{elder.Level}</color>"));
        toElder.IsVisible = facts.Elders.Length > 0 && !facts.IsAtTop;
        forge.IsVisible = isKnown;
        // The three share one overlay: unlock shows at level 0, upgrade from level 1 up to the
        // top, and the MAX label at the top.
        unlock.IsVisible = !isKnown;
        upgrade.IsVisible = isKnown && !facts.IsAtTop;
        top.IsVisible = facts.IsAtTop;
    }

    /// <summary>Writes an ingredient: its picture, and how many are needed, green if they are there, and else red.</summary>
    public static string Ingredient(string icon, int count, bool isEnough) =>
        $"<sprite name={icon}> <color={(isEnough ? Theme.Enough : GameDefine.TEXT_RED)}>{count}</color>";

    /// <summary>
    /// Names the first unmet elder only, so with two missing the second appears once the first is
    /// met. It relies on one being unmet, which holds whenever CanImprove is false below the top.
    /// </summary>
    string WhyLocked()
    {
        var (_, place, level, _) = Array.Find(facts.Elders, elder => !elder.IsMet);
        return $"The elder of the {place} must reach level {level} first.";
    }
}
