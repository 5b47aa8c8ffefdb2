using Engine.Scenes;
using Engine.Ui;

namespace Game.Social;

/// <summary>A place on a board: a medal for the first three, a number for the others.</summary>
public sealed class RankBadge : Component
{
    public const int Unranked = -1;

    private static readonly string[] Medals = ["no1", "no2", "no3"];

    public Sprite Medal { get; set; } = null!;

    public Label Number { get; set; } = null!;

    /// <param name="isEarned">Without it there is no medal, not even for the only one on a board.</param>
    public void Show(int rank, bool isEarned = true)
    {
        bool hasMedal = isEarned && rank >= 1 && rank <= Medals.Length;
        Medal.Picture = hasMedal ? Medals[rank - 1] : "RankDisc";
        Number.Node.Active = !hasMedal;
        if (rank >= 1)
        {
            Number.Write($"{rank}");
        }
        else
        {
            Number.Text = "--";
        }
    }
}
