namespace Art.Audio;

/// <summary>One tone of one instrument.</summary>
/// <param name="At">Seconds from the start.</param>
/// <param name="Pitch">In semitones; 60 is the C in the middle of a piano.</param>
/// <param name="Held">Seconds.</param>
/// <param name="Side">-1 is left, 1 is right.</param>
readonly record struct Note(float At, Instrument Instrument, float Pitch, float Held, float Strength, float Side = 0);
