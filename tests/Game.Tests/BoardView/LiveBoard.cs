/*
 * Gives board tests their stages, moves and time. A test gets a stage with Stage or Drawn, passes
 * it to Show, acts through Swap or Played, and advances with Tick or TickUntil. Time passes only
 * in those calls, and the fixed seed makes a run repeatable.
 */
using BoardBot;
using Engine.Ui;
using Foundation;
using Game.Board;
using Game.BoardView;
using Game.Config;

namespace Game.Tests.BoardView;

/// <summary>The loaded game with one live board, on which a test shows its own games.</summary>
public abstract class LiveBoard : TestGame
{
    /// <summary>
    /// The scripted clock keeps real time out of the tests.
    /// </summary>
    protected LiveBoard() => Watch = new BareWatch(BuiltContent.CreateServices(new ScriptedClock()));

    protected BareWatch Watch { get; }

    protected GameBlockArea View => Watch.Board;

    protected BoardGame Played => View.Game!;

    public override void Dispose()
    {
        Watch.Dispose();
        base.Dispose();
    }

    /// <summary>A file of content/stages.</summary>
    protected static StageData Stage(string name) => WatchOrder.Read(name, 0, null).Stage;

    protected static StageData Drawn(string text) => StageFile.Read(text, "test", levelNum: 1);

    protected static Panel PanelOf(GameBlock block) => block.Node.GetAbove<Panel>()!;

    protected void Show(StageData stage)
    {
        Watch.Watched.Show(new BoardGame(stage, seed: 1, CapsConfig.Instance.BoardSettings));
        Played.Start();
        TickUntil(() => View.IsAtRest);
    }

    /// <summary>
    /// Fails unless the text holds exactly one move and the game accepts it.
    /// </summary>
    protected void Swap(string move) => Assert.True(Move.ParseAll(move) is [var one] && Played.Swap(one.From, one.To));

    protected GameBlock At(int x, int y) => View.Pieces.At(new Position(x, y))!;

    protected void Tick(double seconds = Ticks.Seconds)
    {
        for (int left = Ticks.FromSeconds(seconds); left > 0; left--)
        {
            // The game goes first, so the view draws what this tick has changed.
            Played.Tick();
            Watch.Loop.Tick();
        }
    }

    protected void TickUntil(Func<bool> condition)
    {
        // The first clause forces one tick before the condition is asked, so an old state can't
        // end the wait. After 30 seconds of game time the test fails.
        for (int left = Ticks.FromSeconds(30); left == Ticks.FromSeconds(30) || !condition(); left--)
        {
            Assert.True(left > 0, "it never happened");
            Tick();
        }
    }
}
