/*
 * Shows each prize as a card with its full amount and starts the level bar filling as soon as it
 * is built. The bar reads the field level through a lambda, and the tweens from Filling replace
 * that field step by step. Cards and bar run side by side without waiting for each other.
 */
using Qel.App;

namespace Qel.Gacha;

/// <summary>All that a chest held, side by side, over the bar of the chest level, which takes the cards in one by one.</summary>
sealed class ChestSummary : Rows
{
    const float Pause = 0.7f, CardSeconds = 0.04f;
    readonly GachaLevelDisplay bar;
    ChestLevel level;

    public ChestSummary(OpenedChest chest, List<Prize> prizes, AudioManager audio, Effects effects)
    {
        bool isCrowded = prizes.Count > 18; // then three rows have to fit into a wide window
        Gap = isCrowded ? 6 : 24;
        var all = new Flow { Gap = isCrowded ? 16 : 33, AlignY = Align.Center, Padding = new(24, isCrowded ? 12 : 30) };
        foreach (var (number, prize) in prizes.Index())
        {
            var card = prize.Create(prizes.Count switch { <= 4 => 1.5f, <= 6 => 1.1f, _ => isCrowded ? 0.9f : 1 });
            prize.Count(card, prize.Amount);
            card.IsSolid = false;
            // Each card pops in 0.05 seconds after the one before it, so the tenth starts after
            // 0.45.
            new TransitionPlayer(card).Enter(Transition.Pop with { Intro = Transition.Pop.Intro with { Delay = number * 0.05f } });
            all.Children.Add(card);
        }
        level = chest.LevelBefore;
        bar = new(() => level);
        var total = Number($"<sprite name=card> +{chest.TotalCard}").Sized(40).CenteredVertically();
        var cards = Overlay(Ornaments.Rays(1500), new ScrollView(all) { Bar = Theme.ScrollBar });
        Fill(this, cards.Growing(), Row(24, bar.Growing(), total).Wide(900).Centered().WithMargin(0, 0, 0, isCrowded ? 0 : 24).If(chest.TotalCard > 0));
        Play(AddExpSequence(chest.LevelBefore, chest.LevelAfter, () =>
        {
            bar.Bump(0.12f);
            audio.PlaySFX("LevelUp", 0.7f);
            effects.Burst(bar.CenterOnScreen, 30, Icons.Get("star"));
        }));
    }

    /// <summary>
    /// A rise over several levels is shown as one: from 3 to 6 the bar of level 3 fills up, risen
    /// is called, and the bar of level 6 fills from zero.
    /// </summary>
    TweenSequence AddExpSequence(ChestLevel before, ChestLevel after, Action risen)
    {
        var steps = new TweenSequence().Wait(Pause);
        if (after.Level == before.Level) return steps.Append(Filling(before, after.Xp));
        return steps.Append(Filling(before, before.Needed)).Call(risen).Wait(0.5f).Append(Filling(after with { Xp = 0 }, after.Xp));
    }

    /// <summary>
    /// From 10 to 35 points it takes 25 times 0.04, so one second, and a share of 0.4 shows 20.
    /// With nothing to add it still lasts 0.04 seconds, never zero.
    /// </summary>
    FreeTween Filling(ChestLevel start, int xp) =>
        new(share => level = start with { Xp = start.Xp + (int)MathF.Round(share * (xp - start.Xp)) }, Math.Max(1, xp - start.Xp) * CardSeconds);
}
