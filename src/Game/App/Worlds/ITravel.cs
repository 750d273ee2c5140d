using Art.Worlds;
using Qel.Data;

namespace Qel.App;

/// <summary>Takes the player elsewhere, behind the loading screen. A journey that is asked for during another one does not take place.</summary>
interface ITravel
{
    /// <summary>Said where one leaves an island for an event or a battle. Only a closed game is an absence that pays.</summary>
    const string HomeRests = "Nobody at home works until you are back.";

    /// <summary>Whether no journey is under way, and there is something to play.</summary>
    bool IsLoadingFinished { get; }

    /// <param name="isPrestige">Begins that world anew.</param>
    void LoadWorldScene(int id, bool isPrestige = false);

    /// <summary>Puts a backup that has been checked in the place of everything, and enters its world.</summary>
    void LoadBackup(Backup backup);

    /// <summary>Leaves the world for a battle. What belongs to the player stays as it is.</summary>
    void LoadBattleScene(string name, Land land, Action<SceneBuilder> build);

    void LoadMainSceneFromBattle();
}
