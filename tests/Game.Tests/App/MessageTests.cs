using Engine.Ui;
using Game.App;

namespace Game.Tests.App;

public sealed class MessageTests : HeadlessGame
{
    private readonly List<string> _told = [];

    public MessageTests() => StartAtTitle();

    private static State State => BaseApplication.BaseSingleton.CurGameState!;

    private static UIMessageBox Box => WindowManager.GetUIWindow<UIMessageBox>();

    private static UIWait Waiting => WindowManager.GetUIWindow<UIWait>();

    private static string Message => Box.GetChildComponent<Label>("MessageLabel").Text;

    private static string ServerTimeOut => Localization.Get("ServerTimeOut");

    [Fact]
    public void EachMessageKeepsItsOwnWordsButtonsAndActions()
    {
        Note("a message", "first");
        UIMessageBox.ShowConfirm("a question", issub: true, Tell("no"), Tell("yes"), "No", "Yes", "UIMessageTitle");
        UIMessageBox.MessageMode = UIMessageBox.ButtonMode.LeftOk_RightCancle;
        Note("an afterthought", "third");
        UIMessageBox.SetMidButtonAction(Tell("agreed"));
        Assert.Equal("a message", Message);
        Assert.Equal(["MidBtn"], Buttons());

        Click(nameof(UIMessageBox), "MidBtn");
        Assert.Equal("a question", Message);
        Assert.Equal(["LeftBtn", "RightBtn"], Buttons());
        Assert.True(Box.GetChild("LeftBtn").Position.X > Box.GetChild("RightBtn").Position.X);
        Click(nameof(UIMessageBox), "RightBtn");
        Assert.Equal("a question", Message);
        PressEscape();

        Assert.Equal("an afterthought", Message);
        Click(nameof(UIMessageBox), "MidBtn");
        Play(1);
        Assert.Null(PopUp);
        Assert.False(Box.Visible);
        Assert.Equal(["first", "yes", "agreed", "third"], _told);
    }

    [Fact]
    public void AMessageUnderAnotherWindowComesBackWhateverIsSaidMeanwhile()
    {
        Note("below", "below is hidden");
        State.PopUpSubWindow(Other);
        Assert.Equal(["below is hidden"], _told);
        Note("above", "above is gone");
        Assert.Equal("above", Message);
        Click(nameof(UIMessageBox), "MidBtn");
        Assert.Equal("below", Message);
        Click(nameof(UIMessageBox), "MidBtn");
        Assert.Equal(nameof(UISetting), PopUp);
        Assert.Equal(["below is hidden", "above is gone"], _told);
    }

    [Fact]
    public void AMessageThatGivesWayToAWindowLetsTheNextOneSpeak()
    {
        Note("first", "first is gone");
        Note("second", "second is gone");
        State.PopUpWindow(Other);
        Assert.Equal("second", Message);
        Assert.Equal(nameof(UIMessageBox), PopUp);
        State.ClosePopUpWindow(true, true);
        Assert.Equal(nameof(UISetting), PopUp);
        Assert.Equal(["first is gone", "second is gone"], _told);
    }

    [Fact]
    public void AWaitEndsWithAnAnswerAndClosesNothingElse()
    {
        State.PopUpWindow(Other);
        Waiting.StartWait(10, "please wait", Tell("answered"), Tell("too late"));
        Play(4);
        Assert.False(Waiting.GetChild("CancelBtn").Active);
        Play(2);
        Assert.True(Waiting.GetChild("CancelBtn").Active);
        Note("meanwhile", "read");
        Waiting.EndWait();
        Waiting.EndWait();
        Assert.Equal(nameof(UIMessageBox), PopUp);

        Click(nameof(UIMessageBox), "MidBtn");
        Assert.Equal(nameof(UISetting), PopUp);
        Play(10);
        Assert.Equal(nameof(UISetting), PopUp);
        Assert.Equal(["answered", "read"], _told);
    }

    [Fact]
    public void AWaitThatRunsOutSaysSoOrGivesTheWindowBelowBack()
    {
        State.PopUpWindow(Other);
        Waiting.StartWait(10, "please wait", Tell("answered"), Tell("too late"));
        Play(10.5);
        Waiting.EndWait();
        Assert.Equal(nameof(UISetting), PopUp);
        Assert.Equal(["too late"], _told);

        Waiting.StartWaitWithoutPop(10, "please wait", Tell("answered"), null);
        Play(10.5);
        Assert.Equal(nameof(UISetting), PopUp);
        Assert.True(Waiting.Visible);
        Assert.Equal(ServerTimeOut, Waiting.GetChildComponent<Label>("IntroduceLabel").Text);
        Click(nameof(UIWait), "CancelBtn");
        Play(0.5);
        Assert.False(Waiting.Visible);
        Assert.Equal(["too late"], _told);
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 10)]
    public void UnderAWaitTheBackKeyDoesNothingUntilThereIsSomethingToCancel(bool amongPopUps, double secondsUntilCancel)
    {
        State.PopUpWindow(Other);
        (amongPopUps ? Waiting.StartWait : (Action<float, string, Action?, Action?>)Waiting.StartWaitWithoutPop)(amongPopUps ? 20 : 10, "please wait", null, null);
        PressEscape();
        Assert.Equal((amongPopUps ? nameof(UIWait) : nameof(UISetting), true), (PopUp, Waiting.Visible));

        Play(secondsUntilCancel);
        PressEscape();
        Assert.Equal((nameof(UISetting), false), (PopUp, Waiting.Visible));
    }

    [Fact]
    public void AnAnswerCanBeginTheNextWait()
    {
        Waiting.StartWait(10, "first", () => Waiting.StartWait(10, "second", Tell("answered"), null), null);
        Waiting.EndWait();
        Assert.Equal(nameof(UIWait), PopUp);
        Waiting.EndWait();
        Assert.Null(PopUp);
        Assert.Equal(["answered"], _told);
    }

    [Theory]
    [InlineData(UILoading.LoadingResult.Suc, false, "asked")]
    [InlineData(UILoading.LoadingResult.Failed, false, "asked", "failed")]
    [InlineData(UILoading.LoadingResult.Waiting, true, "asked", "failed")]
    public void TheLoadingScreenWaitsForTheServer(UILoading.LoadingResult answer, bool saysSo, params string[] told)
    {
        UILoading.ShowLoadingWaitServer(() => answer, 20, Tell("asked"), Tell("failed"));
        Assert.True(GlobalVars.IsLoading);
        Play(25);

        Assert.False(GlobalVars.IsLoading);
        Assert.False(WindowManager.IsVisible<UILoading>());
        Assert.Equal(told, _told);
        Assert.Equal(saysSo ? nameof(UIMessageBox) : null, PopUp);
    }

    [Fact]
    public void TheLoadingScreenCanBeAskedForAgainWhileItGoes()
    {
        UILoading.ShowLoading(Tell("covered"));
        Play(1);
        UILoading.HideLoading(Tell("free"));
        Play(0.06);
        UILoading.ShowLoading(Tell("covered again"));
        Assert.True(GlobalVars.IsLoading);
        Play(60);
        Assert.True(GlobalVars.IsLoading);
        UILoading.HideLoading(Tell("free again"));
        Play(1);
        UILoading.HideLoading(Tell("free already"));
        Assert.False(GlobalVars.IsLoading);
        Assert.Equal(["covered", "free", "covered again", "free again", "free already"], _told);
    }

    private static UIWindow Other => WindowManager.GetUIWindow<UISetting>();

    private static string[] Buttons() =>
        [.. new[] { "LeftBtn", "MidBtn", "RightBtn" }.Where(name => Box.GetChild(name).ActiveInTree)];

    private void Note(string text, string end) => UIMessageBox.Show(text, issub: true, Tell(end), "UIMessageTitle");

    private Action Tell(string what) => () => _told.Add(what);
}
