using System.Net;
using System.Text.Json;
using Desktop.Drawing;
using Engine.Tools;
using Qel.Data;
using SkiaSharp;

namespace Tests.Engine;

public sealed class SmallToolTests
{
    [Theory]
    [InlineData(0, 100, 25)]
    [InlineData(99, 100, 100)]
    [InlineData(101, 100, 100)]
    public void AStepIsNeverNothing(int from, int goal, int reached) => Assert.Equal(reached, Steps.LerpTo(from, goal, 0.25f));

    [Fact]
    public void TheFirstOfTheNearestIsFoundWithinReach()
    {
        Assert.Equal("b", Find(new()));
        Assert.Null(Find(new(reach: 2)));

        static string? Find(Nearest<string> nearest)
        {
            foreach (var (name, distance) in new[] { ("a", 3), ("b", 2), ("c", 2) }) nearest.Offer(name, distance);
            return nearest.Found;
        }
    }

    [Fact]
    public void HalfACentRoundsAwayFromZero() => Assert.Equal((2.35m, -2.35m), (new Money(2.345m).Value, new Money(-2.345m).Value));

    [Fact]
    public void ASetIsItsMembersNames()
    {
        var options = new JsonSerializerOptions { Converters = { new CustomHashSetConverter() } };
        Assert.Equal("""{"a":"a","b":"b"}""", JsonSerializer.Serialize(new HashSet<string> { "a", "b" }, options));
        Assert.Equal(["a", "b"], JsonSerializer.Deserialize<HashSet<string>>("""{"a":1,"b":"c"}""", options)!.Order());
    }

    [Fact]
    public async Task OnlyAPictureThatCameIsKept()
    {
        using var bitmap = new SKBitmap(3, 2);
        var web = new Answers(
            new(HttpStatusCode.NotFound),
            new() { Content = new StringContent("no picture") },
            new() { Content = new ByteArrayContent(bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray()) });
        var pictures = new WebPictures(new(web), new() { Write = _ => { } });
        var widths = new List<int?>();
        for (int i = 0; i < 4; i++) widths.Add((await pictures.GetTexture("face", new("http://localhost/face.png")))?.Width);
        Assert.Equal([null, null, 3, 3], widths);
    }

    sealed class Answers(params HttpResponseMessage[] answers) : HttpMessageHandler
    {
        int asked;

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) => Task.FromResult(answers[asked++]);
    }
}
