using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>The gallery's page of the areas' stories: a tap goes on, the buttons leaf through the areas.</summary>
public sealed class StorySamples : StoryLeaves
{
    protected override int Count => CapsConfig.AreaTips.Max(line => line.BlockStage);

    protected override void Load() => CapsConfig.LoadAreaTips();

    protected override string Show(int index)
    {
        StoryBoard board = Node.GetBelow<StoryBoard>()!;
        board.Clear();
        CapsConfig.AreaTips.FindAll(line => line.BlockStage == index + 1).ForEach(board.Add);
        board.GoOn();
        Node.Find<Sprite>("View")!.Picture = $"bg{index + 1}";
        Node.Find<PressReceiver>("Dialog")!.OnPressFunc = () =>
        {
            if (!board.GoOn())
            {
                Turn(1);
            }
        };
        return $"area {index + 1}";
    }
}
