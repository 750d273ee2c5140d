using Art.Audio;
using Qel.Data;

namespace Qel.App;

/// <summary>Chooses the music: that of an event while there is one, else that of the world. After each piece comes another one of the same place.</summary>
sealed class MusicManager : Component
{
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    bool isCaravan, isMiner, isFiesta, isMarketFest, isThief, isBeanstalk, isBattle;
    string? place;
    Piece? last;

    public void PlayCaravanBGM(bool value) => isCaravan = value;
    public void PlayMinerBGM(bool value) => isMiner = value;
    public void PlayFiestaBGM(bool value) => isFiesta = value;
    public void PlayMarketFestBGM(bool value) => isMarketFest = value;
    public void PlayThiefBGM(bool value) => isThief = value;
    public void PlayBeanstalkBGM(bool value) => isBeanstalk = value;
    public void PlayBattleBGM() => isBattle = true;

    /// <summary>Goes back to the world's music from that of a battle or a story, or from silence.</summary>
    public void PlayWorldBGM()
    {
        isBattle = false;
        place = null;
    }

    /// <summary>A thief and the beanstalk bring back the music of the world.</summary>
    string Place => isBattle ? "Battle" :
        isCaravan ? "Caravan" : isBeanstalk || isThief ? dataFlow.CurrentScene
        : isMarketFest ? "MarketFest" : isMiner ? "Miner" : isFiesta ? "Fiesta" : dataFlow.CurrentScene;

    protected override void Update(float seconds)
    {
        if (!dataFlow.IsMapDataReady || Place == place && !audio.HasMusicEnded) return;
        place = Place;
        var pieces = Pieces.Of(place);
        last = Game.LooksRandom.Pick(pieces, piece => piece != last) ?? pieces[0];
        audio.PlayMusic(last.Play(seed: Game.LooksRandom.Whole(0, 1000)));
    }
}
