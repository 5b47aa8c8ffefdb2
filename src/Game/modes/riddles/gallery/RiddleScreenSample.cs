/*
 * Plays a riddle's screen and shelf without a manager by feeding them RiddleSamples in turn.
 * OnCreate finds the parts under the parent node, and OnTick counts ticks to pick the state, the
 * countdown and the pointer.
 */
using Engine.Scenes;
using Foundation;

namespace Game.Modes;

/// <summary>For the gallery: leads a riddle's screen and its bar through all states, three seconds each.</summary>
public sealed class RiddleScreenSample : Component
{
    private const int TicksOfState = 3 * Ticks.PerSecond;

    private RiddleScene _scene = null!;
    private RiddleShelf _shelf = null!;
    private int _ticks;

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnCreate()
    {
        _scene = new RiddleScene(Node.Parent!.Find("Window")!);
        _shelf = new RiddleShelf(Node.Parent.Find("Bottom")!);
        _scene.Begin(RiddleSamples.All[0], justPassed: null);
    }

    protected override void OnTick()
    {
        (int turn, int age) = Math.DivRem(_ticks++, TicksOfState);
        if (age == 0)
        {
            RiddleStatus status = RiddleSamples.All[turn % RiddleSamples.All.Length];
            // This sample has one stage passed, so Begin breaks the first seal. It must run before
            // Show, which then leaves the box alone until the seal is gone.
            if (status.State == RiddleManager.LevelState.LOCKED)
            {
                _scene.Begin(status, status.Passed);
            }

            _scene.Show(status);
            _shelf.Show(status);
        }

        // Within one state the clock runs 5025, 5024, 5023.
        _scene.ShowTime(RiddleSamples.SecondsLeft - (age / Ticks.PerSecond), RiddleSamples.TotalSeconds);
        _scene.RefreshButtonState(isAllowed: true, atBox: _scene.Shown.State == RiddleManager.LevelState.CAN_OPEN);
    }
}
