/*
 * Draws a world's diorama as a small turning model, and supplies the sky box, the drifting clouds
 * and the framed picture that joins the three. Framed lays the model over the box from SkyOf and
 * adds clouds only if the world is hidden at that moment, so a frame has to be built anew once the
 * world is revealed.
 */
using Art.Worlds;

namespace Qel.Progression;

/// <summary>A piece of a world, afloat and slowly turning. Presses and drags go through it.</summary>
sealed class IslandPicture : Element
{
    const float Size = 12.6f, Lift = 3.7f;

    public IslandPicture(WorldFacts world)
    {
        var landscape = Landscapes.Of(world.Row.SceneName);
        string emblem = world.Emblem;
        Children.Add(new ModelView(Size, (view, place) => Diorama.Of(landscape, emblem).Draw(view, Matrix4x4.CreateTranslation(0, Lift, 0) * place))
        {
            Speed = 0.12f,
            Yaw = -0.4f,
        });
    }

    /// <summary>A box in the light of that world.</summary>
    public static BoxStyle SkyOf(WorldFacts world)
    {
        var mood = Landscapes.Of(world.Row.SceneName).Mood;
        return Theme.Well with { Top = mood.Fog, Bottom = mood.Water };
    }

    public static Element Framed(WorldFacts world, float height) =>
        Overlay(new IslandPicture(world), Clouds(height).If(world.IsHidden)).High(height).On(SkyOf(world), 6, 6);

    /// <summary>Clouds that hide just enough of a world to make one wonder.</summary>
    public static Element Clouds(float size)
    {
        return Overlay(Cloud(-0.24f, 0.24f, 5.3f), Cloud(0.25f, 0.2f, 6.7f), Cloud(0, 0.29f, 8));

        Element Cloud(float x, float y, float seconds)
        {
            var cloud = new Image(Icons.Get("cloud")).Wide(size * 0.62f).High(size * 0.31f).At(Align.Center, Align.Center);
            // Both x and y are shares of the size, so at 540 a cloud sways about 16 units to
            // either side. The sine has the same value at share 0 and 1, so the endless passes
            // join without a jump.
            var drift = new FreeTween(share => cloud.Shift = new Vector2(x + 0.03f * MathF.Sin(share * MathF.Tau), y) * size, seconds);
            drift.Passes = Tween.Endless;
            cloud.Play(drift);
            return cloud;
        }
    }

    protected override Element? FindInside(Vector2 point) => null;

    protected override void DrawSelf(ICanvas canvas)
    {
        // A model scrolled wholly above or below the screen is not rendered. Only the vertical
        // position counts, so one that lies off to the side is still drawn.
        if (Area.Bottom > 0 && Area.Y < Game.Current.Screen.Size.Y) base.DrawSelf(canvas);
    }
}
