using Engine.Device;
using Game.App;
using Game.Cloud;

namespace Game.Social;

/// <summary>The stand-in's pictures. They have addresses and come as files, like those of a network out there.</summary>
internal static class SocialPortraits
{
    private static readonly string[] Pictures = ["SocialPortrait1", "SocialPortrait2", "SocialPortrait3"];

    public static int Count => Pictures.Length;

    public static string PictureOf(int portrait) => Pictures[portrait];

    /// <summary>The host exists nowhere.</summary>
    public static string AddressOf(int portrait) => $"https://social.invalid/{Pictures[portrait]}.jpg";

    /// <summary>None for any other address.</summary>
    public static byte[]? Read(string address)
    {
        for (int portrait = 0; portrait < Count; portrait++)
        {
            if (HeadPictures.Plain(AddressOf(portrait)) == HeadPictures.Plain(address))
            {
                return Snapshot.Of(BaseApplication.BaseSingleton.Scene.Services.Pictures.Find(Pictures[portrait])).ToJpeg();
            }
        }

        return null;
    }
}
