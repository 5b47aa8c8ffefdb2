using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Tests.AllWindows;

public sealed class BackKeyTests : WindowTour
{
    /// <summary>Where something has to be read, answered or waited for, and what isn't opened as a pop-up.</summary>
    private static readonly string[] Staying =
    [
        "UIChallengeMap", "UIChristmasReward", "UICloudConnect", "UIComic", "UIDevilRewards",
        "UIDialog", "UIDownloadProgress", "UIFTUE", "UIFTUEMask", "UIFTUENew", "UIGameChallengeHead", "UIGameEnd", "UIGameEndConfirm",
        "UIGameEndSpecial", "UIGift", "UIGiftGuide", "UIInviteFriendsPop", "UILeftOver", "UILoading", "UILogin", "UINewItem", "UINewVersion",
        "UINoticeAlert", "UISocialLoginConnect", "UISocialLogout", "UIStageTarget", "UIStory", "UITimeStage", "UIWait",
    ];

    [Fact]
    public void AllOtherWindowsGoByTheBackKey()
    {
        List<string> stayed = [];
        List<WindowExample> examples = [.. Examples.DistinctBy(example => example.Window)];
        Visit(examples, Language.English, wide: false, (example, window) =>
        {
            Play(0.5);
            PressEscape();
            Play(0.5);
            if (window is { Visible: true, uiWindowState: UIWindowStateEnum.Show })
            {
                stayed.Add(example.Window);
            }
        });

        Assert.Equal(Staying.Intersect(examples.Select(example => example.Window)), stayed.Order(StringComparer.Ordinal));
    }

    [Theory]
    [InlineData(true, null)]
    [InlineData(false, nameof(UIStore))]
    public void AnItemOfTheStoreGoesWithItInAStageAndAloneElsewhere(bool inStage, string? left)
    {
        Visit([WindowExample.Plain(nameof(UIStore)) with { InStage = inStage }], Language.English, wide: false, (_, _) =>
        {
            Windows.Get<UIGetItem>().ShowItems(PurchasedItem.ItemInGame_Hammer);
            Play(0.5);
            PressEscape();

            Assert.Equal((left, false), (PopUp, Windows.IsVisible<UIGetItem>()));
        });

        Assert.Empty(Report);
    }
}
