namespace Baker.Sounds;

/// <param name="Beat">When it begins, from the start of the piece.</param>
/// <param name="Length">In beats.</param>
/// <param name="Strength">1 is an ordinary note.</param>
internal readonly record struct Note(double Beat, double Length, int Pitch, float Strength = 1);
