/*
 * Checks the window for inviting friends and the notice about switching accounts from a game
 * started at its title. Friends are put straight into the shared list, and the windows are then
 * worked by clicks or by calling their button handlers.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.OutOfReach;

namespace Game.Tests.SocialLogin;

public sealed class SocialWindowTests : HeadlessGame
{
    [Fact]
    public void AnInvitationShowsFortyAtMostInTheirOrderAndCantGoToNobody()
    {
        StartAtTitle();
        UIInviteFriendsPop window = Windows.Open<UIInviteFriendsPop>();
        Assert.Equal((true, false), (window.GetChild("Empty").Active, window.GetChildComponent<Button>("SendBtn").Enabled));

        int closed = 0;
        // The 45 numbers run from 10 to 54, all with two digits, so sorting them as text gives
        // their numeric order.
        SocialDatas.Instance.FriendsOutsideGameList.AddRange(Enumerable.Range(10, 45).Select(number => new SocialUser($"{number}", $"{number}", "2")));
        window.ShowFriends(3, null);
        // The second call has to replace the 3 friends of the first: leftover cells would show as
        // duplicates or raise the count above 40.
        window.ShowFriends(40, () => closed++);
        Click("UIInviteFriendsPop", "SelectAll");
        IReadOnlyList<Node> cells = window.GetChild("Heads").Children;
        string[] names = [.. cells.Select(cell => cell.Find<Label>("NameLabel")!.Text)];
        Assert.Equal(names.Distinct().Order(), names);
        Assert.Equal((40, -191, 80), (cells.Count, cells[4].Position.X, cells[4].Position.Y));
        Assert.DoesNotContain(cells, cell => cell.GetBelow<Toggle>()!.Value);
        Click("UIInviteFriendsPop", "SendBtn");
        Play(7);
        Assert.Equal((1, "Head2"), (closed, cells[39].Find<Sprite>("Face")!.Picture));
    }

    [Fact]
    public void TheSwitchNoticeAnswersOnce()
    {
        StartAtTitle();
        List<string> answers = [];
        UIFacebookSwitchNotice.ShowNotice(() => answers.Add("ok"), () => answers.Add("cancel"));
        UIWindow notice = Windows.Front!;
        // The handlers are called directly on the kept notice, so the second and third press reach
        // it even after the first has closed it.
        Array.ForEach(["OKBtn", "OKBtn", "CancelBtn"], button => notice.GetChildComponent<Button>(button).OnClick!());
        Assert.Equal(["ok"], answers);
    }
}
