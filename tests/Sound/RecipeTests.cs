using Art.Audio;
using Engine.Sound;

namespace Tests.Sound;

/// <summary>Nobody listens here, but what would hurt an ear can be counted.</summary>
public sealed class RecipeTests
{
    public static TheoryData<string> Names => [.. Sounds.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public void EverySoundIsHeardAndNeitherCracksNorBreaksOff(string name)
    {
        var variants = Sounds.Group(name).Select(wave => wave.Make().SelectMany(slice => slice).ToArray()).ToList();
        foreach (var (wave, samples) in Sounds.Group(name).Zip(variants))
        {
            Assert.InRange(samples.Max(Math.Abs), short.MaxValue * 0.05, short.MaxValue * 0.8);
            Assert.True(samples.Length / 2f / Wave.Rate >= wave.Seconds * 0.9f);
            Assert.True(Math.Abs((int)samples[0]) < 300 && Math.Abs((int)samples[^1]) < 30, "It begins or ends with a crack.");
        }
        Assert.Equal(variants.Count, variants.Select(samples => samples.Sum(sample => (long)sample * sample)).Distinct().Count());
    }

    [Fact]
    public void EveryPieceCanBePlayedToItsEnd()
    {
        foreach (var piece in Pieces.All)
        {
            var wave = piece.Play(seed: 1);
            int length = 0, loudest = 0;
            foreach (short[] slice in wave.Make())
            {
                length += slice.Length / 2;
                loudest = Math.Max(loudest, slice.Max(sample => Math.Abs((int)sample)));
            }
            Assert.True(length / (float)Wave.Rate < wave.Seconds, $"{piece.Name} is cut off.");
            Assert.InRange(loudest, short.MaxValue * 0.2, short.MaxValue * 0.9);
        }
    }
}
