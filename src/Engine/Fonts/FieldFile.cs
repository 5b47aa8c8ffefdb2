using System.Buffers.Binary;
using Foundation;
using Microsoft.Win32.SafeHandles;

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
    private SafeFileHandle? _file;

    private FieldFile()
    {
    }

    /// <summary>Without the file no letter is prepared.</summary>
    public static FieldFile Open(string file)
    {
        var fields = new FieldFile();
        if (File.Exists(file))
        {
            try
            {
                fields._file = File.OpenHandle(file);
                fields.ReadPlaces(fields._file);
            }
            catch (IOException exception)
            {
                Log.Warning("prepared letters unreadable", ("file", file), ("reason", exception.Message));
            }
        }

        return fields;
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

    internal bool TryRead(ushort glyph, Span<byte> field) =>
        _places.TryGetValue(glyph, out int place) && RandomAccess.Read(_file!, field, place) == field.Length;

    private void ReadPlaces(SafeFileHandle file)
    {
        Span<byte> start = stackalloc byte[EntrySize];
        RandomAccess.Read(file, start, 0);
        int count = BinaryPrimitives.ReadInt32LittleEndian(start);
        if (BinaryPrimitives.ReadInt32LittleEndian(start[4..]) != Scale || count is < 0 or > ushort.MaxValue)
        {
            return;
        }

        byte[] entries = new byte[EntrySize * count];
        int length = RandomAccess.Read(file, entries, EntrySize);
        for (int i = 0; i + EntrySize <= length; i += EntrySize)
        {
            ReadOnlySpan<byte> entry = entries.AsSpan(i, EntrySize);
            _places[BinaryPrimitives.ReadUInt16LittleEndian(entry)] = BinaryPrimitives.ReadInt32LittleEndian(entry[4..]);
        }
    }
}
