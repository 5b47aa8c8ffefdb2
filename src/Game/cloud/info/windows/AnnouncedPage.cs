using Game.App;

namespace Game.Cloud;

/// <summary>The way to the newest version.</summary>
internal static class AnnouncedPage
{
    extension(AnnouncedVersion)
    {
        /// <summary>Shows where to get it, if that is known.</summary>
        public static void OpenPage()
        {
            if (AnnouncedVersion.Address.Length > 0)
            {
                WebPage.Open(AnnouncedVersion.Address);
            }
        }
    }
}
