/*
 * Checks the game's content folder and prints each fault found to standard error; the exit code is
 * 1 if there are any, else 0. The callback given to ConfigCheck.Run adds the checks of features,
 * views and texts to the same list. Paths are relative to the working directory, and pictures and
 * sounds are looked up under build.
 */
using Engine;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Templates;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Config;
using Tools.Config;

var scene = new Scene(new Services
{
    Clock = new ScriptedClock(),
    Workers = new Workers(inPlace: true),
    Pictures = PictureTable.Load("build/art"),
    Texts = Texts.Load("content/Texts"),
});
var templates = new TemplateStore("content/Templates", new ComponentTypes(typeof(GameBlockArea).Assembly));
var words = new WordList("content/WordList.txt", File.ReadAllText("content/WordList.txt"));
TextLine[] texts = [.. Directory.GetFiles("content/Texts").SelectMany(file => TextFile.Read(file, File.ReadAllText(file)))];
var view = new ViewContentCheck(scene, templates, sound => File.Exists($"build/sound/{sound}.wav"));

List<string> faults = new ConfigCheck(scene.Services.Texts, scene.Services.Pictures.Has).Run("content", check =>
{
    Features.Check(check);
    view.Run().ForEach(fault => check.That(false, fault));
    foreach (TextLine text in texts)
    {
        check.That(!text.Text.Contains('\''), $"{text.Key}, {text.Language}: write ’ in place of '");
    }

    // FaultsIn is a lazy query, so ToList is what runs it.
    words.FaultsIn(texts).ToList().ForEach(fault => check.That(false, fault));
});
faults.ForEach(Console.Error.WriteLine);
return faults.Count == 0 ? 0 : 1;
