using Game.Config;

namespace Tools.Soak;

/// <summary>
/// Plays at random, without a board, and saves as the game does. Everything it has was won or bought, so
/// a save that holds half of a tick doesn't add up.
/// </summary>
internal sealed class MadeUpPlayer(Random random)
{
    private const int Price = 30;
    private const int CoinsForAStar = 10;

    public static long Ticks => DB.GetLong("Ticks");

    /// <summary>What doesn't add up in the save, or nothing.</summary>
    public static string? FindFault()
    {
        int[] stars = DB.GetIntArray("StageStars");
        int[] items = DB.GetIntArray("FreeItems");
        int earned = stars.Sum() * CoinsForAStar;
        int spent = items.Sum() * Price;
        if (DB.GetInt("Coins") != earned - spent)
        {
            return $"{DB.GetInt("Coins")} coins, {earned} earned, {spent} spent";
        }

        return DB.GetInt("FinishedStageCount") == stars.Length
            ? null
            : $"{DB.GetInt("FinishedStageCount")} stages finished, stars of {stars.Length}";
    }

    public void Tick()
    {
        DB.SetLong("Ticks", Ticks + 1);
        switch (random.Next(4))
        {
            case 0:
                WinAStage();
                break;
            case 1 when DB.GetInt("Coins") >= Price:
                BuyAnItem();
                break;
            default:
                DB.SetFloat("PlayTime", DB.GetFloat("PlayTime") + 0.02f);
                break;
        }

        DB.EndTick();
    }

    private void WinAStage()
    {
        int[] stars = [.. DB.GetIntArray("StageStars"), random.Next(1, 4)];
        if (stars.Length > 300)
        {
            return;
        }

        DB.SetInt("Coins", DB.GetInt("Coins") + stars[^1] * CoinsForAStar);
        DB.SetIntArray("StageStars", stars);
        DB.SetInt("FinishedStageCount", stars.Length);
    }

    private void BuyAnItem()
    {
        int[] items = DB.GetIntArray("FreeItems", 0, 30);
        items[random.Next(items.Length)]++;
        DB.SetInt("Coins", DB.GetInt("Coins") - Price);
        DB.SetIntArray("FreeItems", items);
    }
}
