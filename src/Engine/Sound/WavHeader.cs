namespace Engine.Sound;

/// <summary>What stands before the samples of a sound file: 16 bits, left and right in turn.</summary>
public static class WavHeader
{
    public const int Bytes = 44;

    private const int Sides = 2;
    private const int FrameBytes = Sides * sizeof(short);

    /// <param name="length">Of the samples, in bytes.</param>
    public static void Write(BinaryWriter writer, int rate, int length)
    {
        writer.Write("RIFF"u8);
        writer.Write(Bytes - 8 + length);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)Sides);
        writer.Write(rate);
        writer.Write(rate * FrameBytes);
        writer.Write((short)FrameBytes);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(length);
    }
}
