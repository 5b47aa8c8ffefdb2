using System.IO.MemoryMappedFiles;

namespace Engine.Fonts;

/// <summary>
/// A file that looks like memory: of many megabytes only those parts are read that somebody looks at. It
/// stays so until the program ends.
/// </summary>
internal sealed unsafe class MappedFile
{
    private readonly byte* _data;
    private readonly int _length;

    /// <exception cref="IOException">The file can't be read, or there is nothing in it.</exception>
    public MappedFile(string file)
    {
        _length = (int)new FileInfo(file).Length;
        if (_length == 0)
        {
            throw new IOException($"{file} is empty");
        }

        using var mapped = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        mapped.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read).SafeMemoryMappedViewHandle.AcquirePointer(ref _data);
    }

    public nint Address => (nint)_data;

    public ReadOnlySpan<byte> Bytes => new(_data, _length);
}
