namespace Qel.DevTools;

/// <summary>A text on a dark plate that is asked for again and again, while it can be seen.</summary>
sealed class Readout : Rows
{
    static readonly TextStyle titleStyle = new(28, 0xFFE36B), textStyle = new(26, 0xEFE6F5);

    readonly Label text = Line("", textStyle).Wrapped();
    readonly Func<string?> read;
    readonly float period;
    float untilNext;

    /// <param name="read">Null where there is nothing to tell.</param>
    /// <param name="period">Seconds from one question to the next.</param>
    public Readout(string title, Func<string?> read, float period = 1)
    {
        this.read = read;
        this.period = period;
        Fill(this.On(Theme.Chip, 22, 14), Plain(title, titleStyle).If(title != ""), text);
    }

    protected override void UpdateSelf(float seconds)
    {
        if ((untilNext -= seconds) <= 0)
        {
            untilNext = period;
            text.Text = read() ?? "Not here.";
        }
        base.UpdateSelf(seconds);
    }
}
