namespace Qel.Workers;

/// <summary>An orc, on the map or as a card. The player can take it into his hand.</summary>
interface IWorker
{
    int Level { get; }

    /// <summary>Hangs from the player's hand from now on and can do nothing.</summary>
    void Lift();
    /// <summary>Goes back to where it was lifted from.</summary>
    void PutBack();
    /// <summary>Despawns an orc that was merged or has taken other work.</summary>
    void Leave();
}
