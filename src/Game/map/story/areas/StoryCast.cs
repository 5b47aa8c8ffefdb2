using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Map;

/// <summary>A speaker at one end of the board, and the land's clue at the other. One pair shrinks while the next grows, so nobody waits.</summary>
public sealed class StoryCast : Component
{
    private ClipPlayer Clips => Node.Get<ClipPlayer>()!;

    public static string ClueOf(int area) => $"Clue{area}";

    public void Enter(StoryData line)
    {
        Node.Find<Sprite>("DialogImg")!.Picture = line.Img;
        Node.Find<Sprite>("Clue")!.Picture = ClueOf(line.BlockStage);

        // It may still be leaving.
        Clips.Stop();
        Node.Active = true;
        Clips.Play("Enter");
    }

    public void Leave() => Clips.Play("Leave", () => Node.Active = false);
}
