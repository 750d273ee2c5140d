namespace Qel.Workers;

/// <summary>What an orc works at, or for whom he carries. All but the first three take what was set aside for them.</summary>
enum WorkerType
{
    UseHand, UseMachine, Free, Order, Customer, Trading,
}
