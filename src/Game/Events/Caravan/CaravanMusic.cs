using Qel.App;
using Qel.Data;

namespace Qel.Events;

/// <summary>The event's own music, for as long as its map is open.</summary>
sealed class CaravanMusic : Component
{
    [Inject] readonly MusicManager music = null!;
    [Inject] readonly UserData userData = null!;

    protected override void Wake()
    {
        music.PlayCaravanBGM(userData.IsInCaravanEvent);
        music.PlayFiestaBGM(userData.IsInFiestaEvent);
    }

    protected override void Destroyed()
    {
        music.PlayCaravanBGM(false);
        music.PlayFiestaBGM(false);
    }
}
