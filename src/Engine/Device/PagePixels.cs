using System.Runtime.InteropServices;
using Engine.Drawing;
using Foundation;

namespace Engine.Device;

/// <summary>A page in memory, for the graphics card to copy: its raw file as it lies, or else what it is read or unpacked to.</summary>
internal sealed unsafe class PagePixels : IDisposable
{
    private readonly MappedFile? _file;

    /// <summary>Any thread may read a page that has a file.</summary>
    /// <param name="start">Of its bytes, those before are left out.</param>
    public PagePixels(IPage page, int start)
    {
        int length = page.ByteCount - start;
        _file = Map(page);
        if (_file is not null)
        {
            Address = _file.Address + start;
            FetchFromDisk(length);
            return;
        }

        void* whole = NativeMemory.Alloc((nuint)page.ByteCount);
        var into = new Span<byte>(whole, page.ByteCount);
        if (!PackedPage.TryRead(page, into))
        {
            page.Read(new PageArea(0, 0, page.Width, page.Height), into);
        }

        if (start > 0)
        {
            into[start..].CopyTo(into);
            whole = NativeMemory.Realloc(whole, (nuint)length);
        }

        Address = (nint)whole;
    }

    public nint Address { get; }

    public void Dispose()
    {
        if (_file is null)
        {
            NativeMemory.Free((void*)Address);
        }

        _file?.Dispose();
    }

    /// <summary>None without a file, or with one that is damaged: then the page itself says so, and has something else to show.</summary>
    private static MappedFile? Map(IPage page)
    {
        try
        {
            return page.File is { } path && new FileInfo(path) is { Exists: true } file && file.Length == page.ByteCount ? new MappedFile(path) : null;
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>A mapped file is read by whoever looks at it first, and that shall not be the main thread.</summary>
    private void FetchFromDisk(int length)
    {
        for (int at = 0; at < length; at += Environment.SystemPageSize)
        {
            Volatile.Read(ref ((byte*)Address)[at]);
        }
    }
}
