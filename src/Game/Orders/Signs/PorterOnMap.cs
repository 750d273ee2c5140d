namespace Qel.Orders;

/// <summary>Says how long the porter still works, or that he can be woken.</summary>
sealed class PorterOnMap : WorldSign
{
    public const string Id = "Porter";

    public PorterOnMap(Func<Vector3> place, Func<double> seconds, Action hired) : base(place)
    {
        Kind = SignKind.Call;
        var words = new ValueLabel(seconds, left => left > 0 ? Utility.TimeToString2(TimeSpan.FromSeconds(left)) : "Hire", Theme.Small);
        var button = Fill(new Button { Clicked = hired }, Row(6, Icon("clock", 36), words.CenteredVertically()));
        Children.Add(button.On(Theme.Pill with { Radius = 27 }, 14, 8).WithId(Id));
    }
}
