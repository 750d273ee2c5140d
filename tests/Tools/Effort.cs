namespace Tests;

/// <summary>Tests that look the closer the longer they run do the whole only on demand: LONG_TESTS=1 ./test --filter Kill</summary>
static class Effort
{
    /// <summary>Where tests that go by chance begin. Another one finds other faults: TEST_SEED=100 ./test --filter RandomTapTests</summary>
    public static int Seed => int.Parse(Environment.GetEnvironmentVariable("TEST_SEED") ?? "1");

    public static bool IsLong => Environment.GetEnvironmentVariable("LONG_TESTS") == "1";

    public static int Rounds(int usually, int onDemand) => IsLong ? onDemand : usually;
}
