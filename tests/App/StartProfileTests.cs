using Play;

namespace Tests.App;

public sealed class StartProfileTests
{
    [Fact]
    public void OnlyUndamagedNotesReachTheRuntime()
    {
        byte[] content = [3, 1, 4, 1, 5], file = StartProfile.Seal(content);
        Assert.Equal(content, StartProfile.Open(file));
        Assert.Null(StartProfile.Open([]));
        Assert.Null(StartProfile.Open(file[..^1]));
        for (int i = 0; i < file.Length; i++)
        {
            file[i] ^= 1;
            Assert.Null(StartProfile.Open(file));
            file[i] ^= 1;
        }
    }
}
