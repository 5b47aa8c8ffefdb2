/*
 * Opens the templates in a scene that has the real pictures, texts and fonts, and lets
 * TemplateCheck go through them for each language name. Sounds are looked up as built wav files.
 */
using Engine;
using Engine.Fonts;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Templates;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Config;

namespace Game.Tests.Content;

/// <summary>Needs the content that ./test builds before it runs the tests.</summary>
public sealed class TemplateTests : TestGame
{
    [Fact]
    public void EveryTemplateCanBeOpenedAndReadInEveryLanguage()
    {
        string content = ConfigFiles.ContentFolder;
        string built = Path.Combine(content, "..", "build");
        var scene = new Scene(new Services
        {
            Clock = Clock,
            Workers = new Workers(inPlace: true),
            Pictures = PictureTable.Load(Path.Combine(built, "art")),
            Texts = Texts.Load(Path.Combine(content, "Texts")),
            Fonts = FontTable.Load(Path.Combine(content, "fonts.txt"), Path.Combine(built, "fonts")),
        });
        var store = new TemplateStore(Path.Combine(content, "Templates"), new ComponentTypes(typeof(UIWindow).Assembly));
        // Built for what its constructor does; the object itself isn't needed here.
        _ = new CameraEffectManager();
        var check = new TemplateCheck(scene, store, sound => File.Exists(Path.Combine(built, "sound", $"{sound}.wav")));

        IReadOnlyCollection<string> problems = check.Run(Enum.GetNames<Language>());

        // The found problems become the message, so one run shows them together instead of
        // stopping at the first.
        Assert.True(problems.Count == 0, string.Join("\n", problems));
        Assert.Empty(Errors);
    }
}
