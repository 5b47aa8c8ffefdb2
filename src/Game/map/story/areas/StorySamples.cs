/*
 * Plays the area stories on a StoryBoard without UIStory. OnStart loads the lines before the first
 * Turn, which needs them; each Turn then clears the board, queues one area's lines and starts the
 * first.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>The gallery's page of the areas' stories: a tap goes on, the buttons leaf through the areas.</summary>
public sealed class StorySamples : Component
{
    [NotCopied]
    private int _shown;

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        CapsConfig.LoadAreaTips();
        Node.Find<Button>("Earlier")!.OnClick = () => Turn(-1);
        Node.Find<Button>("Later")!.OnClick = () => Turn(1);
        Turn(0);
    }

    private void Turn(int by)
    {
        // Adding the count keeps the remainder from going negative: with 5 areas, one step back
        // from 0 gives 4.
        _shown = (_shown + by + MapAreas.Count) % MapAreas.Count;
        int area = _shown + 1;
        StoryBoard board = Node.GetBelow<StoryBoard>()!;
        board.Clear();
        CapsConfig.AreaTips.FindAll(line => line.BlockStage == area).ForEach(board.Add);
        board.GoOn();
        Node.Find<Sprite>("View")!.Picture = $"bg{area}";
        Node.Find<PressReceiver>("Dialog")!.OnPressFunc = () =>
        {
            // No line is left, so the tap leads to the next area, and from the last to the first.
            if (!board.GoOn())
            {
                Turn(1);
            }
        };
        Node.Find<Label>("Form")!.Text = $"area {area}";
    }
}
