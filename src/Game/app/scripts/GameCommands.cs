using System.Collections;
using Engine.Scenes;
using Engine.Scripts;
using Foundation;

namespace Game.App;

/// <summary>What a script can ask of the game beside what a hand does.</summary>
internal static class GameCommands
{
    private const double Patience = 30;

    /// <param name="onOpen">Told when the script shows a window that no hand has asked for.</param>
    public static void AddTo(Script script, Action onOpen)
    {
        script.Add("until window", line => UntilShown(line, WindowOf(line, 2)));
        script.Add("until gone", line => UntilGone(line, WindowOf(line, 2)));
        script.Add("until rest", line => Until(line, 2, () => Moving() is null, () => $"{Moving()} still moves"));
        script.Add("open", line =>
        {
            onOpen();
            Open(line);
        });
        script.Add("screenshot", line => GameScreenshot.Instance!.Screenshot(jpeg => Keep(jpeg, script.FileFor(line.Rest))));
    }

    /// <summary>The routine of an "until" command, also of a feature's. When its time is over it fails with what it has found.</summary>
    /// <param name="word">Where the number of seconds may stand.</param>
    public static IEnumerator Until(ScriptLine line, int word, Func<bool> condition, Func<string> found)
    {
        double seconds = line.Words.Length > word ? Script.Seconds(line.Words[word]) : Patience;
        for (int left = Ticks.FromSeconds(seconds); !condition(); left--)
        {
            if (left <= 0)
            {
                throw new ScriptException(found());
            }

            yield return null;
        }
    }

    private static IEnumerator UntilShown(ScriptLine line, string window) => Until(
        line,
        3,
        () => StateOf(window) is UIWindowStateEnum.Show && !IsCovered() && (window == nameof(UILoading) || StateOf(nameof(UILoading)) is UIWindowStateEnum.Hide),
        () => StateOf(window) is UIWindowStateEnum.Show ? $"the loading screen covers {window}"
            : Windows.Front is { } front && front.prefabName != window ? $"{window} is {StateOf(window)}, and {front.prefabName} is open"
            : $"{window} is {StateOf(window)}");

    private static IEnumerator UntilGone(ScriptLine line, string window) =>
        Until(line, 3, () => StateOf(window) is UIWindowStateEnum.Hide, () => $"{window} is {StateOf(window)}");

    private static void Keep(byte[] picture, string file)
    {
        if (picture.Length > 0)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            File.WriteAllBytes(file, picture);
        }
    }

    /// <summary>Shows any window, to look at it.</summary>
    private static void Open(ScriptLine line)
    {
        if (Only<BaseApplication>.Instance?.CurGameState is null)
        {
            throw new ScriptException("the game still loads");
        }

        // Most windows belong behind the title, where there is a HUD.
        Match3Application.Singleton.EnterLoading();
        Windows.Open(WindowOf(line, 1));
    }

    /// <summary>A misspelt window would be "gone" for ever.</summary>
    private static string WindowOf(ScriptLine line, int word) => Only<UIWindowManager>.Instance?.Knows(line.Word(word)) == true
        ? line.Word(word)
        : throw new ScriptException($"there is no window '{line.Word(word)}'");

    private static UIWindowStateEnum StateOf(string window) =>
        Only<UIWindowManager>.Instance?.GetUIWindow(window)?.uiWindowState ?? UIWindowStateEnum.Hide;

    /// <summary>The loading panel still fades away over everything.</summary>
    private static bool IsCovered() => Only<BaseApplication>.Instance is Match3Application app && app.Cover.Exists();

    /// <summary>What is under way and will end. None when all is still, or only sways.</summary>
    public static string? Moving() => Only<UIWindowManager>.Instance is { } windows && !GlobalVars.IsLoading && !IsCovered()
        ? windows.Windows.FirstOrDefault(window => window.uiWindowState is UIWindowStateEnum.PlayingShowEffect or UIWindowStateEnum.PlayingHideEffect)?.prefabName ?? Features.Moving
        : "the loading screen";
}
