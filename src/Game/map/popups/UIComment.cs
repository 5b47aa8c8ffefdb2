using Engine.Motion;
using Engine.Ui;
using Game.App;

namespace Game.Map;

/// <summary>Asks for one to five stars, thanks the player and goes.</summary>
public sealed class UIComment : UIWindow
{
    // Seconds after the answer.
    private const double SendingAt = 0.5;
    private const double SentAt = 1.5;
    private const double CloseAt = 3.5;

    private Button OKBtn => field ??= GetChildComponent<Button>();

    private Button[] _stars = [];
    private int _chosen;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Bottom;

    public override void OnCreate()
    {
        _stars = [.. Enumerable.Range(1, 5).Select(count => AddButtonClick($"Star{count}", () => OnStarClick(count)))];
        OKBtn.OnClick = Submit;
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GlobalVars.Sounds?.PlaySound("BoardIn");
        GetChildComponent<Label>("CommentInfoTxt").Key = "UICommentInfo1";
        ShowOnly("Comment");
        Choose(0);
        AllowAnswer(true);
    }

    public override void OnHide() => Timer.DropDelayFuncs(this);

    private void OnStarClick(int count)
    {
        Choose(count);
        Array.ForEach(_stars[..count], star => star.Node.GetBelow<ClipPlayer>()!.Play("Knock"));
    }

    private void Choose(int count)
    {
        _chosen = count;
        OKBtn.Grey = count == 0;
        foreach ((int i, Button star) in _stars.Index())
        {
            star.Node.Find<Sprite>("Face")!.Picture = i < count ? "starComment" : "starComment1";
        }
    }

    private void AllowAnswer(bool allowed) => Array.ForEach([OKBtn, .. _stars], button => button.Enabled = allowed);

    private void Submit()
    {
        if (_chosen == 0)
        {
            return;
        }

        AllowAnswer(false);
        GetChildComponent<Label>("CommentInfoTxt").Key = "UICommentInfo2";
        Timer.AddDelayFunc(SendingAt, () => ShowOnly("LoadingBg", "Loading"), this);
        Timer.AddDelayFunc(SentAt, () => ShowOnly("Complete"), this);
        Timer.AddDelayFunc(CloseAt, Close, this);
        if (Rating.TakeStars(_chosen))
        {
            RatePrompt.Show();
        }
    }

    private void ShowOnly(params string[] shown)
    {
        foreach (string name in (string[])["Comment", "LoadingBg", "Loading", "Complete"])
        {
            GetChild(name).Active = shown.Contains(name);
        }
    }
}
