namespace Qel.Ui;

/// <summary>Shows something beautiful in the room that a screen has left over, if there is enough of it.</summary>
class SpareRoom : Element
{
    readonly Element scene;
    readonly float least;

    /// <param name="least">The height that it needs.</param>
    public SpareRoom(Element scene, float least)
    {
        this.scene = scene;
        this.least = least;
        Grow = 1;
        Children.Add(scene);
    }

    public bool HasRoom => scene.IsVisible;

    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
    {
        scene.IsVisible = Area.Height > least;
        return base.MeasureContent(room, ruler) with { Y = 0 };
    }
}
