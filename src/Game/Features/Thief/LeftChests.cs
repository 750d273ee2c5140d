using Qel.Data;

namespace Qel.Features;

/// <summary>Where the chest of a caught thief still lies, by world. So it lies there again after a game that was cut off.</summary>
sealed class LeftChests(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<Dictionary<int, Vector3>> places = player.Values.Packed<Dictionary<int, Vector3>>("LEFT_CHESTS");

    public Vector3? PlaceIn(int world) => places.Value.TryGetValue(world, out var place) ? place : null;

    public void Note(int world, Vector3 place)
    {
        places.Value[world] = place;
        places.Save();
    }

    public void Forget(int world)
    {
        if (places.Value.Remove(world)) places.Save();
    }
}
