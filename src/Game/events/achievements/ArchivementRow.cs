using Engine.Motion;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.Shop;

namespace Game.Events;

/// <summary>One achievement in the list: golden while its reward waits, green when all is done.</summary>
internal sealed class ArchivementRow
{
    private const float StarPitch = 19;
    private const float AboveBar = 22;
    private const float SecondsToFade = 0.3f;

    private readonly Sprite _board;
    private readonly Sprite[] _stars;
    private readonly Sprite _picture;
    private readonly Label _goal;
    private readonly Label _count;
    private readonly ProgressBar _bar;
    private readonly Button _claim;
    private readonly Node _shadow;
    private readonly Node _shine;
    private readonly Node _done;
    private (ArchivementIDEnum, int, ArchivementState) _shown;

    public ArchivementRow(Node node, Action<ArchivementRow>? claim)
    {
        _board = node.Get<Sprite>()!;
        _stars = [.. Enumerable.Range(1, ArchivementTable.Tiers).Select(star => node.Find<Sprite>($"star{star}")!)];
        _picture = node.Find<Sprite>("CollectImg")!;
        _goal = node.Find<Label>("CollectInfo")!;
        _count = node.Find<Label>("TargetCount")!;
        _bar = node.Find<ProgressBar>("Way")!;
        _claim = node.Find<Button>("GetRewardBtn")!;
        _shadow = node.Find("shadow")!;
        _shine = node.Find("Shine")!;
        _done = node.Find("Done")!;
        Reward = node.GetBelow<GoodsSlot>()!;
        _claim.OnClick = () => claim?.Invoke(this);
    }

    public GoodsSlot Reward { get; }

    public ArchivementIDEnum Id { get; private set; }

    /// <param name="fades">The row is being looked at, so another goal takes its place gently.</param>
    public void RefreshItem(ArchivementData data, bool fades = false)
    {
        if (fades && _shown != (data.id, data.currentProgress, data.state))
        {
            LeaveLook();
        }

        _shown = (data.id, data.currentProgress, data.state);
        bool waits = data.state == ArchivementState.CanGetReward;
        bool finished = data.state == ArchivementState.Finished;
        Id = data.id;
        _board.Picture = waits ? "RowGold" : finished ? "RowGreen" : "Row";
        _shadow.Active = data.targetImg != ArchivementData.NoPicture;
        _picture.Picture = _shadow.Active ? data.targetImg : "";
        _goal.SetKey(data.GoalKey, data.Target);
        _goal.Node.Position = _goal.Node.Position with { Y = data.showProgress ? AboveBar : 0 };
        _count.Node.Active = _bar.Node.Active = data.showProgress;
        _count.Text = waits ? $"[000000][34ab1e]{data.getNum}[-]/{data.Target}[-]" : $"[000000]{data.getNum}/{data.Target}[-]";
        _bar.Value = data.state == ArchivementState.Collecting ? Math.Min(data.getNum / (float)data.Target, 1) : 1;
        Reward.Show(data.Reward);
        Reward.Node.Active = _claim.Node.Active = !finished;
        _claim.Enabled = _shine.Active = waits;
        _claim.Grey = !waits;
        TouchSubject.Set(_claim.Node, (data.id, data.currentProgress));
        _done.Active = finished;
        ShowTiers(Math.Min(data.targets.Count, _stars.Length), data.TiersClaimed);
    }

    /// <summary>What the row shows now lies over it for a moment more.</summary>
    private void LeaveLook()
    {
        Node look = _board.Node.Copy();
        look.Add(new Panel { Depth = look.GetAbove<Panel>()!.Depth + 1 });
        look.AllBelow<BoxCollider>().ForEach(static area => area.Enabled = false);
        TweenAlpha.Begin(look, SecondsToFade, 0).Finished.AddOnce(look.Destroy);
    }

    private void ShowTiers(int tiers, int claimed)
    {
        foreach ((int tier, Sprite star) in _stars.Index())
        {
            star.Node.Active = tier < tiers;
            star.Node.Position = star.Node.Position with { X = (tier - ((tiers - 1) / 2f)) * StarPitch };
            star.Picture = tier < claimed ? "starComment" : "starComment1";
        }
    }
}
