namespace Qel.Data;

/// <summary>What players call a product.</summary>
/// <param name="Name">As on a card.</param>
/// <param name="Plural">As in a sentence, for any number but one.</param>
sealed record ProductName(string Name, string Plural)
{
    public string Count(int number) => number == 1 ? Name.ToLowerInvariant() : Plural;
}
