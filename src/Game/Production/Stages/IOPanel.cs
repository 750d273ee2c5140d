/*
 * Builds a row of boxes, the inputs joined by plus signs, then an arrow and the product, with a
 * line of advice beneath. The constructor lays this out once and fills it through Show, which can
 * be called again with newer facts and changes only figures, backgrounds and advice.
 */
using Qel.Data;

namespace Qel.Production;

/// <summary>What a stage takes and what comes out of it. A press on something that it takes leads to where that is made.</summary>
sealed class IOPanel : Rows
{
    /// <summary>
    /// In the order of the facts' inputs. Show matches them by index, so later facts must list the
    /// same inputs in the same order.
    /// </summary>
    readonly Box[] inputs;
    readonly Box output;
    readonly Label advice = Hint("").Middle();

    public IOPanel(StageFacts facts, Action<ResourceType> asked)
    {
        Gap = 9;
        var line = new Columns { Gap = 9, AlignX = Align.Center };
        // Boxes shrink when more than two inputs share the row, and are larger before the stage is
        // open: three inputs give 144 when open and 174 before.
        float size = (facts.IsOpen, facts.Inputs.Length) switch { (true, > 2) => 144, (true, _) => 180, (false, > 2) => 174, _ => 210 };
        inputs = [.. facts.Inputs.Select(input => new Box(input.Type, size, () => asked(input.Type)))];
        output = new(facts.Product, size, clicked: null);
        foreach (var (number, input) in inputs.Index())
        {
            if (number > 0) line.Children.Add(Heading("+").CenteredVertically());
            line.Children.Add(input);
        }
        Fill(line, Column(0, Icon("next", 54).Centered(), Hint("60s").Middle().If(facts.IsOpen)).CenteredVertically(), output);
        Fill(this, line, advice);
        Show(facts);
    }

    public void Show(StageFacts facts)
    {
        for (int i = 0; i < inputs.Length; i++) inputs[i].Show(facts.Inputs[i].PerMinute, facts, isMissing: facts.IsOpen && facts.Inputs[i].IsLacking);
        output.Show(facts.Rate.Now, facts, isMissing: false);
        // Only the first lacking input is named; -1 means that none lacks.
        int lacking = Array.FindIndex(facts.Inputs, input => input.IsLacking);
        // Without a lack this falls back to input 0, whose text is then invisible but still takes
        // up its line. So there must be at least one input.
        var subject = facts.Inputs[Math.Max(0, lacking)];
        advice.Text = $"Get {Utility.PluralOf(subject.Type)} from the {subject.Maker}.";
        advice.Opacity = lacking < 0 ? 0 : 1; // it keeps its place, so that nothing below it moves
    }

    sealed class Box : Button
    {
        static readonly BoxStyle missing = Theme.Inset with { Border = Theme.Bad, BorderWidth = 6 };
        readonly string name;
        readonly Label amount = Heading("").Middle().Sized(28);

        public Box(ResourceType product, float size, Action? clicked)
        {
            name = Utility.NameOf(product);
            amount.Wraps = name.Contains(' '); // a single word would be torn apart
            Clicked = clicked;
            IsSolid = clicked != null;
            Fill(this, Column(0, Icon($"{product}", size * 0.5f).Centered(), amount)).Wide(size).On(Theme.Inset, 6, 9);
        }

        public void Show(float perMinute, StageFacts facts, bool isMissing)
        {
            Background = isMissing ? missing : Theme.Inset;
            // Before the stage is open there is no rate to show, so the name takes its place.
            amount.Text = facts.IsOpen ? $"{perMinute:F1}" : name;
        }
    }
}
