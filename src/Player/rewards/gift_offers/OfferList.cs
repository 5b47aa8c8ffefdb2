using System.Text.Json;
using System.Text.Json.Serialization;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>Reads the operators' text of offers, and keeps those that can be sold.</summary>
internal static class OfferList
{
    public const string File = "NewGiftBag";

    /// <summary>The window has no board for more.</summary>
    public const int MostRewards = 6;

    private const int MostIds = 100;

    private static readonly JsonSerializerOptions Format = new()
    {
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    /// <summary>The text of the configuration, which the backend serves too.</summary>
    public static string Local => ConfigFiles.Candidates(File).FirstOrDefault() ?? "";

    /// <param name="leftOut">Hears of each offer that isn't kept, and why.</param>
    /// <returns>None for a text that is no list of offers.</returns>
    public static List<CloudGiftBag>? Parse(string text, Action<string> leftOut)
    {
        List<CloudGiftBag>? offers;
        try
        {
            offers = JsonSerializer.Deserialize<List<CloudGiftBag>>(text, Format);
        }
        catch (JsonException)
        {
            return null;
        }

        offers?.RemoveAll(offer => offer is null || !Prepare(offer, leftOut));
        return offers;
    }

    private static bool Prepare(CloudGiftBag offer, Action<string> leftOut)
    {
        GameRewards? goods = CapsConfig.TryTranslateStrToRewards(offer.Content);
        string? fault = offer switch
        {
            { Id: < 0 or >= MostIds } => $"its id isn't between 0 and {MostIds - 1}",
            _ when goods is null || !new Order { Goods = goods.Items }.IsSound => "its goods can't be read",
            { IsByVideo: false } when goods.Items.Count is 0 or > MostRewards => $"it needs 1 to {MostRewards} rewards",
            _ => null,
        };
        if (fault is not null)
        {
            leftOut($"offer {offer.Id}: {fault}");
            return false;
        }

        offer.Rewards = goods!;
        return true;
    }
}
