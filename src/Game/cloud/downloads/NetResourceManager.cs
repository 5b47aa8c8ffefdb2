using System.Collections;
using System.Security.Cryptography;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>Keeps the files that the table "NetResource" lists beside the save. One counts as there only while its digest is right.</summary>
public sealed class NetResourceManager
{
    /// <summary>A folder of their own, where no name can be that of the save or its key.</summary>
    private readonly string _folder = Path.Combine(DB.Folder, "downloads");

    private NetResourceTable _table = new();
    private IEnumerator? _loadingImage;
    private bool _checkAgain;

    private NetResourceManager() => Only<NetResourceManager>.Set(this);

    public static NetResourceManager Singleton => Only<NetResourceManager>.Instance ?? new NetResourceManager();

    public bool IsDownloading { get; private set; }

    private static BaseApplication App => BaseApplication.BaseSingleton;

    public static string GetMD5(byte[] data) => Convert.ToHexStringLower(MD5.HashData(data));

    public static void WriteDataIntoFile(string path, byte[] data)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        WholeFile.Write(path, data);
    }

    public static byte[]? LoadDataFromFile(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    public void LoadConfig() => _table = new NetResourceTable();

    /// <summary>Empty, like the next two, for a key that isn't listed.</summary>
    public string GetUrl(string key) => Find(key)?.Url ?? "";

    public string GetLocalPath(string key) => Find(key) is { } row ? PathOf(row) : "";

    public string GetLocalUrl(string key) => Find(key) is { } row ? $"file:///{PathOf(row)}" : "";

    /// <summary>Fetches what is missing or has changed, unless all was there since the last package.</summary>
    public void StartDownload()
    {
        _checkAgain = IsDownloading;
        if (!IsDownloading && (CloudConfig.Version == 0 || CloudConfig.ResourcesVersion < CloudConfig.Version))
        {
            LoadConfig();
            IsDownloading = true;
            App.StartCoroutine(DownloadAll([.. _table.Rows.Values], CloudConfig.Version));
        }
    }

    /// <summary>Shows a listed picture in a sprite. Nothing happens for one that isn't there or can't be read.</summary>
    public void LoadNetImage(Sprite texture, string key, Action? finishCb)
    {
        if (Find(key) is { } row && File.Exists(PathOf(row)))
        {
            _loadingImage = App.StartCoroutine(LoadImage(texture, row, finishCb));
        }
    }

    public void StopLoadNetImage()
    {
        if (_loadingImage is not null)
        {
            App.StopCoroutine(_loadingImage);
            _loadingImage = null;
        }
    }

    public void ClearCache()
    {
        foreach (string path in _table.Rows.Values.Select(PathOf).Where(File.Exists))
        {
            File.Delete(path);
        }
    }

    /// <summary>For who makes the table: fetches every file and writes its digest into the row.</summary>
    public void UpdateMD5() => App.StartCoroutine(RewriteDigests(new NetResourceTable()));

    private static IEnumerator RewriteDigests(NetResourceTable table)
    {
        foreach (NetResource row in table.Rows.Values.ToList())
        {
            CloudLog.LogWarning($"正在更新{row.Url}");
            Task<byte[]?> fetched = Fetch(row);
            yield return fetched;
            table.Rows[row.Key] = fetched.Result is { } bytes ? row with { Md5 = GetMD5(bytes) } : row;
        }

        CloudLog.LogWarning("更新完成");
        new ConfigOperator(NetResourceTable.File).Save(table.ToString());
    }

    private static Task<byte[]?> Fetch(NetResource row)
    {
        var fetched = new TaskCompletionSource<byte[]?>();
        CloudTransport.Fetch(row.Url, (bytes, state) => fetched.SetResult(state.ResponseSuccess ? bytes : null));
        return fetched.Task;
    }

    /// <summary>For all that touches the disk. A job that fails is logged and gives nothing.</summary>
    private static Task<T?> OnWorker<T>(Func<T> job)
    {
        var done = new TaskCompletionSource<T?>();
        T? result = default;
        App.RunAsync(() => Guard.Run("handling a downloaded file", () => result = job()), () => done.SetResult(result));
        return done.Task;
    }

    private NetResource? Find(string key) => _table.Rows.GetValueOrDefault(key);

    private string PathOf(NetResource row) => Path.Combine(_folder, row.FileName);

    private byte[]? ReadWhole(NetResource row) => LoadDataFromFile(PathOf(row)) is { } bytes && GetMD5(bytes) == row.Md5 ? bytes : null;

    private IEnumerator DownloadAll(NetResource[] rows, int version)
    {
        bool complete = true;
        foreach (NetResource row in rows)
        {
            Task<bool> isThere = OnWorker(() => ReadWhole(row) is not null);
            yield return isThere;
            if (!isThere.Result)
            {
                Task<byte[]?> fetched = Fetch(row);
                yield return fetched;
                Task<bool> stored = OnWorker(() => TryStore(row, fetched.Result));
                yield return stored;
                complete &= stored.Result;
            }
        }

        if (complete)
        {
            CloudConfig.ResourcesVersion = version;
        }

        IsDownloading = false;
        if (_checkAgain)
        {
            StartDownload();
        }
    }

    private bool TryStore(NetResource row, byte[]? bytes)
    {
        string? fault = bytes is null ? "it didn't come"
            : GetMD5(bytes) != row.Md5 ? "its digest is another"
            : row.IsPicture && PictureFile.Read(row.Url, bytes) is null ? "it is no picture"
            : null;
        if (fault is not null)
        {
            OperatorData.Drop(row.FileName, fault);
            return false;
        }

        WriteDataIntoFile(PathOf(row), bytes!);
        return true;
    }

    private IEnumerator LoadImage(Sprite texture, NetResource row, Action? finishCb)
    {
        yield return new Func<bool>(() => !IsDownloading);

        // A package can put another picture under the same name.
        string address = $"{GetLocalUrl(row.Key)}#{row.Md5}";
        LoosePictures pictures = App.Scene.Services.LoosePictures;
        Picture? picture = pictures.Find(address);
        if (picture is null)
        {
            Task<byte[]?> read = OnWorker(() => ReadWhole(row));
            yield return read;
            picture = read.Result is { } bytes ? pictures.Make(address, bytes) : null;
        }

        if (picture is not null && UIToolkits.SetTexture(texture, picture))
        {
            finishCb?.Invoke();
        }
    }
}
