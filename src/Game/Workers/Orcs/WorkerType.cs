namespace Qel.Workers;

/// <summary>For whom an orc carries. All but the first three take what was set aside for them.</summary>
enum WorkerType
{
    UseHand, UseMachine, Free, Order, Customer, Trading,
}
