namespace Engine.Sound;

/// <summary>One playing of a sound. It ends by itself, when it is stopped, or when it has faded to nothing.</summary>
public sealed class Voice
{
    float left, goal, change;

    internal Voice(Wave wave, Channel channel, float volume)
    {
        Wave = wave;
        Channel = channel;
        Volume = goal = volume;
        left = wave.Seconds;
    }

    public Wave Wave { get; }
    public Channel Channel { get; }
    public float Volume { get; private set; }
    public bool IsStopped { get; private set; }
    public bool IsPlaying => !IsStopped && left > 0;

    public void Stop() => IsStopped = true;

    /// <summary>Fades to a volume, replacing any fade in progress. At 0 it stops.</summary>
    public void FadeTo(float volume, float seconds)
    {
        goal = volume;
        change = MathF.Abs(volume - Volume) / MathF.Max(seconds, 0.001f);
    }

    internal void Move(float seconds)
    {
        left -= seconds;
        if (Volume == goal) return;
        Volume += Math.Clamp(goal - Volume, -change * seconds, change * seconds);
        if (Volume == 0) Stop();
    }
}
