using System.Buffers.Binary;
using Foundation;

namespace Engine.Fonts;

/// <summary>
/// Letters' fields that the build has drawn, beside the font file: how many and how large, then the number
/// and the place of each, then the fields.
/// </summary>
public sealed class FieldFile
{
    public const string Extension = ".fields";

    private const int EntrySize = 8;

    /// <summary>Fields that were drawn otherwise can't be used.</summary>
    private const int Scale = (GlyphField.PixelsPerEm << 16) | GlyphField.Margin;

    private readonly Dictionary<ushort, int> _places = [];
    private readonly MappedFile? _file;

    /// <summary>Without the file no letter is prepared.</summary>
    internal FieldFile(string file)
    {
        try
        {
            if (File.Exists(file))
            {
                _file = new MappedFile(file);
                ReadPlaces(_file.Bytes);
            }
        }
        catch (IOException exception)
        {
            Log.Warning("prepared letters unreadable", ("file", file), ("reason", exception.Message));
        }
    }

    public static void Write(string file, IReadOnlyList<(ushort Glyph, byte[] Field)> fields)
    {
        using FileStream stream = File.Create(file);
        Span<byte> entry = stackalloc byte[EntrySize];
        BinaryPrimitives.WriteInt32LittleEndian(entry, fields.Count);
        BinaryPrimitives.WriteInt32LittleEndian(entry[4..], Scale);
        stream.Write(entry);
        int place = EntrySize * (fields.Count + 1);
        foreach ((ushort glyph, byte[] field) in fields)
        {
            BinaryPrimitives.WriteInt32LittleEndian(entry, glyph);
            BinaryPrimitives.WriteInt32LittleEndian(entry[4..], place);
            stream.Write(entry);
            place += field.Length;
        }

        foreach ((_, byte[] field) in fields)
        {
            stream.Write(field);
        }
    }

    /// <summary>Empty for a letter that isn't here.</summary>
    internal ReadOnlySpan<byte> Find(ushort glyph, int size) =>
        _places.TryGetValue(glyph, out int place) && place + size <= _file!.Bytes.Length ? _file.Bytes.Slice(place, size) : [];

    private void ReadPlaces(ReadOnlySpan<byte> file)
    {
        if (file.Length < EntrySize || BinaryPrimitives.ReadInt32LittleEndian(file[4..]) != Scale)
        {
            return;
        }

        int count = Math.Min(BinaryPrimitives.ReadInt32LittleEndian(file), (file.Length / EntrySize) - 1);
        for (int i = 1; i <= count; i++)
        {
            ReadOnlySpan<byte> entry = file.Slice(i * EntrySize, EntrySize);
            _places[BinaryPrimitives.ReadUInt16LittleEndian(entry)] = BinaryPrimitives.ReadInt32LittleEndian(entry[4..]);
        }
    }
}
