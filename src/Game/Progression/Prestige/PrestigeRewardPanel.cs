using Qel.Data;

namespace Qel.Progression;

/// <summary>What one more star brings a world: more rent for good, and something to begin with.</summary>
sealed class PrestigeRewardPanel : Rows
{
    /// <param name="stars">The stars that the world has before it.</param>
    public PrestigeRewardPanel(WorldFacts world, int stars)
    {
        Gap = 12;
        PrestigeLevelConfig now = world.With(stars), next = world.With(stars + 1);
        Fill(this,
            Column(6,
                Note("Max Income").Middle(),
                Income("gold", world.Row.MaxGoldIncome, now.GoldEarnMultiplier, next.GoldEarnMultiplier),
                Income("elixir", world.Row.MaxElixirIncome, now.ElixirEarnMultiplier, next.ElixirEarnMultiplier)).On(Theme.Inset, 18, 14),
            Row(24,
                Note("To begin with").CenteredVertically().Growing(),
                new RewardCell(new Reward("coin", next.GoldReward), 140),
                new RewardCell(new Reward("elixir", next.ElixirReward), 140)).On(Theme.Inset, 24, 14));
    }

    static Columns Income(string icon, long most, float now, float next) => Row(24,
        Heading($"<sprite name={icon}> {Utility.MoneyToString(most * now)}").Wide(240),
        Icon("next", 44),
        Heading($"<sprite name={icon}> {Utility.MoneyToString(most * next)}").In(Theme.Good).Wide(240)).Centered();

    /// <summary>Makes the animation that brings up its parts, which are hidden until it is played.</summary>
    public Tween PlayIntroAnimation()
    {
        var intro = new TweenSequence();
        foreach (var part in Children)
        {
            part.Scale = default;
            intro.Append(part.ScaleTo(1, 0.25f, Ease.OutBack));
        }
        return intro;
    }
}
