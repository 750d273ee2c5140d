using Art.Looks;
using Art.Village;

namespace Qel.Workers;

/// <summary>Says over an area how many of its places are taken, while the player holds an orc that could go there.</summary>
sealed class RoomSign : WorldSign
{
    readonly Func<bool> isWanted;
    readonly Func<(int Taken, int Places)> read;
    readonly Label text = Line("", Theme.Sign).Middle();
    (int, int)? shown;

    public RoomSign(Func<Vector3> place, Func<bool> isWanted, Func<(int Taken, int Places)> read) : base(place)
    {
        this.isWanted = isWanted;
        this.read = read;
        Children.Add(text);
    }

    protected override void UpdateSelf(float seconds)
    {
        Farthest = isWanted() ? float.PositiveInfinity : 0;
        var (taken, places) = read();
        if (shown != (taken, places)) Show(taken, places);
        base.UpdateSelf(seconds);
    }

    void Show(int taken, int places)
    {
        shown = (taken, places);
        text.Text = $"{(taken < places ? "+" : "Full")} {taken}/{places}";
        this.On(taken < places ? Theme.Green : Theme.RedWide, 20, 9);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Room for orcs", "", stand =>
        {
            foreach (var (number, taken) in ((int[])[0, 3, 5]).Index())
            {
                var place = stand.Camera.Target + new Vector3(0, 0, 8 * number - 8);
                stand.World.Children.Add(new("Hotel") { LocalPosition = place, Components = { new StillLook(() => Homes.Hotel) } });
                stand.Signs.Children.Add(new RoomSign(() => place + Vector3.UnitZ, () => true, () => (taken, 5)));
            }
        });
    }
}
