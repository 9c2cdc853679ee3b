namespace Bake.Sound;

/// <summary>A note to play: its pitch in Hz, which may glide, its tuning, start and length in seconds, and its gain.</summary>
readonly record struct Note(Glide Pitch, double Tuning, double Start, double Length, double Gain);
