using Engine.Scenes;
using Engine.Ui;
using Game.Board;

namespace Game.Rewards;

/// <summary>The specials of a streak as its windows show them.</summary>
internal static class StreakSigns
{
    public const int Places = 3;

    public static string PictureOf(TBlockColor special) => $"Streak{special}";

    /// <summary>Fills a part "StreakSpecials".</summary>
    public static void Show(Node row, IReadOnlyList<TBlockColor> specials)
    {
        foreach ((int i, Node place) in row.Children.Index())
        {
            place.Active = i < specials.Count;
            if (place.Active)
            {
                place.Get<Sprite>()?.Picture = PictureOf(specials[i]);
            }
        }

        row.Get<Table>()?.Reposition();
    }
}
