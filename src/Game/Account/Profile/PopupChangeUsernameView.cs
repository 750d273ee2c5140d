/*
 * Edits a name in a text field and judges it at each change. Typing only marks the view stale;
 * OnRefresh then redraws the tick or cross, the rule and the price from the current text. The
 * button and the Enter key both end in Confirm, and the rules for names, prices and paying belong
 * to Renaming. The view closes only when Renaming accepts the name.
 */
using Qel.Data;

namespace Qel.Account;

/// <summary>Takes the player's new name, and says while he types whether it will do.</summary>
sealed class PopupChangeUsernameView() : PopupView("Your name", "ribbon_blue")
{
    public const string ConfirmId = "ConfirmName";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Renaming renaming = null!;
    readonly TextField input = Controls.Field("", "What the neighbours shout");
    readonly Label prompt = Note("").Middle(), price = Line("", Theme.ButtonText).Middle().Wrapped();
    readonly Label rule = Hint($"1 to {Renaming.LongestName} letters from A to Z, digits, spaces, dots, hyphens or underscores.").Middle();
    readonly Image yes = Icon("check", 66), no = Icon("close", 54);
    Button confirm = null!;

    protected override void OnInit()
    {
        input.MaxLength = Renaming.LongestName + 1; // one too many, so that the rule can speak
        input.Changed = MarkStale;
        input.Entered = Confirm;
        no.Style = new(Shape: Theme.Bad);
        confirm = new() { Clicked = Confirm, IsBinding = true, Children = { price.CenteredVertically() } };
        confirm.On(Theme.Green).Padding = new(24, 0, 24, 9);
        // WhyNot is the text for the case that CanRename says no, so the two have to cover the
        // same conditions.
        confirm.OnlyIf(() => renaming.CanRename(input.Text), WhyNot);
        Hold(prompt, Row(18, input.Growing(), Overlay(yes, no).Wide(66)), rule, confirm.WithId(ConfirmId).Wide(420).Centered());
    }

    protected override void OnShow()
    {
        input.Text = userData.Username;
        // Gems can change while the popup is open, and with them whether the price can be paid.
        WhileOpen(userData.OnGemChanged.Subscribe(_ => MarkStale()));
    }

    protected override void OnCompleteIntro()
    {
        // Waits until the popup has finished its entrance, then selects the old name, so that the
        // first letter typed replaces it.
        base.OnCompleteIntro();
        Game.Current.Screen.Focus(input);
        input.UseKey(new(Engine.Input.Key.SelectAll));
    }

    protected override void OnRefresh()
    {
        bool isValid = Renaming.IsValidName(input.Text), isFree = renaming.RenamePrice <= 0;
        // The player's present name gets neither mark: it is valid, but no change. With "Mudfoot"
        // as the name, "Mudfoot2" shows the tick and "Mudfoot!?" the cross. The tick says nothing
        // about gems.
        yes.IsVisible = isValid && input.Text != userData.Username;
        no.IsVisible = !isValid;
        rule.In(isValid ? Theme.Body.Color : Theme.Bad);
        prompt.Text = isFree ? "The first name is free. The sign painter is curious." : "Another name means another sign. The painter knows it.";
        price.Text = isFree ? "CONFIRM" : $"CONFIRM\n<sprite name=gem> {renaming.RenamePrice}";
        confirm.Height = isFree ? 90 : 126;
    }

    /// <summary>
    /// Checks in the order of CanRename, so once the first two are ruled out, only the gems can be
    /// the reason.
    /// </summary>
    string WhyNot() =>
        !Renaming.IsValidName(input.Text) ? "The sign painter cannot write that."
        : input.Text == userData.Username ? "That is your name already."
        : "You have too few gems.";

    void Confirm()
    {
        // Rename checks everything again, which matters because the Enter key gets here without
        // passing the button's own condition.
        if (renaming.Rename(input.Text)) Close();
        else confirm.Refuse();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("free", had: null, typed: "Mudfoot");
        yield return State("no money", had: "Mudfoot", typed: "Bartholomew Halfboot the Younger");
        yield return State("not valid", had: "Mudfoot", typed: "Mudfoot!?");

        static Exhibit State(string state, string? had, string typed) => new("Rename", state, stand =>
        {
            if (had != null) stand.Player.Username = had;
            stand.Bind(stand.Add(new Renaming()));
            var view = new PopupChangeUsernameView();
            stand.Layers.Views.Show(view);
            // Typed after the view is shown, because OnShow puts the player's present name into
            // the field.
            view.input.Text = typed;
        });
    }
}
