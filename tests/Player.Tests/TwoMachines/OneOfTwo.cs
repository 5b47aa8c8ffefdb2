using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Rewards;

namespace Player.Tests.TwoMachines;

/// <summary>One of the machines on which somebody plays, always under the same account.</summary>
public sealed class OneOfTwo : AccountTest
{
    /// <param name="cloud">The folder of the backend, which the machines share.</param>
    /// <param name="won">So many stages, with two stars each.</param>
    public OneOfTwo(string cloud, int won)
    {
        Life.Cloud = new CloudOptions { Folder = cloud };
        DB.SetString("AutoGenDevicesId", "one-device");
        SavedProgress.Write(won);
        Start();
        GetReady();
    }

    public string FaultsSoFar => string.Join('\n', Errors);

    /// <summary>What the profile would bring into an empty account.</summary>
    public string ToAccount()
    {
        var account = new CloudGameUser();
        foreach (SyncedField field in SyncedFields.All)
        {
            field.Upload(account, field.UploadMode);
        }

        return account.ToJson();
    }

    /// <returns>How the upload ended, each time that it did.</returns>
    public string Upload()
    {
        string ends = "";
        Login.UploadUserData(() => ends += "done", () => ends += "failed");
        PlayUntilAnswered();
        return ends;
    }

    /// <summary>Does one of the things that can happen on a day: to a player, to the clock, the power or the connection.</summary>
    public void DoSomething(int what, int chance)
    {
        switch (what)
        {
            case 0:
                Book(Math.Min(User.FinishedStageCount + 1, User.StageAvailableCount), stars: 1 + (chance % 3), score: chance);
                break;
            case 1:
                Book(1 + (chance % User.FinishedStageCount), stars: 1 + (chance % 3), score: chance);
                break;
            case 2:
                PetObj[] pets = [.. PetManager.Instance!.MyPets.Values.Where(pet => !pet.IsFullGrown)];
                if (pets.Length > 0)
                {
                    PetManager.Instance.LevelUpWithoutGoldOrPetPoint(pets[chance % pets.Length].Id);
                }

                break;
            case 3:
                if (ArchivementManager.Instance!.Shown.FirstOrDefault(feat => feat.state == ArchivementState.CanGetReward) is { } feat)
                {
                    ArchivementManager.Instance.GetArchivementReward(feat.id, out _);
                }

                break;
            case 4:
                GlobalVars.Ads!.HasBuyRemoveAds = true;
                break;
            case 5:
                GameClock.Current.MoveCalendar(TimeSpan.FromHours(chance % 30));
                break;
            case 6:
                Die();
                Start();
                GetReady();
                break;
            case 7:
                CloudOrders.Order(chance % 2 == 0 ? CloudAnswer.Silent : CloudAnswer.Fail, "users/me");
                break;
            default:
                Upload();
                break;
        }

        PlayUntilAnswered();
    }

    private void GetReady()
    {
        PlayUntilLogin();
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
    }
}
