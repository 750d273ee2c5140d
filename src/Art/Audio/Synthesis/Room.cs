namespace Art.Audio;

/// <summary>The echo of a room, for one ear: what sounds runs through halls of different lengths and is blurred by uneven walls.</summary>
/// <param name="size">Stretches all lengths, so that each ear hears a room of its own.</param>
sealed class Room(float size, float ringing)
{
    /// <summary>Makes the echo about as loud as what sounds.</summary>
    const float Loudness = 0.055f;
    readonly Hall[] halls = [.. new[] { 1557, 1617, 1491, 1422, 1277, 1356, 1188, 1116 }.Select(length => new Hall((int)(length * size)))];
    readonly Hall[] walls = [.. new[] { 225, 556, 441, 341 }.Select(length => new Hall((int)(length * size)))];

    public float Next(float sound)
    {
        float echo = 0, side = 1;
        foreach (var hall in halls) echo += (side = -side) * hall.Ring(sound, ringing); // or they would all boom together
        foreach (var wall in walls) echo = wall.Blur(echo);
        return echo * Loudness;
    }

    sealed class Hall(int length)
    {
        readonly float[] loop = new float[length];
        int at;
        float dull;

        public float Ring(float sound, float ringing)
        {
            float heard = loop[at];
            dull += 0.6f * (heard - dull); // walls swallow what is sharp
            Put(sound + dull * ringing);
            return heard;
        }

        public float Blur(float sound)
        {
            float heard = loop[at];
            Put(sound + heard * 0.5f);
            return heard - sound;
        }

        void Put(float sound)
        {
            loop[at] = sound;
            at = at + 1 == loop.Length ? 0 : at + 1;
        }
    }
}
