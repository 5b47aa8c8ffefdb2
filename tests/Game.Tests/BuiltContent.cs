using Engine;
using Engine.Fonts;
using Engine.Pictures;
using Engine.Sound;
using Foundation;

namespace Game.Tests;

/// <summary>What ./test has built before it runs the tests. What no game can change is read once for all of them.</summary>
internal static class BuiltContent
{
    private static readonly Lazy<IReadOnlyDictionary<string, Picture>> Pictures = new(() => PictureIndex.Read(Repository.PathOf("build/art")));
    private static readonly Lazy<FontTable> Fonts = new(() => FontTable.Load(Repository.PathOf("content/fonts.txt"), Repository.PathOf("build/fonts")));

    public static string Sound => Repository.PathOf("build/sound");

    public static PictureTable LoadPictures() => new(Pictures.Value);

    /// <summary>Whether an error only says that the sounds weren't built.</summary>
    public static bool Explains(string error) => !Directory.Exists(Sound) && error.Contains("can't be played", StringComparison.Ordinal);

    /// <summary>All that the real game has, but for a window and a loudspeaker.</summary>
    public static Services CreateServices(Clock clock) => new()
    {
        Clock = clock,
        Workers = new Workers(inPlace: true),
        Pictures = LoadPictures(),
        Fonts = Fonts.Value,
        Texts = Texts.Load(Repository.PathOf("content/Texts")),
        Sounds = new SoundPlayer(new SilentSoundDevice(), clock, Sound),
    };
}
