/*
 * Fills the grid below its node when it is enabled, so Count has to be set before. The grid's
 * timers for loading heads are dropped, and built-in pictures are displayed at once instead.
 */
using Engine.Scenes;
using Game.Cloud;
using Game.Social;

namespace Game.OutOfReach;

/// <summary>Fills an invitation's grid with made-up friends.</summary>
public sealed class InviteSample : Component
{
    private static readonly string[] Names = ["Marigold", "Bartholomew Jr.", "Юлия", "さくら", "Pip", "น้ำหวาน", "Odile"];

    public int Count { get; set; }

    protected override void OnEnable()
    {
        InviteGrid grid = Node.GetBelow<InviteGrid>()!;
        grid.Show([.. Enumerable.Range(0, Count).Select(static number => new SocialUser(Names[number % Names.Length], $"{number}", ""))]);

        // No timer runs in the gallery.
        Timer.DropDelayFuncs(grid);
        foreach ((int number, Node cell) in grid.Node.Children.Index())
        {
            // The numbers run from 1 to BuiltInCount and then start again, so friends beyond that
            // share pictures.
            cell.GetBelow<SocialHeadTexture>()!.TryDisplayHead($"{(number % HeadPictures.BuiltInCount) + 1}");
        }
    }
}
