using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Shop;

namespace Game.Events;

/// <summary>What the strip shows over the darkened screen: the goods of a box, or the hare who explains the event.</summary>
internal sealed class TimeStageView(UIWindow strip)
{
    public const int Cells = 4;

    private const float Stagger = 0.12f;

    private readonly EffectScope _effects = new(strip.GetChild("DarkEffects"));
    private readonly TweenAlpha _dark = strip.GetChildComponent<TweenAlpha>("Dark");
    private readonly GoodsRows _rows = strip.GetChildComponent<GoodsRows>("RewardBoards");
    private bool _fades;

    public bool IsOpen => _dark.Node.Active;

    public bool IsMoving => _fades || _effects.IsBusy;

    public IReadOnlyList<GoodsSlot> Slots => _rows.Slots;

    /// <summary>Keeps fingers off the strip and the stage's window.</summary>
    public bool Masks
    {
        set => strip.GetChild("Mask").Active = value;
    }

    /// <summary>The goods leap out of the box on the strip; then comes the button that takes them, or the one that only closes.</summary>
    public void ShowRewards(int index, TimeStage target, Node box, bool collects)
    {
        strip.GetChildComponent<Sprite>("BigBox").Picture = $"TimeStage_Box{index + 1}{(collects ? "_1" : "")}";
        strip.GetChildComponent<Label>("lblAlert").SetKey(collects ? "UITimeStagePass" : "UITimeStageNoPass", target.Stage);
        _rows.Show(target.Rewards.Items);
        IReadOnlyList<GoodsSlot> slots = Slots;
        Hide([.. slots.Select(slot => slot.Node), strip.GetChild("lblAlert")]);
        Open("Main", () =>
        {
            GlobalVars.Sounds?.PlaySound(collects ? "TimeStageOpen" : "TimeStagePeek");
            float lastFlight = 0;
            foreach ((int i, GoodsSlot slot) in slots.Index())
            {
                lastFlight = _effects.AddFlyEffect(
                    EffectSprite.UISingleSpriteOnUI, slot.Icon!.Picture, $"TimeStageBoxRewardShow{index}", box, slot.Node, 0, i * Stagger, () => slot.Node.Active = true);
            }

            Type("lblAlert");
            if (collects)
            {
                _effects.AddTweenerAnim("TimeBoxShowCollectBtn", strip.GetChild("BtCollect"), lastFlight);
            }
            else
            {
                strip.GetChild("BtnClose").Show(true);
            }
        });
    }

    public void ShowHowToPlay()
    {
        Hide(strip.GetChild("Npc"), strip.GetChild("HowToPlayTips"));
        Open("HowToPlay", () =>
        {
            strip.GetChild("BtnClose").Show(true);
            _effects.AddTweenerAnim("TimeStageNpc", strip.GetChild("Npc"), () => Type("HowToPlayTips"));
        });
    }

    public void Close(Action? faded = null) => Fade(forward: false, () =>
    {
        Clear();
        faded?.Invoke();
    });

    /// <summary>It is gone at once.</summary>
    public void Clear()
    {
        Timer.DropDelayFuncs(this);
        _effects.Clear();
        _dark.StopAtStart();
        Masks = _fades = _dark.Node.Active = false;
    }

    private static void Hide(params Node[] nodes) => Array.ForEach(nodes, node => node.Active = false);

    private void Open(string page, Action shown)
    {
        Hide(strip.GetChild("Main"), strip.GetChild("HowToPlay"), strip.GetChild("BtCollect"), strip.GetChild("BtnClose"));
        Masks = strip.GetChild(page).Active = _dark.Node.Active = true;
        Fade(forward: true, shown);
    }

    private void Fade(bool forward, Action then)
    {
        _fades = true;
        _dark.Play(forward);
        Timer.DropDelayFuncs(this);
        Timer.AddDelayFunc(_dark.Duration, (() => _fades = false) + then, this);
    }

    private void Type(string label)
    {
        strip.GetChild(label).Active = true;
        strip.GetChildComponent<TypewriterEffect>(label).Restart();
    }
}
