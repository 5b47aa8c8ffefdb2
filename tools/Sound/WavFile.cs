using System.Runtime.InteropServices;
using Engine.Sound;

namespace Sound;

/// <summary>Samples of 16 bits. They need no decoding, and a loop joins to the sample.</summary>
public static class WavFile
{
    private const int Sides = 2;

    /// <summary>A file that was written by the game or its tools.</summary>
    public static Mix Read(string file)
    {
        ReadOnlySpan<short> samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file).AsSpan(WavHeader.Bytes));
        var mix = new Mix(new float[samples.Length / Sides], new float[samples.Length / Sides]);
        for (int i = 0; i < mix.Left.Length; i++)
        {
            mix.Left[i] = (float)samples[i * Sides] / short.MaxValue;
            mix.Right[i] = (float)samples[(i * Sides) + 1] / short.MaxValue;
        }

        return mix;
    }

    public static void Write(string file, Mix mix)
    {
        using var writer = new BinaryWriter(File.Create(file));
        WavHeader.Write(writer, Mix.Rate, mix.Left.Length * Sides * sizeof(short));
        for (int i = 0; i < mix.Left.Length; i++)
        {
            writer.Write(Sample(mix.Left[i]));
            writer.Write(Sample(mix.Right[i]));
        }
    }

    private static short Sample(float value) => (short)Math.Round(Math.Clamp(value, -1, 1) * short.MaxValue);
}
