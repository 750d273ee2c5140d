using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>How the player wants the game to be.</summary>
partial class UserData
{
    public Subject<Unit> OnChangedSFXVolume { get; } = new();
    public Subject<Unit> OnChangedMusicVolume { get; } = new();

    public bool CanPlaySFX { get => values.Get(IS_ENABLE_SFX, true); [Unused] set => values.Set(IS_ENABLE_SFX, value, OnChangedSFXVolume); }
    public bool CanPlayMusic { get => values.Get(IS_ENABLE_MUSIC, true); [Unused] set => values.Set(IS_ENABLE_MUSIC, value, OnChangedMusicVolume); }
    /// <summary>How loud effects are, from 0 to 1.</summary>
    public float SfxVolume { get => values.Get(SFX_VOLUME, 1f); set => values.Set(SFX_VOLUME, value, OnChangedSFXVolume); }
    /// <summary>How loud the music is, from 0 to 1.</summary>
    public float MusicVolume { get => values.Get(MUSIC_VOLUME, 1f); set => values.Set(MUSIC_VOLUME, value, OnChangedMusicVolume); }
    public bool IsSkipTutorial { get => values.Get(IS_SKIP_TUTORIAL, false); set => values.Set(IS_SKIP_TUTORIAL, value); }
}
