namespace Art.Battle;

/// <summary>Shows a fighter on an object.</summary>
/// <param name="stance">What he is doing, by the time of the view. Without it he stands at ease.</param>
public sealed class FighterLook(Fighter fighter, Func<float, Stance>? stance = null) : Look
{
    protected override void Draw(View view) => fighter.Draw(view, Owner.Place, stance?.Invoke(view.Time) ?? new() { Offset = Owner.Position.X });
}
