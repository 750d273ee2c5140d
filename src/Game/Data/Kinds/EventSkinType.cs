namespace Qel.Data;

/// <summary>The two forms of the caravan event.</summary>
enum EventSkinType
{
    Caravan, Fiesta,
}
