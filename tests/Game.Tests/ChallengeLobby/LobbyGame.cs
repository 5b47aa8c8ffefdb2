/*
 * Shared steps for the tests of the challenge lobby. Arrive comes first and leaves the player on
 * the free map; WinTheDay joins a room and sends a top result; StayUntilTomorrow passes midnight
 * with the game open; Enter then opens the lobby, or the reward window if a result waits.
 */
using Engine.Device;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Modes;

namespace Game.Tests.ChallengeLobby;

/// <summary>A player for whom the challenge is open, and whose results are sent without being played.</summary>
public abstract class LobbyGame : SharingTest
{
    protected const string Lobby = nameof(UIChallengeList);
    protected const string Reward = nameof(UIChallengeReward);

    protected static RankManager Ranks => RankManager.Singleton!;

    protected static (int Coins, int PetPoints, int Reputation) Purse => (LocalUser.Current.Coins, LocalUser.Current.PetPoint, LocalUser.Current.Reputation);

    protected void Arrive(string name = "Ann")
    {
        SwitchTo(name);
        // Set after the switch of player and before the login, so that the login finds it.
        DB.SetInt($"FtueType_{(int)FtueType.Map}", 21);
        LogIn(name, finished: 20);
        CloseOffers();
    }

    /// <summary>On the map, where the next day begins.</summary>
    protected void StayUntilTomorrow()
    {
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        Play(0.1);
        PlayUntilLogin();
        CloseOffers();
    }

    protected void Enter(string window = Lobby)
    {
        LoginState.Instance.PopChallengeListUI();
        PlayUntil(window);
        // The window can be up while its data is still loading.
        PlayUntil(() => !GlobalVars.IsLoading);
    }

    /// <summary>Nobody made up does better.</summary>
    protected void WinTheDay()
    {
        // A room must be joined before a result is sent.
        Assert.True(Succeeds(Store.AutoJoinRoom));
        Store.UploadChallengeData(9_000_000, ChallengeManager.Stages);
        PlayUntilAnswered();
    }

    protected void DismissMessage()
    {
        PlayUntil(nameof(UIMessageBox));
        PlayUntil(() => !GlobalVars.IsLoading);
        PressEscape();
    }

    private void CloseOffers() => PlayUntil(() =>
    {
        // Asked again at each poll: a button that can't be reached yet is left for a later one,
        // and several offers are closed one after another until the map is free.
        if (!MapHand.IsOnFreeMap && MapHand.NextButton(MapHand.NoStage) is { } button && Scene.Touches.ReachOf(button) is { Possible: true } reach)
        {
            Finger(InputKind.Press, reach.Point);
            Finger(InputKind.Release, reach.Point);
        }

        return MapHand.IsOnFreeMap;
    });
}
