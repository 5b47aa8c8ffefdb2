using Engine.Scenes;
using Engine.Ui;
using Game.Offers;

namespace Game.IngameUi;

/// <summary>The part "Shortfall": what each goal still lacks, and a bar that fills as far as the player came.</summary>
public sealed class ShortfallBoard : Component
{
    private const int ClosePercent = 75;

    /// <summary>Of what is left of the way, so much is gone in each tick.</summary>
    private const float Ease = 0.07f;

    private int _percent;
    private float _shown;

    public override TickPhase Phase => TickPhase.Behaviour;

    public Label? Caption { get; set; }

    public ProgressBar? Bar { get; set; }

    public Label? Percent { get; set; }

    /// <summary>Has a child for each slot of a stage's goals.</summary>
    public Grid? Goals { get; set; }

    public void Show(Shortfall shortfall)
    {
        _percent = shortfall.Percent;
        Caption?.Key = _percent >= ClosePercent ? "GameEndSoClose" : "GameEndProgress";
        for (int i = 0; i < Goals?.Node.Children.Count; i++)
        {
            Node slot = Goals.Node.Children[i];
            slot.Active = i < shortfall.Goals.Count;
            if (slot.Active)
            {
                Show(slot, shortfall.Goals[i]);
            }
        }

        Goals?.Reposition();
    }

    protected override void OnEnable() => _shown = 0;

    protected override void OnTick()
    {
        _shown += (_percent - _shown) * Ease;
        Bar?.Value = _shown / 100;
        Percent?.Write($"{(int)MathF.Round(_shown)}%");
    }

    private static void Show(Node slot, Shortfall.Gap goal)
    {
        slot.Find<Sprite>("Icon")!.Picture = goal.Picture;
        slot.Find("Tick")!.Active = goal.Missing == 0;
        Label count = slot.Find<Label>("Count")!;
        count.Node.Active = goal.Missing > 0;
        count.Write($"{goal.Missing}");
    }
}
