/*
 * Checks the pet list, the greeting of a new pet and the purchase of slots by pressing their
 * buttons and reading their labels. StartWith prepares the save and starts the game, Open brings
 * the list to the front, and Purse gives coins and points as a pair. Restarts within a test show
 * what was already saved at that moment.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Rewards;
using Game.Shop;
using static Game.Rewards.PetEnum;

namespace Game.Tests.Pets;

public sealed class PetWindowTests : PetsTest
{
    private const string List = nameof(UIPetList);
    private const string Slot = nameof(UIBuyPetPosition);

    [Fact]
    public void ADrawIsPaidOnceAndOutlivesAKillInItsAnimation()
    {
        StartWith("9,1", coins: 500, points: 30);
        Open(Pet_Joke);
        Click(List, "LevelUpGoldBtn");
        // The button must be out of reach while the draw is being shown, or a second press would
        // pay again.
        Assert.False(Scene.Touches.ReachOf(Windows.Get<UIPetList>().GetChild("LevelUpGoldBtn")).Possible);
        Assert.Equal("Mystery pet", Says("PetName"));

        // The game dies before the animation is over. The new pet and the payment of 70 coins and
        // 30 points must both be in the save by then.
        Kill();
        Load();
        Assert.Equal((2, (430, 0)), (Pets.MyPets.Count, Purse));
    }

    [Fact]
    public void TheListPutsSecretsLastNamesTheRankAndFollowsTheCloud()
    {
        StartWith("9,1,8,2");
        Open(Pet_Pirate);
        Assert.Equal([1, 2, 4, 6, 7, 9, 10, 11, 12, 8, 3, 5, 13], Windows.Get<UIPetList>().GetChildComponent<PetShelf>("List").Pets.Select(pet => (int)pet.id));
        Assert.Equal("Joins you at challenge rank 3 or better", Says("Unlock"));

        // The list stays open while the pets from the server come in, and has to show the new
        // level without being opened again.
        Pets.LoadServerPets("6,4");
        Play(0.1);
        Assert.Equal("Lv 4", Says("PetLevel"));
    }

    [Theory]
    [InlineData(SkinName.Tinselbay, 108, true)]
    [InlineData(SkinName.Wrenmarsh, 130, true)]
    [InlineData(SkinName.Larkspire, 108, false)]
    public void EachEditionHasItsRowsAndItsSky(SkinName edition, float rowStep, bool isTinted)
    {
        StartWith("9,1");
        // StartWith has already started a game, so it is left and started again with the edition
        // on the same save.
        Leave();
        Start(edition: edition);
        PlayUntil(() => GlobalVars.InitFinished);
        Open(Pet_Anole1);
        List<PetCard> cards = Windows.Front!.UIObject.AllBelow<PetCard>();
        // Heights grow upwards, so the first card's height less the second's is the distance
        // between two rows.
        Assert.Equal((rowStep, isTinted), (cards[0].Node.Position.Y - cards[1].Node.Position.Y, Windows.Front.GetChild("ColorBoard").Active));
    }

    [Fact]
    public void WithoutItsTableThereIsNoList()
    {
        StartWith("4,5,");
        // With its manager gone, the list has no pets to show, and the request must end without a
        // window.
        Only<PetManager>.Clear();
        UIPetList.PopUp(Pet_Rabbit);
        Assert.False(Windows.IsVisible<UIPetList>());
    }

    [Fact]
    public void APetThatWasNotGreetedComesAfterARestart()
    {
        StartWith("", finished: 17, more: () => DB.SetInt("FtueType_1", 19));
        // Stands for finishing stage 18: the count is raised and the manager told. The game is
        // then loaded again before the greeting was seen.
        LocalUser.Current.FinishedStageCount = 18;
        Pets.OnStageFinished();
        Load();
        Click("UILogin", "PlayBtn");
        // Other windows may open first after the login. The condition closes whatever is in front
        // until the greeting appears.
        PlayUntil(() =>
        {
            if (PopUp is not (null or nameof(UIUnlockPet)))
            {
                Windows.CloseFront();
            }

            return PopUp == nameof(UIUnlockPet);
        });
        Play(0.5);
        Assert.Equal("Mallow, Lv 1", Says("PetLevel"));
        PressEscape();
        Assert.Null(Pets.Newcomer);
    }

    [Fact]
    public void ASlotCostsItsPriceInPointsOrInCoins()
    {
        StartWith("2,1", coins: 399, points: 599);
        // Prices are fixed here so that the sums come out exactly. The first slot takes 200 of 599
        // points and leaves 399, one short of the second slot's 400.
        CapsConfig.SetItemPrice(PurchasedItem.Item_PetPosition1, 200);
        CapsConfig.SetItemPrice(PurchasedItem.Item_PetPosition2, 400);
        UIBuyPetPosition.BuyPosition(1);
        Click(Slot, "BuyPositionPetPointBtn");
        Play(0.5);
        Assert.Equal((2, (399, 399)), (DB.GetInt("ChallengeTakePetCount"), Purse));

        UIBuyPetPosition.BuyPosition(2);
        Assert.False(Windows.Get<UIBuyPetPosition>().GetChildComponent<Button>("BuyPositionPetPointBtn").Enabled);
        // The coins are one short as well, so the press leads to the store. One granted coin makes
        // 400, and the same button then buys the slot and leaves 0.
        Click(Slot, "BuyPositionGoldBtn");
        PlayUntil(nameof(UIStore));
        Ledger.Grant(RewardValue.Coins(1), "Test");
        Windows.CloseFront();
        Click(Slot, "BuyPositionGoldBtn");
        Assert.Equal((3, (0, 399)), (DB.GetInt("ChallengeTakePetCount"), Purse));
    }

    private static string Says(string label) => Windows.Front!.GetChildComponent<Label>(label).Text;

    private void Open(PetEnum pet)
    {
        UIPetList.PopUp(pet);
        PlayUntil(List);
    }
}
