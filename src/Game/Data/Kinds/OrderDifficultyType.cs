namespace Qel.Data;

/// <summary>How much an order asks for.</summary>
enum OrderDifficultyType
{
    Short, Medium, Long,
}
