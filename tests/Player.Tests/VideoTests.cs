using Game.App;
using Game.Config;
using Game.Shop;

namespace Player.Tests;

public sealed class VideoTests : IDisposable
{
    private readonly Life _life = new();
    private readonly WillingVideos _videos;

    public VideoTests()
    {
        _life.Come();
        _videos = WillingVideos.Open();
    }

    private static LocalUser User => LocalUser.Current;

    public void Dispose() => _life.Dispose();

    [Fact]
    public void Free_coins_come_with_the_end_of_a_video_and_again_after_ten_minutes()
    {
        int coins = User.Coins, shown = 0;
        FreeCoins.Watch(paid => shown += paid.Value);
        Assert.Equal((coins, true), (User.Coins, FreeCoins.IsDue));
        _videos.Skip();
        _videos.End();
        Assert.Equal((coins, true), (User.Coins, FreeCoins.IsDue));

        FreeCoins.Watch(paid => shown += paid.Value);
        _videos.End();
        Assert.Equal((coins + 5, 5, false), (User.Coins, shown, FreeCoins.IsDue));

        _life.Leave(TimeSpan.FromMinutes(9));
        Assert.False(FreeCoins.IsDue);
        _life.Leave(TimeSpan.FromMinutes(1));
        Assert.True(FreeCoins.IsDue);
    }
}
