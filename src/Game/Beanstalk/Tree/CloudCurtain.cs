using Engine.Geometry;

namespace Qel.Beanstalk;

/// <summary>A white screen with an edge of clouds, which sinks away as if the player rose through it.</summary>
sealed class CloudCurtain : Element
{
    const float CloudWidth = 760;
    readonly Picture cloud = Icons.Get("cloud");

    /// <summary>How far the curtain has sunk, from 0, where it hides everything, to 1, where it is gone.</summary>
    public float Sunk { get; set; } = 1;

    protected override void DrawSelf(ICanvas canvas)
    {
        if (Sunk >= 1) return;
        float top = Sunk * (Area.Height + CloudWidth / 2);
        for (int number = 0; number * CloudWidth / 2 < Area.Width + CloudWidth; number++)
            canvas.Picture(Rect.Around(new(number * CloudWidth / 2, top - 40 - 70 * (number % 2)), CloudWidth, CloudWidth / 2), cloud);
        canvas.Fill(Area with { Y = top }, 0xFFFFFF);
    }
}
