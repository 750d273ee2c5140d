/*
 * Gives the production tests a worker whose brain holds no tasks, so that what he does comes from
 * the test. Spawn creates him with a chosen status, Want sets what he is to collect, and Give puts
 * fresh products into his hands.
 */
using System.Numerics;
using Engine.Behaviour;
using Engine.Scenes;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Tests.Production;

/// <summary>An orc who does nothing by itself. Tests put him where they want, with something in his hands.</summary>
sealed class Idler() : Worker(WorkerType.Free)
{
    static readonly Template<Worker> model = Template<Idler>("Idler");

    public static Idler Spawn(TestWorld world, WorkerStatus status)
    {
        var worker = (Idler)world.Scene.Spawn(model, Vector3.Zero);
        worker.WorkerStatus = status;
        return worker;
    }

    public void Want(float amount, Reservation? reservation = null)
    {
        TargetCollectAmount = amount;
        Reservation = reservation;
    }

    public void Give(ResourceType type, int count)
    {
        for (int i = 0; i < count; i++)
        {
            var product = Scene.Spawn(Product.Model, Vector3.Zero);
            product.ProductType = type;
            Hands.Take(product);
        }
        // The whole world moves on by this second, so tests that measure time have to count it.
        Game.Advance(1);
    }

    protected override TreeTask CreateBrain() => new Selector();
}
