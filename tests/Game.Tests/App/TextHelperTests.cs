using System.Numerics;
using Game.App;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.App;

public sealed class TextHelperTests : TestGame
{
    [Fact]
    public void CountdownsFoldDaysIntoHours()
    {
        Assert.Equal("26:03:04", StringHelper.GetTimeCountDownString(new TimeSpan(1, 2, 3, 4)));
        Assert.Equal("100:00:00", StringHelper.GetTimeCountDownString(TimeSpan.FromHours(100)));
        Assert.Equal(("01:02:05", "02:05"), (StringHelper.GetTimeCountDownString(3725, showHour: true), StringHelper.GetTimeCountDownString(3725, showHour: false)));
        Assert.Equal("00:00", StringHelper.GetTimeCountDownString(-5, showHour: false));
    }

    [Fact]
    public void ACountdownTellsWhenASecondHasPassed()
    {
        StringHelper.GetTimeCountDownString(out _, out _, TimeSpan.Zero);
        bool[] changes = [.. new[] { 9.9, 9.2, 8.9, 8.1, -3 }.Select(seconds =>
        {
            StringHelper.GetTimeCountDownString(out _, out bool changed, TimeSpan.FromSeconds(seconds));
            return changed;
        })];

        Assert.Equal([false, false, true, false, false], changes);
    }

    [Theory]
    [InlineData("1,2|3", 5, "1,2,3,0,0")]
    [InlineData("1,x", 3, "0,0,0")]
    [InlineData("1,2,3", 2, "0,0")]
    [InlineData(null, 1, "0")]
    public void ListsOfNumbersAreReadWholeOrNotAtAll(string? text, int size, string expected) =>
        Assert.Equal(expected, StringHelper.TransArrayIntToString(StringHelper.TransStringToIntArray(text, size)));

    [Fact]
    public void ChineseNumerals() => Assert.Equal(
        ["", "九", "十", "十五", "二十", "二十一", "一百", "一百零一", "一百一十", "二百五十", "九百九十九", ""],
        new[] { 0, 9, 10, 15, 20, 21, 100, 101, 110, 250, 999, 1000 }.Select(StringHelper.GetChineseNumber));

    [Fact]
    public void PlayersAreRecordedInGroups()
    {
        Assert.Equal(
            ["Coins0", "Coins1-89", "Coins90-150", "Coins151-200", "Coins851-900", "Coins901-1000", "Coins1001-1500", "Coins2501-3000", "Coins3001-99999"],
            new[] { 0, 90, 91, 151, 900, 901, 1001, 3000, 3001 }.Select(PlayerGroups.OfCoins));
        Assert.Equal(
            ["Stage1-20", "Stage41-80", "Stage601-640", "Stage641-720", "Stage721-760", "Stage761-800", "Stage1281-1320", null],
            new[] { 20, 41, 640, 650, 700, 761, 1320, 1321 }.Select(PlayerGroups.OfStages));
    }

    [Fact]
    public void UsedBoostersAreRecordedWithTheKindOfGame()
    {
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Riddle;
        Analytics.SubmitUseItemData(nameof(PurchasedItem.ItemInGame_Hammer));

        Assert.Contains("item used: item Riddle_ItemInGame_Hammer", Logged(Foundation.LogLevel.Info));
        Assert.Equal(1, Game.Config.DB.GetInt("UsedItemCount"));
    }

    [Fact]
    public void ARotationTurnsOneDirectionIntoAnother()
    {
        var up = new Vector3(0.3f, 2, 1);
        Quaternion turn = RotationHelper.GetQuaternion(Vector3.UnitZ, Vector3.UnitX);

        Assert.True((Vector3.Transform(Vector3.UnitZ, turn) - Vector3.UnitX).Length() < 1e-5);
        Assert.True((Vector3.Transform(Vector3.UnitY, turn) - Vector3.UnitY).Length() < 1e-5);
        Assert.True((Vector3.Transform(up, RotationHelper.GetQuaternion(up, Vector3.UnitX)) - Vector3.UnitX * up.Length()).Length() < 1e-5);
    }
}
