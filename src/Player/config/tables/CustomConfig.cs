using Game.Shop;

namespace Game.Config;

/// <summary>The numbers of single features: gift box, lucky draw, coin packs.</summary>
public static class CustomConfig
{
    public const int LukyDrawStartSpeed = 800;
    public const int LuckyDrawAccelerate = -80;

    /// <summary>Coins for a lucky draw.</summary>
    public const int DrawCoin = 70;

    public const string BeeEatEffect = "MilkPotbrokenEffect";

    /// <summary>What a new player's first gift boxes hold.</summary>
    public static List<GameRewards> GuideRewards { get; private set; } = [];

    /// <summary>Finished stages from which the lucky draw is open.</summary>
    public static int OpenLuckyDrawStage { get; private set; }

    /// <summary>Finished stages beyond which a failed stage can be continued for a video.</summary>
    public static int OpenFailWatchVideoStage { get; private set; }

    /// <summary>Coins of each coin pack, without what comes on top.</summary>
    public static int[] CoinBase { get; private set; } = [];

    public static int[] CoinExtra { get; private set; } = [];

    /// <summary>For who makes a build. An edition's file has its version; only Tinselbay counts its other channels apart.</summary>
    public static void InitVersionCode()
    {
        if (GameEnviroment.Instance is { CurSkin: SkinName.Tinselbay, EditorChannel: not Channel.GooglePlay } build)
        {
            build.SetVersion(1003115, "1003115", "1.0.3115");
        }
    }

    internal static void Init(ConfigValues values)
    {
        GuideRewards = values.Parse("GuideRewards", ParseBundles) ?? [];
        OpenLuckyDrawStage = values.Int("OpenLuckyDrawStage");
        OpenFailWatchVideoStage = values.Int("OpenFailWatchVideoStage");
    }

    internal static void InitBuildConfig(ConfigValues values)
    {
        CoinBase = values.Ints("CoinBase");
        CoinExtra = values.Ints("CoinExtra");
    }

    private static List<GameRewards> ParseBundles(string text) =>
        [.. text.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(CapsConfig.TranslateStrToRewards)];
}
