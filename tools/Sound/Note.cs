namespace Sound;

/// <summary>One note as an instrument plays it: seconds, half steps, and how hard it is struck, 1 being normal.</summary>
public readonly record struct Note(double Start, double Length, double Pitch, double Strength)
{
    public double Frequency => 440 * Math.Pow(2, (Pitch - 69) / 12);
}
