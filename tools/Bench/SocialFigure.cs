using System.Numerics;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Social;

namespace Tools.Bench;

/// <summary>
/// social_scroll_bytes: what a tick and a picture leave behind while fifty friends scroll, a third of them with a countdown.
/// It is the mean of the best way down, since only some ticks fill a row.
/// </summary>
internal sealed class SocialFigure(BenchGame game)
{
    private const int Friends = 50;
    private const int Ways = 40;
    private const int TicksAWay = 300;
    private const float Way = 5000;

    public static void Print()
    {
        using BenchGame game = BenchGame.OnMap(Player.Late);
        new SocialFigure(game).Measure();
    }

    private static CloudFriendData Friend(int number) => new()
    {
        FriendUserId = $"friend{number}",
        DisplayName = $"Friend number {number}",
        HeadUrl = $"{1 + (number % HeadPictures.BuiltInCount)}",
        AvailabeStage = number * 3,
        TotalStars = number * 7,
        RequestHeartTime = GlobalVars.ServerTime.AddHours(number % 3 == 0 ? 5 : -1),
    };

    private void Measure()
    {
        CloudLoginManager.Instance!.CurrentUser.Friends.AddRange(Enumerable.Range(1, Friends).Select(Friend));
        Windows.Open<UISocial>();
        game.Play(seconds: 2);

        // The first ways down draw the letters, and the runtime boxes numbers for as long as it profiles the code.
        ScrollView list = Windows.Get<UISocial>().GetChild("FriendList").GetBelow<ScrollView>()!;
        Figure.Print("social_scroll_bytes", Enumerable.Range(1, Ways).Min(_ => Scroll(list)));
    }

    private double Scroll(ScrollView list) => Enumerable.Range(1, TicksAWay).Average(tick =>
    {
        list.Offset = new Vector2(0, Way * tick / TicksAWay);
        return game.Play();
    });
}
