/*
 * Draws the standings it is handed, and rebuilds the whole content at each Draw. A player below
 * the minimum gets only a prompt; otherwise the leaders come first, then DrawSections adds the
 * bands and puts the player's row under the one he has reached. The rewards of a band come from
 * the board's rules, its points from the current row of rivals.
 */
using Qel.Account;

namespace Qel.Events;

/// <summary>The three leaders, the bands with their rewards, and the player under the band that he has reached.</summary>
sealed class LeaderboardUI : Rows
{
    readonly TimedEvent kind;
    readonly EventRewardCells cells;
    readonly AvatarConfig avatars;
    readonly Rows content = new() { Gap = 10, Margin = new(0, 0, 18, 0) };
    readonly ScrollView list;

    public LeaderboardUI(TimedEvent kind, EventRewardCells cells, AvatarConfig avatars, Action rewardsWanted)
    {
        this.kind = kind;
        this.cells = cells;
        this.avatars = avatars;
        Gap = 12;
        list = new(content) { Bar = Theme.ScrollBar, Grow = 1 };
        Fill(this, list, Buttons.Blue("Rewards by rank", rewardsWanted, "trophy").Wide(560).Centered());
    }

    string Sprite => $"<sprite name={kind.Skin.PointIcon}>";

    public void Draw(Standings standings)
    {
        content.Children.Clear();
        // Standings hold a rank even for a player with too few points, so this check has to come
        // before any row is drawn.
        if (standings.Me.Point < kind.Board.MinPoint)
        {
            string points = $"{kind.Board.MinPoint} {Sprite}";
            var prompt = Heading(kind.IsRunning ? $"Collect {points} to join leaderboard" : $"It took {points} to join the leaderboard").Middle();
            content.Children.Add(Column(24, Ornaments.Poster(Icon("trophy", 360), rays: 520), prompt).On(Theme.Paper, 36, 36));
            return;
        }
        foreach (var leader in standings.Leaders) content.Children.Add(new LeaderboardEntry(leader, kind, avatars, isLeader: true));
        DrawSections(standings);
    }

    void DrawSections(Standings standings)
    {
        // The added 0 is the band of mere participants, which catches whoever reaches no other. It
        // has no entry in tops, so tops is read only for the bands before it.
        int[] tops = kind.Board.Tops, points = [.. standings.Row.TopPoints, 0];
        // Takes the first band whose need is met, so points must fall from band to band: with 900,
        // 500, 200, 0 and 250 points it is index 2. A player among the leaders has his row
        // already, and -1 matches no band.
        int mine = standings.InTop3 ? -1 : Array.FindIndex(points, needed => needed <= standings.Me.Point);
        for (int band = 0; band < points.Length; band++)
        {
            bool isLast = band == points.Length - 1;
            var words = Column(0, Line(isLast ? "Participants" : $"Top {tops[band]}", Theme.Number).Sized(36));
            var rewards = isLast ? [] : kind.Board.RewardFor(tops[band])?.Rewards ?? [];
            var marker = Row(12, words.CenteredVertically().Growing(), cells.OfRank(rewards, 104));
            content.Children.Add(marker.On(Theme.Pill with { Radius = 24, Shadow = 0 }, 27, 12));
            if (isLast && band != mine) words.Children.Add(Small("Everybody who took part."));
            if (band != mine) continue;
            // The goal is the next band up, or the last leader for the first band. With tops 10,
            // 50, 100, needs 900, 500, 200 and 250 points, the text asks for 250 more to be in TOP
            // 50.
            int top = band == 0 ? standings.Leaders.Count : tops[band - 1];
            float goal = band == 0 ? standings.Leaders[^1].Point : points[band - 1];
            if (kind.IsRunning) words.Children.Add(Small($"Collect {MathF.Round(goal - standings.Me.Point)} {Sprite} more to be in TOP {top}").Sized(27).Wrapped());
            var me = new LeaderboardEntry(standings.Me, kind, avatars, isLeader: false);
            content.Children.Add(me);
            // The row must be in the content before the list can scroll to it.
            list.Reveal(me, atOnce: true);
        }
    }
}
