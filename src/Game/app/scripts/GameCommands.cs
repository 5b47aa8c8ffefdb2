using System.Collections;
using Engine.Scripts;
using Foundation;
using Game.BoardView;

namespace Game.App;

/// <summary>What a script can ask of the game beside what a hand does.</summary>
internal static class GameCommands
{
    private const double Patience = 30;

    public static void AddTo(Script script)
    {
        script.Add("until", Until);
        script.Add("open", Open);
    }

    private static IEnumerator Until(ScriptLine line)
    {
        string what = line.Word(1);
        return what switch
        {
            "window" => Until(line, 3, () => StateOf(line.Word(2)) is UIWindowStateEnum.Show && !IsCovered(), () => $"{line.Word(2)} is {StateOf(line.Word(2))}"),
            "gone" => Until(line, 3, () => StateOf(line.Word(2)) is UIWindowStateEnum.Hide, () => $"{line.Word(2)} is {StateOf(line.Word(2))}"),
            "rest" => Until(line, 2, () => MovingWindow() is null && Only<WatchedBoard>.Instance is not { Board.IsAtRest: false }, () => $"{MovingWindow() ?? "the board"} still moves"),
            "move" => Until(line, 3, () => Only<WatchedBoard>.Instance?.Moves >= Script.Number(line.Word(2)), () => "it was never made"),
            _ => throw new ScriptException($"nobody can wait for '{what}'; there are window, gone and rest"),
        };
    }

    /// <param name="word">Where the number of seconds may stand.</param>
    private static IEnumerator Until(ScriptLine line, int word, Func<bool> condition, Func<string> found)
    {
        double seconds = line.Words.Length > word ? Script.Number(line.Words[word]) : Patience;
        for (int left = Ticks.FromSeconds(seconds); !condition(); left--)
        {
            if (left <= 0)
            {
                throw new ScriptException(found());
            }

            yield return null;
        }
    }

    /// <summary>Shows any window, to look at it.</summary>
    private static void Open(ScriptLine line)
    {
        State state = Only<BaseApplication>.Instance?.CurGameState ?? throw new ScriptException("the game still loads");
        state.PopUpWindow(UIWindowManager.Singleton.CreateWindow(line.Word(1)));
    }

    private static UIWindowStateEnum StateOf(string window) =>
        Only<UIWindowManager>.Instance?.GetUIWindow(window)?.uiWindowState ?? UIWindowStateEnum.Hide;

    /// <summary>The loading panel still fades away over everything.</summary>
    private static bool IsCovered() => Only<BaseApplication>.Instance?.Scene.Find(nameof(LoadingPanel)) is not null;

    private static string? MovingWindow() => Only<UIWindowManager>.Instance is { } windows && !GlobalVars.IsLoading && !IsCovered()
        ? windows.Windows.FirstOrDefault(window => window.uiWindowState is UIWindowStateEnum.PlayingShowEffect or UIWindowStateEnum.PlayingHideEffect)?.prefabName ?? Features.Moving
        : "the loading screen";
}
