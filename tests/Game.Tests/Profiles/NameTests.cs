/*
 * Drives the window for changing name and head, from typing to what the account or the save holds
 * afterwards. The tests open it, type or pick a head, press OK and compare the advice with the
 * player's data. Killing the game and logging in again shows what was really stored. The last test
 * checks the word filter directly, without the window.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Social;

namespace Game.Tests.Profiles;

public sealed class NameTests : ProfileGame
{
    private const string Window = "UIChangeName";

    /// <summary>
    /// Reads the label's key and not its text, so the result doesn't depend on the language. It is
    /// empty when there is nothing to object to.
    /// </summary>
    private static string Advice => Windows.Get<UIChangeName>().GetChildComponent<Label>("EnterNameLabel").Key;

    [Fact]
    public void ANameIsCountedAsItIsReadAndComesBackFromTheAccountAsItWasTaken()
    {
        const string Markup = "[ff0000]{0}&\"'";
        // Each unit is three chars but reads as one letter, so this is exactly 16 letters in 48
        // chars. One more letter is cut off, which shows that the limit counts letters as read.
        string thai = string.Concat(Enumerable.Repeat("น้ำ", 16));
        (string Typed, string? Name, string Advice)[] cases =
        [
            ("Bob", null, "UINameLimit"), ("      ", null, "UINameLimit"), (" Bob ", null, "UINameLimit"), ("น้ำที่นี่", null, "UINameLimit"),
            ("aDmin", null, "UINameInvalid"), ("Anonymous USER", null, "UINameInvalid"), ("xxFuCkxx", null, "UINameInvalid"),
            ("SuperUser", null, "UINameInvalid"), ("admiral", "admiral", ""), ("admin2", "admin2", ""), ("  Jo Jo ", "Jo Jo", ""), ("さくらん", "さくらん", ""), ("idiot", "idiot", ""), ("Jo😀se", "Jose", ""),
            (new string('W', 200), new string('W', 16), ""), (Markup, Markup, ""), (thai + "ก", thai, ""),
        ];
        OnMap("Ann");
        // Refused names come first in the table, because they expect the player still to be called
        // Ann. A new refused case must stand before the first accepted one. A name needs 4 to 16
        // letters after trimming: " Bob " has 3 and is refused, and "Jo😀se" loses its emoji and
        // passes with 4.
        foreach ((string typed, string? name, string advice) in cases)
        {
            int calls = 0;
            UIChangeName.ShowChangeNameUI("", () => calls++);
            PlayUntil(Window);
            Windows.Get<UIChangeName>().GetChildComponent<TextInput>("NameTxt").Focus();
            Type(typed);
            // A name of the wrong length disables the button, so there is nothing to click. A
            // forbidden word is only reported after OK.
            if (Advice != "UINameLimit")
            {
                Click(Window, "OKBtn");
            }

            // Compared before the cloud has answered: the new name and the callback take effect at
            // once. The typed text stands on both sides so that a failure shows its case.
            Assert.Equal(
                (typed, name ?? "Ann", name is null ? 0 : 1, advice, advice != "UINameLimit"),
                (typed, LocalUser.Current.DisplayName, calls, PopUp == Window ? Advice : "", Windows.Get<UIChangeName>().GetChildComponent<Button>("OKBtn").Enabled));
            PlayUntilAnswered();
        }

        Assert.Equal(thai, LogIn("Ann").DisplayName);
        Assert.Empty(Faults);
    }

    [Fact]
    public void WhoKeepsTheNameThatTheyWereGivenCanChangeTheirHead()
    {
        OnMap("Ann");
        string given = LocalUser.Current.DisplayName = "User10001";
        // Picks a head that differs from the present one, as otherwise the last check could pass
        // without any change.
        string head = LocalUser.Current.LocalHead == "5" ? "6" : "5";
        UIChangeName.ShowChangeNameUI("", null);
        PlayUntil(Window);
        Click(Window, $"Head{head}");
        Click(Window, "OKBtn");
        Assert.Equal((given, head), (LocalUser.Current.DisplayName, LocalUser.Current.LocalHead));
    }

    [Fact]
    public void WithoutALoginNothingChangesAndTheWindowSaysWhy()
    {
        OnMap("Ann");
        CloudLoginManager.Instance!.ChangeLoginState(KiiLoginState.LoginFailed);
        string head = LocalUser.Current.LocalHead;
        // The callback belongs to a successful change only, so calling it here fails the test.
        UIChangeName.ShowChangeNameUI("", () => Assert.Fail("The name is as it was."));
        PlayUntil(Window);
        Type("Marigold");
        Click(Window, head == "5" ? "Head6" : "Head5");
        Click(Window, "OKBtn");
        Assert.Equal((Window, "UINameNoConnection", "Ann", head), (PopUp, Advice, LocalUser.Current.DisplayName, LocalUser.Current.LocalHead));
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(CloudAnswer.Fail)]
    [InlineData(CloudAnswer.Silent)]
    public void ANameAndAHeadWhoseUploadIsLostReachTheAccountWithTheNextLogin(CloudAnswer trouble)
    {
        OnMap("Ann");
        string head = LocalUser.Current.LocalHead == "5" ? "6" : "5";
        UIChangeName.ShowChangeNameUI("", null);
        PlayUntil(Window);
        Type("Marigold");
        Click(Window, $"Head{head}");
        CloudOrders.Order(trouble);
        Click(Window, "OKBtn");
        Play(0.5);
        // The game ends before the upload has succeeded, so the choice survives only in what was
        // saved locally.
        Kill();

        // The first login sends what was left over and empties UnsentChoices. The second returns
        // the account, which proves that the values arrived there.
        LogIn("Ann");
        Assert.Equal(("Marigold", head, false), (LocalUser.Current.DisplayName, LocalUser.Current.LocalHead, UnsentChoices.Any));
        CloudGameUser account = LogIn("Ann");
        Assert.Equal(("Marigold", head), (account.DisplayName, account.HeadUrl));
    }

    [Theory]
    [InlineData(SkinName.Tinselbay, 100, -70)]
    [InlineData(SkinName.Driftcastle, 130, -100)]
    [InlineData(SkinName.Wrenmarsh, 120, -90)]
    public void EachEditionSpacesTheHeadsItsOwnWayAndTheyStayOnTheirField(SkinName edition, float column, float row)
    {
        OnMap("Ann");
        // Set by reflection, and before the window opens, so that the heads are laid out for this
        // edition.
        typeof(GameEnviroment).GetProperty(nameof(GameEnviroment.CurSkin))!.SetValue(GameEnviroment.Instance, edition);
        Node choice = Windows.Open<UIChangeName>().GetChild("Choice");
        Node heads = choice.Find("Heads")!;
        Sprite field = choice.Get<Sprite>()!, last = heads.Find<Sprite>("Head6")!;

        // Head6 stands two columns and one row from Head1, for example (200, -70) for the first
        // edition.
        Assert.Equal(new Vector3(2 * column, row, 0), last.Node.Position - heads.Find("Head1")!.Position);
        // Twice the distance from the origin of Heads to the far edge of Head6 is 2x + width.
        // Staying 40 below the field's size leaves 20 on each side of a centred grid. Lower rows
        // have a negative Y, hence the changed sign below.
        Assert.InRange(((2 * last.Node.Position.X) + last.Width) * heads.Scale.X, 0, field.Width - 40);
        Assert.InRange(((-2 * last.Node.Position.Y) + last.Width) * heads.Scale.Y, 0, field.Height - 40);
    }

    [Fact]
    public void WithoutACloudNameAndHeadAreKeptInTheSave()
    {
        // Must come before OnMap, which logs the player in.
        CloudOptions = CloudOptions.None;
        OnMap("Ann");
        OpenProfile("");
        Click("UIUserInfo", "EditNameBtn");
        PlayUntil(Window);
        Type("Marigold");
        Click(Window, "Head5");
        Click(Window, "OKBtn");
        PlayUntil("UIUserInfo");
        Assert.Equal(("Marigold", "Head5"), (TextOf(Profile, "NameText"), Profile.Find<Sprite>("MapHead/Face")!.Picture));

        Kill();
        LogIn("Ann");
        Assert.Equal(("Marigold", "5"), (LocalUser.Current.DisplayName, LocalUser.Current.LocalHead));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheFilterFindsItsWordsInAnyCaseAndBetweenOtherSigns()
    {
        StartAtTitle();
        FilterWord filter = FilterWord.Instance!;
        // IsIllegal returns true for clean text and false when it finds a word.
        Assert.All(["", "Marigold", "笨手笨脚", "ＮＯＯＢ"], clean => Assert.True(filter.IsIllegal(clean), clean));
        Assert.All(["you IdIoT!", "xnoobx", "你是笨1x蛋吗"], bad => Assert.False(filter.IsIllegal(bad), bad));

        // Loading adds to the words already there, as "Noob" is still found. The wide "ａｂ" matches
        // plain "ab", and its overlap with "bc" stars all of "abc". The empty word matches
        // nothing.
        filter.LoadDictionary(["ａｂ", "bc", ""]);
        Assert.Equal("x***x ****", filter.ReplaceBadWord("xabcx Noob", '*'));
    }
}
