using Engine.Device;
using Engine.Pictures;
using Game.App;

namespace Game.Cloud;

/// <summary>Heads that are pictures and not built in: fetches those of others, and gives the player's own an address in the cloud.</summary>
internal static class HeadPictures
{
    /// <summary>Holds the address of a social picture until the cloud has its own copy.</summary>
    public const string WaitingKey = "SocialHeadUrl";

    /// <summary>Holds the address of that copy.</summary>
    public const string PublishedKey = "HeadUrl";

    private static LoosePictures Pictures => BaseApplication.BaseSingleton.Scene.Services.LoosePictures;

    public static bool IsAddress(string head) => head.Contains("http");

    /// <summary>The form in which addresses of heads are stored.</summary>
    public static string Plain(string address) => address.Replace("https", "http");

    /// <summary>The callback gets none when the address leads to no picture. One that is in use already comes at once.</summary>
    public static void DownLoad(string address, Action<Picture?> callback)
    {
        if (Pictures.Find(address) is { } known)
        {
            callback(known);
        }
        else
        {
            Fetch(address, file => callback(file is null ? null : Pictures.Make(address, file)));
        }
    }

    /// <summary>Makes the picture at an address the player's head, for all to see. The callback runs however that ends.</summary>
    public static void Save(CloudLoginManager login, string address, Action? callback)
    {
        CloudLog.Log($"[kiicloud]try save head url{address}");
        Fetch(address, file =>
        {
            if (file is null || Pictures.Make(address, file) is not { } picture)
            {
                CloudLog.LogWarning($"[kiicloud] no head at {address}");
                callback?.Invoke();
                return;
            }

            login.MyHeadImg = picture;
            login.UploadHeadImage(PictureFile.IsGif(file) ? Snapshot.Of(picture).ToJpeg() : file, callback);
        });
    }

    private static void Fetch(string address, Action<byte[]?> callback) =>
        CloudTransport.Fetch(address, (file, state) => callback(state.ResponseSuccess ? file : null));
}
