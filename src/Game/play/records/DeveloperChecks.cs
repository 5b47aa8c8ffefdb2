using Foundation;
using Game.Board;
using Game.Config;

namespace Game.Play;

/// <summary>Two looks ahead that an edition can switch on. They only write to the log.</summary>
internal sealed class DeveloperChecks(StageTry stage) : SilentListener
{
    private const int Ticker = 99;

    /// <summary>How the board will look when the turn is over; 0 while nothing is foretold.</summary>
    private int _aiResultCode;

    public override void SwapAccepted(Position from, Position to)
    {
        if (GameEnviroment.Instance.OpenAITest)
        {
            stage.After(0, Foretell);
        }
    }

    public override void TurnEnded(ScoreState move)
    {
        if (_aiResultCode == 0)
        {
            return;
        }

        if (_aiResultCode == MoveEvaluation.CalcAICode(stage.Game.Area))
        {
            Log.Info("AI works perfect!!");
        }
        else
        {
            Log.Error("AI Wrong result!");
        }

        _aiResultCode = 0;
    }

    public override void StageEnded(bool won, TGameFailReason reason)
    {
        if (reason == TGameFailReason.StepLimit && GameEnviroment.Instance.OpenCheckFuuu)
        {
            stage.After(0, () => MoveEvaluation.AICheckFUUU(stage.Game));
        }
    }

    private void Foretell()
    {
        Log.Info("AI Trying");
        Timer.StartTicker(Ticker);
        _aiResultCode = MoveEvaluation.AITest(stage.Game);
        if (_aiResultCode != 0)
        {
            Timer.LogTick(Ticker, "AI work");
        }
    }
}
