namespace Tests;

/// <summary>Tests that look the closer the longer they run do the whole only on demand: LONG_TESTS=1 ./test --filter Kill</summary>
static class Effort
{
    public static int Rounds(int usually, int onDemand) => Environment.GetEnvironmentVariable("LONG_TESTS") == "1" ? onDemand : usually;
}
