using Engine.Scenes;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Rewards;

namespace Game.Modes;

/// <summary>For the gallery: the challenge's head bar, without a stage.</summary>
public sealed class RunHeadSample : Component
{
    private const int Steps = 17;

    private static readonly Goal[] AllGoals = [new("Item5", 24), new("Item2", 8), new("Stone", 112), new("Item4", 3)];

    [NotCopied]
    private readonly EffectScope _effects = new();

    public int Goals { get; set; } = 1;

    /// <summary>The slots that are taken: by a pet that is full, one that is half way, and one that collects nothing.</summary>
    public int Pets { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        var goals = new GoalBoard(Node, HeadLayout.OfChallenge(GameEnviroment.Instance.CurSkin), _effects);
        goals.Reset(AllGoals[..Goals]);
        goals.Reveal();
        new StepDisplay(Node).Show(Steps, playing: true);
        Node.Find<NumberDrawer>("ScoreNumber")!.SetNumberRapid(Pets * 64_350);
        foreach ((int index, PetObj pet) in ChallengeSample.Team(PetEnum.Pet_Bear, PetEnum.Pet_Duck, PetEnum.Pet_Pirate).Index())
        {
            pet.collectPower = PetManager.GetNeedPower(pet) / (index + 1);
            new PetSlot(Node.Find($"PetSlot{index + 1}")!, _effects).Show(index < Pets ? pet : null);
        }
    }

    protected override void OnDestroy() => _effects.Clear();
}
