namespace Sound;

/// <summary>Writes samples of 16 bits. They need no decoding, and a loop joins to the sample.</summary>
public static class WavFile
{
    private const int Sides = 2;
    private const int FrameBytes = Sides * sizeof(short);

    public static void Write(string file, Mix mix)
    {
        using var writer = new BinaryWriter(File.Create(file));
        int bytes = mix.Left.Length * FrameBytes;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)Sides);
        writer.Write(Mix.Rate);
        writer.Write(Mix.Rate * FrameBytes);
        writer.Write((short)FrameBytes);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (int i = 0; i < mix.Left.Length; i++)
        {
            writer.Write(Sample(mix.Left[i]));
            writer.Write(Sample(mix.Right[i]));
        }
    }

    private static short Sample(float value) => (short)Math.Round(Math.Clamp(value, -1, 1) * short.MaxValue);
}
