using System.Numerics;
using Game.Board;
using Game.BoardView;
using Game.Play;
using Game.Rewards;

namespace Game.Modes;

/// <summary>Listens to a board of the challenge: its points go to the run, its pieces to the pets, and the jester brings his steps.</summary>
internal sealed class RunWatch(StageTry stage, UIGameChallengeHead head) : SilentListener
{
    private const double PresentDelay = 1;

    private bool _hasBegun;

    public override void ScoreAdded(int points, Position cell) => ChallengeRun.Score(points);

    public override void PhaseChanged(TGameFlow phase)
    {
        if (!_hasBegun && phase != TGameFlow.EGameState_UnStart)
        {
            _hasBegun = true;
            stage.After(0, AddJokeSteps);
        }
    }

    public override void PieceEaten(LogicBlock piece)
    {
        if (stage.Game.Flow != TGameFlow.EGameState_End && PetManager.Instance is { } pets && pets.NeedCollectPower(piece.color))
        {
            pets.CollectPowerInGame(piece.color, 1);
            AddPetCollect(piece, head.SlotOf(pets.GetInGamePetByColor(piece.color)!.Id));
        }
    }

    private void AddPetCollect(LogicBlock piece, PetSlot slot)
    {
        var toss = new FlyAttractor { toTrans = slot.Figure, attractorAcc = 200, startAttractWaitTime = 0.8f, startSpeed = new Vector2(0, 20) };
        if (piece.eatLinePos.IsAvailable())
        {
            int dx = piece.x - piece.eatLinePos.x;
            int dy = piece.y - piece.eatLinePos.y;

            // Far above the line's start, the pull would all but vanish.
            toss = toss with { attractorAcc = Math.Max(150 + (20 * dy), 90), startAttractWaitTime = 0.8f + (0.12f * dx) - (0.15f * dy), startSpeed = new Vector2(5 * dx, 20) };
        }

        slot.Expect();
        stage.Effects.AddFlyEffectWithAttractor(toss, $"CollectColor{(int)piece.color}", stage.PlaceOf(piece.Cell), slot.Catch);
    }

    private void AddJokeSteps()
    {
        int steps = PetManager.Instance?.GetPetExtraChallengeSteps(ChallengeManager.CurrChallengeProgress) ?? 0;
        if (steps > 0 && stage.Steps.AddStep(steps, shownAfter: PresentDelay + PetSlot.PresentTime))
        {
            stage.After(PresentDelay, head.PlayAddPetJokeStepAnim);
        }
    }
}
