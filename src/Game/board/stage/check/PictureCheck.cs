/*
 * Yields a sentence for each colour or box that goes beyond the pictures there are. Check looks at
 * the colours of new pieces once for the stage, then at the preset colours and box hits of each
 * cell in play.
 */
namespace Game.Board;

/// <summary>What the rules can play, but the screen has no picture of.</summary>
internal static class PictureCheck
{
    /// <summary>
    /// The enum member is used for its number, which can be compared directly with the colours that
    /// the stage keeps as ints.
    /// </summary>
    private const int Seventh = (int)TBlockColor.NotInUse;
    private const int MostBoxHits = 5;

    public static IEnumerable<string> Check(StageData stage)
    {
        if (stage.ColorCount >= Seventh)
        {
            yield return "New pieces come in a seventh colour, of which there is no picture.";
        }

        foreach (Position cell in PlayRange.Of(stage))
        {
            int key = cell.ToInt();
            // Missing entries become 0, or an empty list for flowers, so cells without them need
            // no test of their own.
            int[] colors = [stage.ColorArray.GetValueOrDefault(key), stage.JetBottles.GetValueOrDefault(key), .. stage.Flowers.GetValueOrDefault(key, [])];
            if (colors.Contains(Seventh))
            {
                yield return $"Cell {cell}: there is no picture of a seventh colour.";
            }

            // A box with 5 hits passes and one with 6 is reported; a cell without a box counts as
            // 0.
            if (stage.TreasureBoxes.GetValueOrDefault(key) is > MostBoxHits and int hits)
            {
                yield return $"Cell {cell}: there is no picture of a box with {hits} hits; {MostBoxHits} are the most.";
            }
        }
    }
}
