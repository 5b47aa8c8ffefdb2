/*
 * Checks when an advertisement may be shown, given rules for the whole network and rules for one
 * placement. Rules builds both from JSON that a counting lookup hands out, Show records a showing
 * in both, and Wait moves the calendar of the scripted clock. ConditionMatch then answers with a
 * state and leaves its reason in GlobalVars. The last test attaches a rule to the advertisement
 * layer and sees it supply values and block a loaded advertisement.
 */
using Foundation;
using Game.App;
using Game.Config;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.OutOfReach;

public sealed class PopRuleTests : TestGame
{
    private const string Placement = "levelEnd";

    /// <summary>
    /// Ten minutes before midnight: a wait of 60 seconds stays within the day, one of 660 does not.
    /// </summary>
    private readonly ScriptedClock _clock = new(new DateTime(2026, 5, 1, 23, 50, 0));
    /// <summary>
    /// Counts the lookups of rules, to prove that none is made where the rules don't apply.
    /// </summary>
    private int _queries;

    /// <summary>
    /// The cases also fix the order of the checks. The network is asked before the placement, so
    /// its limit wins over a placement that is not open. The network looks at the count before the
    /// spacing, the placement at the spacing before the count. An interstitial section replaces the
    /// outer values: the outer maxTimes of 1 no longer blocks. The placement's own minLevel of 10
    /// overrides the network's 11.
    /// </summary>
    [Theory]
    [InlineData("{}", "{'open':1}", AdsRuleState.Success, "")]
    [InlineData("{}", "{}", AdsRuleState.NotOpen, "NotOpen")]
    [InlineData("{}", "{'open':2}", AdsRuleState.NotOpen, "NotOpen")]
    [InlineData("{}", null, AdsRuleState.NotOpen, "NotOpen")]
    [InlineData("{}", "{broken", AdsRuleState.Success, "")]
    [InlineData(null, "{'open':1}", AdsRuleState.Success, "")]
    [InlineData("{'maxTimes':1,'cdSeconds':61}", "{}", AdsRuleState.LimitPopCount, "LimitPopCount")]
    [InlineData("{'interstitial':{'cdSeconds':61}}", "{}", AdsRuleState.SpaceError, "SpaceError")]
    [InlineData("{'maxTimes':1,'interstitial':{'cdSeconds':60},'rewardVideo':{'maxTimes':1}}", "{'open':1}", AdsRuleState.Success, "")]
    [InlineData("{'minLevel':11}", "{'open':1,'cdSeconds':61}", AdsRuleState.NotArrivedStage, "NotArrivedStage_Sub")]
    [InlineData("{'minLevel':11}", "{'open':1,'minLevel':10}", AdsRuleState.Success, "")]
    [InlineData("{}", "{'open':1,'cdSeconds':61,'maxTimes':1}", AdsRuleState.SpaceError, "SpaceErrot_Sub")]
    [InlineData("{}", "{'open':1,'maxTimes':1}", AdsRuleState.LimitPopCount, "LimitPopCount_Sub")]
    public void AMinuteAfterTheFirstShowInStageTen(string? global, string? own, AdsRuleState answer, string reason)
    {
        (SDKRule network, AdsRule rule) = Rules(global, own);
        Show(network, rule);
        // Exactly 60 seconds satisfy a cdSeconds of 60, while 61 still blocks.
        Wait(60);
        Assert.Equal((answer, reason), (rule.ConditionMatch(), GlobalVars.ADS_Event_Reason));
    }

    [Fact]
    public void MidnightEndsTheCountButNotTheSpacing()
    {
        (SDKRule network, AdsRule rule) = Rules("{}", "{'open':1,'maxTimes':1,'cdSeconds':900}");
        Show(network, rule);
        Show(network, rule);
        // Two showings leave the count at 1, the maxTimes of this rule.
        Assert.Equal(1, DB.GetInt("levelEndPopCount"));
        Wait(660);
        // It is 00:01 on the next day, so the count starts again, but 660 of the 900 seconds have
        // passed and the spacing still blocks.
        Assert.Equal((0, AdsRuleState.SpaceError), (rule.popCount, rule.ConditionMatch()));
        Wait(240);
        Assert.Equal(AdsRuleState.Success, rule.ConditionMatch());
    }

    [Fact]
    public void AClockSetBackProlongsNoSpacing()
    {
        (SDKRule network, AdsRule rule) = Rules("{}", "{'open':1,'cdSeconds':60}");
        Show(network, rule);
        Wait(-1_000_000);
        Assert.Equal(AdsRuleState.SpaceError, rule.ConditionMatch());
        // The spacing runs anew from the earlier time. Measured against the recorded showing it
        // would take 1,000,060 seconds.
        Wait(60);
        Assert.Equal(AdsRuleState.Success, rule.ConditionMatch());
    }

    [Fact]
    public void AChallengeHasNoFirstStage()
    {
        (SDKRule network, AdsRule rule) = Rules("{'minLevel':50}", "{'open':1}");
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Challenge;
        // Stage 10 is below the minLevel of 50, but the level is not looked at in a challenge.
        Assert.Equal((AdsRuleState.Success, AdsRuleState.Success), (network.ConditionMatch(AdType.Insert), rule.ConditionMatch()));
    }

    [Theory]
    [InlineData(DevicePlatform.Desktop, AdPlatform.mediation, true, 30)]
    [InlineData(DevicePlatform.Android, AdPlatform.mediation, false, 0)]
    [InlineData(DevicePlatform.Android, AdPlatform.none, true, 0)]
    public void WhereNobodySteersNobodyIsAsked(DevicePlatform platform, AdPlatform sdk, bool openRule, int space)
    {
        AdsRule rule = Rules("{'maxTimes':-1}", "{}", platform, sdk, openRule).Rule;
        // The maxTimes of -1 in the network's rule has no effect, because the lookup is never
        // called.
        Assert.Equal((AdsRuleState.Success, space, 0), (rule.ConditionMatch(), rule.getPopSpace(), _queries));
    }

    [Fact]
    public void ARuleThatIsAttachedGivesItsValuesAndGuardsItsAdvertisement()
    {
        (SDKRule network, AdsRule rule) = Rules("{}", "{'open':1,'number':8,'promptBox':0,'maxTimes':1}");
        var layer = new NorvantaADS(new VideoStandIn(_clock));
        var ads = new RuledAdapter(layer, _clock);
        Assert.Equal(5, ads.GetAdData(Placement, 5, "number"));

        var kind = new AdParameter(new AdId(Placement, rule));
        layer.AdParameters[(AdPlatform.mediation, AdType.Insert)] = kind;
        // A value of 0 counts as not given, so promptBox falls back to the 3 of the caller.
        Assert.Equal((8, 3), (ads.GetAdData(Placement, 5, "number"), ads.GetAdData(Placement, 3, "promptBox")));
        Assert.False(Finds(AdState.None, ""));
        kind.SetAdState(AdState.Loaded, "");
        Assert.Equal((true, false, false), (Finds(AdState.Loaded, Placement), Finds(AdState.Played, Placement), Finds(AdState.Loaded, "other")));
        Show(network, rule);
        // The state is still Loaded, but the one showing that maxTimes allows is used up.
        Assert.False(Finds(AdState.Loaded, Placement));

        bool Finds(AdState state, string id) => layer.FindState(AdPlatform.mediation, AdType.Insert, state, id);
    }

    private static void Show(SDKRule network, AdsRule rule)
    {
        // Raises the count, whatever its name says. Count and time are recorded for the network as
        // well as for the placement, since each checks its own.
        network.ReducePopCount(AdType.Insert);
        network.SetPopTime(AdType.Insert);
        rule.ReducePopCount();
        rule.SetPopTime();
    }

    private void Wait(int seconds) => _clock.MoveCalendar(TimeSpan.FromSeconds(seconds));

    private (SDKRule Network, AdsRule Rule) Rules(
        string? global, string? own, DevicePlatform platform = DevicePlatform.Android, AdPlatform sdk = AdPlatform.mediation, bool openRule = true)
    {
        GameClock.Current = _clock;
        GlobalVars.CurStageNum = 10;
        var factory = new RuleFactory(platform, id =>
        {
            _queries++;
            // The placement's id gets its own rule and any other id the network's. Single quotes
            // keep the JSON readable in the attributes, and null passes through as a rule that is
            // missing.
            return (id == Placement ? own : global)?.Replace('\'', '"');
        });
        SDKRule network = factory.CreateSDKRule(sdk, openRule);
        return (network, factory.CreateADSRule(network, sdk, AdType.Insert, Placement, openRule));
    }
}
