using Art.Figures;
using Engine.Interface;

namespace Art.Pictures;

/// <summary>Customers as pictures, for lists.</summary>
public static class GuestPictures
{
    static readonly Matrix4x4 facing = Matrix4x4.CreateRotationX(-0.55f); // portraits look down on what they show
    static readonly Picture?[,] pictures = new Picture?[Enum.GetValues<Stature>().Length, Guests.Coats];

    public static Picture Of(Stature stature, int coat) => pictures[(int)stature, coat] ??=
        Portrait.Of($"Guest {stature} {coat}", Snapshot.Of(view => view.Draw(Guests.Of(stature, coat), facing)), outline: 3);
}
