/*
 * Draws friends by chance from those outside the game, up to a limit, and shows them in an
 * InviteGrid with one toggle for all. OnShow does this with the usual limit and no callback, so a
 * caller with its own must call ShowFriends after OnShow has run. The callback waits in a field
 * until the window closes.
 */
using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.OutOfReach;

/// <summary>Offers social friends for an invitation. No network takes one, so sending only closes it.</summary>
public sealed class UIInviteFriendsPop : UIWindow
{
    private const int UsualLimit = 40;

    private InviteGrid Heads => field ??= GetChildComponent<InviteGrid>();
    private Toggle AllToggle => field ??= GetChildComponent<Toggle>("SelectAll");
    private Button SendBtn => field ??= GetChildComponent<Button>();

    private Action? _callBack;

    public override void OnCreate()
    {
        // Works one way: it sets the single choices, and a change to one of them isn't carried
        // back here.
        AllToggle.OnChange = all => Heads.Choices.ToList().ForEach(choice => choice.Value = all.Value);
        SendBtn.OnClick = Close;
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => ShowFriends(UsualLimit, null);

    /// <param name="callback">Runs when the window is closed.</param>
    public void ShowFriends(int limitCount, Action? callback)
    {
        Analytics.DesignEvent("Social:Show Invite Friends Pop Window");
        GlobalVars.LastInvitedFriendsDay = GlobalVars.TimeNow.DayOfYear;
        _callBack = callback;
        List<SocialUser> friends = Draw(SocialDatas.Instance.FriendsOutsideGameList, limitCount);
        Heads.Show(friends);
        // Set silently, since the grid has just ticked the choices itself.
        AllToggle.SetSilently(true);
        GetChildComponent<ScrollView>("DragPanel").Reset();
        GetChild("Empty").Active = SendBtn.Grey = friends.Count == 0;
        GetChild("Choice").Active = SendBtn.Enabled = friends.Count > 0;
    }

    public override void OnCloseWindow()
    {
        // Taken out of the field first, so that it runs once even if it opens and closes the
        // window again.
        Action? callback = _callBack;
        _callBack = null;
        callback?.Invoke();
    }

    /// <summary>So many by chance, in the order of the list.</summary>
    private static List<SocialUser> Draw(List<SocialUser> friends, int most)
    {
        var chance = new MyRandom(GlobalVars.TimeNow.Millisecond);
        HashSet<int> drawn = [];
        // The smaller count lets the loop end when the list is shorter than the limit; with an
        // empty list nothing is drawn at all.
        while (drawn.Count < Math.Min(most, friends.Count))
        {
            int place = chance.Next(0, friends.Count);
            // A place already drawn moves on to the next free one, round the end: of 5 friends
            // with 3 and 4 drawn, another 3 becomes 0.
            while (!drawn.Add(place))
            {
                place = (place + 1) % friends.Count;
            }
        }

        return [.. friends.Where((_, place) => drawn.Contains(place))];
    }
}
