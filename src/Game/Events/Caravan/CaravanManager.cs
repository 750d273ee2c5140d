using Qel.Data;
using Qel.Shop;

namespace Qel.Events;

/// <summary>Brings both forms of the caravan event into the rotation, and sells their passes.</summary>
sealed class CaravanManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly EventServerManager rotation = null!;
    [Inject] readonly IAPManager iap = null!;
    CaravanEvent[] forms = [];

    /// <summary>The form of the event that runs, or ran last. On the map of a form, it is that one.</summary>
    public CaravanEvent Event => forms[(int)userData.CurrentEventSkin];

    protected override void Wake()
    {
        forms = [.. Enum.GetValues<EventSkinType>().Select(skin => new CaravanEvent(skin, userData, Scene.Scope, Game.Wall))];
        foreach (var form in forms)
        {
            rotation.Add(form);
            iap.Register(form.PassSku, _ => ActivePass(form)).UntilDestroyed(this);
        }
    }

    static Goods? ActivePass(CaravanEvent form)
    {
        form.HasPass = true;
        return null;
    }
}
