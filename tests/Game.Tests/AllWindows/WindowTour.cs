using System.Reflection;
using System.Text.RegularExpressions;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Modes;
using Game.Play;

namespace Game.Tests.AllWindows;

/// <summary>
/// Goes through the windows of a running game, shows and closes each, and notes all that is wrong on the way. One
/// game serves as many windows as it can: only one that fails or leads elsewhere costs a new start.
/// </summary>
public abstract partial class WindowTour : HeadlessGame
{
    private const int Stage = 60;
    private const double Patience = 10;

    /// <summary>The beginnings of the paths of buttons that may be without a listener in their examples.</summary>
    private static readonly string[] IdleButtons =
    [
        // Forms that nothing opens, and that have no action to offer.
        "UINeedLogin/Board/SocialLoginBtn", "UIPayType/Board/StoreField", "UIPayType/Board/PhoneField", "UIPhonePay/Board/GetCodeBtn", "UIPhonePay/Board/PayBtn",

        // They listen in the game, but the examples are a bare copy, made-up rows, and a board whose tools are off.
        "UIHud/", "UIWeekRankList/Board/Result", "UILogin/Debug",
    ];

    private readonly List<(string Subject, string What, string View)> _findings = [];
    private string _view = "";

    protected static bool ShowsOnlySome => Chosen.Length > 0;

    private static string Chosen => Environment.GetEnvironmentVariable("WINDOWS") ?? "";

    /// <summary>All examples; or, for quick rounds, those of the windows that the variable WINDOWS names.</summary>
    protected static List<WindowExample> Examples
    {
        get
        {
            ILookup<string, WindowExample> given = typeof(WindowTour).Assembly.GetTypes()
                .Where(type => type.IsClass && type.IsAssignableTo(typeof(IWindowExamples)))
                .SelectMany(type => ((IWindowExamples)Activator.CreateInstance(type)!).Examples)
                .ToLookup(example => example.Window);
            IEnumerable<string> names = ShowsOnlySome ? Chosen.Split(',') : WindowNames.Built;
            return [.. names.SelectMany(name => given[name].DefaultIfEmpty(WindowExample.Plain(name)))];
        }
    }

    /// <summary>A line for each thing that is wrong, with the languages in which it is.</summary>
    protected string[] Report =>
    [
        .. _findings.Distinct()
            .GroupBy(finding => (finding.Subject, Kind: Figures().Replace(finding.What, "")))
            .OrderBy(alike => alike.Key.Subject, StringComparer.Ordinal)
            .Select(alike => $"{alike.Key.Subject}: " + string.Join("; ", alike
                .GroupBy(finding => finding.What, finding => finding.View)
                .Select(same => $"{same.Key} [{Name([.. same])}]"))),
    ];

    /// <summary>A service or the lobby has been called, and would lie over all that follows.</summary>
    private static bool IsLeftCovered => WindowManager.Windows.Any(window => window is { IsAboveAll: true, Visible: true }) || UIChallengeList.Shown is not null;

    private static State State => BaseApplication.BaseSingleton.CurGameState!;

    /// <param name="look">What is done with each window while it is shown.</param>
    protected void Visit(IEnumerable<WindowExample> examples, Language language, bool wide, Action<WindowExample, UIWindow> look)
    {
        _view = wide ? $"{language} at 1280x800" : $"{language}";
        TAppFlow? flow = null;
        bool inStage = false;
        foreach (WindowExample example in examples.OrderBy(example => example.InStage))
        {
            if (flow != GlobalVars.CurAppFlow || GlobalVars.IsLoading || inStage != example.InStage || IsLeftCovered)
            {
                inStage = example.InStage;
                Begin(language, wide, inStage);
                flow = GlobalVars.CurAppFlow;
            }

            bool wentWell = Guard.Run("showing it", () => ShowAndClose(example, look));
            flow = NoteLog($"{example}") && wentWell ? flow : null;
        }
    }

    /// <summary>Shows a window, lets it be looked at, and closes it.</summary>
    private void ShowAndClose(WindowExample example, Action<WindowExample, UIWindow> look)
    {
        bool wasThere = WindowManager.IsVisible(example.Window);
        State.CloseAllPopUpWindow();
        example.Show();
        if (!Await(() => WindowManager.GetUIWindow(example.Window) is { uiWindowState: not UIWindowStateEnum.PlayingShowEffect }))
        {
            Note($"{example}", "is never fully shown");
            return;
        }

        UIWindow window = WindowManager.GetUIWindow(example.Window)!;
        Loop.Tick();
        look(example, window);
        State.Close(window);
        if (!Await(() => !window.Visible))
        {
            Note($"{example}", "doesn't go when it is closed");
        }
        else if (wasThere)
        {
            WindowManager.CreateWindow(example.Window).ShowWindow();
        }
    }

    protected void ReadTexts(WindowExample example, UIWindow window)
    {
        List<TextFault> faults = TextCheck.FaultsBelow(window.UIObject);
        if (faults.Count > 0)
        {
            // Things may still be on the way to their places. Waiting for that in every window would take too long.
            Play(1.5);
            faults = window.Visible ? TextCheck.FaultsBelow(window.UIObject) : faults;
        }

        foreach ((Label label, string what) in faults.Concat(HouseStyle.FaultsBelow(window.UIObject)))
        {
            string path = $"{label.Node}"[$"{window.UIObject}".Length..].TrimStart('/');
            Note(label.Key.Length > 0 ? $"{example} {path} key={label.Key}" : $"{example} {path}", what);
        }
    }

    /// <summary>Also those that a window wouldn't look for before something rare happens. What it lacks is logged.</summary>
    protected static void FindParts(UIWindow window)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (Type type = window.GetType(); type != typeof(UIWindow); type = type.BaseType!)
        {
            foreach (PropertyInfo part in type.GetProperties(Own).Where(property => !property.CanWrite && type.GetField($"<{property.Name}>k__BackingField", Own) is not null))
            {
                part.GetValue(window);
            }
        }
    }

    /// <summary>On a switch, a button only gives the sound.</summary>
    protected void FindDeadButtons(WindowExample example, UIWindow window)
    {
        List<Button> buttons = [];
        window.UIObject.CollectBelow(buttons);
        foreach (Button button in buttons.Where(button => button is { Running: true, OnClick: null } && button.Node.Get<Toggle>() is null))
        {
            string path = $"{example.Window}{$"{button.Node}"[$"{window.UIObject}".Length..]}";
            if (!IdleButtons.Any(idle => path.StartsWith(idle, StringComparison.Ordinal)))
            {
                Note($"{example}", $"nobody listens to {path}");
            }
        }
    }

    private static string Name(string[] views) => Enum.GetNames<Language>().All(views.Contains) ? "all languages" : string.Join(", ", views);

    [GeneratedRegex(@"\d")]
    private static partial Regex Figures();

    /// <summary>Starts a game for a player who has come far, and takes it to the map or into a stage.</summary>
    private void Begin(Language language, bool wide, bool inStage)
    {
        Leave();
        Directory.Delete(Folder, recursive: true);
        DB.Open(Folder);
        DB.SetInt("StageAvailableCount", Stage);
        DB.SetInt("StageFTUEFinished", Stage);
        Start(language);
        if (wide)
        {
            Scene.Services.Screen.Resize(1280, 800);
        }

        Assert.True(Await(() => Match3Application.Singleton is { LoadingFinished: true, LoadingPanel: null }), $"The game doesn't start.\n{string.Join('\n', Errors)}");
        if (inStage)
        {
            WindowManager.GetUIWindow("UILogin")?.HideWindow(false);
            UILoading.ShowLoading(UIComic.EnterGame);
        }
        else
        {
            UILogin.EnterGame(() => WindowManager.GetUIWindow("UILogin")?.HideWindow(false));
        }

        Assert.True(Await(() => !GlobalVars.IsLoading && (!inStage || StageHand.IsReady(StageTry.Current))), $"The loading screen stays.\n{string.Join('\n', Errors)}");
        NoteLog("the start of the game");
    }

    private bool Await(Func<bool> condition)
    {
        for (int left = Ticks.FromSeconds(Patience); left > 0 && !condition(); left--)
        {
            Loop.Tick();
        }

        return condition();
    }

    /// <summary>Blames the subject for what went wrong since the log was last read. True if nothing did.</summary>
    private bool NoteLog(string subject)
    {
        List<LogEntry> wrong = TakeLog().FindAll(entry => entry.Level == LogLevel.Error || entry.Event == "text missing");
        wrong.ForEach(entry => Note(subject, entry.Level == LogLevel.Error ? entry.Summary : $"asks for {entry.Values[0].Value}, a key without a text"));
        return !wrong.Exists(entry => entry.Level == LogLevel.Error);
    }

    protected void Note(string subject, string what) => _findings.Add((subject, what, _view));
}
