namespace Tests;

/// <summary>Programs that tests start in order to kill them.</summary>
static class Program
{
    static void Main(string[] arguments)
    {
        if (arguments is ["files", var folder]) FileTests.WriteForever(folder);
    }
}
