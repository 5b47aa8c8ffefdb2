/*
 * Changes an account from two machines, or ends the game at a bad moment, and checks what the next
 * upload or login makes of it. SameAccount gives the second machine, a bare CloudGameUser whose
 * requests run inside As, and Write sends its changes and insists on success. RequestsOfAnUpload
 * carries out a whole upload of the game's own profile and returns how many requests it took. The
 * later tests kill the game with Die and log in again, to compare what the save, its copy and the
 * account each still know.
 */
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Rewards;

namespace Player.Tests.Cloud;

/// <summary>What an upload does about all that may come between the profile and the account.</summary>
public sealed class UploadTests : SharingTest
{
    [Theory]
    [MemberData(nameof(Servers))]
    public void OnlyWhenAnotherMachineHasWrittenItCostsMoreThanOneRequest(CloudServerType server)
    {
        Use(server);
        LogIn("ann", finished: 5);
        // Shows the usual price first, one request each time, so that the three further down are
        // owed to the other machine's write alone.
        Assert.Equal([1, 1], [RequestsOfAnUpload(), RequestsOfAnUpload()]);
        CloudGameUser other = SameAccount();

        // Both have changed the stage, the coins and a count of hearts, and each something else.
        other.AvailabeStage = 9;
        other["Gold"] = 7;
        other.FriendHeart = 2;
        other.InviteCollectStep = 3;
        Write(other);
        // From here both sides differ. The higher stage, 9, wins, and for coins and FriendHeart
        // this machine's 50 and 1 win over 7 and 2. What only one side has touched, 4 and 3, is
        // kept from each.
        Me.FriendHeart = 1;
        Me.SendFriendHeart = 4;
        LocalUser.Current.Coins = 50;
        Assert.Equal(3, RequestsOfAnUpload());
        Assert.Equal(1, RequestsOfAnUpload());

        // The other machine reads the account anew, so the comparison covers what the cloud holds
        // and not just what this game has in memory.
        As(other, () => other.Refresh(null));
        Assert.All([Me, other], account => Assert.Equal(
            (9, 50, 1, 4, 3), (account.AvailabeStage, account.Get<int>("Gold"), account.FriendHeart, account.SendFriendHeart, account.InviteCollectStep)));
    }

    /// <summary>Who logs out then has nothing but the account.</summary>
    [Fact]
    public void AnAchievementReachesTheAccountThoughAnotherMachineIsFurther()
    {
        LogIn("ann", finished: 5);
        CloudGameUser other = SameAccount();
        other.AvailabeStage = 9;
        other.FinishedStageCount = 8;
        Write(other);
        // Brings the other machine's progress into this game before the achievement is claimed.
        RequestsOfAnUpload();

        ArchivementData feat = ArchivementManager.Instance!.Shown.First(row => row.state == ArchivementState.Collecting);
        // Lifts the row out of Collecting, without which the claim below would not succeed.
        feat.Measure(1_000_000);
        Assert.True(ArchivementManager.Instance.GetArchivementReward(feat.id, out _));
        PlayUntilAnswered();

        As(other, () => other.Refresh(null));
        Assert.Contains(ArchivementEntry.Read(other.Archivements), entry => entry.Id == feat.id && entry.Tier == 1);
    }

    [Fact]
    public void AClaimLeavesTheResultAloneThatAnotherMachineHasMadeSince()
    {
        LogIn("ann", finished: 30);
        CloudGameUser other = SameAccount();
        other["ChallengeCount"] = 1;
        other.ChallengeLevel = 3;
        other.ChallengeDay = "2026_04_30";
        Write(other);
        // This machine learns of the first result here, with count 1 and level 3, and of nothing
        // newer before it claims.
        RequestsOfAnUpload();
        // The other machine takes in that upload first, so that its second write starts from the
        // account as it is now.
        As(other, () => other.Refresh(null));
        other["ChallengeCount"] = 2;
        other.ChallengeLevel = 2;
        other.ChallengeDay = "2026_05_01";
        Write(other);

        // The claim is a level of -1, made while this machine still knows of one run only. The
        // account has count 2 by then, so the newer result's level 2 must survive the claim.
        Me.ChallengeLevel = -1;
        Me.ChallengeDay = "2026_05_01";
        RequestsOfAnUpload();

        Assert.Equal((2, 2), (Me.ChallengeCount, Me.ChallengeLevel));
    }

    [Theory]
    [InlineData(6, 1)]
    [InlineData(9, 3)]
    public void ANameIsGivenToTheAccountAsItIsNow(int openElsewhere, int requests)
    {
        LogIn("ann", finished: 5);
        // After five finished stages the sixth is open, so with 6 nobody else writes and one
        // request is enough. With 9 the other machine has written, and the upload takes three.
        if (openElsewhere > Me.AvailabeStage)
        {
            CloudGameUser other = SameAccount();
            other.AvailabeStage = openElsewhere;
            Write(other);
        }

        // Remembered to show that the social login is attached to this same account and does not
        // open a new one.
        string? id = Me.UserId;
        LocalUser.Current.DisplayName = "Nick";
        Assert.True(Succeeds((ok, failed) => Login.RegeisterToLoginWithSocial("social-7", "Nick", "2", ok, failed)));
        Assert.Equal([requests, 1], [RequestsOfAnUpload(), RequestsOfAnUpload()]);
        Assert.Equal((id, "social-7", openElsewhere, "Nick"), (Me.UserId, Me.Account, Me.AvailabeStage, Me.Get<string>("displayName")));
    }

    [Fact]
    public void ARollbackLowersWhatAnotherMachineHasJustRaised()
    {
        LogIn("ann", finished: 20);
        CloudGameUser other = SameAccount();
        // The backup lies at version 5, the one that the rollback names below, and holds stage 9
        // with the stars 3 and 2.
        CloudBackUpData backup = Me.CreatePublicData<CloudBackUpData>();
        (backup.DataVersion, backup.Data) = (5, """{"AvailabeStage":9,"Stars":"3,2","revision":1}""");
        Me.BackUpDatas.Add(backup);
        // Written after this game's login, and higher than the backup. Elsewhere the higher stage
        // wins, but after a rollback the 9 has to win over this 30.
        other.AvailabeStage = 30;
        Write(other);

        Store.GameInformation.RollBacks = [new CloudRollBack { ToVersion = 5, IsOpen = true }];
        Store.RollBack(null);
        PlayUntilAnswered();

        Assert.Equal(1, RequestsOfAnUpload());
        As(other, () => other.Refresh(null));
        Assert.Equal((9, 9), (other.AvailabeStage, LocalUser.Current.StageAvailableCount));
        // Only the first three characters are compared, as more stars may follow in the list. The
        // total is 3 + 2 = 5.
        Assert.Equal(("3,2", 5), (other.Get<string>("Stars")![..3], LocalUser.Current.TotalStar));
    }

    [Fact]
    public void LikesThatCameInSinceTheLoginStay()
    {
        LogIn("ann", finished: 5);
        // The cloud's number is put 4 ahead of the profile's, as if others had sent likes
        // meanwhile. The upload must keep that distance and not write the profile's own number
        // over it.
        Me.PublicData.Sentiment = LocalUser.Current.Sentiment + 4;
        RequestsOfAnUpload();
        Assert.Equal(4, Me.PublicData.Sentiment - LocalUser.Current.Sentiment);
    }

    [Fact]
    public void AGiftIsNotTakenWhenThePowerFailsInItsTick()
    {
        SwitchTo("ann");
        // Day 0 makes the daily gift due. It is set in ann's save before her login, which reads
        // it.
        DB.SetInt("DailyGetRewardDay", 0);
        LogIn("ann", finished: 5);
        Assert.True(SignIn.Instance!.Take());
        // Comes in the same tick as the gift, before anything of it could be saved, so the next
        // login must offer it again.
        Die();

        LogIn("ann");
        Assert.True(SignIn.IsDue);
    }

    /// <summary>The game is killed, and its save can't be read any more.</summary>
    [Fact]
    public void WhatTheAccountKnowsToBeTakenIsInTheCopyOfTheSave()
    {
        SwitchTo("ann");
        DB.SetInt("DailyGetRewardDay", 0);
        LogIn("ann", finished: 5);
        Assert.True(SignIn.Instance!.Take());
        // Once the upload is over the account knows that the gift is taken, and by then the copy
        // must hold the coins too.
        PlayUntil(static () => !Login.IsUploadingUserData);
        string save = Path.Combine(Folder, "save.db");
        // Read before the game dies and written back afterwards, so that the test rests on the
        // copy as it was at the end of the upload.
        byte[] copy = File.ReadAllBytes(save + "-copy");
        Die();
        File.Delete(save);
        File.WriteAllBytes(save + "-copy", copy);

        LogIn("ann");
        Assert.Equal(SignIn.Instance.Rewards[0].Value, Coins);
    }

    /// <summary>The account has the levels. The goods have gone with the save, so what gave them is there once more.</summary>
    [Fact]
    public void WhatIsTakenWhileTheSaveCannotBeWrittenIsThereAgainAtTheNextStart()
    {
        SwitchTo("ann");
        DB.SetInt("DailyGetRewardDay", 0);
        LogIn("ann", finished: 10);
        int coins = Coins;
        // From here on the save takes nothing more, while uploads still reach the account.
        DB.LetGo();
        int taken = TakeAll();
        Life.Play(wins: true);
        PlayUntilUploaded();
        Die();

        LogIn("ann");
        // Ten stages and the one just won make 11, which the account has kept. The coins are those
        // from before the save was let go.
        Assert.Equal((11, coins), (User.FinishedStageCount, Coins));
        Assert.Equal(taken, TakeAll());
        PlayUntilUploaded();
        Die();

        LogIn("ann");
        // This time the save was written, so nothing may be left to take a second time.
        Assert.Equal(0, TakeAll());

        // Of uploads that meet only the first sets out.
        void PlayUntilUploaded()
        {
            PlayUntil(static () => !Login.IsUploadingUserData);
            RequestsOfAnUpload();
        }

        // Returns the coins gained by claiming all achievements, missions and daily gifts. The
        // rows are copied into a list first, since a claim may change what is shown, and the gifts
        // are taken until Take refuses.
        static int TakeAll()
        {
            int before = Coins;
            ArchivementManager achievements = ArchivementManager.Instance!;
            achievements.Shown.ToList().ForEach(row => achievements.GetArchivementReward(row.id, out _));
            MissionManager.Instance!.GetMissionRewards(isDouble: false);
            while (SignIn.Instance!.Take())
            {
            }

            return Coins - before;
        }
    }

    /// <summary>Another machine's, which only sends requests.</summary>
    private CloudGameUser SameAccount()
    {
        // Logs in with the running game's own account and password, so both write to one account,
        // but this one has no profile or save behind it.
        var other = new CloudGameUser { Account = Me.Account, Passward = CloudInitializing.Instance!.Password };
        As(other, () => other.Login(static (_, _) => { }));
        return other;
    }

    private void Write(CloudGameUser account)
    {
        // The answer must have come by the time As returns. A write that fails stops the test
        // here, and not later at a puzzling value.
        CloudRequestState? end = null;
        As(account, () => account.Update((_, state) => end = state));
        Assert.True(end!.ResponseSuccess, end.ToString());
    }

    /// <summary>
    /// Sent keeps counting over the whole test, so the difference is taken. An upload that fails
    /// ends the test.
    /// </summary>
    private int RequestsOfAnUpload()
    {
        int before = CloudTransport.Instance!.Sent;
        Assert.True(Succeeds((ok, failed) => Login.UploadUserData(ok, failed)));
        return CloudTransport.Instance.Sent - before;
    }
}
