using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Config;

namespace Game.Rewards;

/// <summary>The four stages of a box on their way to it. The star of a stage that was just won flies into the box.</summary>
internal sealed class GiftStrip(UIWindow window)
{
    private const float SecondsOfChange = 0.5f;
    private const float FillOfSecond = 2;

    private readonly EffectScope _effects = new();
    private readonly Sprite _bar = window.GetChildComponent<Sprite>("GiftProgress");
    private float _targetProgress;
    private bool _awaitsStar;

    public Node Box { get; } = window.GetChild("GiftBox");

    public bool IsFilling => _awaitsStar || _bar.Fill < _targetProgress;

    /// <summary>How many stages of the box are won.</summary>
    private static int Won => Math.Clamp(LocalUser.Current.FinishedStageCount - StageOf(0), 0, GiftBox.StagesOfBox);

    public void Show()
    {
        _awaitsStar = GiftBox.HasNewStage && Won > 0 && StageOf(Won) == LocalUser.Current.FinishedStageCount;
        Show(_awaitsStar ? Won - 1 : Won);
        _bar.Fill = _targetProgress;
    }

    public void FlyNewStar()
    {
        if (!_awaitsStar)
        {
            return;
        }

        Node slot = window.GetChild($"Level{Won}");
        slot.Get<ClipPlayer>()!.Play("Win");
        Timer.AddDelayFunc(SecondsOfChange / 2, () => ShowSlots(Won), this);
        float seconds = _effects.AddFlyEffect(EffectSprite.UISingleSpriteOnUI, "EndRewardEffect", "GiftGuidFly", slot, Box, startDelay: SecondsOfChange);
        Timer.AddDelayFunc(seconds, Land, this);
    }

    public void Update() => _bar.Fill = Math.Min(_bar.Fill + (FillOfSecond * (float)Ticks.Seconds), _targetProgress);

    public void Stop()
    {
        Timer.DropDelayFuncs(this);
        _effects.Clear();
        _awaitsStar = false;
    }

    private static int StageOf(int slot) => GiftBox.Stage - GiftBox.StagesOfBox + slot;

    private void Land()
    {
        GiftBox.HasNewStage = _awaitsStar = false;
        Show(Won);
        Box.Get<ClipPlayer>()!.Play("Gulp");
        window.GetChildComponent<ParticleEffect>("BoxSparks").Play();
        GlobalVars.Sounds?.PlaySound("GiftBoxFill");
    }

    private void Show(int won)
    {
        _targetProgress = won / (float)GiftBox.StagesOfBox;
        ShowSlots(won);
        int left = GiftBox.StagesOfBox - won;
        window.GetChildComponent<Label>("Promise").SetKey(left switch { 0 => "GiftBoxFull", 1 => "GiftBoxOneMore", _ => "GiftBoxMore" }, left);
    }

    private void ShowSlots(int won)
    {
        for (int k = 1; k <= GiftBox.StagesOfBox; k++)
        {
            Node slot = window.GetChild($"Level{k}");
            int stars = LocalUser.Current.StageStars.ElementAtOrDefault(StageOf(k) - 1);
            slot.Find<Sprite>("Bg")!.Picture = k <= won ? $"MapPointStar{stars}" : "MapPoint_NotOpen";
            Label number = slot.Find<Label>("Num")!;
            number.Write($"{StageOf(k)}");

            // A closed point has a lock where its number belongs.
            number.Node.Position = slot.Find(k <= won ? "OnTop" : "Underneath")!.Position;
            slot.Find("Next")!.Active = k == won + 1;
        }
    }
}
