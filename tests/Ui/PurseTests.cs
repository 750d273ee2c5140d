/*
 * Watches the number in a currency pill follow a balance, the field gold, which the pill reads
 * through a delegate. Small changes show at once, large ones are counted in another style, and
 * Hold keeps back income until Release or a time limit.
 */
using Engine.Interface;
using Qel.Ui;

namespace Tests.Ui;

public sealed class PurseTests
{
    readonly UserInterface screen = new();
    readonly CurrencyPill purse;
    double gold = 100;

    public PurseTests()
    {
        purse = new("coin", () => gold);
        screen.Root.Children.Add(purse);
        screen.Advance(0.1f);
    }

    ValueLabel Number => purse.Children.OfType<ValueLabel>().Single();

    [Fact]
    public void ItCountsInColorToWhatIsFarAndShowsWhatIsNearAtOnce()
    {
        var resting = Number.Style;
        gold = 103;
        screen.Advance(1 / 60f);
        Assert.Equal(("103", resting), (Number.Text, Number.Style));
        gold = 9_000;
        screen.Advance(0.1f);
        // Somewhere between 103 and 9,000, as 0.1 s does not finish the count.
        Assert.InRange(int.Parse(Number.Text.Replace(",", "")), 200, 8_900);
        Assert.NotEqual(resting, Number.Style);
        gold = 50;
        screen.Advance(0.5f);
        Assert.Equal(("50", resting), (Number.Text, Number.Style));
    }

    [Fact]
    public void WhatIsOnItsWayCountsWhenItArrivesOrIsLate()
    {
        gold = 5_000; // credited before it is held, in the same frame
        purse.Hold();
        screen.Advance(1);
        gold = 6_000;
        purse.Hold();
        screen.Advance(1);
        Assert.Equal("100", Number.Text);
        // Spending shows even while income is held: 100 less 60.
        gold -= 60;
        screen.Advance(0.3f);
        Assert.Equal("40", Number.Text);
        purse.Release();
        screen.Advance(0.3f);
        // One Release lets both held amounts go: 6,000 less 60.
        Assert.Equal("5,940", Number.Text);
        gold = 7_000;
        purse.Hold();
        screen.Advance(4); // it never came
        Assert.Equal("7,000", Number.Text);
    }
}
