/*
 * Lays out a cell for each friend, keeping its cell list between calls, and loads the heads one
 * after another by timer. Show fills the grid with all friends ticked; Choices then gives the
 * toggles of the cells in use.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Social;

namespace Game.OutOfReach;

/// <summary>Social friends to choose from, four in a line. Its first child is the cell of which the others are copies.</summary>
public sealed class InviteGrid : Component
{
    private const int Columns = 4;
    /// <summary>
    /// In seconds: place 0 waits 0.2, and place 5 waits 0.2 + 5 * 0.15 = 0.95.
    /// </summary>
    private const double FirstHead = 0.2, NextHead = 0.15;

    private static readonly Vector2 First = new(-191, 215), Step = new(120, -135);

    [NotCopied]
    private CellList? _cells;

    public IEnumerable<Toggle> Choices => Node.Children.Where(static cell => cell.Active).Select(static cell => cell.GetBelow<Toggle>()!);

    public void Show(IReadOnlyList<SocialUser> friends)
    {
        // Heads still waiting from an earlier call could land in cells that now belong to other
        // friends.
        Timer.DropDelayFuncs(this);
        _cells ??= new CellList(Node.Children[0]);
        foreach ((int place, Node cell) in _cells.Show(friends.Count).Index())
        {
            SocialUser friend = friends[place];
            cell.GetBelow<SocialHeadTexture>()!.StartLoadingHead();
            cell.Position = new Vector3(First + (Step * new Vector2(place % Columns, place / Columns)), 0);
            cell.Find<Label>("NameLabel")!.Text = PlayerText.Plain(friend.Name);
            cell.GetBelow<Toggle>()!.SetSilently(true);
            Timer.AddDelayFunc(FirstHead + (NextHead * place), () => cell.GetBelow<SocialHeadTexture>()!.DisplayHeadOfRecord(friend.ImgUrl), this);
        }
    }
}
