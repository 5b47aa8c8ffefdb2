using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>What the subscription does for each stage, below the hearts. A tap says what that is.</summary>
internal sealed class BuffBoard : HudBoard
{
    private static readonly Vector3 TipPlace = new(96, 10, 0);

    private readonly Node _colour;
    private readonly Node _score;
    private readonly ClipPlayer _tip;
    private bool _awaitsBuffs;

    public BuffBoard(UIHud hud)
        : base(hud, "BuffBoard", "BuffScore")
    {
        _colour = hud.Child("BuffColor");
        _score = hud.Child("BuffScore");
        _tip = hud.Get<ClipPlayer>("BuffTips");
        hud.OnClick("BuffColor", () => ShowBuffTips(_colour, "Subscribe_Reward5"));
    }

    public override void OnClick() => ShowBuffTips(_score, "Subscribe_Reward4");

    /// <summary>Shows both, also over a window, until the map is back.</summary>
    public void AwaitBuffs() => _awaitsBuffs = IsOpen = _colour.Active = true;

    /// <summary>Over a window the hearts stand alone.</summary>
    public void StepBack()
    {
        IsOpen &= _awaitsBuffs;
        _tip.Stop();
    }

    protected override bool CheckOpen()
    {
        _awaitsBuffs = false;
        return SubscribeManager.Instance?.SubscribeValidity() == true;
    }

    protected override void Fill() => _colour.Active = SubscribeManager.Instance!.IsRewardItem();

    protected override void Tick() => _colour.Active &= _awaitsBuffs || SubscribeManager.Instance is { IsBoxRunning: true };

    private void ShowBuffTips(Node buff, string key)
    {
        _tip.Node.Find<Label>("LabelBuffTips")!.Key = key;
        _tip.Stop();
        _tip.Node.Position = buff.Position + TipPlace;
        _tip.Node.Active = true;
        _tip.Play("Tell", () => _tip.Node.Active = false);
    }
}
