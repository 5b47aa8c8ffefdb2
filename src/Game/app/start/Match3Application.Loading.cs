using System.Collections;
using System.Text;
using Engine.Loop;
using Engine.Scenes;
using Foundation;
using Game.Board;
using Game.Cloud;
using Game.Config;
using Game.Play;
using Game.Social;

namespace Game.App;

/// <summary>
/// The way from an empty screen to the title: a step a frame, so that the loading panel stays alive. Its bar
/// shows the steps that are done. What each does for the player stands in <see cref="PlayerLoading"/>.
/// </summary>
public abstract partial class Match3Application
{
    public bool LoadingFinished { get; private set; }

    /// <summary>Covers the screen until the first state has settled; none from then on.</summary>
    public LoadingPanel? LoadingPanel { get; protected set; }

    /// <summary>The loading panel's object. It exists until it has faded away.</summary>
    public Node? Cover { get; protected set; }

    internal void RemoveLoadingPanel() => LoadingPanel?.FadeOut(() => LoadingPanel = null);

    private LoadingStep[] LoadingSteps =>
    [
        new(0, Progress: 0, WarmUp),
        new(1, Progress: 1),
        new(2, Progress: 5),
        new(3, Progress: 7, CheckMemory),
        new(4, Progress: 15, Mission: 1),
        new(5, Progress: 20),
        new(6, Progress: 26, Mission: 2),
        new(7, Progress: 30),
        new(8, Progress: 40),
        new(9, Progress: 48, Mission: 4),
        new(10, Progress: 60, Mission: 5),
        new(11, Progress: 64, Mission: 6),
        new(12, Progress: 72, Mission: 7),
        new(13, Progress: 80),
        new(14, Progress: 82, Mission: 8),
        new(15, Progress: 84, Mission: 9),
        new(16, Progress: 90, PrepareWindows),
    ];

    private IEnumerator TakeLoadingSteps()
    {
        foreach (LoadingStep step in LoadingSteps)
        {
            if (!TryStep(step))
            {
                yield break;
            }

            if (!PlayerLoading.IsLeftOut(step.Number))
            {
                yield return null;
            }
        }

        while (!CheckLoadingFinished())
        {
            yield return WaitForEndOfFrame.Instance;
        }

        TryStep(new LoadingStep(PlayerLoading.LastStep, Progress: 98, ShowBanner, Mission: 10));
        yield return null;
        if (TryStep(new LoadingStep(19, Progress: 100, () => ChangeState((int)StateEnum.Login), Needed: true)))
        {
            yield return null;
            LoadingFinished = TryStep(new LoadingStep(20, Progress: 100, EnterFirstScreen, Needed: true));
            Guard.Run("taking the server's texts", LoadServerLocalization);
            Guard.Run("recording the player's groups", Analytics.ResetCustomDimensions);

            // What was loaded stays. The first collection to find that out takes long, and shall not come in the game.
            Workers.RunAhead(static () => GC.Collect());
        }
    }

    /// <summary>All that was read beside the main thread is there.</summary>
    private bool CheckLoadingFinished() => _loading.HasStatistics && Features.AreReady;

    /// <summary>False when the game can't go on, which the player is told.</summary>
    private bool TryStep(LoadingStep step)
    {
        if (step.Mission > 0)
        {
            Analytics.PassMission($"Init_{step.Mission}");
        }

        if (PlayerLoading.IsLeftOut(step.Number))
        {
            return true;
        }

        try
        {
            if (step.Needed)
            {
                step.Work?.Invoke();
            }
            else
            {
                Guard.Run($"the screen's loading step {step.Number}", step.Work);
            }

            Features.Create(step.Number);
            _loading.Take(step.Number);
        }
        catch (Exception exception)
        {
            Log.Error("A loading step failed", exception);
            ErrorScreen.Show(Scene, "GameCantStart", exception, Quit);
            return false;
        }

        LoadingPanel?.Progress = step.Progress;
        return true;
    }

    private static void CheckMemory()
    {
        const long Little = 600;
        long megabytes = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
        GlobalVars.LowMemMode = megabytes < Little;
        GameEnviroment.Instance.EffectLevel = GlobalVars.LowMemMode ? 0 : 1;
        if (GlobalVars.LowMemMode)
        {
            Log.Warning("There is little memory", ("megabytes", megabytes));
            Analytics.DesignEvent("Application:MemoryLow");
            Analytics.PassMission("内存不足");
        }
    }

    /// <summary>As early as can be: it should be done when the loading panel lifts.</summary>
    private void WarmUp()
    {
        Workers.RunAhead(ResourceManager.Singleton.BuffAllPrefabs);
        Workers.RunAhead(static () => Array.ForEach([typeof(MainLoop).Assembly, typeof(Match3Application).Assembly, typeof(LocalUser).Assembly, typeof(BoardGame).Assembly], Warmup.Prepare));
    }

    /// <summary>What is first shown later shouldn't have to be read and compiled then.</summary>
    private void PrepareWindows()
    {
        BoardSettings settings = CapsConfig.Instance.BoardSettings;
        RunAsync(() => Rehearsal.Play(settings), threadEndCb: null);
        ResourceManager.Singleton.BuffUIPrefab(nameof(UILogin));
        ResourceManager.Singleton.BuffUIPrefab(nameof(UILoading));
    }

    /// <summary>Some editions always show one.</summary>
    private static void ShowBanner()
    {
        if (GameEnviroment.Instance.HoldingBannerInGame && GlobalVars.Ads is { HasBuyRemoveAds: false } ads)
        {
            ads.ShowBanner();
        }
    }

    /// <summary>
    /// Who has played before and has no account to come back to chooses at the title; all others go straight into the
    /// game. A new player whose progress can't be saved is told so at the title, and not in the middle of the first stage.
    /// </summary>
    protected virtual void EnterFirstScreen()
    {
        GlobalVars.CurAppFlow = TAppFlow.LoginScreen;
        bool chooses = LocalUser.Current.StageAvailableCount == 1 ? DB.HasNotice : !SocialLoginManager.HasLogined();
        if (chooses && GameEnviroment.Instance is { EffectLevel: > 0, useLoginUI: true })
        {
            Windows.Get<UILogin>().ShowWindow();
            GlobalVars.Sounds?.PlayMusic("MapMusic");
        }
        else
        {
            GlobalVars.InitFinished = true;
            UILogin.EnterGame(null);
        }
    }

    private void LoadServerLocalization()
    {
        if (CloudLoginManager.GetConfigString(GameEnviroment.Instance.LanguageStr, out string texts))
        {
            Scene.Services.Texts.Replace(GameEnviroment.Instance.LanguageStr, Encoding.UTF8.GetBytes(texts));
        }
    }
}
