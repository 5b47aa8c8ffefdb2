/*
 * Drives one seal through rest, breaking and passed. Show switches between the button and the
 * golden medal by the count of passed stages, but while _isBreaking is set it holds the old look.
 * StartStageAnim ends by calling done, through which RiddleScene shows the status again.
 */
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.Modes;

/// <summary>One stage of a riddle: a blue seal until it is won, then a golden one that shines on the box.</summary>
internal sealed class RiddleSeal(Node top, int subLevel)
{
    private readonly Node _passed = top.Find($"Passed{subLevel}")!;
    private readonly Sprite _stars = top.Find<Sprite>($"PassedStar{subLevel}")!;
    private readonly ClipPlayer _breaking = top.Find<ClipPlayer>($"Stage{subLevel}Trans")!;
    private bool _isBreaking;

    public Node Button { get; } = top.Find($"Stage{subLevel}Btn")!;

    public void Rest()
    {
        _isBreaking = false;
        _breaking.Stop();
        _breaking.ShowStart("Break");
        _passed.Find("Burst")!.Active = false;
    }

    public void StartStageAnim(Action done)
    {
        _isBreaking = true;
        _breaking.Play("Break", () =>
        {
            // Rest may have run in the meantime for another riddle, and then this ending no longer
            // counts.
            if (_isBreaking)
            {
                // Rest clears the flag first, so that the Show behind done reveals _passed; the
                // burst comes after both because Rest hides it.
                Rest();
                done();
                _passed.Find("Burst")!.Active = true;
                _passed.Find<ClipPlayer>("Medal")!.Play("PopIn");
                GlobalVars.Sounds?.PlaySound("RiddleSealBroken");
            }
        });
    }

    public void Show(RiddleStatus status)
    {
        // With 1 passed, seal 2 is next; a breaking seal 1 keeps its button and halo though it
        // counts as passed.
        bool isNext = _isBreaking || subLevel == status.Passed + 1;
        _passed.Active = subLevel <= status.Passed && !_isBreaking;
        _passed.Find("Light")!.Active = status.State != RiddleManager.LevelState.EMPTY;
        Button.Active = !_passed.Active;
        Button.Get<Button>()!.Enabled = isNext;
        Button.Find("Halo")!.Active = isNext;
        Button.Find("Lock")!.Active = !isNext;

        int stars = Math.Min(status.GetStar(subLevel), 3);
        _stars.Node.Active = stars > 0;
        if (stars > 0)
        {
            _stars.Picture = subLevel == 2 ? $"box_key2_{stars}h" : $"Box_Key3_{stars}h";
        }
    }
}
