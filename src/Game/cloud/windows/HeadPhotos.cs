using Engine.Device;
using Engine.Pictures;
using Game.App;
using Game.Config;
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
                Fetch(address, file => callback(file is null ? null : Pictures.Make(address, file)));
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

        /// <summary>Makes the picture at an address the player's head, for all to see. The callback runs however that ends.</summary>
        public void SaveHeadImg(string headUrl, Action? callback)
        {
            CloudLog.Log($"[kiicloud]try save head url{headUrl}");
            Fetch(headUrl, file =>
            {
                if (file is null || Pictures.Make(headUrl, file) is not { } picture)
                {
                    CloudLog.LogWarning($"[kiicloud] no head at {headUrl}");
                    callback?.Invoke();
                    return;
                }

                login.MyHeadImg = picture;
                login.UploadHeadImage(PictureFile.IsGif(file) ? Snapshot.Of(picture).ToJpeg() : file, callback);
            });
        }
    }

    public static void Show(HeadNews news)
    {
        CloudLoginManager login = CloudLoginManager.Instance!;
        switch (news)
        {
            case HeadNews.Chosen:
                MapController.Instance?.RefreshMySocialHead();
                break;
            case HeadNews.PhotoKnown when login.MyHeadImg is null:
                login.DownLoadHead(login.CurrentUser.HeadUrl, picture => login.MyHeadImg ??= picture);
                break;
            case HeadNews.PortraitKnown:
                login.DownLoadHead(SocialLoginManager.Instance!.MyInfo.PlatformHeadUrl, picture => login.MyHeadImg = picture ?? login.MyHeadImg);
                break;
            case HeadNews.PhotoUnsent:
                login.SaveHeadImg(DB.GetString(HeadPictures.WaitingKey), null);
                break;
            case HeadNews.PhotoLeft:
                login.MyHeadImg = null;
                break;
        }
    }

    private static void Fetch(string address, Action<byte[]?> callback) =>
        CloudTransport.Fetch(address, (file, state) => callback(state.ResponseSuccess ? file : null));

    private sealed class Own
    {
        public Picture? Photo { get; set; }
    }
}
