using System.Globalization;
using System.Reflection;
using Foundation;

namespace Game.Config;

/// <summary>
/// Which game this build is: the edition, its language, its channel and the features it has. The values
/// come from content/Enviroment.txt and, before it, from the edition's own file; each is written there
/// under the name of its property.
/// </summary>
public sealed partial class GameEnviroment
{
    public static GameEnviroment Instance { get; private set; } = new();

    public SkinName CurSkin { get; private set; }

    public Language CurLanguage { get; set; } = Language.English;

    /// <summary>The channel that the build was made for.</summary>
    public Channel EditorChannel { get; private set; }

    /// <summary>The channel's name in records and in the set-up of payments.</summary>
    public string ChannelName { get; private set; } = "";

    /// <summary>Handed to the services that differ with it; nothing asks the machine.</summary>
    public DevicePlatform Platform { get; set; }

    public int clientVersionNumber { get; private set; }

    public string VersionString { get; private set; } = "0";

    public string DesignAnalyticsVersion { get; private set; } = "0.0.0";

    /// <summary>The name of this edition's project in the records, on this channel.</summary>
    public string AnalyticsProject => EditorChannel switch
    {
        Channel.GooglePlay => AnalyticsProjectGooglePlay,
        Channel.IOS => AnalyticsProjectIOS,
        _ => "",
    };

    public string AnalyticsProjectGooglePlay { get; private set; } = "";

    public string AnalyticsProjectIOS { get; private set; } = "";

    public string MissionAnalyticsAppId { get; private set; } = "";

    public string CrashReportAppId { get; private set; } = "";

    public string AttributionAppToken { get; private set; } = "";

    public bool AttributionProductionMode { get; private set; } = true;

    /// <summary>Reported when the player comes back on the third day in a row.</summary>
    public string AttributionLoginDay3 { get; private set; } = "";

    /// <summary>Reported when the player comes back on the seventh day in a row.</summary>
    public string AttributionLoginDay7 { get; private set; } = "";

    /// <summary>Reported at the first win of stage 1; the next three alike.</summary>
    public string AttributionStage1 { get; private set; } = "";

    public string AttributionStage10 { get; private set; } = "";

    public string AttributionStage30 { get; private set; } = "";

    public string AttributionStage100 { get; private set; } = "";

    public string AttributionSocialBind { get; private set; } = "";

    public string AttributionStartChallenge { get; private set; } = "";

    /// <summary>What players do is recorded.</summary>
    public bool EnableDesignAnalytics { get; private set; }

    public string Url_TermsofUse { get; private set => field = WebAddress(value); } = "";

    public string Url_PrivacyPolicy { get; private set => field = WebAddress(value); } = "";

    public string RateUrl { get; private set => field = WebAddress(value); } = "";

    public string Currency { get; private set; } = "CNY";

    /// <summary>0 on a machine with little memory.</summary>
    public int EffectLevel { get; set; } = 1;

    /// <summary>Richer effects; the player can switch them off.</summary>
    public bool UseShaderEffects { get => DB.Saved(false, "MoreEffect"); set => DB.Save(value, "MoreEffect"); }

    /// <summary>Jobs run beside the main thread.</summary>
    public bool EnableAsyncOperation { get; private set; } = true;

    /// <summary>Leaves out the cloud and most features, for a quick look at a stage.</summary>
    public bool FastEnter { get; private set; }

    /// <summary>No cloud at all; what only the cloud could use is given as coins.</summary>
    public bool OffLineMode { get; private set; }

    public bool OpenDevModeOnMobile { get; set; }

    public bool UseRewardCode { get; set; }

    public bool TestAD { get; set; }

    public bool TestTimeStage { get; private set; }

    public bool OpenAITest { get; private set; }

    /// <summary>Ends a stage whose board has no good move left.</summary>
    public bool OpenCheckFuuu { get; private set; }

    public bool useLoginUI { get; private set; } = true;

    public bool useComic { get; private set; } = true;

    public bool useMiniMap { get; private set; } = true;

    public bool BirdFlyAnimation { get; private set; } = true;

    public bool UseChallenge { get; private set; } = true;

    public bool EnableRiddleStage { get; private set; }

    public bool OpenTimeStage { get; private set; }

    public bool OpenPet { get; private set; } = true;

    public bool OpenPiggy { get; private set; }

    public bool OpenGift { get; private set; } = true;

    public bool OpenGiftGuide { get; private set; }

    public bool OpenSubscribe { get; private set; }

    public bool OpenHalloween { get; private set; }

    public bool OpenChristmas { get; private set; }

    public bool OpenCollection { get; private set; }

    public bool OpenChasing { get; private set; }

    public bool OpenWinningStreak { get; private set; }

    public bool OpenAddOneStep { get; private set; }

    /// <summary>A match can make the plane bomb.</summary>
    public bool OpenPlaneBomb { get; private set; }

    /// <summary>Pieces can be swapped while others still fall.</summary>
    public bool EnableMoveWhenDroping { get; private set; } = true;

    /// <summary>Seconds for which a notice stays up at the end of a stage.</summary>
    public float ShowTimeDuration { get; private set; } = 1.2f;

    /// <summary>1 hides the store.</summary>
    public int HideStore { get; set; }

    /// <summary>With the next: what the second back end of payments would name itself by.</summary>
    public string CloudMoolahAppKey { get; private set; } = "";

    public string CloudMoolahHashKey { get; private set; } = "";

    public bool OpenDoubleCoins { get; private set; }

    public bool openServerPurchaseValidate { get; private set; }

    /// <summary>Purchases of that much in total remove advertisements; with 0.1 or less they never do.</summary>
    public float PurchaseRemoveAds { get; set; } = 4.99f;

    /// <summary>Buying coins can raise the number of hearts.</summary>
    public bool PurchaseExtraHeart { get; set; } = true;

    public bool ABTestIncreaseIAP { get; set; }

    public bool OpenAdNetworkCloud { get; private set; }

    public bool DisableRewardedVideoIntervalControll { get; private set; }

    public bool HoldingBannerInGame { get; private set; }

    /// <summary>Height of the screen that the banner takes from the challenge's windows.</summary>
    public float HoldingBannerHeightReduce { get; private set; }

    /// <summary>Width of an area in the map's area selector.</summary>
    public int BlockerSelectorWidth { get; private set; }

    public string LanguageStr => CurLanguage.ToString();

    /// <summary>Reads the environment; an edition named here stands in for the one in the file.</summary>
    public static void Load(string contentFolder, SkinName? edition = null)
    {
        string commonFile = Path.Combine(contentFolder, "Enviroment.txt");
        KeyValueText common = KeyValueText.Parse(File.ReadAllText(commonFile));
        if (edition is { } skin)
        {
            common.Write(nameof(CurSkin), skin);
        }

        string editionFile = Path.Combine(contentFolder, "Editions", common.GetStringValue(nameof(CurSkin)) + ".txt");
        var enviroment = new GameEnviroment();
        enviroment.Take(common, commonFile);
        enviroment.Take(KeyValueText.Parse(File.ReadAllText(editionFile)), editionFile);
        Instance = enviroment;
    }

    internal void SetVersion(int number, string text, string forAnalytics)
    {
        clientVersionNumber = number;
        VersionString = text;
        DesignAnalyticsVersion = forAnalytics;
    }

    /// <summary>In the files two slashes begin a comment.</summary>
    private static string WebAddress(string written) => written.Length == 0 ? "" : $"https://{written}";

    private void Take(KeyValueText text, string file)
    {
        foreach (string key in text.Keys)
        {
            string value = text.GetStringValue(key);
            if (GetType().GetProperty(key) is not { CanWrite: true } property || !TrySet(property, value))
            {
                throw new InvalidDataException($"{file}: {key} {value}");
            }
        }
    }

    private bool TrySet(PropertyInfo property, string value)
    {
        try
        {
            property.SetValue(this, property.PropertyType.IsEnum
                ? Enum.Parse(property.PropertyType, value)
                : Convert.ChangeType(value, property.PropertyType, CultureInfo.InvariantCulture));
            return true;
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException or OverflowException)
        {
            return false;
        }
    }
}
