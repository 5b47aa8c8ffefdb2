using System.IO.MemoryMappedFiles;

namespace Foundation;

/// <summary>
/// A file that looks like memory: of many megabytes only those parts are read that somebody looks at. It
/// stays so until it is disposed of, or the program ends.
/// </summary>
public sealed unsafe class MappedFile : IDisposable
{
    private readonly MemoryMappedViewAccessor _view;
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

        try
        {
            using var mapped = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
            _view = mapped.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        }
        catch (UnauthorizedAccessException exception)
        {
            throw new IOException(exception.Message, exception);
        }

        _view.SafeMemoryMappedViewHandle.AcquirePointer(ref _data);
    }

    public nint Address => (nint)_data;

    public ReadOnlySpan<byte> Bytes => new(_data, _length);

    public void Dispose()
    {
        _view.SafeMemoryMappedViewHandle.ReleasePointer();
        _view.Dispose();
    }
}
