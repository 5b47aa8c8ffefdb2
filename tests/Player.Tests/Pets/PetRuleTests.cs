using Game.App;
using Game.Board;
using Game.Cloud;
using Game.Config;
using Game.Rewards;
using Game.Shop;
using static Game.Rewards.PetEnum;

namespace Player.Tests.Pets;

public sealed class PetRuleTests : PetsTest
{
    [Fact]
    public void PetsOpenByStageAndRankAndTheNewOneIsNamed()
    {
        StartWith("", finished: 17);
        Assert.Equal([Pet_Anole1], Pets.MyPets.Keys);
        Assert.Null(Pets.Newcomer);

        // The rabbit has a lower id than the anole that is there.
        LocalUser.Current.FinishedStageCount = 18;
        Pets.OnStageFinished();
        Pets.OnChallengeRankChanged(4);
        Assert.Equal((Pet_Rabbit, "9,1,4,1,"), (Pets.Newcomer!.Id, DB.GetString("Pets")));

        Pets.OnChallengeRankChanged(3);
        Kill();
        Assert.Equal([Pet_Anole1, Pet_Rabbit, Pet_Pirate], Pets.NewPets);
        Assert.Equal(3, LocalUser.Current.GameStatistics!.PetTotalLevel);
    }

    [Fact]
    public void StagesFromARewardCodeBringTheirPetsAtOnce()
    {
        StartWith("");
        CodePayout.Pay(new CloudReward { RewardType = RewardCodeGives.JumpStage, Value1 = "30" });
        Assert.Equal([Pet_Goat, Pet_Rabbit, Pet_Anole1, Pet_Anole2], Pets.MyPets.Keys.Order());
    }

    [Fact]
    public void ADamagedTextKeepsWhatCanBeReadAndAMergeLosesNothing()
    {
        StartWith("2,1,x,3,1,0,1,2,99,4,5,77,7", more: () => DB.SetString("PetsInChallenge", "2,?,0,5"));
        Assert.Equal([(Pet_Bear, 1), (Pet_Goat, 2), (Pet_Octopus, 5)], Pets.MyPets.Values.Select(pet => (pet.Id, pet.level)));
        Assert.Equal("1,2,2,3,5,5,99,1,", Pets.GetBetterPetStr("99,1,2,3,5,1"));
        HashSet<PetEnum> unknown = [];
        Assert.Equal([Pet_Bear], Pets.GetPetsMap("99,1,2,3", unknown).Keys);
        Assert.Equal([(PetEnum)99], unknown);

        Pets.LoadPetsForGame();
        Pets.CollectPowerInGame(TBlockColor.Yellow, 7);
        Pets.LoadServerPets("2,3,5,1,7,2,");
        Pets.UnlockPet(Pet_Joke);
        Play(ticks: 10);
        Assert.Equal(("2,3,1,2,5,5,7,2,3,1,", "2,0,0", 7), (DB.GetString("Pets"), DB.GetString("PetsInChallenge"), Pets.GetPetObj(Pet_Bear)!.collectPower));
    }

    [Theory]
    [InlineData(1, 0, 0, true)]
    [InlineData(2, 3, 1, true)]
    [InlineData(3, 0, 1, false)]
    [InlineData(4, 0, -10, true)]
    [InlineData(4, 50, 30, true)]
    [InlineData(4, 29, 30, false)]
    [InlineData(4, 9999, 9999, true)]
    [InlineData(5, 999, -999, false)]
    public void ALevelTakesPointsAndACoinForEachThatIsMissing(int level, int coins, int missing, bool rises)
    {
        int price = PetData.Load().Find(pet => pet.id == Pet_Anole1)!.exps.ElementAtOrDefault(level - 1);
        int points = Math.Max(0, price - missing);
        int pointsTaken = rises ? Math.Min(points, price) : 0;
        int coinsTaken = rises ? price - pointsTaken : 0;
        int levels = rises ? 1 : 0;

        StartWith($"9,{level}", coins, points);
        Assert.Equal(level < 5 && missing <= 0, Pets.HasCanLevelUpPet());
        Assert.Equal(rises, Pets.LevelUp(Pet_Anole1));
        Assert.Equal((level + levels, (coins - coinsTaken, points - pointsTaken)), (Pets.LevelOf(Pet_Anole1), Purse));
        Assert.Equal(pointsTaken, LocalUser.Current.GameStatistics!.TotalusePetPoint);
        Assert.Equal(levels, LocalUser.Current.PayScoresCountArray[(int)PayScores.PetUser]);
    }

    [Fact]
    public void ThePriceIsMissedByQuarters() =>
        Assert.Equal([1, 0.75f, 0.5f, 0.25f, 0], ((int[])[100, 101, 300, 399, 400]).Select(balance => new PetPrice(400, balance).GetLevelUpRate()));

    [Fact]
    public void TheDrawFollowsTheWeightsAndTakesNothingWhenNoPetIsLeft()
    {
        StartWith("", points: 1000);
        var firsts = new List<PetEnum>();
        for (int second = 0; second < 60; second++)
        {
            GameClock.Current.MoveCalendar(TimeSpan.FromSeconds(1));
            DB.SetString("Pets", "");
            Pets.Reload();
            firsts.Add(Pets.DrawHidenPet()!.Id);
        }

        Assert.Equal([Pet_Joke, Pet_Octopus, Pet_Crocodile, Pet_Anole5], firsts.Distinct().Order());
        Assert.True(firsts.Count(pet => pet == Pet_Joke) > 2 * firsts.Count(pet => pet == Pet_Octopus), string.Join(' ', firsts));
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => Pets.BuyHiddenPet() is not null));
        Assert.Equal((4, 700), (Pets.MyPets.Count, Purse.Points));
    }

    [Fact]
    public void TheRabbitBringsHeartsSoonerEvenWhileTheGameIsClosed()
    {
        StartWith("4,5");
        int interval = CapsConfig.GetHeartInterval - 300;
        for (int i = 0; i < 4; i++)
        {
            HeartManager.UseHeart();
        }

        Restart(minutes: (3 * interval + 10) / 60.0);
        Assert.Equal(4, HeartManager.HeartCount);
        Assert.InRange(HeartManager.GetNextHeartSpan().TotalSeconds, 10, 20);
    }

    [Fact]
    public void TheChallengeHasItsSlotsAndOnlyThoseInThemHelp()
    {
        StartWith("1,2,3,2,6,3,13,3", points: 500);
        PetEnum[] helpers = [Pet_Joke, Pet_Pirate, Pet_Anole5];
        Array.ForEach(helpers, Pets.UseInChallenge);
        Assert.Equal(("3,0,0", 0, 0), (Pets.SlotsText, Pets.GetPetExtraStageScore(1000), Pets.GetPetExtraChallengeGold(50)));

        Array.ForEach(helpers, _ => PetManager.UnlockPetPosition());
        Array.ForEach(helpers, Pets.UseInChallenge);
        Kill();
        Assert.Equal((3, 200, 30), (LocalUser.Current.ChallengeTakePetCount, Pets.GetPetExtraStageScore(1000), Pets.GetPetExtraChallengeGold(50)));
        Assert.Equal([2, 2, 0], Enumerable.Range(0, 3).Select(Pets.GetPetExtraChallengeSteps));

        Pets.DischargeInChallenge(Pet_Joke);
        int tickets = Owned(PurchasedItem.Item_Challenge);
        Pets.LevelUp(Pet_Goat);
        Assert.Equal((0, 3), (Pets.GetPetExtraChallengeSteps(0), Pets.GetPetExtraChallengeChance()));
        Assert.Equal(tickets + 1, Owned(PurchasedItem.Item_Challenge));
    }

    [Theory]
    [InlineData(39, None)]
    [InlineData(40, Pet_Bear)]
    public void WhoHasNeverChosenTakesTheBear(int finished, PetEnum first)
    {
        StartWith("", finished: finished);
        Assert.Equal([first, None, None], Pets.PetsUsedInChallenge);
    }

    [Fact]
    public void APetFillsLendsOneItemAndFillsAgainWhenThatIsUsed()
    {
        const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;
        StartWith("2,3,7,1", more: () => DB.SetString("PetsInChallenge", "2,0,0"));
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Challenge;
        GameUserItemManager items = GameUserItemManager.Instance;
        Pets.LoadPetsForGame();
        Assert.False(Pets.NeedCollectPower(TBlockColor.Blue));
        Assert.Equal([false, true, false], ((int[])[99, 5, 5]).Select(count => Pets.CollectPowerInGame(TBlockColor.Yellow, count)));
        Assert.Equal((1, true, "Collected 100/100"), (items.GetItemCount(Hammer), Pets.CanUseCollectedPowerInGameByItemId(Hammer), Pets.GetCurrentCollectPowerStr(0)));

        Assert.True(items.UseItem(Hammer, 1));
        Assert.False(Pets.CollectPowerInGame(TBlockColor.Yellow, 4));
        Assert.Equal(4, Pets.GetPetObj(Pet_Bear)!.collectPower);
        Pets.UnLoadPetsForGame();
        Assert.Equal(0, Pets.GetPetObj(Pet_Bear)!.collectPower);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("1 Goat 1,2,3,4 1,2,3,4 2 1 stage:1")]
    [InlineData("1 Goat 1,2 1,2 2 1 stage:1 0 0 0 0")]
    public void WithoutItsTableTheFeatureIsOffAndTheSaveKeepsThePets(string? table)
    {
        StartWith("4,5,");
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        string file = Path.Combine(ConfigFiles.ContentFolder, "Config", "PetData.txt");
        File.Delete(file);
        if (table is not null)
        {
            File.WriteAllText(file, table);
        }

        BaseManager.ReloadAll();
        Ledger.Grant(RewardValue.PetPoints(5), "Test");
        Assert.Equal((null, 0, "4,5,", 5), (PetManager.Instance, PetManager.GetReduceHeartInterval(), DB.GetString("Pets"), Purse.Points));
        Assert.Contains(Errors, error => error.Contains("PetData", StringComparison.Ordinal));
    }
}
