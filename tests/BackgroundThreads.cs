using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>
/// Tests keep all of the pool's first threads busy, and it adds none while the processors are loaded.
/// The background work of the games must not wait for that.
/// </summary>
static class BackgroundThreads
{
    [ModuleInitializer]
    internal static void MakeRoom() => ThreadPool.SetMinThreads(8 * Environment.ProcessorCount, 8 * Environment.ProcessorCount);
}
