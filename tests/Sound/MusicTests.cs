using Engine.Core;
using Engine.Sound;
using Qel.App;
using Qel.Data;

namespace Tests.Sound;

public sealed class MusicTests : IDisposable
{
    readonly Game game;
    readonly DataFlow dataFlow = new() { CurrentScene = "Map_World_01", IsMapDataReady = true };
    readonly AudioManager audio = new();
    readonly MusicManager music = new();

    public MusicTests() => game = TestGame.Start(lasting =>
    {
        lasting.Bind(new UserData(Game.Current));
        lasting.Bind(dataFlow);
        lasting.Bind(audio);
        lasting.Bind(music);
        lasting.Bind(new PlayerVolumes());
    });

    public void Dispose() => game.Dispose();

    List<Voice> Playing
    {
        get
        {
            var playing = new List<Voice>();
            foreach (var voice in game.Mixer.Voices) playing.Add(voice);
            return playing;
        }
    }

    [Fact]
    public void PiecesFollowOneAnotherForHours()
    {
        var heard = new List<Wave>();
        for (int second = 0; second < 3600; second++)
        {
            game.Advance(1);
            Assert.Single(Playing);
            if (heard.LastOrDefault() != Playing[0].Wave) heard.Add(Playing[0].Wave);
        }
        Assert.InRange(heard.Count, 15, 40);
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.NotEqual(pair.First.Seconds, pair.Second.Seconds));
    }

    [Fact]
    public void AnotherWorldHasMusicOfItsOwnWhichComesInWhileTheOldFades()
    {
        game.Advance(5);
        var old = Playing.Single();
        game.Clock.Hold(game.Add(new Performer()).Find<Performer>()!); // as while a world is loaded
        dataFlow.CurrentScene = "Map_World_02";
        game.Advance(1);
        Assert.Equal([0.5f, 0.5f], Playing.Select(voice => MathF.Round(voice.Volume, 1)));
        dataFlow.CurrentScene = "Map_World_01"; // a change of mind
        game.Advance(2.1f);
        Assert.DoesNotContain(old, Playing);
        Assert.Equal(1, Assert.Single(Playing).Volume);
    }

    [Fact]
    public void SilenceLastsUntilTheWorldsMusicIsAskedFor()
    {
        game.Advance(5);
        audio.PlayMusic(null);
        game.Advance(30);
        Assert.Empty(Playing);
        music.PlayWorldBGM();
        game.Advance(1);
        Assert.Single(Playing);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0.75f, 0.1f)] // -20 dB
    [InlineData(0.5f, 0.01f)]
    [InlineData(0, 0)]
    public void ASlidersWayIsEvenToTheEar(float slider, float loudness)
    {
        var player = game.Scope.Get<UserData>();
        game.Advance(5);
        game.Mixer.IsHeard = true;
        player.SfxVolume = player.MusicVolume = slider;
        audio.PlaySFX("Click", 0.5f);
        Assert.Equal([loudness, loudness / 2], Playing.Select(voice => game.Mixer.VolumeOf(voice)), (one, other) => MathF.Abs(one - other) < 1e-6f);
        Assert.Equal((slider, slider), (player.SfxVolume, player.MusicVolume));
    }
}
