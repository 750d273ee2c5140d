namespace Qel.Progression;

/// <summary>A star for each time that a world was rebuilt, and a pale one for each time that it still can be.</summary>
sealed class PrestigeStars : Columns
{
    public PrestigeStars(int currentLevel, int maxLevel, float size)
    {
        Gap = size / 10;
        for (int i = 0; i < maxLevel; i++)
        {
            var star = Icon("star", size);
            if (i >= currentLevel)
            {
                star.Grey = 1;
                star.Opacity = 0.55f;
            }
            Children.Add(star);
        }
    }

    /// <summary>Those of an island. The next one blinks as soon as it can be had.</summary>
    public static PrestigeStars Of(WorldFacts world, float size)
    {
        var stars = new PrestigeStars(world.Stars, world.MaxStars, size);
        return world.CanPrestige ? stars.PlayBlinkingStar(world.Stars + 1) : stars;
    }

    /// <param name="level">Counted from 1.</param>
    public PrestigeStars PlayBlinkingStar(int level)
    {
        if (Children.ElementAtOrDefault(level - 1) is not { } star) return this;
        star.Play(new FreeTween(share => Light(star, MathF.Sin(share * MathF.PI)), 1.2f) { Passes = Tween.Endless });
        return this;
    }

    public Tween SetNewStars(int level)
    {
        var star = Children[level - 1];
        return new TweenSequence()
            .Append(star.ScaleTo(1.5f, 1, Ease.OutQuad)).Insert(0, new FreeTween(share => Light(star, share), 0.25f))
            .Append(star.ScaleTo(1, 0.25f, Ease.OutBounce));
    }

    static void Light(Element star, float share)
    {
        star.Grey = 1 - share;
        star.Opacity = float.Lerp(0.55f, 1, share);
    }
}

/// <summary>The stars of a world that is being rebuilt, for its loading screen: those so far, and the one that is on its way.</summary>
sealed class PrestigeLoading : Element
{
    public PrestigeLoading(WorldFacts world) => Children.Add(new PrestigeStars(world.Stars, world.MaxStars, 130).PlayBlinkingStar(world.Stars + 1));
}
