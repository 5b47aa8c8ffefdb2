using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Events;
using Game.Shop;

namespace Game.Rewards;

/// <summary>One leaf of the sign-in's calendar: taken, to be taken now, or still to come.</summary>
internal sealed class DayBoard(Node node, int day)
{
    private const float TakenAlpha = 0.5f;

    public GoodsSlot Slot { get; } = node.Find<GoodsSlot>("RewardBoard")!;

    /// <param name="today">Counts from 0, like its own day.</param>
    public void Show(RewardValue reward, int today, bool due)
    {
        bool selected = day == today && due;
        bool taken = day <= today && !selected;
        UIMission.RefreshReward(Slot.Node, reward);
        List<Widget> widgets = Slot.Node.AllBelow<Widget>();
        widgets.ForEach(widget => widget.Alpha = taken ? TakenAlpha : 1);
        node.Find("Checked")!.Active = taken;
        node.Find("Selected")!.Active = selected;
        ShowName("DayTxt", day > today);
        ShowName("DayTxtPassed", day <= today);
    }

    /// <summary>The tick comes down on it.</summary>
    public void Stamp()
    {
        node.Get<ClipPlayer>()!.Play("Stamp");
        node.Find<ParticleEffect>("Sparks")!.Play();
        GlobalVars.Sounds?.PlaySound("SignInStamp");
    }

    private void ShowName(string name, bool shown)
    {
        Label label = node.Find<Label>(name)!;
        label.Node.Active = shown;
        label.SetKey("TextSignDay", day + 1);
    }
}
