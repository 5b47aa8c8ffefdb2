/*
 * Runs the game with an application that throws when the stage state is created, and checks that
 * the player still ends on a screen that can be used. CreateLauncher hands the nested Launcher to
 * the test base, and its CreateApp makes the failing Application. The tests then look at the
 * state, the message box and the title after the failed entry.
 */
using Engine.Loop;
using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Config;
using Game.Map;

namespace Game.Tests.App;

/// <summary>A game in which no stage can be entered.</summary>
public sealed class BrokenStageTests : HeadlessGame
{
    [Fact]
    public void AStageThatCantBeEnteredLeadsBackWithAMessage()
    {
        StartAtTitle();
        EnterStage();
        Play(3);

        // Single also checks that the failure is reported once and not again on later ticks.
        Assert.Equal(StateEnum.Login, BaseApplication.BaseSingleton.CurStateEnum);
        Assert.True(MapController.Instance.bActive);
        Assert.Equal("UIMessageBox", PopUp);
        Assert.False(GlobalVars.IsLoading);
        Assert.Single(Errors, error => error.StartsWith("The stage can't be entered", StringComparison.Ordinal));
    }

    [Fact]
    public void ANewPlayerIsntLeftInFrontOfNothing()
    {
        Start();
        PlayUntil("UIComic");
        Click("UIComic", "BtSkip");
        PlayUntil("UIMessageBox");
        Click("UIMessageBox", "MidBtn");
        Play(1);

        Assert.True(WindowManager.IsVisible<UILogin>());
        // The title has to be more than visible: a second try must lead to the same message again.
        Click("UILogin", "PlayBtn");
        PlayUntil("UIMessageBox");
    }

    [Fact]
    public void TheTitleComesBackWholeFromBehindTheTerms()
    {
        Start(edition: SkinName.Wrenmarsh);
        Scene.Services.Screen.Resize(1280, 800);
        PlayUntil("UIPrivacyPolicy");
        // At 1280 by 800 the terms are scaled to 0.8 and the logo is hidden; the title has to
        // recover from this.
        Assert.Equal((0.8f, false), (Windows.Get<UIPrivacyPolicy>().UIObject.Scale.X, ShownOfTitle("Logo")));

        Click("UIPrivacyPolicy", "ButtonAccept");
        PlayUntil("UIMessageBox");
        Click("UIMessageBox", "MidBtn");
        Play(1);

        Assert.Equal((true, true), (ShownOfTitle("Logo"), ShownOfTitle("PlayBtn")));
    }

    protected override BaseAppLauncher CreateLauncher() => new Launcher(Scene, Loop);

    private static bool ShownOfTitle(string name) => Windows.Get<UILogin>().GetChild(name).ActiveInTree;

    private sealed class Launcher(Scene scene, MainLoop loop) : BaseAppLauncher(scene, loop)
    {
        protected override BaseApplication CreateApp(Scene scene, Routines routines) => new Application(scene, routines);
    }

    private sealed class Application(Scene scene, Routines routines) : TamsyApplication(scene, routines)
    {
        /// <summary>
        /// Login, which carries both title and map, is still created normally.
        /// </summary>
        protected override State? DoCreateState(int statEnum) => statEnum == (int)StateEnum.Game
            ? throw new InvalidOperationException("broken")
            : base.DoCreateState(statEnum);
    }
}
