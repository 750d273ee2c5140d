namespace Qel.Beanstalk;

/// <summary>The free orc with his wings: on his popup, and on his way from there to his place.</summary>
sealed class Angel : Element
{
    public const float FlightSeconds = 0.7f;
    const float Size = 300, Arch = 260, LandedScale = 0.4f;
    readonly Image wings = new(Icons.Get("wings")) { Height = 230, AlignY = Align.Center };
    readonly Image orc = new(null) { Height = Size };

    public Angel()
    {
        Height = Size;
        wings.Beat(0.08f);
        Fill(this, wings, orc);
    }

    public int Level { set => orc.Picture = OrcPictures.Of(value); }

    /// <summary>Hovers for a while, flies over the screen to a goal that may move meanwhile, and leaves his feathers there.</summary>
    public static void MoveToTarget(Effects effects, int level, Vector2 from, Element target, float hoverSeconds)
    {
        var angel = new Angel { Level = level }.Wide(2 * Size).Centered().CenteredVertically();
        effects.Children.Add(angel);
        angel.Shift = from - effects.Area.Center;
        angel.wings.Play(new FreeTween(Flap, hoverSeconds + FlightSeconds));
        angel.Play(new TweenSequence { Finished = Land }.Wait(hoverSeconds).Append(new FreeTween(Fly, FlightSeconds)));

        void Flap(float share) => angel.wings.Shift = new(0, 16 * MathF.Sin(share * 8 * MathF.Tau));

        void Fly(float share)
        {
            var at = Vector2.Lerp(from, target.CenterOnScreen, Ease.InQuad(share)) - new Vector2(0, Arch * MathF.Sin(share * MathF.PI));
            angel.Shift = at - effects.Area.Center;
            angel.Scale = new(float.Lerp(1, LandedScale, share));
        }

        void Land()
        {
            effects.Burst(target.CenterOnScreen, 10, Icons.Get("cloud"), size: 60);
            effects.Children.Remove(angel);
        }
    }
}
