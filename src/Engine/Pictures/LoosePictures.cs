namespace Engine.Pictures;

/// <summary>
/// The pictures that were made from bytes, one for each address. They are only remembered, not kept: one that
/// no sprite and nobody else holds is freed.
/// </summary>
public sealed class LoosePictures
{
    private readonly Dictionary<string, WeakReference<Picture>> _made = [];

    /// <summary>None if its bytes have to be fetched.</summary>
    public Picture? Find(string address) => _made.TryGetValue(address, out WeakReference<Picture>? made) && made.TryGetTarget(out Picture? picture) ? picture : null;

    /// <summary>The address's picture, read from the file unless there is one already. None if the file is refused.</summary>
    public Picture? Make(string address, ReadOnlySpan<byte> file)
    {
        if (Find(address) is { } known)
        {
            return known;
        }

        foreach (string freed in _made.Keys.Where(other => Find(other) is null))
        {
            _made.Remove(freed);
        }

        Picture? picture = PictureFile.Read(address, file);
        if (picture is not null)
        {
            _made[address] = new WeakReference<Picture>(picture);
        }

        return picture;
    }
}
