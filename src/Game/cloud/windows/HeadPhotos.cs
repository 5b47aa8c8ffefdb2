using Engine.Device;
using Engine.Pictures;
using Game.App;
using Game.Map;
using Game.Social;

namespace Game.Cloud;

/// <summary>Heads that are photos: fetches those of others, and keeps the player's own.</summary>
internal static class HeadPhotos
{
    private static LoosePictures Pictures => BaseApplication.BaseSingleton.Scene.Services.LoosePictures;

    extension(HeadPictures)
    {
        /// <summary>The callback gets none when the address leads to no picture. One that is in use already comes at once.</summary>
        public static void DownLoad(string address, Action<Picture?> callback)
        {
            if (Pictures.Find(address) is { } known)
            {
                callback(known);
            }
            else
            {
                CloudTransport.Fetch(address, (file, state) => callback(state.ResponseSuccess ? Pictures.Make(address, file) : null));
            }
        }
    }

    extension(CloudLoginManager login)
    {
        /// <summary>The player's own photo; none for a built-in head.</summary>
        public Picture? MyHeadImg
        {
            get => Only<Own>.Instance?.Photo;
            set
            {
                Only<Own>.GetOrCreate(static () => new Own()).Photo = value;
                login.RaiseDownloadHead();
            }
        }

        /// <inheritdoc cref="HeadPhotos.DownLoad"/>
        public void DownLoadHead(string headurl, Action<Picture?> callback) => HeadPictures.DownLoad(headurl, callback);
    }

    /// <summary>Of a GIF the cloud gets the first picture.</summary>
    public static byte[]? Check(string address, byte[] file) =>
        Pictures.Make(address, file) is not { } picture ? null : PictureFile.IsGif(file) ? Snapshot.Of(picture).ToJpeg() : file;

    public static void Show(OwnPhoto photo) => CloudLoginManager.Instance!.MyHeadImg = Pictures.Make(photo.Address, photo.File);

    public static void Show(HeadNews news)
    {
        CloudLoginManager login = CloudLoginManager.Instance!;
        switch (news)
        {
            case HeadNews.Chosen:
                Only<MapController>.Instance?.RefreshMySocialHead();
                break;
            case HeadNews.PhotoKnown when login.MyHeadImg is null:
                login.DownLoadHead(login.CurrentUser.HeadUrl, picture => login.MyHeadImg ??= picture);
                break;
            case HeadNews.PortraitKnown:
                login.DownLoadHead(SocialLoginManager.Instance.MyInfo.PlatformHeadUrl, picture => login.MyHeadImg = picture ?? login.MyHeadImg);
                break;
            case HeadNews.PhotoLeft:
                login.MyHeadImg = null;
                break;
        }
    }

    private sealed class Own
    {
        public Picture? Photo { get; set; }
    }
}
