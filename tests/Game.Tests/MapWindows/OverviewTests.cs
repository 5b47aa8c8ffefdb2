/*
 * Tests the map overview for the heads on its roads and for the layout of its last area. Each test
 * starts on the map at a chosen stage, opens the window, then reads positions, depths and active
 * flags from its nodes.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Map;

namespace Game.Tests.MapWindows;

public sealed class OverviewTests : GameOnTheMap
{
    [Fact]
    public void HeadsStandByTheirProgressAndGainNoDepthWithEachShowing()
    {
        StartOnMap(31);
        CloudLoginManager cloud = CloudLoginManager.Instance!;
        cloud.ChangeLoginState(KiiLoginState.LoginSuccess);
        cloud.CurrentUser.Friends.AddRange([new() { AvailabeStage = 40 }, new() { AvailabeStage = 21 }, new() { AvailabeStage = 3 }]);
        UIBlockerSelector overview = Windows.Open<UIBlockerSelector>();
        // Refreshed twice so that a depth growing with each refresh would miss the depths 7, 17
        // and 27 expected below.
        overview.RefreshMaps();
        overview.RefreshMaps();
        Assert.Equal([(-142, 7), (8, 17), (143, 27)], Heads());

        cloud.ChangeLoginState(KiiLoginState.OffLine);
        overview.RefreshMaps();
        Assert.Equal([(8, 7)], Heads());

        IEnumerable<(int X, int Depth)> Heads() =>
            overview.GetChild("Map2/Road").Children.Where(head => head.Active).Select(head => ((int)head.Position.X, head.Find<Sprite>("Face")!.Depth));
    }

    [Fact]
    public void TheLastAreaHasNoGateAndStandsAtTheRightEdgeBeforeMovedScenery()
    {
        StartOnMap(170);
        UIBlockerSelector overview = Windows.Open<UIBlockerSelector>();
        Play(1);

        Node list = overview.GetChild("BlockerList");
        Assert.Equal(-7 * 300, list.Position.X, 0.1);
        // The scenery moves a fifth as far as the list: -2100 for the list puts the peaks at -420.
        Assert.Equal(list.Position.X * 0.2, overview.GetChild("Peaks").Position.X, 0.1);
        Assert.False(overview.GetChild("Map9/BlockerItem1").Active);
    }
}
