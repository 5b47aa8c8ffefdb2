using System.Reflection;
using Foundation;
using Game.Config;
using Game.IngameUi;

namespace Game.Cloud;

/// <summary>The front through which the game reaches its data in the cloud. Each subject adds its members in its own folder.</summary>
public sealed partial class CloudStore
{
    /// <summary>Packs a second number above a score: a stage's stars, or how far a challenge has come.</summary>
    public const int ChallengeLevelScore = 10_000_000;

    public CloudStore() => Only<CloudStore>.Set(this);

    /// <summary>None after a quick start, which has no cloud.</summary>
    public static CloudStore? Instance => Only<CloudStore>.Instance;

    public static bool IsLoggedIn => CloudLoginManager.Instance?.CurrLoginState == KiiLoginState.LoginSuccess;

    /// <summary>This run has a cloud, whether or not the login has got through.</summary>
    public static bool IsOnline => CloudLoginManager.Instance is { CurrLoginState: not KiiLoginState.OffLine };

    public CloudGameUser CurrentUser => CloudLoginManager.Instance!.CurrentUser;

    /// <summary>Takes out of the save what belongs to an account, before another's comes in.</summary>
    public void ClearLocalProgress()
    {
        Log.Info("progress replaced", ("by", "that of a new player"));
        foreach (PropertyInfo left in typeof(LocalUser).GetProperties().Where(static property => property.IsDefined(typeof(LeavesWithAccountAttribute))))
        {
            DB.DeleteKey(left.Name);
        }

        LessonsLearnt.Forget();
        foreach (LevelBoard board in AllBoards)
        {
            board.ForgetUnsent();
        }
    }
}
