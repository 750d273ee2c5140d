/*
 * Shows the lines that DevConsole keeps and hands it what is typed. Send only puts text into the
 * console's queue; the answer comes later through Changed, which marks the view stale so that
 * OnRefresh rebuilds the transcript. OnRefresh then sets followsEnd, and the next UpdateSelf
 * scrolls to the end and clears it. Up and Down walk through the history, and Tab completes a
 * command's name.
 */
using Engine.Geometry;
using Engine.Input;

namespace Qel.DevTools;

/// <summary>The log, and below it a line to type in. While it is open, the map takes no presses.</summary>
sealed class ConsoleView : UIView
{
    public const string InputId = "ConsoleInput";
    const float WidestWindow = 1900, WindowHeight = 1000;
    static readonly TextStyle plain = new(28, 0xEFE6F5);

    static readonly (string Start, Color Color)[] kinds =
        [(DevConsole.Prompt, 0x9CE8FF), (DevConsole.Refusal, 0xFF9C8A), ("Warning :", 0xFFE36B), ("Error :", 0xFF6A55)];

    readonly DevConsole console;
    readonly Rows transcript = new() { Gap = 2, AlignY = Align.End };
    readonly ScrollView window;
    readonly TextField input = Controls.Field("", "help").WithId(InputId);
    readonly List<string> history = [];
    /// <summary>
    /// Place in the history that the field shows. When it equals history.Count it stands past the
    /// newest entry, where the field is empty.
    /// </summary>
    int recalled;
    bool followsEnd;

    public ConsoleView(DevConsole console) : base(new Rows { Gap = 16, Height = WindowHeight, Margin = new(24, 170, 24, 24) })
    {
        this.console = console;
        IsDimmed = false;
        Transition = null;
        input.MaxLength = 300;
        input.Entered = Send;
        window = new(transcript) { Bar = Theme.ScrollBar };
        var foot = Row(16, input.Growing(), Buttons.Green("Run", Send).Wide(170), PopupView.CloseButton(Close, 90));
        Fill(Content.On(Theme.Pill, 32, 24).At(Align.Center, Align.Start), window, foot);
    }

    protected override void OnShow()
    {
        WhileOpen(console.Changed.Subscribe(_ => MarkStale()));
        Game.Current.Screen.Focus(input);
    }

    protected override void OnRefresh()
    {
        transcript.Children.Clear();
        foreach (string line in console.Lines) transcript.Children.Add(Plain(line, StyleOf(line)).Wrapped());
        followsEnd = true;
    }

    /// <summary>
    /// The first start that fits decides. Where none fits, FirstOrDefault gives a default tuple
    /// whose colour fails the alpha test, and the line stays plain.
    /// </summary>
    static TextStyle StyleOf(string line) => kinds.FirstOrDefault(kind => line.StartsWith(kind.Start)).Color is { Alpha: > 0 } color
        ? plain with { Color = color }
        : plain;

    protected override void UpdateSelf(float seconds)
    {
        Content.Width = MathF.Min(WidestWindow, Game.Current.Screen.Size.X - Content.Margin.Size.X);
        if (followsEnd) window.Glide.GoTo(window.Glide.Limit, atOnce: true); // known only now that the new lines have been laid out
        followsEnd = false;
        // Takes the focus back whenever something else has got it, so that typing can go on after
        // a press on Run.
        if (!input.HasFocus) Game.Current.Screen.Focus(input);
        base.UpdateSelf(seconds);
    }

    public override bool UseKey(KeyPressed key)
    {
        switch (key.Key)
        {
            case Key.Up: Recall(-1); return true;
            case Key.Down: Recall(1); return true;
            case Key.Tab: Complete(); return true;
            default: return base.UseKey(key);
        }
    }

    void Send()
    {
        if (input.Text.Trim() == "") return;
        history.Add(input.Text);
        recalled = history.Count;
        console.Enter(input.Text);
        input.Text = "";
    }

    void Recall(int step)
    {
        // With three entries the place starts at 3. Up goes to 2, the newest, and stops at 0; Down
        // stops at 3, where no entry is found and the field is emptied.
        recalled = Math.Clamp(recalled + step, 0, history.Count);
        input.Text = history.ElementAtOrDefault(recalled) ?? "";
    }

    /// <summary>Finishes the name that has been begun, or lists those that begin so.</summary>
    void Complete()
    {
        // The whole line is compared with the names, so nothing fits once an argument has been
        // typed, and an empty line fits every command.
        var fitting = console.Commands.Where(command => command.Name.StartsWith(input.Text.Trim(), StringComparison.OrdinalIgnoreCase)).ToList();
        // Commands that share a name count as one here, so help can be completed although it
        // stands in the table twice.
        if (fitting.DistinctBy(command => command.Name).Count() == 1) input.Text = $"{fitting[0].Name} ";
        if (fitting.Count > 0) console.Say(string.Join("   ", fitting.Select(command => command.Usage)));
    }
}
