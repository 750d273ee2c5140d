using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>Tests keep all threads busy that the pool begins with, and it adds none while the processors have no rest. What games do in the background must not wait for that.</summary>
static class BackgroundThreads
{
    [ModuleInitializer]
    internal static void MakeRoom() => ThreadPool.SetMinThreads(8 * Environment.ProcessorCount, 8 * Environment.ProcessorCount);
}
